/** One product page at a time, of the list that the shopper came from. The swipe screen asks this what to load and show. */
import {nodeOf, singleProductContext, singleProductParams} from '#/commerce/catalogue/product-analytics';
import type {ProductNode} from '#/commerce/types';
import {analytics} from '#/corvana-core/analytics/analytics';
import {isEmpty} from '#/corvana-core/settings/readings';
import type {AnyRecord, NavigationRoute, SwipePage} from '#/corvana-core/types';
import {type ListedProduct, openedWith} from './params';
import {InitialItem, ProductScreen} from './product-screen';

export const ProductNavigatorPage = {
  getInitialItem: ({route}: {route: NavigationRoute}) => openedWith(route).initialItem,
  // Without an index from the opener, the swipe begins at 0.
  getInitialItemIndex: ({route}) => openedWith(route).initialItemIndex || 0,
  getFilterParams: (route) => openedWith(route).filterParams ?? {},
  // An empty listDataSource becomes undefined only while swipeState is empty too; otherwise it is
  // handed on as it stands.
  getDataSourceConfig(route, swipeState: AnyRecord) {
    const {listDataSource} = openedWith(route);
    return isEmpty(listDataSource) && isEmpty(swipeState) ? undefined : listDataSource;
  },
  renderInitialItem: ({route, currentItem}) => (
    <InitialItem route={route} currentItem={currentItem as ListedProduct | undefined} />
  ),
  // No route is passed here, so the opener's params and the isForeign mark reach only the product
  // drawn by renderInitialItem.
  renderItem: ({item}: {item: ListedProduct}) => <ProductScreen productNode={nodeOf<ProductNode>(item)} />,
  // A change without an item is not reported. The product is tracked with its first variant, or
  // with undefined if it has none, and direction and index travel in the context, not among the
  // product's params.
  onItemChange({currentItem, direction, index}) {
    if (!currentItem) return;
    const product = currentItem as ListedProduct;
    analytics.track(
      'product_swiped',
      singleProductParams(product, nodeOf<ProductNode>(product).variants?.edges[0]),
      singleProductContext(product, undefined, '', {direction, index}),
    );
  },
} satisfies SwipePage;
