/** The store's checkout in a sheet over the app, and what its events mean for the cart. */
import {analytics} from '#/corvana-core/analytics/analytics';
import {onEvent} from '#/corvana-core/hooks/events';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {Action} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {pageInFront} from '#/corvana-screens/navigation/page-in-front';
import {checkoutSheet} from '#/platform/checkout-sheet/sheet';
import type {CheckoutEvents} from '#/platform/checkout-sheet/types';
import {systemPagesGone} from '#/platform/overlays/system-page';
import {shopifyCartToLegacyCart} from '../cart/legacy-cart';
import {getCurrentCart} from '../cart/stored-cart';
import {isShopifyCheckoutSheetKitPreloadEnabled} from '../settings/switches';
import type {ShopifyCart} from '../types';
import {rememberSheet} from './ordered-cart';

const getCheckoutUrl = (): string | undefined => getCurrentCart()?.checkoutUrl;

let sheets = 0;
/** Whether the last sheet has told an order. */
let hasOrdered = false;

/**
 * `pageInFront` for a press that leads to the checkout: a sheet that has come up since covers the page. Otherwise each of two
 * quick presses would bring up its own.
 */
export function pressInFront(): () => boolean {
  const isPageInFront = pageInFront();
  const before = sheets;
  return () => isPageInFront() && sheets === before;
}

/** Without an address of its own, a call is about the stored cart. */
export const shopifyCheckout = {
  /** Ends when the sheet covers the app. */
  presentCheckout(url?: string, cart: ShopifyCart | null | undefined = getCurrentCart()): void | Promise<void> {
    const address = url || getCheckoutUrl();
    if (!address) return;
    sheets++;
    hasOrdered = false;
    rememberSheet(cart);
    return checkoutSheet.present(address);
  },
  /** False when there is nothing to load. */
  preload(url?: string): boolean {
    const address = url || getCheckoutUrl();
    if (address) checkoutSheet.preload(address);
    return Boolean(address);
  },
  invalidate: (): void => checkoutSheet.invalidate(),
  addEventListener: checkoutSheet.on,
  /** Ends all listeners of the event. */
  removeEventListener: checkoutSheet.removeHandlers,
};

function send(action: Action): void {
  handleAction(action).catch((error) => console.error(`"${action.action}" failed after the checkout:`, error));
}

/** Eight digits. It only has to be another one than before: an open cart page then reads the cart again. */
const getRandomNumber = () => 10_000_000 + Math.floor(Math.random() * 90_000_000);

async function goHome(): Promise<void> {
  const isInFront = pageInFront();
  await systemPagesGone();
  if (isInFront()) send({action: 'GO_TO_HOME'});
}

function handleClose(event: CheckoutEvents['close']): void {
  appStorageApi().setState({refetchCart: getRandomNumber()});
  rememberSheet(null);
  shopifyCheckout.invalidate();
  // After an order only the page that thanks for it has failed.
  if (event?.hasFailed && !hasOrdered) void tell(handleAction, SOMETHING_WENT_WRONG);
  // The order has ended the cart, so there is nothing to go back to.
  if (!getCurrentCart()) void goHome();
}

function handleComplete(event: CheckoutEvents['completed']): void {
  hasOrdered = true;
  send({action: 'SET_ORDER_COMPLETE', params: {...event}});
}

function onPixel(event: CheckoutEvents['pixel'] | undefined): void {
  const {name, id, timestamp, type, context, data = {}} = event ?? {};
  if (!data && !context) return;
  analytics.track(name ? `cs_${name}` : 'checkout_pixel_event', {name, id, timestamp, type}, {data, context});
}

/** A checkout that was loaded ahead must not show the cart as it was before. */
function invalidateCheckoutCache(): void {
  if (isShopifyCheckoutSheetKitPreloadEnabled()) shopifyCheckout.invalidate();
}

function cartChangeListener(): void {
  onEvent('open.cart', () => {
    if (isShopifyCheckoutSheetKitPreloadEnabled()) shopifyCheckout.preload();
  });
  addFilter('cart-after-response', 'cart-after-response', (change: unknown) => {
    invalidateCheckoutCache();
    return change;
  });
  // Codes, addresses and sign-ins change the cart without those functions.
  appStorageApi().subscribe((now, before) => {
    const isCartSame = now.shopifyCart === before.shopifyCart;
    // After a start of the app the same cart's older shape is made anew.
    if (isCartSame && (now.checkout === before.checkout || now.checkout === shopifyCartToLegacyCart())) return;
    invalidateCheckoutCache();
  });
}

export const checkoutSheetListeners = {
  /** Once, when the app starts. */
  initialize(): void {
    shopifyCheckout.addEventListener('close', handleClose);
    shopifyCheckout.addEventListener('completed', handleComplete);
    shopifyCheckout.addEventListener('pixel', onPixel);
    cartChangeListener();
  },
  cleanup(): void {
    shopifyCheckout.removeEventListener('close');
    shopifyCheckout.removeEventListener('completed');
  },
};
