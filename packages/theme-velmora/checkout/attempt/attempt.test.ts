/*
 * Drives order placement from the press of the button to the emptied cart, against a shop, gateway
 * and network that the test helpers stand up, and checks what the shopper sees, what the backend
 * receives and what stays in the cart. A test usually takes a wish, which fixes the cart and
 * amount as shown, queues the gateway's outcome or a failing answer, lets fake time pass and then
 * reads the recorded requests, statuses, messages and opened actions. Many tests end the app in
 * the middle of a payment, after which the pending record on the device is what the next check has
 * to work from. Failures and gateway outcomes must be queued before the press that is to meet
 * them, and a wish taken before a change of the cart stands for a page that has not seen that
 * change.
 */
import {expect, onTestFinished, test, vi} from 'vitest';
import {cartMethods} from '#/commerce/cart/data-source-methods';
import {readCart} from '#/commerce/cart/requests';
import {getCart} from '#/commerce/cart/stored-cart';
import {contents, variantId} from '#/commerce/cart/testing';
import {heard, openScreen, send} from '#/commerce/cart-changes/testing';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {showAlert} from '#/platform/overlays';
import {connectPayment} from '#/platform/payment';
import {finish} from '#/platform/payment/stand-in';
import {deviceStore} from '#/platform/storage';
import {pause} from '#/platform/time';
import {numberOf} from '../../cart/gifts/gift-actions';
import {TOO_FEW_LEFT} from '../../cart/notices/sold-out';
import {addBxgyProductToCart, getBxgyProductDetails} from '../../coupons/bxgy';
import {loadCart} from '../cart-loader/load-cart';
import {PAY_ON_DELIVERY} from '../methods';
import {
  add,
  bodiesOf,
  cutOff,
  DELIVERY_ORDER,
  ERROR_LOG,
  endApp,
  FOOD,
  FOOD_TOTAL,
  finished,
  GATEWAY_ORDER,
  gatewayOpenings,
  HOME_ADDRESS,
  network,
  newOrders,
  openedActions,
  openShopWithFood,
  PAID_ORDER,
  pass,
  payAtGateway,
  press,
  signInAs,
  statuses,
  tracked,
  wishFor,
} from '../testing';
import {doubtfulOrders, keepPending, newPendingOrder, pendingOrder} from './pending';
import {placeOrder} from './place-order';
import {useAttempt} from './state';
import {checkPaymentStatus} from './verify';

// Only the alert is replaced, so that tests can count its calls and read its words; the other
// overlays stay real. Vitest lifts this call above the imports, which is why the code under test
// gets the replaced alert too.
vi.mock('#/platform/overlays', async (original) => ({...(await original<object>()), showAlert: vi.fn()}));

/**
 * The cart starts with one bag of food, and the expected contents below count from it: two more
 * bags make three, and a cart from which nothing was taken still shows one.
 */
const shop = await openShopWithFood();

/**
 * The outcome is queued before the press, because the gateway may open and take it during the
 * press.
 */
const pay = () => {
  shop.payment.next('pay');
  return press();
};
const HOUR = 3_600_000;
const reports = () => bodiesOf(shop, ERROR_LOG);
const NOT_CHECKED = expect.stringContaining('could not be checked');

/**
 * Needs a pending order, since its gateway order is the one that gets paid. The app hears nothing
 * through this call, so a test sees whether the order is found by asking the backend.
 */
async function payPending() {
  await payAtGateway(shop, pendingOrder()!);
  shop.clock.advance(10_000);
}

/** The app ends while the gateway is open; the shopper has paid there, or not. */
async function endAtGateway({isPaid = true} = {}) {
  // Not awaited, as the gateway stays open and the attempt would not end. The 100 ms let it get as
  // far as the gateway and its pending record, and the app ends before the payment, so no success
  // reaches it.
  void placeOrder(await wishFor());
  await pass(100);
  endApp();
  if (isPaid) await payPending();
}

/** The requests of an order wait until the returned function is called. */
function hold(path: string) {
  // A promise runs its executor at once, so this placeholder is already replaced by the real
  // resolve when the function returns. After the release later requests to the same path go
  // straight through as well.
  let release = () => {};
  const released = new Promise<void>((resolve) => {
    release = resolve;
  });
  // Takes the place of whatever network behaviour a test had set before, and requests to other
  // paths are sent on without delay.
  network.carry = (url, sendOn) => (url.includes(path) ? released.then(sendOn) : sendOn());
  return () => release();
}

// The gateway counts in hundredths, hence the amount times 100, while the order holds the amount
// itself. The purchase event is expected to count the food alone: one bag from the start and two
// added give 3 * 799 = 2397, without the two ropes and before the coupon.
test.each([['FLAT50'], ['SAVE10'], ['FOOD15']])(
  'with two toys and %s, button, gateway and order have one amount',
  async (coupon) => {
    await add(shop, 'tug-rope', 2);
    await add(shop, FOOD, 2);
    await finished(send('APPLY_COUPON', {coupon}));
    const wish = await wishFor();
    shop.payment.next('pay');
    await finished(placeOrder(wish));

    expect(gatewayOpenings()).toMatchObject([{amount: String(wish.amount * 100), prefill: {method: 'upi'}}]);
    expect(newOrders(shop)).toMatchObject([
      {total: wish.amount, discountCode: coupon, address: HOME_ADDRESS, financialStatus: 'PAID'},
    ]);
    expect(statuses).toEqual(['placing', 'success', 'celebrating', 'hidden']);
    expect([getCart(), pendingOrder()]).toEqual([null, undefined]);
    expect(openedActions()).toEqual(['GO_TO_HOME', 'OPEN_WEBVIEW']);
    const orderPage = String(heard.opened[1]!.params!.url);
    expect(orderPage).toMatch(/\?isApp=true&isMobileApp=true&preview_theme_id=\d+$/);
    expect(await (await fetch(orderPage)).text()).toContain('#1015');
    expect(tracked('brisko_purchase')).toEqual([{value: 3 * 799}]);
  },
);

// The strict comparison matters here: a key that is present with the value undefined would pass a
// looser one, but the prefill must not have the keys for phone and name at all.
test('of a customer without phone and name the gateway is told neither', async () => {
  appStorageApi().setState({user: {...appStorageApi().getState().user, ...({phone: null} as object)}});
  await pay();
  expect(gatewayOpenings()[0]!.prefill).toStrictEqual({email: 'asha@velmora.example', method: 'upi', issuer: []});
});

