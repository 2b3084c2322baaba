/*
 * Shows one third of a product's recommendations under a title of its own. The scrollers of a page
 * ask with the same product id and cut the same filtered list, so their parts neither overlap nor
 * leave gaps.
 */
import type {ProductEdge} from '#/commerce/product/product';
import {useProducts} from '#/commerce/product-lists/use-products';
import {isLooselyTrue, wholeNumber} from '#/corvana-core/settings/readings';
import type {BlockViewProps} from '#/corvana-core/types';
import {getSettings} from '../settings/settings';
import {RecommendationRow} from './recommendation-row';
import {Strip} from './strip';
import {canBeBought} from './use-recommended';

const TITLES = ['Similar products', 'You may also like', 'More to explore'];

/** The product page has three of these. They share what the store recommends: each `widget` shows another third. */
export function RecScroller({attributes, blockData, onAction}: BlockViewProps<{widget?: unknown}>) {
  const isOn = isLooselyTrue(getSettings().showPDPRecs);
  // While the setting is off the id stays undefined, since a hook can't be skipped.
  const productRecommendationId = isOn ? (blockData as ProductEdge | undefined)?.node?.id : undefined;
  const {productList = []} = useProducts({query: {productRecommendationId}});
  const all = productList.filter(canBeBought);
  const widget = wholeNumber(attributes.widget, 0);
  // Rounds up, so earlier rows get the surplus: 7 products have the borders 0, 3, 5 and 7, thus
  // rows of 3, 2 and 2.
  const border = (third: number) => Math.ceil((all.length * third) / TITLES.length);
  const products = all.slice(border(widget), border(widget + 1));
  const title = TITLES[widget];
  // A widget number outside 0 to 2 has no title and draws nothing.
  if (!title || products.length === 0) return null;
  return (
    <Strip title={title}>
      <RecommendationRow products={products} source="PDP" widget={title} onAction={onAction} />
    </Strip>
  );
}
