import type {EdgeOrNode, ProductNode} from '#/commerce/types';
import type {AnyRecord, DataSourceQuery, NavigationRoute} from '#/corvana-core/types';

export type ListedProduct = EdgeOrNode<ProductNode>;

export interface SwipeProductParams {
  /** The product that was tapped. */
  initialItem?: ListedProduct;
  /** Names it where the opener does not have it. */
  initialItemQuery?: {productId?: string; productHandle?: string; variantId?: string};
  initialItemIndex?: number;
  listDataSource?: DataSourceQuery;
  /** Filter and sort of the list that the shopper came from. */
  filterParams?: AnyRecord;
}

/** Without any parameters there is nothing to load: the page opens on an empty product. */
const NOTHING = {initialItem: {}} as SwipeProductParams;

export const openedWith = (route: NavigationRoute): SwipeProductParams => route.params?.action?.params ?? NOTHING;