// Paying on delivery adds 19 to the total, so the two rows also show that the fee reaches the
// order.
test.each([
  ['UPI', PAID_ORDER, FOOD_TOTAL],
  [PAY_ON_DELIVERY, DELIVERY_ORDER, FOOD_TOTAL + 19],
])('%s: two taps and a lost answer give one order', async (method, route, total) => {
  shop.payment.next('pay');
  // The shop handles the request and only its answer is lost. The repeat then meets an order that
  // exists already, and must not make another.
  shop.answer(route, {drop: 'answer'});
  const wish = await wishFor(method);
  // Both calls start before either has ended, like a double tap. One of them has to join or yield
  // to the other, which the single begin_checkout event shows.
  await finished(Promise.all([placeOrder(wish), placeOrder(wish)]));

  const [first, ...repeats] = bodiesOf(shop, route);
  // Exactly one repeat, with the very same body as the first request. Two taps that each sent
  // their own order would add more.
  expect(repeats).toEqual([first]);
  expect(newOrders(shop)).toMatchObject([{total}]);
  expect([tracked('begin_checkout').length, tracked('checkout_completed').length]).toEqual([1, 1]);
});

test.each([
  ['UPI', PAID_ORDER, 'half of it', (text: string) => text.slice(0, text.length / 2)],
  ['UPI', PAID_ORDER, 'nothing', () => ''],
  [PAY_ON_DELIVERY, DELIVERY_ORDER, 'half of it', (text: string) => text.slice(0, text.length / 2)],
  [PAY_ON_DELIVERY, DELIVERY_ORDER, 'nothing', () => ''],
  ['UPI', GATEWAY_ORDER, 'half of it', (text: string) => text.slice(0, text.length / 2)],
])(
  '%s: where the connection breaks within the answer to "%s" and %s has come, it is asked for again',
  async (method, route, _, cut) => {
    shop.payment.next('pay');
    const wish = await wishFor(method);
    network.carry = async (url, sendOn) => {
      const answer = await sendOn();
      // Looked at after the request was sent, so that the request itself is counted: a length of 1
      // means this is the first. The route is a method and a path, and its end is compared with
      // the path of the address.
      const isFirst = route.endsWith(new URL(url).pathname) && shop.requests(route).length === 1;
      // Status and headers are kept from the real answer and only the text is cut, so the app gets
      // a success that it cannot read. The shop has handled the request by then, and asking again
      // must still leave one order.
      return isFirst ? new Response(cut(await answer.text()), answer) : answer;
    };
    await finished(placeOrder(wish));
    expect([newOrders(shop).length, getCart(), openedActions()]).toEqual([1, null, ['GO_TO_HOME', 'OPEN_WEBVIEW']]);
    expect([vi.mocked(showAlert).mock.calls, heard.messages]).toEqual([[], []]);
  },
);

test("a coupon's free product is no longer on record once it is ordered", async () => {
  await finished(addBxgyProductToCart('1', numberOf(variantId(shop, 'bxgy-biscuit')), 1));
  await finished(send('APPLY_COUPON', {coupon: 'TREATFREE'}));
  // The record has to be there before the payment, or its absence afterwards would prove nothing.
  expect(await getBxgyProductDetails()).toBeDefined();
  await pay();
  expect([newOrders(shop).length, await getBxgyProductDetails()]).toEqual([1, undefined]);
});

test('the payment is on the device before the gateway opens, without the token', async () => {
  let stored = '';
  // This gateway reads the device's storage at the moment it is opened, so the test fails if the
  // pending order is written any later. It then throws as a closed gateway does, which ends the
  // attempt.
  connectPayment({
    async openPayment() {
      stored = (await deviceStore.get('app-Storage')) ?? '';
      throw {code: 0, description: 'Closed'};
    },
  });
  await press();
  // The user is taken out because the token belongs there. What remains is the payment's own
  // state, and the token must not have been copied into it.
  const {user, ...payment} = JSON.parse(stored).state;
  expect(payment).toMatchObject({
    currentRazorpayOrderId: expect.stringMatching(/^order_/),
    pendingOrder: {cart: {shippingAddress: HOME_ADDRESS}},
  });
  expect(JSON.stringify(payment)).not.toContain(user.accessToken);
});

// Each row names the outcome, the statuses shown and the reports sent. Only the wrong amount gets
// a status of its own, and it is not reported, while closing and failing are reported without any
// status.
test.each([
  ['close', [], [{error: {code: 'PAYMENT_CANCELLED'}}]],
  ['fail', [], [{error: {description: 'Payment failed'}}]],
  ['wrong-amount', ['placing', 'mismatch', 'hidden'], []],
] as const)('after "%s" at the gateway nothing is pending, and the next press pays', async (outcome, shown, reported) => {
  shop.payment.next(outcome);
  await press();
  expect([statuses, pendingOrder(), newOrders(shop)]).toEqual([shown, undefined, []]);
  expect(reports()).toMatchObject(reported);
  // The cart must have survived the failed attempt, and nothing may block this press: a pending
  // order left behind would make it ask about the old payment instead of opening the gateway.
  await pay();
  expect(newOrders(shop)).toHaveLength(1);
});

// The request is made three times in all, which uses up the three failures queued here, and only
// then does the attempt end with a message and one report.
test('without a gateway order the gateway stays closed, and the shopper is told', async () => {
  shop.answer(GATEWAY_ORDER, {status: 500}, 3);
  await press();
  expect([shop.requests(GATEWAY_ORDER).length, gatewayOpenings(), heard.messages]).toEqual([3, [], ['Something went wrong']]);
  expect(reports()).toMatchObject([{from: 'overall catch'}]);
});

test('a shop that is silent about the gateway order holds up the shopper for half a minute', async () => {
  // A promise that never settles, unlike a failure, triggers no retry by itself. Only a time limit
  // of the attempt can end it, and isRunning must fall back to false or later presses would be
  // held up.
  cutOff('create-Razorpay', () => new Promise(() => {}));
  void placeOrder(await wishFor());
  await pass(31_000);
  expect([useAttempt.getState().isRunning, heard.messages]).toEqual([false, ['Something went wrong']]);
});

