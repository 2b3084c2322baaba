import {asList} from '#/corvana-core/templates/values';
import type {BlockViewProps} from '#/corvana-core/types';
import {useBlockColors} from '#/corvana-screens/styles/block-colors';
import {ProductList} from '../product-lists/product-list';
import {ScrollerCard, scrollerList} from '../product-lists/scrollers';

const NAME = 'corvana-custom-product-scroller';
const MOST_PRODUCTS = 10;

/** A titled row of products that the shop has picked by hand. */
export function ShopifyCustomProductScroller(props: BlockViewProps<{ids?: unknown; title?: string; backgroundColor?: string}>) {
  const {ids, title} = props.attributes;
  const {ground} = useBlockColors();
  const backgroundColor = props.attributes.backgroundColor || ground;
  return (
    <ScrollerCard of={props} style={{backgroundColor}}>
      <ProductList
        {...scrollerList(props, false, backgroundColor)}
        productIds={asList<string>(ids).slice(0, MOST_PRODUCTS)}
        disablePagination
        limit={MOST_PRODUCTS}
        surface={NAME}
        referrer={{name: NAME, type: 'product-scroller', title}}
      />
    </ScrollerCard>
  );
}
