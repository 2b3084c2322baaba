/** How a tile opens its product: alone, or as one of a row through which the shopper swipes. */
import {asList} from '#/corvana-core/templates/values';
import type {Action, AnyRecord, DataSourceQuery, PageState} from '#/corvana-core/types';
import {trackProductViewedWithoutData} from '../catalogue/unloaded-products';
import {NavigationAction} from '../navigation/navigation-action';
import type {ProductEdge} from '../product/product';
import {ShopifyDataSourceConfig} from '../product-lists/queries';
import type {TileAttributes} from './attributes';

export interface OpenOptions {
  extraData?: AnyRecord;
  swipeNavigationEnabled?: boolean;
  listDataSource?: DataSourceQuery;
  /**
   * Place of the tapped product in the list; used only when swiping is enabled.
   */
  productInitialIndex?: number;
}

/** Lists that are read for this surface report no view of their own. */
const surface = 'product-detail-swipe-nav';

type Collection = {id?: unknown; handle?: unknown};

/**
 * Takes the first candidate that has an id or a handle: the tile's own attributes, then the page's
 * collection, then the params of the data source. Id and handle of the tile are separate
 * candidates, so with both given only the id goes into the query.
 */
function collectionOf({collectionId, collectionHandle, dataSource}: TileAttributes, page: PageState | undefined) {
  const ofPage = (page?.blockData as {collection?: Collection} | null | undefined)?.collection;
  const params = dataSource?.attributes?.params as AnyRecord | undefined;
  const ofSource = {id: params?.collectionId, handle: params?.collectionHandle};
  const candidates: (Collection | undefined)[] = [{id: collectionId}, {handle: collectionHandle}, ofPage, ofSource];
  return candidates.find((collection) => collection?.id || collection?.handle);
}

/** The query that gives the tile's list again. */
export function getDefaultDataSource(
  attributes: TileAttributes,
  page: PageState | undefined,
): DataSourceQuery | null | undefined {
  const {productIds, productRecommendationId: productId, limit, hasPages} = attributes;
  const collection = collectionOf(attributes, page);
  const searchQuery = page?.searchQuery;
  // The order decides when several sources are present: a collection goes before the search text,
  // then come listed products, then recommendations. With none of them the result is undefined.
  if (collection)
    return ShopifyDataSourceConfig.ProductsByCollection({
      collectionHandle: collection.handle,
      collectionId: collection.id,
      surface,
    });
  if (searchQuery)
    return ShopifyDataSourceConfig.ProductsBySearch({searchQuery, search: searchQuery, requireFullProductData: true, surface});
  if (productIds) return ShopifyDataSourceConfig.ProductsByIdHandles({ids: asList(productIds)});
  // A missing or zero `limit` is left out of the query altogether.
  return productId ? ShopifyDataSourceConfig.ProductRecommendations({productId, ...(limit && {limit}), hasPages}) : undefined;
}

/**
 * Works on copies, so the caller's query stays as it was. A surface that is already named is kept,
 * and a query without params gets none.
 */
function forSwiping(given: DataSourceQuery): DataSourceQuery {
  const params = given.params as AnyRecord | undefined;
  return {...given, ...(params && {params: {...params, surface: params.surface || surface}})};
}

/**
 * Builds the navigation action for a tap. With swiping enabled it names the list to move through,
 * preferring the caller's query over one derived from the attributes; otherwise it opens the
 * product alone.
 */
export function openingAction(
  product: ProductEdge,
  attributes: TileAttributes,
  page: PageState | undefined,
  options: OpenOptions,
): Action {
  const {id: productId, handle, open_product_by_id: isIncomplete} = product.node;
  // An incomplete product is not handed over as initial content; the page gets only its id or
  // handle to go by.
  const initialItem = isIncomplete ? undefined : product;
  const origin = {surface: attributes.surface, referrer: attributes.referrer};
  // `origin` is spread last, so its surface and referrer win over those in `extraData`.
  const extraParams = {...options.extraData, ...origin};
  if (options.swipeNavigationEnabled) {
    // Here `extraData` is spread last at the top level and can replace the fields set before it.
    // This branch returns before the view tracking below.
    return NavigationAction.openSwipeProduct({
      initialItemQuery: {productHandle: handle},
      initialItem,
      listDataSource: options.listDataSource ? forSwiping(options.listDataSource) : getDefaultDataSource(attributes, page),
      initialItemIndex: options.productInitialIndex,
      filterParams: {filter: page?.filter, sort: page?.sort},
      extraParams: origin,
      ...options.extraData,
    });
  }
  // A page that is opened with its product reports the view itself.
  if (!initialItem) trackProductViewedWithoutData(productId, handle, {}, extraParams);
  return NavigationAction.openProduct({productId, handle, initialState: initialItem, extraParams});
}