// At 29 seconds nothing has been asked yet. The request that follows carries "unknown" in place of
// the payment id, and the backend still finds the order with it.
test('a success without a payment id is verified half a minute later', async () => {
  shop.payment.next('pay-without-id');
  const attempt = placeOrder(await wishFor());
  await pass(29_000);
  expect([statuses, shop.requests(PAID_ORDER)]).toEqual([['placing'], []]);
  await finished(attempt);
  expect(bodiesOf(shop, PAID_ORDER)).toMatchObject([{cart: {version: 5}, payment: {razorpay_payment_id: 'unknown'}}]);
  expect(newOrders(shop)).toHaveLength(1);
});

// None of these answers says that there is no order: not even a 404 with a page of HTML may count
// as one. The money may be taken, so the payment stays pending through all of them.
test.each([
  [{status: 503, body: {}}],
  [{status: 429, body: {}}],
  [{status: 408, body: {}}],
  [{status: 404, body: '<html>'}],
  [{drop: 'request' as const}],
])('paid, then %j: presses ask about that payment until its order is there', async (failure) => {
  // Six failures outlast the first two presses, both of which end in "error", and the third press
  // then gets the order.
  shop.answer(PAID_ORDER, failure, 6);
  await pay();
  // Pressed with another method on purpose. The press is spent on the open payment, and no order
  // on delivery is sent, as the shopper would otherwise get the goods twice.
  await press(PAY_ON_DELIVERY);
  expect(statuses).toEqual(['placing', 'error', 'hidden', 'verifying', 'error', 'hidden']);
  await press();
  expect([gatewayOpenings().length, shop.requests(DELIVERY_ORDER)]).toEqual([1, []]);
  expect(newOrders(shop)).toMatchObject([{financialStatus: 'PAID'}]);
  // Turned into text and put into a set, all the bodies must come down to one: every question
  // about the payment is the same, whichever method was pressed.
  expect(new Set(bodiesOf(shop, PAID_ORDER).map((body) => JSON.stringify(body))).size).toBe(1);
});

// The gateway has reported a success, so one answer without an order is not yet believed: the
// first leaves the payment pending and unreported, the second drops it and sends a report by which
// it can be traced.
test('after a success only the second "no order" gives a payment up, and reports it', async () => {
  shop.answer(PAID_ORDER, {body: {response: {}}}, 3);
  await pay();
  // Read before the next press, because that press removes the pending order.
  const {gatewayOrderId} = pendingOrder()!;
  expect(reports()).toEqual([]);
  await press();
  expect(pendingOrder()).toBeUndefined();
  expect(reports()).toEqual([{error: expect.stringContaining(gatewayOrderId!), source: 'failed order creation or timeout'}]);
  expect(reports()[0]!.error).not.toContain('key=');
});

test('a payment of yesterday is given up only when the backend is silent once more', async () => {
  await endAtGateway();
  // Only the clock jumps, and no timers run for the 25 hours. The age of the payment alone then
  // decides, together with the answers of this one check.
  vi.setSystemTime(Date.now() + 25 * 3_600_000);
  shop.answer(PAID_ORDER, {status: 500}, 3);
  await finished(checkPaymentStatus());
  expect([pendingOrder(), reports().length]).toEqual([undefined, 1]);
});

// Being offline is told apart from a backend that answers with failures: in the test above an
// equally old payment is given up after status 500. Here it stays pending, and the press finds the
// order, so the one gateway opening is still that of the first payment.
test('a phone that is offline a day later gives no payment up: what was paid is not bought again', async () => {
  await endAtGateway();
  vi.setSystemTime(Date.now() + 25 * 3_600_000);
  const reconnect = cutOff('');
  await finished(checkPaymentStatus());
  reconnect();
  await press();
  expect([gatewayOpenings().length, newOrders(shop).length, getCart()]).toEqual([1, 1, null]);
});

test('after a restart the order holds the paid lines, and what was added since stays in the cart', async () => {
  await endAtGateway();
  // The drops cover the first check, so the payment is still open when the toy and the second bag
  // are added.
  shop.answer(PAID_ORDER, {drop: 'request'}, 3);
  await finished(checkPaymentStatus());
  await add(shop, 'tug-rope');
  await add(shop, FOOD);
  await finished(checkPaymentStatus());
  expect(openedActions(), 'not twice within a minute').toEqual(['OPEN_CART']);

  // Just over the minute within which a second check does nothing.
  vi.setSystemTime(Date.now() + 61_000);
  await finished(checkPaymentStatus());
  // The order is made from the cart as it was paid, with one bag. The cart holds two bags and a
  // toy by now, so taking out the paid one leaves a bag and the toy.
  expect(newOrders(shop)).toMatchObject([{lines: [{title: 'Brisko Chicken Kibble', quantity: 1}], address: HOME_ADDRESS}]);
  expect(contents(getCart())).toEqual({'tug-rope': 1, 'brisko-chicken': 1});
});

test('added lines that the store does not take now come back with the next change', async () => {
  await endAtGateway();
  await add(shop, 'tug-rope');
  // Only the store's own requests fail here, while the backend still answers. The order is
  // therefore made and known, but the toy cannot be put into a new cart and has to be remembered
  // until the next change.
  const reconnect = cutOff('graphql');
  await finished(checkPaymentStatus());
  reconnect();
  await add(shop, 'plain-bowl');
  expect(contents(getCart())).toEqual({'tug-rope': 1, 'plain-bowl': 1});
});

test('a success without a payment id, after which the app ended, is not called a failure, nor ordered again on delivery', async () => {
  shop.payment.newsAfter(300);
  await endAtGateway();
  // An empty reply stands for a success that named no payment. It is put into the record after the
  // app has ended, as a restart would find it.
  keepPending({...pendingOrder()!, reply: {}});
  await finished(checkPaymentStatus());
  expect(statuses).toEqual(['verifying', 'hidden']);
  // Whatever the method, a press is turned away with a message, because money may have moved. The
  // payment is still followed in the background, and the order turns up without a further press.
  for (const method of [PAY_ON_DELIVERY, PAY_ON_DELIVERY, 'UPI']) await press(method);
  expect([newOrders(shop), gatewayOpenings().length, heard.messages]).toEqual([[], 1, Array(3).fill(NOT_CHECKED)]);
  await pass(5 * 60_000);
  expect([newOrders(shop), getCart()]).toMatchObject([[{financialStatus: 'PAID'}], null]);
});

