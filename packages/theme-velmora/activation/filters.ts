/** The theme's answers to what the framework and the store ask of it. */
import {shopifyCartToLegacyCart} from '#/commerce/cart/legacy-cart';
import type {ShopifyCart} from '#/commerce/types';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {insertBlock} from '#/corvana-core/pages/edit-blocks';
import type {AnyRecord, InAppPageDefinition} from '#/corvana-core/types';
import {isMapFlow} from '../addresses/flow';
import {trackLoadedPage} from '../analytics/screen-views';
import {feesRequest} from '../cart/fees';
import {CustomBadge} from '../design/custom-badge';
import {FREE_DELIVERY_FROM} from '../settings/promises';
import type {ThemeSettings} from '../settings/settings';
import {claimCartLink} from './cart-link';
import {fitCheckoutToStock} from './checkout-stock';
import {withVariantWeight} from './product-fields';

const NAMESPACE = 'corvana-theme-velmora';
const SOLD_OUT_NOTICE = 'theme-velmora/out-of-stock-card';

/**
 * Edits the page in place and hands the same object back. A renewal of a page already loaded is
 * not tracked again, but the edits below are made to it as well.
 */
function onPageLoad(page: InAppPageDefinition, {pageId, isRenewal}: {pageId: string; isRenewal?: boolean}): InAppPageDefinition {
  if (!isRenewal) trackLoadedPage(page, pageId);
  // A cart that has lost its only line says why it is empty.
  const whenEmpty = pageId === 'cartPageCheckout' ? page.pageVariants?.empty?.blocks : undefined;
  if (whenEmpty) insertBlock(whenEmpty, {at: 0}, {name: SOLD_OUT_NOTICE, clientId: SOLD_OUT_NOTICE, attributes: {}});
  if (pageId === 'DrawerMenu') page.attributes = {...page.attributes, backgroundColor: '#fff'};
  return page;
}

/**
 * Only what cannot be read as a number falls back: a missing setting becomes the text "undefined",
 * which parses to NaN. "0" stays 0, so a shop can set a fee of nothing, and "49.5" gives 49.5.
 */
function decimalOr(setting: unknown, fallback: number): number {
  const number = Number.parseFloat(String(setting));
  return Number.isNaN(number) ? fallback : number;
}

export function activateFilter(settings: ThemeSettings): void {
  // The order button takes its address from the same flow, so exactly one of the two cards shows.
  const helpers = {shouldShowCartAddressSummary: () => !isMapFlow(), shouldShowCartAddressSummaryV2: isMapFlow};
  addFilter('inapp-page-data-response', NAMESPACE, onPageLoad);
  addFilter('deeplink-url-handle', 'namespace', claimCartLink);
  addFilter('cart-response-validate', 'validate-cart-response', fitCheckoutToStock);
  // The settings are read whenever the filter is asked, not once at activation.
  addFilter('cart-shipping-fee-config', NAMESPACE, () => ({
    minOrderAmount: decimalOr(settings.min_order_amount, FREE_DELIVERY_FROM.withoutSetting),
    shippingFee: decimalOr(settings.shipping_fee, 50),
  }));
  // The amount handed in is ignored. The total comes from the same request that the fees are built
  // on, which needs the cart in its legacy shape first.
  addFilter(
    'cart-progress-amount',
    NAMESPACE,
    (_: number, {cart}: {cart: Partial<ShopifyCart>}) => feesRequest(shopifyCartToLegacyCart(cart)).cart_total,
  );
  // Spread last, so the theme's two helpers win over others of the same name.
  addFilter('parse-helper-functions', 'theme-helper-fn', (scope: AnyRecord) => ({...scope, ...helpers}));
  // Only the product list is answered with false; other pages keep what they came with.
  addFilter('corvana-default-page-datasource', `${NAMESPACE}-default-datasource`, (takes: unknown, {pageId}: {pageId: string}) =>
    pageId === 'productList' ? false : takes,
  );
}

/**
 * Without settings an empty object is used, and the fee filter then works with its fallbacks.
 */
export function activatePlugin({settings = {}}: {settings?: ThemeSettings}): void {
  activateFilter(settings);
  // Replaces only the default badge view; views registered under other names stay.
  addFilter('shopify-product-badge-block-type', 'custom-badges', (views: AnyRecord) => ({...views, default: CustomBadge}));
  addFilter('shopify-gql-product-extra-fields', 'update-image-size', withVariantWeight);
}
