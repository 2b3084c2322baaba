/** The ways to a product that the caller has in hand, and to its pictures, video and reviews. */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {asList} from '#/corvana-core/templates/values';
import type {Action, ActionContext, ActionHandler, AnyRecord} from '#/corvana-core/types';
import {openProduct} from '../catalogue/open-product';
import {type ProductEdge, trackProductView} from '../catalogue/product-view';
import {trackProductViewedWithoutData} from '../catalogue/unloaded-products';
import {PageId} from '../navigation/page-ids';
import {opening, ownParams} from './open-page';

/**
 * `pageData` is the product's record as a list holds it, with the product under `node`.
 */
type WithProduct = AnyRecord & {pageData?: ProductEdge};

/** The page shows the record at once and asks the store for nothing. */
async function openProductInHand({params}: Action, {pageState, handleAction}: ActionContext): Promise<unknown> {
  // The record is parted from the other params so that tracking gets each on its own. The pages
  // below still receive `params` whole.
  const {pageData, ...rest} = (params ?? {}) as WithProduct;
  if (pageData) {
    trackProductView(pageData, pageState?.pageId, rest);
    // Off unless a filter turns it on. Without a record this is not reached, and the plain product
    // page opens.
    if (applyFilters('open-product-in-swipe-navigation', false)) {
      const productHandle = pageData.node?.handle;
      // The record in hand becomes the first item, at index 0. A product without a handle gives an
      // empty query. Params of the action are spread after these, so a caller can override any of
      // them.
      const first = {initialItemQuery: productHandle ? {productHandle} : {}, initialItemIndex: 0, initialItem: pageData};
      return handleAction({action: 'OPEN_SWIPE_NAVIGATOR', pageId: 'product-swipe-navigator', params: {...first, ...params}});
    }
  }
  await handleAction({action: 'OPEN_INAPP_PAGE', pageId: PageId.product, params});
  return undefined;
}

/**
 * An action without params is an error, but one whose params lack the record ends quietly: the
 * modal shows what it is given and could not do without it.
 */
async function openQuickAdd({params}: Action, {pageState, handleAction}: ActionContext): Promise<void> {
  if (!params) throw new Error('The action names no product');
  const {pageData} = params as WithProduct;
  if (!pageData) return;
  // No variant is chosen yet, so the view is tracked without one.
  trackProductView(pageData, pageState?.pageId, {}, {withVariant: false});
  await handleAction({action: 'OPEN_INAPP_PAGE', pageId: 'QuickAddProductDetail', params: {pageData}, openInModal: true});
}

interface SwipeParams {
  initialItem?: Partial<ProductEdge>;
  initialItemQuery?: {productId?: string; productHandle?: string};
  variantId?: string;
  extraParams?: AnyRecord;
}

/**
 * Tracks as much as the caller knows: the whole record if it has a node, otherwise the id or
 * handle, otherwise nothing. The navigator opens in each case, with the action's params untouched
 * and only its name changed.
 */
async function openProductRow(action: Action, {pageState, handleAction}: ActionContext): Promise<void> {
  const {initialItem, initialItemQuery, variantId, extraParams} = (action.params ?? {}) as SwipeParams;
  const extra = {...extraParams, variantId};
  const {productId, productHandle} = initialItemQuery ?? {};
  if (initialItem?.node) trackProductView(initialItem as ProductEdge, pageState?.pageId, extra);
  else if (productId || productHandle) trackProductViewedWithoutData(productId, productHandle, undefined, extra);
  await handleAction({...action, action: 'OPEN_SWIPE_NAVIGATOR'});
}

/**
 * The viewer calls the starting position `index`, while these actions name it `indexImage`.
 */
function productPictures({params = {}}: Action): AnyRecord {
  const {indexImage, product, selectedVariant, images} = params;
  return {index: indexImage, product, selectedVariant, images};
}

/**
 * Accepts two shapes. With `directList` an entry is `{uri: 'a.jpg'}`, without it `{node: {src:
 * 'a.jpg'}}`; both give `a.jpg`.
 */
function listedPictures({params = {}}: Action): AnyRecord {
  if (!params.imageList) throw new Error('The action names no pictures');
  const pictures = asList<{uri?: string; node?: {src?: string}}>(params.imageList);
  const imageList = pictures.map((picture) => (params.directList ? picture.uri : picture.node?.src));
  // The list goes out twice, as plain addresses and as pictures that serve as their own
  // thumbnails. Without a position the first picture is shown.
  return {imageList, images: imageList.map((uri) => ({uri, thumbnail: uri})), index: params.indexImage || 0};
}

/**
 * Both picture actions open the same page and differ only in how they gather its params.
 */
export const productPageActions: Record<string, ActionHandler> = {
  OPEN_PRODUCT: openProduct,
  OPEN_PRODUCT_DETAIL: openProductInHand,
  OPEN_PRODUCT_DETAIL_QUICK_ADD: openQuickAdd,
  OPEN_SWIPE_NAVIGATOR_PRODUCT: openProductRow,
  OPEN_PRODUCT_IMAGE: opening('ZoomableImage', productPictures),
  OPEN_ZOOMABLE_IMAGE_SWIPER: opening('ZoomableImage', listedPictures),
  OPEN_VIDEO: opening('VideoFullScreen', ownParams),
  OPEN_ADD_REVIEW: opening('addReview', ownParams),
  OPEN_REVIEWS_LIST: opening('reviewList', ownParams),
};