test('a toy on its way into the cart while the order is celebrated is not lost', async () => {
  shop.payment.next('pay');
  const attempt = placeOrder(await wishFor());
  // Time goes on in small steps so that the change starts during the celebration, when the order
  // is made but the paid cart may not have been put away.
  while (statuses.at(-1) !== 'celebrating') await pass(100);
  network.carry = (url, sendOn) => (url.includes('graphql') ? pause(4000).then(sendOn) : sendOn());
  void send('MANAGE_CART', {lineItemsToAdd: [{variantId: variantId(shop, 'tug-rope'), quantity: 1}]});
  await finished(attempt);
  network.carry = (_, sendOn) => sendOn();
  // Longer than the 4 seconds by which the change was delayed, so it has surely arrived when the
  // cart is read.
  await pass(5000);
  expect([newOrders(shop).length, contents(getCart())]).toEqual([1, {'tug-rope': 1}]);
});

// Lines that are put back after an order must be forgotten once they are in the cart. If their
// record stayed, the second check would bring the toy back into a cart that the shopper has
// emptied.
test('what was put back and then removed does not come back at the next start', async () => {
  await endAtGateway({isPaid: false});
  await add(shop, 'tug-rope');
  await payPending();
  await finished(checkPaymentStatus());
  expect(contents(getCart())).toEqual({'tug-rope': 1});
  await finished(send('CLEAR_CART'));
  await finished(checkPaymentStatus());
  expect(getCart()).toBeNull();
});

// No success was ever heard of here, so a single "no order" is enough to drop the payment, and
// nothing is reported. After a success it takes two.
test('a gateway that was left unpaid costs one look, and the cart stays', async () => {
  await endAtGateway({isPaid: false});
  await finished(checkPaymentStatus());
  expect([statuses, pendingOrder(), reports()]).toEqual([['verifying', 'error', 'hidden'], undefined, []]);
  expect(contents(getCart())).toEqual({'brisko-chicken': 1});
});

// In the second row the clock goes back three hours, so a quarter of an hour later it still shows
// 2 hours 45 minutes before the gateway was opened. A wait measured only from the opening time
// would then go on for hours.
test.each([
  ['fails', 0, async () => new Response('{}', {status: 500})],
  ['fails, and the clock is set back,', -3 * HOUR, async () => new Response('{}', {status: 500})],
  ['breaks the connection', 0, () => Promise.reject(new TypeError('reset'))],
  ['is silent', 0, () => new Promise<never>(() => {})],
])(
  'when the backend %s at each question about a gateway that was left unpaid, presses wait for a quarter of an hour',
  async (_, shift, answer) => {
    await endAtGateway({isPaid: false});
    vi.setSystemTime(Date.now() + shift);
    cutOff('create-paid', answer);
    await finished(checkPaymentStatus());
    await press(PAY_ON_DELIVERY);
    expect(newOrders(shop)).toEqual([]);
    // The backend still fails at this point. It is time alone that lets the second press through.
    vi.setSystemTime(Date.now() + HOUR / 4);
    await press(PAY_ON_DELIVERY);
    expect(newOrders(shop)).toHaveLength(1);
  },
);

test('what the bank takes after that quarter is found without a sign of it, once the backend answers', async () => {
  await endAtGateway({isPaid: false});
  const reconnect = cutOff('create-paid', async () => new Response('{}', {status: 500}));
  vi.setSystemTime(Date.now() + HOUR / 4);
  await finished(checkPaymentStatus());
  // The list goes on growing, so a copy is kept to show that nothing was added to it later.
  const shown = [...statuses];
  // After the quarter of an hour the payment is no longer the pending order but is kept among the
  // doubtful ones, and these are still asked about in the background. When the order is found, one
  // alert tells of it and no status is shown.
  await payAtGateway(shop, doubtfulOrders()[0]!);
  await pass(5 * 60_000);
  reconnect();
  await pass(60_000);
  expect([newOrders(shop).length, getCart(), statuses]).toEqual([1, null, shown]);
  expect(showAlert).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('"My orders"'));
});

/** The browser's locks, which jsdom lacks. What is held stays so until its tab is closed. */
function lockTabs() {
  let held: {name: string}[] = [];
  const request = (name: string, _options: object, task: () => Promise<unknown>) => {
    // A lock is noted when it is asked for and not taken off when its task ends. It therefore
    // outlives endApp, which makes the ended app look like another tab that still has the payment
    // open.
    held.push({name});
    return task();
  };
  Object.assign(navigator, {locks: {request, query: async () => ({held})}});
  // The object is shared by all tests of this file, and later ones would otherwise meet locks they
  // did not ask for.
  onTestFinished(() => void Reflect.deleteProperty(navigator, 'locks'));
  return () => {
    held = [];
  };
}

test.each([
  ['starts', checkPaymentStatus],
  ['follows a link to the cart', () => followCartLink()],
])(
  'a tab that %s asks nothing about a payment that is open in another one; once that is closed, the next visit takes it up',
  async (_, open) => {
    // Has to come before the payment starts, or the payment's lock would not be noted.
    const closeTab = lockTabs();
    await endAtGateway({isPaid: false});
    const before = pendingOrder();
    await finished(open());
    expect([bodiesOf(shop, PAID_ORDER), statuses, pendingOrder()]).toEqual([[], [], before]);
    await payPending();
    closeTab();
    await finished(checkPaymentStatus());
    expect([newOrders(shop).map(({total}) => total), getCart(), statuses]).toEqual([
      [FOOD_TOTAL],
      null,
      ['verifying', 'success', 'celebrating', 'hidden'],
    ]);
  },
);

const followCartLink = () => loadCart(undefined, handleAction, () => {});

