/** What the app does once the shop has made an order. */
import {earlierCartChanges} from '#/commerce/cart-changes/turns';
import {getOption} from '#/corvana-core/settings/build-config';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {forgetOrderedBxgyProduct} from '../../coupons/bxgy';
import {type CreatedOrder, pause} from '../backend';
import {trackPurchases} from '../events';
import {dropPending, isOwn, type PendingOrder} from './pending';
import {goHome, showStatus} from './state';
import {putUnboughtBack, setUnboughtAside} from './unbought';

export type Road = 'gateway' | 'delivery' | 'cart loader';
type Step = 'report' | 'home' | 'stock notice' | 'hide' | 'events' | 'order page';

/** What follows the clearing of the cart. */
const STEPS: Record<Road, Step[]> = {
  gateway: ['report', 'home', 'stock notice', 'hide', 'events', 'order page'],
  delivery: ['home', 'report', 'order page', 'events', 'stock notice', 'hide'],
  'cart loader': ['report', 'stock notice', 'events', 'home', 'order page'],
};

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
  const page = `${getOption('URL')}/${encodeURIComponent(customer?.id ?? '')}/orders/${encodeURIComponent(token)}`;
  return road === 'cart loader' ? page : `${page}?isApp=true&isMobileApp=true&preview_theme_id=${getOption('shop_theme_id', '')}`;
}

async function surviving(name: string, step: () => unknown): Promise<void> {
  try {
    await step();
  } catch (error) {
    console.error(`After the order, the step "${name}" has failed:`, error);
  }
}

export async function completeOrder(ordered: PendingOrder, road: Road): Promise<void> {
  const {cart, totals} = ordered;
  const order = ordered.order!;
  if (isOwn(ordered)) {
    await celebrate(road);
    await earlierCartChanges();
  }
  if (!isOwn(ordered)) return dropPending();

  // In one tick, and so in one write to the device: the bought lines go together with the record that names them.
  setUnboughtAside(cart);
  const clearing = surviving('clear cart', () => handleAction({action: 'CLEAR_CART'}));
  dropPending();
  await Promise.all([clearing, forgetOrderedBxgyProduct(cart)]);

  let puttingBack: Promise<void> | undefined;
  const steps: Record<Step, () => unknown> = {
    report: () =>
      handleAction({action: 'SET_ORDER_COMPLETE', params: {checkout: {...cart, orderName: order.name, orderId: order.id}}}),
    home: goHome,
    'stock notice': () => appStorageApi().setState({oosPopupShown: false}),
    hide: () => showStatus('hidden'),
    events: () => trackPurchases(totals),
    'order page': () => handleAction({action: 'OPEN_WEBVIEW', params: {url: orderPage(order, road)}}),
  };
  for (const name of STEPS[road]) {
    await surviving(name, steps[name]);
    // The report clears the cart once more. The order's page does not wait for the next one.
    if (name === 'report') puttingBack = putUnboughtBack();
  }
  await puttingBack;
}
