/** Many checkouts on a bad day. The same seed gives the same day. */
import {afterEach, expect, type MockInstance, test, vi} from 'vitest';
import {gatewayOf} from '#/../local-shop/around/gateway';
import {getCart} from '#/commerce/cart/stored-cart';
import {send} from '#/commerce/cart-changes/testing';
import {earlierCartChanges} from '#/commerce/cart-changes/turns';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {showAlert} from '#/platform/overlays';
import {finish, type Outcome, useStandIn} from '#/platform/payment/stand-in';
import {pause} from '#/platform/time';
import {PAY_ON_DELIVERY} from '../methods';
import {
  add,
  endApp,
  HOME_ADDRESS,
  network,
  newOrders,
  openCheckoutShop,
  pass,
  payAtGateway,
  signInAs,
  statuses,
  wishFor,
} from '../testing';
import {linesIn} from './bought-lines';
import {doubtfulOrders, type PendingOrder, pendingOrder} from './pending';
import {placeOrder} from './place-order';
import {useAttempt} from './state';
import {checkPaymentStatus} from './verify';

vi.mock('#/platform/overlays', async (original) => ({...(await original<object>()), showAlert: vi.fn()}));

const shop = await openCheckoutShop();
const never = new Promise<never>(() => {});
const offline = () => Promise.reject(new TypeError('offline'));

/** A connection that breaks within an answer is on Android the end of that answer. */
async function brokenOff(answer: Response): Promise<Response> {
  const text = await answer.text();
  const way = text.length % 3;
  return way === 0 ? offline() : new Response(way === 1 ? '' : text.slice(0, text.length / 2), {status: answer.status});
}

let timers: MockInstance;
afterEach(() => timers.mockRestore());

function dice(seed: number) {
  let state = seed * 2_654_435_761;
  return <Choice>(...choices: Choice[]): Choice => {
    state = (Math.imul(state, 1_664_525) + 1_013_904_223) >>> 0;
    return choices[Math.floor((state / 2 ** 32) * choices.length)]!;
  };
}

/** The first ones, and later ones that have found something. `DAYS=500` runs so many from the first on. */
const countTo = (last: number) => Array.from({length: last}, (_, place) => place + 1);
const days = process.env.DAYS ? countTo(Number(process.env.DAYS)) : [...countTo(20), 41, 53, 55, 70, 86, 167, 277, 474, 494];

/** On these the backend is late to hear of payments, while the gateway's own answers arrive. */
const lateDays = process.env.DAYS ? days : [53, 65, 73, 283];
/** So late that the shopper is asked whether to order again. Some say yes although the money is not back. */
const TOO_LATE = 4000;
const tooLateDays = process.env.DAYS ? days : [4, 16, 26, 60];
/** Then the backend also fails all day to answer about one payment, and the shopper empties carts. */
const FAILING = 5000;
const failingDays = process.env.DAYS ? days : [6, 11, 13, 20];
const all = [
  ...days.map((seed) => ({seed, newsAfter: 10})),
  ...lateDays.map((seed) => ({seed, newsAfter: 300})),
  ...tooLateDays.map((seed) => ({seed, newsAfter: TOO_LATE})),
  ...failingDays.map((seed) => ({seed, newsAfter: FAILING})),
];