// Two ways into the app compete for one payment. The last column lists what may be opened in all,
// so that neither of them leaves the shopper on a page of its own after the other has taken over.
test.each([
  ['the page of a link to the cart is left', followCartLink, checkPaymentStatus, ['OPEN_CART', 'GO_TO_HOME']],
  ['a start opens no cart', checkPaymentStatus, followCartLink, ['GO_TO_HOME']],
])('%s when the other one takes up the payment while the browser tells of its tabs', async (_, slow, quick, opened) => {
  await endAtGateway({isPaid: false});
  const answer = {held: []};
  // Only the first question about the tabs takes 50 ms, later ones are answered at once. The entry
  // that starts first thus learns of the tabs last, and the one that starts 10 ms later overtakes
  // it.
  const query = vi.fn(async () => answer).mockImplementationOnce(() => pause(50).then(() => answer));
  Object.assign(navigator, {locks: {query}});
  onTestFinished(() => void Reflect.deleteProperty(navigator, 'locks'));
  const opening = slow();
  await pass(10);
  await finished(Promise.all([opening, quick()]));
  expect(openedActions()).toEqual(opened);
});

test('a push message that starts the app does not use up the news of a paid order', async () => {
  await endAtGateway();
  // An app that was started by a message counts as hidden. The check must then leave the order's
  // news and the cart alone, however long that lasts.
  const visibility = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  const check = checkPaymentStatus();
  await pass(60_000);
  expect([contents(getCart()), statuses]).toEqual([{'brisko-chicken': 1}, []]);
  visibility.mockRestore();
  // Changing the mocked value fires no event, so it is sent by hand, and after the restore, as the
  // listener looks at the state when it is called.
  document.dispatchEvent(new Event('visibilitychange'));
  await finished(check);
  expect([getCart(), statuses]).toEqual([null, ['verifying', 'success', 'celebrating', 'hidden']]);
});

test.each([
  ['UPI', 'create-paid-order'],
  [PAY_ON_DELIVERY, 'create-cod-order'],
])(
  '%s: an order that is made while nobody sees the app is told once, also when the phone ends the app before',
  async (method, path) => {
    shop.payment.next('pay');
    const release = hold(path);
    const attempt = placeOrder(await wishFor(method));
    await pass(5000);
    // Hidden before the answer is released, so the order is made while nobody looks. The cart
    // keeps its bag until someone can be told.
    const visibility = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
    release();
    await pass(60_000);
    expect([newOrders(shop).length, contents(getCart())]).toEqual([1, {'brisko-chicken': 1}]);
    endApp();
    visibility.mockRestore();
    await finished(checkPaymentStatus());
    // Wakes the first attempt too, which has been waiting to be seen since before the app ended.
    // It must notice that the order was told already: one celebration is expected, not two.
    document.dispatchEvent(new Event('visibilitychange'));
    await finished(attempt);
    expect([getCart(), statuses.filter((status) => status === 'celebrating').length]).toEqual([null, 1]);
  },
);

test('a cart that was made again with its paid lines loses them when the order is known', async () => {
  await endAtGateway();
  // So old a cart the store may just have forgotten, and all of it comes back.
  vi.setSystemTime(Date.now() + 9 * 24 * 3_600_000);
  // The change makes the cart anew with the bag that was paid for, since at this age its
  // disappearance does not prove an order. Once the check finds the order, that bag has to go
  // again and only the toy stays.
  await add(shop, 'tug-rope');
  expect(contents(getCart())).toEqual({'tug-rope': 1, 'brisko-chicken': 1});
  await finished(checkPaymentStatus());
  expect(contents(getCart())).toEqual({'tug-rope': 1});
});

// The order is made with the name and address kept with the payment, not with those of whoever is
// signed in now. The new customer's bag is the same product and must not be taken for the paid
// one.
test("the next customer's phone makes the order and shows nothing of it", async () => {
  await endAtGateway();
  await send('CLEAR_CART');
  await signInAs(shop, 'ravi@velmora.example');
  await add(shop, FOOD);
  await finished(checkPaymentStatus());
  expect(newOrders(shop)).toMatchObject([{email: 'asha@velmora.example', address: HOME_ADDRESS}]);
  expect([statuses, heard.opened, tracked('checkout_completed'), pendingOrder()]).toEqual([[], [], [], undefined]);
  expect(contents(getCart())).toEqual({'brisko-chicken': 1});
});

test("the next customer orders at once, although nothing is heard of the last one's payment", async () => {
  await endAtGateway();
  await send('CLEAR_CART');
  await signInAs(shop, 'ravi@velmora.example');
  await add(shop, FOOD);
  // The question about the earlier payment stays open while the new customer orders. It is
  // released at the end, so that the check can finish within this test.
  const release = hold('create-paid-order');
  const check = checkPaymentStatus();
  await pass(2000);
  void placeOrder(await wishFor(PAY_ON_DELIVERY));
  await pass(8000);
  expect([shop.requests(DELIVERY_ORDER).length, openedActions()]).toEqual([1, ['GO_TO_HOME', 'OPEN_WEBVIEW']]);
  release();
  await finished(check);
});

test.each([
  ['UPI', 'create-paid-order', 'Your earlier payment went through'],
  [PAY_ON_DELIVERY, 'create-cod-order', 'Your order was placed'],
])(
  '%s: whoever is signed out when the answer to "%s" comes reads of the order before they buy the same again, and nobody else does',
  async (method, path, words) => {
    shop.payment.next('pay');
    const release = hold(path);
    const attempt = placeOrder(await wishFor(method));
    await pass(5000);
    // The shopper signs out while the order is being made, so there is nobody to tell when the
    // answer comes. The news has to wait for the same customer.
    await finished(send('LOGOUT'));
    release();
    await finished(attempt);

    const emails = () => newOrders(shop).map(({email}) => email);
    for (const email of ['ravi@velmora.example', 'asha@velmora.example']) {
      // Looked at before each sign-in, so the second round also shows that the other customer's
      // order raised no alert.
      expect(showAlert).not.toHaveBeenCalled();
      await signInAs(shop, email);
      await add(shop, FOOD);
      await press(PAY_ON_DELIVERY);
    }
    // The newest order comes first. The second customer has only the order from the start: her new
    // press was spent on the alert, and she can decide again.
    expect(emails()).toEqual(['ravi@velmora.example', 'asha@velmora.example']);
    expect(showAlert).toHaveBeenCalledExactlyOnceWith(expect.stringContaining(words));
    expect([pendingOrder(), doubtfulOrders()]).toEqual([undefined, []]);
  },
);

