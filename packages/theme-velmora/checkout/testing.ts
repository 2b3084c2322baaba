/** For the tests: a checkout against the local shop, without a screen. Time is skipped whenever no request is under way. */
import {afterEach, beforeEach, vi} from 'vitest';
import {withFees} from '#/../local-shop/content/delivery';
import type {Shop} from '#/../local-shop/shop';
import {localSettings} from '#/../settings/local';
import {shopifyCartToLegacyCart} from '#/commerce/cart/legacy-cart';
import {getCart} from '#/commerce/cart/stored-cart';
import {variantId} from '#/commerce/cart/testing';
import {heard, openTestShop, send} from '#/commerce/cart-changes/testing';
import {asha, signIn} from '#/commerce/customer/testing';
import {corvana} from '#/corvana-core/registry/corvana';
import {adoptBuildConfig} from '#/corvana-core/settings/build-config';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {Action} from '#/corvana-core/types';
import {forgetOpening, setGatewayAddress} from '#/platform/payment/stand-in';
import {resetSdks, sdkCalls} from '#/platform/sdk';
import {fetchFees, forgetOtherFees} from '../cart/fees';
import {cartFigures} from '../cart/figures';
import {totalUpdatedPrice} from '../stores/stores';
import {forgetLooks} from './attempt/doubtful';
import type {OrderWish} from './attempt/order-wish';
import {dropPending, type PendingOrder} from './attempt/pending';
import {placeOrder} from './attempt/place-order';
import {registerPayments} from './attempt/register';
import {type OrderStatus, useAttempt} from './attempt/state';
import {builtInMethods} from './methods';

export const GATEWAY_ORDER = 'POST /svc/backend/app/create-Razorpay-Order';
export const PAID_ORDER = 'POST /svc/backend/order/create-paid-order';
export const DELIVERY_ORDER = 'POST /svc/backend/order/v3/create-cod-order';
export const ERROR_LOG = 'POST /svc/backend/app/errorLogs';

export const FOOD = 'brisko-chicken/3 kg';
/** With its fees. */
export const FOOD_TOTAL = withFees(799);

export const HOME_ADDRESS = {firstName: 'Asha', address1: '12 Lake Road', city: 'Bengaluru', provinceCode: 'KA', zip: '560001'};

const realTimeout = setTimeout;
const realFetch = fetch;

export const network = {
  underWay: 0,
  /** Stands between the app and the shop. */
  carry: (_url: string, sendOn: () => Promise<Response>, _options?: RequestInit): Promise<Response> => sendOn(),
};
const plainly = network.carry;

const offline = (): Promise<Response> => Promise.reject(new TypeError('offline'));

/** Requests to addresses with this text get lost, or another answer, until the returned function is called. */
export function cutOff(path: string, answer = offline): () => void {
  network.carry = (url, sendOn) => (url.includes(path) ? answer() : sendOn());
  return () => {
    network.carry = plainly;
  };
}

async function countedFetch(url: string, options?: RequestInit): Promise<Response> {
  network.underWay++;
  try {
    const response = await realFetch(url, options);
    return new Response(await response.text(), response);
  } finally {
    network.underWay--;
  }
}

/** What the status screen has shown, in order. */
export const statuses: OrderStatus[] = [];

export async function openCheckoutShop(): Promise<Shop> {
  const shop = await openTestShop();
  const settings = localSettings(shop.address);
  adoptBuildConfig(settings);
  setGatewayAddress(settings.paymentGatewayBaseUrl);
  const open = (action: Action) => void heard.opened.push(action);
  corvana.actions.registerActions({GO_TO_HOME: open, OPEN_WEBVIEW: open, OPEN_CART: open});
  registerPayments();
  useAttempt.subscribe(({status}, before) => status !== before.status && statuses.push(status));
  vi.stubGlobal('fetch', (url: string, options?: RequestInit) => network.carry(url, () => countedFetch(url, options), options));
  let tests = 0;
  beforeEach(() => {
    vi.clearAllMocks();
    // The app reports the order of a cart once, and the shop hands out the same ids after each reset.
    tests++;
    for (let used = 0; used < tests * 20; used++) shop.context().secret('cart key');
    vi.useFakeTimers({toFake: ['setTimeout', 'clearTimeout', 'Date']});
    network.carry = plainly;
    statuses.length = 0;
    dropPending();
    forgetLooks();
    forgetOtherFees({});
    resetSdks();
    appStorageApi().setState({lastRazorpayCheckTime: null, checkoutTokenFetched: null, unboughtCart: null, doubtfulOrders: []});
  });
  afterEach(async () => {
    await pass(300);
    vi.useRealTimers();
  });
  return shop;
}

