/*
 * Turns an action that names a product into the opening of a page. The view is reported first,
 * from the record if the action carries one with an id, else from the id or handle alone. A filter
 * then decides between the swipe navigator and the product's own page, and the new action goes
 * back through the context's `handleAction`.
 */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {Action, ActionContext, AnyRecord} from '#/corvana-core/types';
import type {StorefrontResponse} from '../types';
import {type ProductEdge, trackProductView} from './product-view';
import {trackProductViewedWithoutData} from './unloaded-products';

interface OpenProduct extends Action {
  productId?: string;
  variantId?: string;
}

interface WantedProduct {
  productId?: string;
  productHandle?: string;
  variantId?: string;
}

/** The product as the first of a row through which the shopper swipes. */
function swipeParams({productId, productHandle, variantId}: WantedProduct): AnyRecord {
  // Keys without a value are left out altogether: for the id `p` and no handle, the query is
  // `{productId: 'p'}`.
  const initialItemQuery = {...(productId && {productId}), ...(productHandle && {productHandle}), ...(variantId && {variantId})};
  const params = {...(productId && {ids: [productId]}), ...(productHandle && {productHandle})};
  const dataExtractor = (answer: StorefrontResponse<{products?: {edges?: ProductEdge[]}}>) => answer.data.data?.products?.edges;
  const listDataSource = {source: 'shopify', methodName: 'products', params, dataExtractor};
  return {initialItemQuery, initialItemIndex: 0, listDataSource, variantId};
}

/** The page always loads the product itself, also when the action carries it. */
export async function openProduct(action: OpenProduct, {pageState, handleAction}: ActionContext): Promise<unknown> {
  const {pageData, ...rest} = (action.params ?? {}) as AnyRecord & {pageData?: ProductEdge};
  // The first value that is not empty wins, so with `productId` on the action a differing
  // `params.id` does not choose the product.
  const productId = (action.productId || rest.productId || rest.id || rest.value) as string | undefined;
  const productHandle = rest.productHandle as string | undefined;
  const variantId = action.variantId || (rest.variantId as string | undefined);
  if (!productId && !action.params) throw new Error('The action names no product');

  if (pageData?.node?.id) trackProductView(pageData, pageState?.pageId, {...rest, variantId});
  else trackProductViewedWithoutData(productId, productHandle, undefined, {...rest, variantId});

  // A truthy value such as '1' becomes a real `true`; a falsy one stays as it was given.
  const given = {...rest, ...(rest.replacePage ? {replacePage: true} : {})};
  const wanted = {productId, productHandle, variantId};
  if (applyFilters('open-product-in-swipe-navigation', false)) {
    const params = {...swipeParams(wanted), ...given};
    return handleAction({action: 'OPEN_SWIPE_NAVIGATOR', pageId: 'product-swipe-navigator', params});
  }
  const loading = {loadDataSource: true, showLoadingTillData: true, runDataSourceByDefault: true};
  // The action's own params are spread last, so they can override the loading flags.
  return handleAction({action: 'OPEN_INAPP_PAGE', pageId: 'productDetail', params: {...loading, ...wanted, ...given}});
}
