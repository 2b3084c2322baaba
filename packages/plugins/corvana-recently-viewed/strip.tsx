/*
 * Shows the stored product ids as a scroller, or nothing while there are none. Both the plugin's
 * settings and the list of ids are read through store hooks, and these run before the early
 * return, so their order stays the same on each render.
 */
import {ProductList} from '#/commerce/product-lists/product-list';
import {ScrollerCard, scrollerList} from '#/commerce/product-lists/scrollers';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {usePluginStore} from '#/corvana-core/plugins/store';
import {isSet, wholeNumber} from '#/corvana-core/settings/readings';
import type {BlockViewProps} from '#/corvana-core/types';
import {useRecentlyViewedStore} from './store';

const SURFACE = 'recently-viewed-product-scroller';

export function ShopifyRecentlyViewedProducts(props: BlockViewProps<{title?: string; backgroundColor?: string}>) {
  const settings = usePluginStore(({plugins}) => plugins['corvana-recently-viewed']?.settings);
  const productIds = useRecentlyViewedStore((state) => state.items);
  if (productIds.length === 0) return null;

  // The `||` turns a limit of 0 or NaN into 10, so that setting can't empty the strip.
  const list = (
    <ProductList
      {...scrollerList(props, isSet(settings?.gridViewListing), props.attributes.backgroundColor)}
      productIds={productIds}
      limit={wholeNumber(settings?.numberOfItemsToShowInScroller) || 10}
      disablePagination
      surface={SURFACE}
      referrer={{name: SURFACE, type: 'product-scroller', title: 'Recently viewed Products'}}
      layoutProps={{loadingLayout: 'product-scroller'}}
    />
  );
  // Without the title block the bare list is returned, and the filter for the card's styles
  // doesn't run.
  if (isSet(settings?.hide_title_block_of_recently_viewed_in_pdp)) return list;
  const look = applyFilters('corvana-recently-viewed-product-scroller-pdp-styles', {
    childContainerStyle: {paddingBottom: 12},
    wholeContainerStyle: {},
  });
  return (
    <ScrollerCard of={props} look={look}>
      {list}
    </ScrollerCard>
  );
}