test.each(all)('day $seed, news after $newsAfter s', {timeout: 30_000}, async ({seed, newsAfter}) => {
  const pick = dice(seed);
  const isTooLate = newsAfter >= TOO_LATE;
  const endings: Outcome[] = isTooLate
    ? ['pay', 'close', 'close', 'fail']
    : ['pay', 'pay', 'pay', 'pay-without-id', 'fail', 'close'];
  /** Of the app. What an earlier one has asked is never answered. */
  let life = 0;
  let isCalm = false;
  let units = 0;

  // The checkout's waits end with the app. Shorter ones are the test's own machinery.
  const wait = setTimeout;
  timers = vi.spyOn(globalThis, 'setTimeout').mockImplementation((run, ms = 0, ...given) => {
    const asker = life;
    return wait(() => (ms < 1000 || asker === life) && (run as (...given: unknown[]) => void)(...given), ms);
  });

  function restart() {
    life++;
    endApp();
    const {pendingOrder, doubtfulOrders} = appStorageApi().getState();
    appStorageApi().setState(JSON.parse(JSON.stringify({pendingOrder: pendingOrder ?? null, doubtfulOrders})));
  }

  const fates: ((sendOn: () => Promise<Response>) => Promise<Response>)[] = [
    (sendOn) => sendOn(),
    (sendOn) => sendOn(),
    offline,
    async () => new Response('{}', {status: 503}),
    (sendOn) => sendOn().then(brokenOff),
    (sendOn) => sendOn().then(sendOn),
    (sendOn) => sendOn().then((response) => pause(17_000).then(() => response)),
    (sendOn) => sendOn().finally(restart),
  ];
  let failing = newsAfter === FAILING ? undefined : 'none';
  network.carry = (url, sendOn, options) => {
    const {pathname} = new URL(url);
    if (pathname.endsWith('create-paid-order')) {
      const id = JSON.parse(String(options?.body)).payment.razorpay_order_id;
      failing ??= id;
      if (id === failing) return offline();
    }
    if (/create-(cod|Raz)/.test(pathname)) paidTwice.push(...doubtfulOrders().filter(isKnownAsPaid));
    if (isCalm || !(newsAfter > 10 ? /create-/ : /create-|\/pay$/).test(pathname)) return sendOn();
    const asker = life;
    const outcome = pick(...fates)(sendOn);
    return outcome.finally(() => (asker === life ? undefined : never));
  };

  /** Whatever is to be paid once more although the gateway has told that it is paid, and without the shopper's own word. */
  const paidTwice: PendingOrder[] = [];
  const agreed = new Map<string | undefined, string | undefined>();
  const isWanted = (id: string) => getCart()?.lines.nodes.some(({merchandise}) => merchandise.id === id);
  const isKnownAsPaid = ({cart, reply, gatewayOrderId}: PendingOrder) =>
    reply && linesIn(cart).some(({variantId}) => isWanted(variantId)) && !agreed.has(gatewayOrderId);

  vi.mocked(showAlert).mockImplementation((_text, _message, buttons = []) => {
    const again = buttons.find(({text}) => text === 'Order again');
    if (!again || pick(true, false)) return;
    for (const {gatewayOrderId, cart} of doubtfulOrders()) agreed.set(gatewayOrderId, cart.id);
    const asker = life;
    void pause(pick(1000, 70_000)).then(() => asker === life && again.onPress?.());
  });

  async function put(name: string) {
    if ((await add(shop, name))?.status === 'success') units++;
  }

  /** The paid ones can still become orders. */
  const emptied = new Set<string>();
  async function emptyCart() {
    const {id, totalQuantity = 0} = getCart()!;
    emptied.add(id);
    units -= totalQuantity;
    await send('CLEAR_CART');
  }

  /** The shopper waits, and does at the gateway what shoppers do. */
  async function live() {
    await pass(100);
    while (useAttempt.getState().isRunning) {
      if (useStandIn.getState().opening) void finish(pick(...endings));
      await pass(1500);
      if (isCalm || !pick(true, ...Array(9).fill(false))) continue;
      await earlierCartChanges();
      restart();
    }
  }

  /** The bank, after the gateway's checkout was closed. It refuses what is paid already. */
  async function takeMoneyLate() {
    const closed = pick(undefined, ...doubtfulOrders());
    isCalm = true;
    if (closed) await payAtGateway(shop, closed).catch(() => {});
    isCalm = false;
    await pass(pick(1000, 12_000, 70_000));
  }

  shop.payment.newsAfter(newsAfter);
  shop.setStock('brisko-chicken/3 kg', 99);
  await signInAs(shop);
  for (let round = 0; round < (isTooLate ? 12 : 5); round++) {
    if (newsAfter === FAILING && getCart() && pick(true, false)) await emptyCart();
    if (!getCart()) await put('brisko-chicken/3 kg');
    const method = pick('UPI', 'UPI', PAY_ON_DELIVERY);
    const wish = await wishFor(method);
    for (let taps = pick(1, 2); taps > 0; taps--) void placeOrder(wish);
    await live();
    if (pick(true, false)) await put(pick('tug-rope', 'brisko-chicken/3 kg'));
    await takeMoneyLate();
    if (isTooLate) vi.setSystemTime(Date.now() + pick(0, 16) * 60_000);
    if (pick(true, false)) void checkPaymentStatus();
    await live();
  }
  isCalm = true;
  failing = 'none';
  // A success that nobody has paid for is given up at the second look, and forgotten at a start after a day.
  for (const _look of [1, 2, 3]) {
    vi.setSystemTime(Date.now() + 13 * 3_600_000);
    restart();
    void checkPaymentStatus();
    await live();
  }

  expect(paidTwice).toEqual([]);
  const orders = newOrders(shop);
  const paid = [...gatewayOf(shop.context()).orders.values()].flatMap(({payment}) => payment ?? []);
  const payments = paid.flatMap(({refund, amount}) => (refund ? [] : [amount / 100]));
  const paidOrders = orders.filter(({paymentMode}) => paymentMode !== 'COD');
  expect(paidOrders.map(({total}) => total).sort()).toEqual(payments.sort());
  expect([pendingOrder()?.gatewayOrderId, doubtfulOrders()]).toEqual([undefined, []]);

  // An order on delivery whose answer was lost leaves its cart on the device until the next start or change.
  const cart = orders.some(({cartToken}) => getCart()?.id.includes(cartToken!)) ? undefined : getCart();
  const untold = getCart() && !cart ? 1 : 0;
  // Of an emptied cart, nobody looks for an order on delivery, nor for a paid one whose goods are ordered again.
  const isOf = (ids: Iterable<string | undefined>, token = '') => [...ids].some((id) => id?.includes(token));
  const isSought = ({cartToken, paymentMode}: (typeof orders)[number]) =>
    !isOf(emptied, cartToken) || (paymentMode !== 'COD' && !isOf(agreed.values(), cartToken));
  const told = (words: RegExp) => vi.mocked(showAlert).mock.calls.filter(([text]) => words.test(text)).length;
  const celebrated = statuses.filter((status) => status === 'celebrating').length;
  expect(celebrated + told(/our order was placed\. You|look at "My orders"/) + untold).toBeGreaterThanOrEqual(
    orders.filter(isSought).length,
  );
  for (const {address} of orders) expect(address).toMatchObject(HOME_ADDRESS);
  const wanted = orders.filter(({cartToken}) => !isOf(emptied, cartToken));
  const inOrders = wanted.flatMap(({lines}) => lines).reduce((sum, {quantity}) => sum + quantity, 0);
  expect(inOrders + (cart?.totalQuantity ?? 0)).toBe(units);
});