async function quiet(): Promise<void> {
  do await new Promise((resolve) => realTimeout(resolve));
  while (network.underWay > 0);
}

export async function pass(ms: number): Promise<void> {
  for (let left = ms; left > 0; left -= 500) {
    await quiet();
    await vi.advanceTimersByTimeAsync(Math.min(left, 500));
  }
  await quiet();
}

/** Lets time pass until the work has ended, and analytics have heard of it. */
export async function finished<Result>(work: Promise<Result>): Promise<Result> {
  let hasEnded = false;
  const watched = work.finally(() => {
    hasEnded = true;
  });
  await quiet();
  while (!hasEnded) await pass(500);
  await pass(100);
  return watched;
}

/** What is in memory goes, what is on the device stays. */
export function endApp(): void {
  forgetOpening();
  forgetLooks();
  useAttempt.setState({isRunning: false, status: 'hidden'});
}

/** As another tab of the browser does it, of which this one has not heard yet. */
export function changeInOtherTab<Value>(name: string, change: (value: Value) => Value): void {
  const record = JSON.parse(localStorage.getItem('app-Storage')!);
  record.state[name] = change(record.state[name]);
  record.changedAt[name]++;
  localStorage.setItem('app-Storage', JSON.stringify(record));
}

export async function signInAs(shop: Shop, email = asha.email): Promise<void> {
  const {id, phone} = shop.context().world.customers.find((customer) => customer.email === email)!;
  const accessToken = await signIn(shop.address, {...asha, email});
  appStorageApi().setState({user: {id: `gid://shopify/Customer/${id}`, email, phone, accessToken}});
}

export const add = (shop: Shop, name: string, quantity = 1) =>
  finished(send('MANAGE_CART', {lineItemsToAdd: [{variantId: variantId(shop, name), quantity}]}));

/** What a cart page that shows the stored cart hands over at a press. */
export async function wishFor(methodName = 'UPI'): Promise<OrderWish> {
  const shown = getCart()!;
  const cart = {...shopifyCartToLegacyCart(shown), shippingAddress: HOME_ADDRESS};
  await fetchFees(cart);
  const amount = cartFigures(cart).payable + totalUpdatedPrice.getState().totalVariousFees;
  return {cart, amount, shown, method: builtInMethods().find((method) => method.methodName === methodName)!};
}

/** A checkout shop where each test begins with Asha and a bag of food in her cart. */
export async function openShopWithFood(): Promise<Shop> {
  const shop = await openCheckoutShop();
  beforeEach(async () => {
    await signInAs(shop);
    await add(shop, FOOD);
  });
  return shop;
}

export const press = async (method?: string) => finished(placeOrder(await wishFor(method)));

/** Past the app: only the bank and the gateway know of it. */
export async function payAtGateway(shop: Shop, {gatewayOrderId}: PendingOrder) {
  const response = await fetch(`${shop.address}/svc/gateway/orders/${gatewayOrderId}/pay`, {method: 'POST', body: '{}'});
  if (!response.ok) throw new Error(`The gateway has refused the payment: ${response.status}`);
  return response.json();
}

/** Those that the app has placed. */
export const newOrders = (shop: Shop) => shop.context().world.orders.filter(({number}) => number > 1014);

export const gatewayOpenings = () => sdkCalls('payment').map(({args}) => args[0] as Record<string, unknown>);

export const tracked = (name: string) => heard.tracked.filter(({event}) => event === name).map(({params}) => params);

export const openedActions = () => heard.opened.map(({action}) => action);

export const bodiesOf = (shop: Shop, route: string) => shop.requests(route).map(({body}) => body as Record<string, unknown>);