test('a silent backend lets the shopper go after 15 seconds; its late answer still counts', async () => {
  await endAtGateway();
  const release = hold('create-paid-order');
  const check = checkPaymentStatus();
  // The limit frees the shopper but does not cancel the request. When it is answered after all,
  // the cart is emptied and the order page opens as usual.
  await pass(15_000);
  expect([statuses, openedActions()]).toEqual([
    ['verifying', 'error', 'hidden'],
    ['OPEN_CART', 'GO_TO_HOME'],
  ]);
  release();
  await finished(check);
  expect([openedActions().at(-1), getCart()]).toEqual(['OPEN_WEBVIEW', null]);
});

const lookAtCart = () => cartMethods.cartById(getCart()!.id);
const addToy = () => add(shop, 'tug-rope');
const UNCONFIRMED = expect.stringContaining('look at "My orders"');

// With 99 failures the backend never answers within the test, while with 2 the third request
// succeeds. In that last case the order explains everything, and an alert would only confuse.
test.each([
  ['the backend fails to answer, and its page finds it gone', 99, lookAtCart, {}, [[UNCONFIRMED]]],
  ['the backend fails to answer, and a toy is added', 99, addToy, {'tug-rope': 1}, [[UNCONFIRMED]]],
  ['the backend answers at last', 2, lookAtCart, {}, []],
])('a paid cart that ends while the app asks for its order is explained afterwards if need be: %s', async (...situation) => {
  const [, failures, find, left, told] = situation;
  await endAtGateway();
  shop.answer(PAID_ORDER, {status: 500}, failures);
  const check = checkPaymentStatus();
  await pass(1000);
  await find();
  // While the app is still asking, the emptied cart is not explained yet, because the order may be
  // found at any moment.
  expect([useAttempt.getState().isRunning, contents(getCart()), vi.mocked(showAlert).mock.calls]).toEqual([true, left, []]);
  await finished(check);
  await pass(5000);
  expect(vi.mocked(showAlert).mock.calls).toEqual(told);
});

test('an order that the app has heard of before it ended is completed without a request', async () => {
  await endAtGateway();
  // The record already holds the order, so only the closing steps are left: emptying the cart and
  // sending the completion event, which must happen once.
  keepPending({...pendingOrder()!, order: {id: 1, name: '#1', token: 'key', customer: {id: 2}}});
  await finished(checkPaymentStatus());
  expect([shop.requests(PAID_ORDER), getCart(), tracked('checkout_completed').length]).toEqual([[], null, 1]);
});

test('an order on delivery that is closed late takes nothing out of the next cart: a press tells of it, the next orders what that holds', async () => {
  const {cart} = await wishFor();
  // The route is a method and a path parted by a space, and the path is what is wanted. The order
  // is sent past the app, so nothing but the record below tells it of the order.
  const address = `${shop.address}${DELIVERY_ORDER.split(' ')[1]}`;
  const {response} = await (await fetch(address, {method: 'POST', body: JSON.stringify(cart)})).json();
  keepPending({...newPendingOrder(cart), order: response.order});
  endApp();
  await add(shop, 'tug-rope');
  await add(shop, FOOD);
  await press();
  expect(showAlert).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('Your order was placed'));
  expect(gatewayOpenings()).toEqual([]);
  await pay();
  expect(newOrders(shop).map(({lines, paymentMode}) => [paymentMode, lines.length])).toEqual([
    ['UPI', 2],
    ['COD', 1],
  ]);
  // Two completion events, one for each order, but one visit to an order page: the order that is
  // closed late is told by the alert alone.
  expect([getCart(), tracked('checkout_completed').length, openedActions()]).toEqual([null, 2, ['GO_TO_HOME', 'OPEN_WEBVIEW']]);
});

test('what comes into the cart while an order on delivery is made stays there, and the shopper reads that the order was placed', async () => {
  const wish = await wishFor(PAY_ON_DELIVERY);
  // The toy is sent off just before the order passes, which puts the two changes as close together
  // as they can get. It was not part of the order and must survive it.
  network.carry = (url, sendOn) => {
    if (url.includes('create-cod'))
      void send('MANAGE_CART', {lineItemsToAdd: [{variantId: variantId(shop, 'tug-rope'), quantity: 1}]});
    return sendOn();
  };
  await finished(placeOrder(wish));
  expect([newOrders(shop).length, contents(getCart())]).toEqual([1, {'tug-rope': 1}]);
  expect(showAlert).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('Your order was placed'));
});

// Without any answer the order may exist, so the shopper is sent to look for it; the other two
// rows promise a call. A refusal is an answer, not an error, and is not reported.
test.each([
  ['refused', {body: {response: {}}}, 'You will receive a call', []],
  ['failed', {status: 500}, 'You will receive a call', [{from: 'cod catch'}]],
  ['unanswered', {drop: 'request' as const}, 'look at "My orders" before you try again', [{from: 'cod catch'}]],
])('an order on delivery that is %s ends in an alert, and is not sent again', async (_, how, words, reported) => {
  shop.answer(DELIVERY_ORDER, how, 3);
  await press(PAY_ON_DELIVERY);
  await finished(checkPaymentStatus());
  expect(showAlert).toHaveBeenCalledExactlyOnceWith(expect.stringContaining(words));
  expect(reports()).toMatchObject(reported);
  expect([newOrders(shop), appStorageApi().getState().cart_in_checkout]).toEqual([[], getCart()!.id]);
});

// The two methods let go differently: a payment ends in the status "error", an order on delivery
// in an alert. In both cases the request goes on, and its late answer empties the cart and opens
// the order page.
test.each([
  ['UPI', 'create-paid-order', ['placing', 'error', 'hidden'], []],
  [PAY_ON_DELIVERY, 'create-cod-order', ['placing fast', 'hidden'], [[expect.stringContaining('"My orders"')]]],
])('%s: a silent backend lets go after half a minute; a late order still counts', async (method, path, shown, told) => {
  shop.payment.next('pay');
  const release = hold(path);
  const attempt = placeOrder(await wishFor(method));
  await pass(34_000);
  expect([statuses, vi.mocked(showAlert).mock.calls]).toEqual([shown, told]);
  release();
  await finished(attempt);
  expect([newOrders(shop).length, getCart(), openedActions().at(-1)]).toEqual([1, null, 'OPEN_WEBVIEW']);
});

