/** The common steps of a shop as actions. A builder only builds: nothing moves until its record is dispatched. */
import {analytics} from '#/corvana-core/analytics/analytics';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {isEmpty} from '#/corvana-core/settings/readings';
import {getUser} from '#/corvana-core/state/user';
import type {Action, AnyRecord} from '#/corvana-core/types';
import {PageId} from './page-ids';

/**
 * With an initialState, productId and handle are not passed on; variantId and extraParams are.
 */
interface WantedProduct {
  productId?: string;
  variantId?: string;
  handle?: string;
  extraParams?: AnyRecord;
  /** The product, where the caller has it: the page then shows it at once. */
  initialState?: unknown;
}

/**
 * Inside the search record, the values in `params` win over query and pageTitle.
 */
interface WantedSearch {
  query?: string;
  pageTitle?: string;
  params?: AnyRecord | null;
}

/**
 * Without params the record has no `params` key at all, rather than one holding undefined.
 */
const page = (pageId: string | undefined, params?: AnyRecord): Action => ({
  action: 'OPEN_INAPP_PAGE',
  pageId,
  ...(params && {params}),
});

/** An action that would open nothing is replaced by one that does nothing. */
const needing = (value: unknown, action: Action): Action => (isEmpty(value) ? {action: 'NO_ACTION'} : action);

/**
 * A function and not a constant, so that the filter is asked for each action and a plugin
 * registered later still counts.
 */
export const collectionPageId = (): string => applyFilters<string>('shopify-collection-page-id', PageId.collection);

/**
 * Takes one of two ways: a product in hand is shown from pageData, otherwise the page loads it by
 * id or handle. In both, extraParams come last and override what stands before them, so
 * {showLoadingTillData: false} beats the true set here.
 */
function openProduct({productId, variantId, handle, extraParams, initialState}: WantedProduct = {}): Action {
  if (!isEmpty(initialState)) return {action: 'OPEN_PRODUCT_DETAIL', params: {pageData: initialState, variantId, ...extraParams}};
  return page(PageId.product, {
    loadDataSource: true,
    productId,
    variantId,
    productHandle: handle,
    showLoadingTillData: true,
    runDataSourceByDefault: true,
    ...extraParams,
  });
}

/**
 * Builds one search record and hands it over twice, as params and as pageData. Defaults use `??`,
 * so a false from the caller stays false; `||` would turn replacePage: false into true.
 */
function openSearchResult({query, pageTitle, params}: WantedSearch = {}): Action {
  // The report goes out while the action is built, not when it is dispatched. Build it once for
  // each search, and not ahead of time during a render.
  analytics.track('product_search', {query});
  const showSearch = params?.showSearch ?? true;
  const search = {
    showSearch,
    search: params?.search ?? query,
    title: params?.title ?? pageTitle,
    searchResult: params?.searchResult ?? true,
    searchQuery: params?.searchQuery ?? query,
  };
  // The page's own title is pageTitle, even where params.title names the search differently: with
  // 'Results' and 'Balls', the page gets 'Results' and the inner record 'Balls'.
  return page(collectionPageId(), {
    title: pageTitle,
    replacePage: params?.replacePage ?? true,
    isSearch: params?.isSearch ?? true,
    showSearch,
    params: search,
    pageData: search,
  });
}

/**
 * A plugin that answers the filter with something truthy sends the shopper straight to a product
 * list with a search field instead of the search page.
 */
function openSearch(): Action {
  if (!applyFilters<unknown>('shopify-collection-page-search', false)) return page(PageId.search);
  return {action: 'OPEN_PRODUCT_LIST', params: {showSearch: true, title: 'Search ', isSearch: true}};
}

/**
 * navigationSteps is made from the entries of this object, so a builder added here becomes a step
 * of the same name. Steps pass on a single argument, which is why each builder takes one record at
 * most; each must also bear being called with none.
 */
export const NavigationAction = {
  openSwipeProduct: (params: AnyRecord = {}): Action => ({
    action: 'OPEN_SWIPE_NAVIGATOR_PRODUCT',
    pageId: 'product-swipe-navigator',
    params,
  }),
  openProduct,
  resetPassword: ({id, token}: {id?: string; token?: string} = {}) => page('ResetPassword', {id, token}),
  openCollection: ({handle, collectionId, pageTitle}: {handle?: string; collectionId?: string; pageTitle?: string} = {}) =>
    page(collectionPageId(), {collectionHandle: handle, title: pageTitle, collectionId, collectionIdNew: collectionId}),
  openSearchResult,
  openSearch,
  // ShopifyNavigation.openLogin leads to this page of login options, not to the login form of the
  // next builder.
  openLoginPage: () => page(PageId.customer.loginOptions),
  openLogin: () => page(PageId.customer.login),
  openRegister: () => page(PageId.customer.register),
  openResetPassword: () => page(PageId.customer.reset_password),
  openCart: () => page(PageId.cart),
  /** The checkout is started from the cart; themes still call this. */
  openCheckout: (): Action | undefined => undefined,
  openWishlist: () => page(PageId.wishlist),
  // The user is read when the action is built. A record kept across a sign-in or sign-out would
  // carry the earlier one.
  openOrderList: () => page(PageId.customer.order.list, {pageData: getUser()}),
  openMyAccount: () => page(PageId.customer.account, {pageData: getUser()}),
  openOrderDetail: ({orderItem}: {orderItem?: unknown} = {}) =>
    needing(orderItem, page(PageId.customer.order.detail, {pageData: orderItem})),
  // The id must be text, as `needing` takes a number for empty and gives NO_ACTION.
  openOrderDetailById: ({orderId}: {orderId?: unknown} = {}) => needing(orderId, {action: 'OPEN_ORDER_BY_ID', params: {orderId}}),
  openThankYouPage: ({orderId}: {orderId?: unknown} = {}) => needing(orderId, {action: 'OPEN_THANK_YOU_PAGE', params: {orderId}}),
  // The default covers a missing record only; a null or empty url inside one is caught by
  // `needing`.
  openWebview: ({url}: {url?: string | null} = {}) => needing(url, {action: 'OPEN_WEBVIEW', params: {url}}),
  openUrl: ({url}: {url?: string | null} = {}) => needing(url, {action: 'OPEN_URL', params: {url}}),
  logout: (): Action => ({action: 'LOGOUT'}),
  openInAppPage: ({pageId}: {pageId?: string} = {}) => page(pageId),
  openAddressList: (): Action => ({action: 'OPEN_ADDRESS_LIST_PAGE'}),
  toggleDrawer: (): Action => ({action: 'TOGGLE_DRAWER'}),
  goBack: (): Action => ({action: 'GO_BACK'}),
  // The message travels under the name `title`.
  showToastMessage: ({message}: {message?: string} = {}): Action => ({action: 'SHOW_MESSAGE', params: {title: message}}),
  goToHome: (): Action => ({action: 'GO_TO_HOME'}),
};
