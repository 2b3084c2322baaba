/** What the app does once the shop has made an order. */
import {tellOrderPlaced} from '#/commerce/cart/order-placed';
import {earlierCartChanges} from '#/commerce/cart-changes/turns';
import {onShopSite} from '#/commerce/web-view/shop-origins';
import {getOption} from '#/corvana-core/settings/build-config';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {untilSeen} from '#/platform/app/in-front';
import {showAlert} from '#/platform/overlays';
import {pause} from '#/platform/time';
import {forgetOrderedBxgyProduct} from '../../coupons/bxgy';
import type {CreatedOrder} from '../backend';
import {trackPurchases} from '../events';
import {boughtLines} from './bought-lines';
import {dropOrdersOf, isOwn, keepDoubtful, type PendingOrder, pendingOrder} from './pending';
import {goHome, showStatus} from './state';
import {isAsOrdered, isOrderedCart, putUnboughtBack, setUnboughtAside, wasSentOnDelivery} from './unbought';

/** "in passing": while the shopper does something else. */
export type Road = 'gateway' | 'delivery' | 'cart loader' | 'in passing';
type Step = 'report' | 'home' | 'stock notice' | 'hide' | 'events' | 'order page' | 'words' | 'words of earlier';

/** What follows the clearing of the cart. */
const STEPS: Record<Road, Step[]> = {
  gateway: ['report', 'home', 'stock notice', 'hide', 'events', 'order page'],
  delivery: ['home', 'report', 'order page', 'events', 'stock notice', 'hide'],
  'in passing': ['report', 'stock notice', 'events', 'words'],
  'cart loader': ['report', 'stock notice', 'events', 'home', 'order page'],
};

/** When the cart has changed since: the shopper stays, and must not take the present cart for the ordered one. */
const STEPS_OF_EARLIER: Record<Road, Step[]> = {
  gateway: ['report', 'events', 'hide', 'words of earlier'],
  delivery: ['report', 'events', 'hide', 'words of earlier'],
  'in passing': ['report', 'events', 'words of earlier'],
  'cart loader': ['report', 'events', 'home', 'words of earlier'],
};

const PLACED_EARLIER = 'Your earlier payment went through and your order was placed. You find it in "My orders".';

async function celebrate(road: Road): Promise<void> {
  if (road === 'gateway') {
    showStatus('success');
    await pause(2000);
    showStatus('celebrating');
    await pause(1500);
  } else if (road === 'delivery') {
    showStatus('celebrating');
    await pause(1720);
  }
}

function orderPage({customer, token}: CreatedOrder, road: Road): string {
  const page = onShopSite(`/${encodeURIComponent(customer?.id ?? '')}/orders/${encodeURIComponent(token)}`);
  return road === 'cart loader' ? page : `${page}?isApp=true&isMobileApp=true&preview_theme_id=${getOption('shop_theme_id', '')}`;
}

async function surviving(name: string, step: () => unknown): Promise<void> {
  try {
    await step();
  } catch (error) {
    console.error(`After the order, the step "${name}" has failed:`, error);
  }
}

/** Closes an order: its lines leave the cart, and only those. False when the shopper was shown nothing of it. */
export async function completeOrder(ordered: PendingOrder, road: Road): Promise<boolean> {
  const {cart, totals} = ordered;
  const order = ordered.order!;
  // The phone can end an app that nobody sees, and what it has told there is lost.
  await untilSeen();
  // Another tab of the browser can have told of it since.
  if (pendingOrder()?.order?.id !== order.id) return false;
  if (isOwn(ordered)) await earlierCartChanges();
  const isUnchanged = isAsOrdered(cart) && !ordered.isOrderedAgain;
  const following = (isUnchanged ? STEPS : STEPS_OF_EARLIER)[road];
  const [bought] = await Promise.all([
    boughtLines(ordered, wasSentOnDelivery(cart)),
    isOwn(ordered) && isUnchanged && celebrate(road),
  ]);
  if (isOwn(ordered)) await earlierCartChanges();
  if (!isOwn(ordered)) {
    // Whoever has ordered may sign in again, and would buy the same once more.
    keepDoubtful(ordered);
    return false;
  }

  // In one tick, and so in one write to the device: the bought lines go together with the record that names them.
  const isInCart = isOrderedCart(cart);
  setUnboughtAside(cart, bought);
  const clearing = isInCart && surviving('clear cart', () => handleAction({action: 'CLEAR_CART'}));
  dropOrdersOf(ordered);
  await Promise.all([clearing, isInCart && forgetOrderedBxgyProduct(cart)]);

  let puttingBack: Promise<void> | undefined;
  const checkout = {...cart, orderName: order.name, orderId: order.id};
  const steps: Record<Step, () => unknown> = {
    report: () => handleAction({action: 'SET_ORDER_COMPLETE', params: {checkout, ...(!isInCart && {keepCart: true})}}),
    home: goHome,
    'stock notice': () => appStorageApi().setState({oosPopupShown: false}),
    hide: () => showStatus('hidden'),
    events: () => trackPurchases(totals),
    words: tellOrderPlaced,
    // What is ordered on delivery the shopper has just seen being placed.
    'words of earlier': () => (ordered.gatewayOrderId ? showAlert(PLACED_EARLIER) : tellOrderPlaced()),
    'order page': () => handleAction({action: 'OPEN_WEBVIEW', params: {url: orderPage(order, road)}}),
  };
  for (const name of following) {
    await surviving(name, steps[name]);
    // The report clears the cart once more. The order's page does not wait for the next one.
    if (name === 'report') puttingBack = putUnboughtBack();
  }
  await puttingBack;
  return true;
}