test('an order on delivery that is refused for its new price leaves the cart as never sent', async () => {
  const wish = await wishFor(PAY_ON_DELIVERY);
  network.carry = (url, sendOn) => {
    // The price rises when the order is already on its way, after the app has compared the
    // amounts, so only the backend can notice it. As the refusal is certain, the mark that the
    // cart was sent is taken off.
    if (url.includes('create-cod')) shop.setPrice(FOOD, 899);
    return sendOn();
  };
  await finished(placeOrder(wish));
  expect([newOrders(shop), heard.messages]).toEqual([[], [expect.stringContaining('has changed')]]);
  expect(appStorageApi().getState().cart_in_checkout).toBeNull();
});

// The days are counted before and after the order. Nine and none keep the bag out, as the vanished
// cart points to an order; nine and one make ten, when the store may simply have dropped the cart,
// and the bag is brought back.
test.each([
  ['do not come back with the next change', 0, 0, {'tug-rope': 1}],
  ['do not come back either when nobody had touched the cart for nine days', 9, 0, {'tug-rope': 1}],
  ['come back once the store can have forgotten so old a cart', 9, 1, {'tug-rope': 1, 'brisko-chicken': 1}],
])('after an order on delivery whose answers were lost, its lines %s', async (_, daysBefore, daysAfter, left) => {
  vi.setSystemTime(Date.now() + daysBefore * 24 * HOUR);
  // The order is made, as the count of one below shows, but none of the three answers arrives, so
  // the app can only conclude it from the cart.
  shop.answer(DELIVERY_ORDER, {drop: 'answer'}, 3);
  await press(PAY_ON_DELIVERY);
  vi.setSystemTime(Date.now() + daysAfter * 24 * HOUR);
  await add(shop, 'tug-rope');
  expect([newOrders(shop).length, contents(getCart())]).toEqual([1, left]);
});

test.each(['refused', 'unheard'])(
  'a cart that the store had forgotten before its order on delivery comes back, and is not told as ordered: the order was %s',
  async (fate) => {
    // The app stays open for days.
    await finished(readCart(getCart()!.id));
    vi.setSystemTime(Date.now() + 11 * 24 * HOUR);
    // The store cannot be reached in either row, so the app does not learn before the order that
    // the cart is gone. In the second row the order does not get through either.
    network.carry = (url, sendOn) =>
      url.includes('graphql') || (fate === 'unheard' && url.includes('create-cod')) ? Promise.reject(new TypeError()) : sendOn();
    await press(PAY_ON_DELIVERY);
    network.carry = (_url, sendOn) => sendOn();
    await add(shop, 'tug-rope');
    expect([newOrders(shop), contents(getCart())]).toEqual([[], {'tug-rope': 1, 'brisko-chicken': 1}]);
    expect(showAlert).not.toHaveBeenCalledWith(expect.stringContaining('was placed'));
  },
);

test('a refused order on delivery does not cost the toy that is added during a later payment', async () => {
  shop.answer(DELIVERY_ORDER, {body: {response: {}}});
  await press(PAY_ON_DELIVERY);
  await endAtGateway();
  await add(shop, 'tug-rope');
  // The paid order exists although the app heard no answer. The earlier refusal concerned the same
  // cart, and must not make its end look unexplained now, or the paid bag would come back with the
  // bowl.
  shop.answer(PAID_ORDER, {drop: 'answer'}, 3);
  await finished(checkPaymentStatus());
  await add(shop, 'plain-bowl');
  expect(contents(getCart())).toEqual({'tug-rope': 1, 'plain-bowl': 1});
  await press();
  await pay();
  expect(newOrders(shop).map(({lines}) => lines.length)).toEqual([2, 1]);
});

test('a press on a cart that an unconfirmed order has ended tells of that order, and pays nothing', async () => {
  shop.answer(DELIVERY_ORDER, {drop: 'answer'}, 3);
  await press(PAY_ON_DELIVERY);
  await press();
  expect([gatewayOpenings(), newOrders(shop).length, getCart()]).toEqual([[], 1, null]);
  // Only the last call is compared, because the first press may have raised an alert of its own
  // about the unanswered order.
  expect(showAlert).toHaveBeenLastCalledWith(expect.stringContaining('Your order was placed'));
});

test('a cart that the store has forgotten is made again by a press, and paid by the next', async () => {
  const wish = await wishFor();
  // Done after the wish was taken, so the button still shows the amount of a cart that no longer
  // exists. The first press replaces the cart and asks the shopper to look again, and only the
  // second may open the gateway.
  shop.forgetCart(getCart()!.id);
  await finished(placeOrder(wish));
  expect([gatewayOpenings(), heard.messages]).toEqual([[], [expect.stringContaining('has changed')]]);
  await pay();
  expect(newOrders(shop)).toMatchObject([{total: FOOD_TOTAL}]);
});

test.each([
  ['a line', () => add(shop, 'tug-rope')],
  ['a coupon', () => finished(send('APPLY_COUPON', {coupon: 'FLAT50'}))],
])('a page that lacks %s of the stored cart shows it and orders nothing', async (_, change) => {
  const screen = openScreen();
  // The wish is older than the change and carries this page's own dispatch. isAmountDue compares
  // it with the cart just read and shows the stored one through that dispatch, which is why the
  // page ends up with the right cart.
  const wish = {...(await wishFor()), coreDispatch: screen.coreDispatch};
  await change();
  await finished(placeOrder(wish));
  expect([shop.requests(GATEWAY_ORDER), screen.pageState.blockData]).toEqual([[], getCart()]);
});

test.each([
  ['UPI', 'create-Razorpay-Order'],
  [PAY_ON_DELIVERY, 'invCheck'],
])('%s: a toy that is added while "%s" is on its way stops the attempt', async (method, slow) => {
  shop.setStock(FOOD, 3);
  await add(shop, FOOD);
  // The delay keeps one step of the attempt open for 2.5 seconds, and the toy arrives after 100
  // ms. The cart must therefore be compared again after that step, not only at the start.
  network.carry = (url, sendOn) => (url.includes(slow) ? pause(2500).then(sendOn) : sendOn());
  const attempt = placeOrder(await wishFor(method));
  await pass(100);
  await add(shop, 'tug-rope');
  await finished(attempt);
  expect([gatewayOpenings(), newOrders(shop), heard.messages]).toEqual([[], [], [expect.stringContaining('has changed')]]);
});

test('an amount without its fees is not paid: the shopper reads that there is another one', async () => {
  shop.answer('POST /svc/backend/order/fees', {status: 500}, 5);
  await press();
  expect([shop.requests(GATEWAY_ORDER), heard.messages]).toEqual([[], [expect.stringContaining('has changed')]]);
  await pay();
  expect(newOrders(shop)).toMatchObject([{total: FOOD_TOTAL}]);
});

// A count that cannot be had does not stop the sale: the third row opens the gateway after three
// failures, and only a known zero keeps it closed.
test.each([
  ['sold out', 0, undefined, 0],
  ['still there', 1, undefined, 1],
  ['not known', 1, {status: 500}, 1],
])('the last bag is %s', async (_, stock, how, openings) => {
  await add(shop, 'brisko-chicken/15 kg');
  shop.setStock('brisko-chicken/15 kg', stock);
  if (how) shop.answer('GET /svc/backend/product/invCheck', how, 3);
  const attempt = placeOrder(await wishFor());
  // The attempt cannot be awaited here, because an open gateway would hold it. It is closed after
  // the count so that the attempt can end.
  await pass(3500);
  expect(gatewayOpenings()).toHaveLength(openings);
  await finish('close');
  await finished(attempt);
});

// The first answer names the variant, so that bag is cut and one of two remains. The second only
// gives a total of zero, which tells nothing about which line to cut: both stay, and the shopper
// is told in general words.
test.each([
  ['the bag that is gone', () => ({[numberOf(variantId(shop, 'brisko-chicken/15 kg'))]: 0}), 1, TOO_FEW_LEFT],
  ['only that something is', () => ({inventory: 0}), 2, 'Something in your cart is sold out'],
])("the backend's count is ahead of the store's, and names %s", async (_, record, left, words) => {
  await add(shop, 'brisko-chicken/15 kg');
  shop.answer('GET /svc/backend/product/invCheck', {body: {response: [record()]}});
  await press();
  expect([gatewayOpenings(), heard.opened, heard.messages]).toEqual([[], [], [words]]);
  expect(contents(getCart())).toEqual({'brisko-chicken': left});
});

test('the page of a cart whose only line is gone shows that it is empty', async () => {
  const screen = openScreen();
  const wish = {...(await wishFor()), coreDispatch: screen.coreDispatch};
  shop.setStock(FOOD, 0);
  await finished(placeOrder(wish));
  expect([heard.messages, screen.pageState.blockData]).toMatchObject([[TOO_FEW_LEFT], {lines: {nodes: []}}]);
});

test('a bed that is made to order is not looked for on the shelf', async () => {
  await add(shop, 'cedar-bed/M');
  await add(shop, 'brisko-chicken/15 kg');
  const attempt = placeOrder(await wishFor());
  await pass(3500);
  await finish('close');
  await finished(attempt);
  // The backend is asked with the bare number at the end of an id, so everything up to the last
  // slash is removed. Both lists are sorted because their order does not matter.
  const counted = [FOOD, 'brisko-chicken/15 kg'].map((name) => variantId(shop, name).replace(/.*\//, ''));
  const [question] = shop.requests('GET /svc/backend/product/invCheck');
  expect(question?.query.vIds?.split(',').sort()).toEqual(counted.sort());
});

const load = (token?: string) => loadCart(token, handleAction, () => {});

test('a link brings its lines and its coupon once, then leads home, and an unknown one only opens the cart', async () => {
  await finished(load('token%2Dasha'));
  await finished(load('token%2Dasha'));
  // The whole text is one unknown token. If it were put into the address unencoded, its second
  // half would count as a parameter with a valid token, and the lines would be added again.
  await finished(load('no&token=token-asha'));
  // One bag was there and the link brings two, which makes three. Following it a second time adds
  // nothing, or there would be five.
  expect(contents(getCart())).toEqual({'brisko-chicken': 3, 'tug-rope': 1});
  expect(getCart()!.discountCodes).toMatchObject([{code: 'FLAT50'}]);
  expect(openedActions()).toEqual(['GO_TO_HOME', 'OPEN_INAPP_PAGE', 'GO_TO_HOME', 'GO_TO_HOME', 'OPEN_INAPP_PAGE']);
});

test('a link says what it could not bring, and each reason once', async () => {
  for (const name of ['brisko-chicken/1 kg', 'tug-rope']) shop.setStock(name, 0);
  await finished(load('token-asha'));
  expect(openedActions()).toEqual(['GO_TO_HOME', 'OPEN_INAPP_PAGE']);
  // Two lines cannot be had, for the same reason, and one message covers them both.
  expect(heard.messages).toEqual(['This product is not available for purchase']);
});

test('a link whose cart could not be read says so, and brings it when it is followed again', async () => {
  const reconnect = cutOff('get-checkout');
  await finished(load('token-asha'));
  expect([contents(getCart()), heard.messages]).toEqual([{'brisko-chicken': 1}, ['Something went wrong']]);
  reconnect();
  // A link counts as followed only when its cart could be read. If the failed try had used it up,
  // this one would lead home and leave one bag instead of three.
  await finished(load('token-asha'));
  expect(contents(getCart())).toEqual({'brisko-chicken': 3, 'tug-rope': 1});
});

test('the cart loader gives up waiting after 15 seconds, but not the payment', async () => {
  await endAtGateway();
  const release = hold('create-paid-order');
  const loading = load();
  // The waiting ends with a report and the home page, while the request itself goes on. Its late
  // answer still gives an order with the address that was paid for, and then opens the order's
  // page.
  await pass(15_000);
  expect([openedActions(), reports()]).toMatchObject([['GO_TO_HOME'], [{error: 'Order creation timed out'}]]);
  release();
  await finished(loading);
  expect(newOrders(shop)).toMatchObject([{address: HOME_ADDRESS}]);
  expect(heard.opened.at(-1)!.params!.url).toMatch(/\/orders\/\w+$/);
});
