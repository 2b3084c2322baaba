import {beforeEach, expect, onTestFinished, test, vi} from 'vitest';
import {getCart} from '#/commerce/cart/stored-cart';
import {contents} from '#/commerce/cart/testing';
import {heard, leavePage} from '#/commerce/cart-changes/testing';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {getUser} from '#/corvana-core/state/user';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {setBrowserOs} from '#/platform/device';
import {showAlert} from '#/platform/overlays';
import {connectPayment, type PaymentSuccess} from '#/platform/payment';
import {finish, useStandIn} from '#/platform/payment/stand-in';
import {customerNumber} from '../../addresses/records/chosen';
import {setSettings} from '../../settings/settings';
import type {PendingOrder} from '../attempt/pending';
import {
  add,
  bodiesOf,
  ERROR_LOG,
  finished,
  gatewayOpenings,
  network,
  newOrders,
  openCheckoutShop,
  pass,
  payAtGateway,
  signInAs,
  tracked,
} from '../testing';
import {BRIDGE_SCRIPT, confirmationScripts} from './bridge';
import {forgetClosed} from './closed-payments';
import {handleMessage, type WebScreen} from './messages';
import {getUrlToLoad} from './page-address';

// The rest of the overlays stays real; only the alert is replaced, so that its calls can be
// counted.
vi.mock('#/platform/overlays', async (original) => ({...(await original<object>()), showAlert: vi.fn()}));
vi.mock('#/platform/permissions', () => ({checkPermission: async () => 'granted'}));

const shop = await openCheckoutShop();
const PAGE = `${shop.address}/pages/consult-a-vet`;
/**
 * These two routes tell what has become of a booking: this one for a visit at home, the next for
 * any other consultation. Tests make them fail or count their requests.
 */
const VISIT = 'GET /svc/backend/healthcare/api/v1/caredial/appointment/payments/*';
const CONSULTATION = 'POST /svc/backend/order/GetOrderStatusHealthCare';

let screen: WebScreen;
beforeEach(async () => {
  vi.mocked(showAlert).mockClear();
  // The closed payments live in a map of their module and outlast a test. One left behind could
  // hold back the first payment of the next test.
  forgetClosed();
  await signInAs(shop);
  const spies = {show: vi.fn(), post: vi.fn(), setUnsaved: vi.fn(), stopAsking: vi.fn(), askToLeave: vi.fn(), setTitle: vi.fn()};
  // Actions go to the real handler, so the pages they open turn up in `heard.opened`. The other
  // members are spies.
  screen = {...spies, showConfirmation: vi.fn(), loadedUrl: PAGE, onAction: handleAction};
});

/**
 * `url` is the address of the sender, which may differ from the loaded page. `screen` is read at
 * each call, so a test can change or replace it between two messages.
 */
const post = (message: object, url = PAGE) => handleMessage({data: JSON.stringify(message), url}, screen);

/**
 * Makes a booking at the backend and returns the message with which a page asks for its payment;
 * nothing is paid yet. The contact carries a query tail on purpose: the gateway must get the bare
 * number.
 */
async function booking(isAtHome: boolean) {
  const body = JSON.stringify({userId: customerNumber(), isAtHome});
  const {response} = await (await fetch(`${shop.address}/svc/backend/healthcare/bookings`, {method: 'POST', body})).json();
  return {
    type: 'INITIATE_PAYMENT',
    paymentData: {order_id: response.id, amount: response.amount, prefill: {contact: '+919876543210?success=true'}},
    successObject: {
      isAtHome,
      consultationId: response.consultationId,
      selectedIssues: ['Skin', 'Stomach'],
      navigation: {params: {url: `${shop.address}/booked`, title: 'Booked'}},
    },
  };
}

test("only the shop's own pages learn who the customer is", () => {
  const part = `userId=${customerNumber()}&phone=+919876543210`;
  // Both foreign addresses contain the shop's, one in the query and one as the user name before
  // the "@". A search for the shop's address inside the text would take them for its own, a
  // comparison of origins does not.
  const foreign = [`https://evil.example/?${shop.address}`, `${shop.address}@evil.example/`];
  expect([PAGE, {url: `${PAGE}?a=1`}, {}, ...foreign].map((source) => getUrlToLoad(source, getUser()))).toEqual([
    `${PAGE}?${part}`,
    `${PAGE}?a=1&${part}`,
    '',
    ...foreign,
  ]);
});

// The last column is the number of pages opened. In the last row sender and loaded page share an
// origin, so only the check of the loaded page itself can refuse the action.
test.each([
  ["the shop's page", PAGE, PAGE, {}, 1],
  ['an event', PAGE, PAGE, {type: 'ANALYTICS_EVENT', eventName: 'tried'}, 0],
  ['a site that the page has led to', PAGE, 'https://evil.example/', {}, 0],
  ['a foreign page that was opened by a link', 'https://evil.example/', 'https://evil.example/', {}, 0],
])('an action from %s', async (_, loadedUrl, sender, message, runs) => {
  screen.loadedUrl = loadedUrl;
  await post({...message, actionParams: {action: 'GO_TO_HOME'}}, sender);
  expect(heard.opened).toHaveLength(runs);
});

test.each([
  [true, 'pay'],
  [false, 'pay'],
  [true, 'pay-without-id'],
] as const)(
  'a booking (at home: %s, "%s") is paid once, opens its confirmation and leaves the cart alone',
  async (isAtHome, outcome) => {
    await add(shop, 'tug-rope');
    const message = await booking(isAtHome);
    shop.payment.next(outcome);
    // The same message is posted twice at once, like a double press. One opening of the gateway
    // and no error to the page are expected.
    await finished(Promise.all([post(message), post(message)]));

    const id = message.successObject.consultationId;
    expect(gatewayOpenings()).toMatchObject([{prefill: {contact: '+919876543210'}}]);
    expect(screen.post).not.toHaveBeenCalled();
    // The id of the consultation is added to the address that the page named for its confirmation.
    expect(heard.opened).toMatchObject([
      {pageId: 'WebViewPage', params: {url: `${shop.address}/booked?id=${id}`, replacePage: true}},
    ]);
    expect(tracked('booking_completed')).toMatchObject([
      {consultation_id: id, issue: 'Skin, Stomach', orderId: newOrders(shop)[0]!.id},
    ]);
    // The rope was added before the payment and has to be there still, since a booking is no
    // purchase of the cart.
    expect(contents(getCart())).toEqual({'tug-rope': 1});
  },
);

// The backend fails in three ways: with an error status, with a lost request, and with a good
// status but an empty body. The money is taken in each, so the shopper is warned not to pay again
// and no confirmation page opens.
test.each([
  [true, VISIT, {status: 502, body: {}}],
  [false, CONSULTATION, {drop: 'request' as const}],
  [false, CONSULTATION, {body: {}}],
])('a paid booking (at home: %s) that %s does not confirm (%j) is told and reported', async (isAtHome, route, how) => {
  const message = await booking(isAtHome);
  shop.payment.next('pay');
  shop.answer(route, how);
  await finished(post(message));
  expect(showAlert).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('Please do not pay again'));
  expect(heard.opened).toEqual([]);
  // The log has to name the gateway order, by which the payment can be found again.
  expect(bodiesOf(shop, ERROR_LOG)).toMatchObject([{error: expect.stringContaining(message.paymentData.order_id)}]);
  expect(screen.show).toHaveBeenLastCalledWith('page');
});

// The last column counts the errors posted to the page. Eleven seconds reach the first look of
// followClosed, which comes after ten. In the third row another booking's press does the looking,
// finds the earlier one confirmed and ends in an error without opening the gateway.
test.each([
  ['later', true, () => pass(11_000), 0],
  ['later', false, () => pass(11_000), 0],
  ['at the next press', false, async () => finished(post(await booking(false))), 1],
])('a paid booking whose answer is lost is confirmed %s (at home: %s), and not paid again', async (_, isAtHome, look, errors) => {
  shop.payment.next('pay');
  shop.answer(isAtHome ? VISIT : CONSULTATION, {drop: 'answer'});
  await finished(post(await booking(isAtHome)));
  await look();
  expect([gatewayOpenings().length, heard.messages]).toEqual([1, ['Your booking is confirmed']]);
  expect(screen.post).toHaveBeenCalledTimes(errors);
  // The second request must repeat the body of the lost one, so that it asks about the same
  // booking.
  const [lost, asked] = bodiesOf(shop, CONSULTATION);
  expect(asked).toEqual(lost);
});

test('while nobody can say what a paid booking has become, no other is paid, for a quarter of an hour', async () => {
  shop.payment.next('pay');
  shop.answer(CONSULTATION, {status: 502}, 99);
  await finished(post(await booking(false)));
  // The earlier payment is known to be taken but not confirmed, so lookAtClosed answers "paid" and
  // this second booking never reaches the gateway.
  await finished(post(await booking(false)));
  expect(gatewayOpenings()).toHaveLength(1);
  expect(screen.post).toHaveBeenLastCalledWith({type: 'PAYMENT_ERROR', error: expect.objectContaining({code: 'STILL_PAYING'})});
  // 15 times 60,000 is 900,000 ms, and lookAtClosed keeps only payments younger than that. The
  // earlier one no longer counts, and the gateway opens a second time.
  await pass(15 * 60_000);
  shop.payment.next('close');
  await finished(post(await booking(false)));
  expect(gatewayOpenings()).toHaveLength(2);
});

test('a visit that the gateway calls paid, while its answer was lost and no vet has taken it, holds back the payment of another', async () => {
  const message = await booking(true);
  shop.answer(VISIT, {body: {data: {status: 'pending'}}}, 99);
  shop.payment.next('pay');
  shop.answer('POST /svc/gateway/orders/:id/pay', {drop: 'answer'});
  const paying = finished(post(message));
  await vi.waitFor(() => expect(useStandIn.getState().isUnsure).toBe(true));
  await finish('close');
  await paying;
  await finished(post(message));
  // The count is taken after the repeated press for the same visit, so the comparison below
  // concerns the other booking alone.
  const openings = gatewayOpenings().length;
  shop.payment.next('pay');
  await finished(post(await booking(true)));
  expect(gatewayOpenings()).toHaveLength(openings);
  expect(screen.post).toHaveBeenLastCalledWith({type: 'PAYMENT_ERROR', error: expect.objectContaining({code: 'STILL_PAYING'})});
});

test('a visit that stays pending is asked about 17 times; then its page opens without an id', async () => {
  shop.payment.next('pay');
  shop.answer(VISIT, {body: {data: {status: 'pending'}}}, 99);
  await finished(post(await booking(true)));
  expect(shop.requests(VISIT)).toHaveLength(17);
  // The address is compared in full, so an added id would fail here.
  expect(heard.opened).toMatchObject([{params: {url: `${shop.address}/booked`}}]);
});

test.each([true, false])(
  'a booking (at home: %s) that is paid although the sheet was closed is not paid again',
  async (isAtHome) => {
    const message = await booking(isAtHome);
    shop.payment.next('pay');
    shop.answer('POST /svc/gateway/orders/:id/pay', {drop: 'answer'});
    const [paying, id] = [finished(post(message)), message.successObject.consultationId];
    await vi.waitFor(() => expect(useStandIn.getState().isUnsure).toBe(true));
    await finish('close');
    await paying;
    // A vet takes a visit only after a while. Until then the page may ask for money, but the gateway takes none.
    for (let trial = 1; isAtHome && trial <= 2; trial++) await finished(post(message));
    expect(screen.post).toHaveBeenCalledTimes(isAtHome ? 2 : 0);
    expect(heard.opened).toMatchObject([{params: {url: `${shop.address}/booked?id=${id}`}}]);
    expect(newOrders(shop)).toHaveLength(1);
  },
);

/** The bank takes the money when the shopper has closed the checkout. */
async function payLate(isAtHome: boolean) {
  const message = await booking(isAtHome);
  shop.payment.next('close');
  await finished(post(message));
  // The cast lets the gateway order stand in for a whole pending order.
  await payAtGateway(shop, {gatewayOrderId: message.paymentData.order_id} as PendingOrder);
}

test.each([true, false])(
  'a booking (at home: %s) that is paid after its checkout has closed is told once, and stops the next press',
  async (isAtHome) => {
    await payLate(isAtHome);
    // The press that follows is stopped before the gateway, so this outcome stays waiting for the
    // third booking below.
    shop.payment.next('pay');
    await finished(post(await booking(isAtHome)));
    // The one opening is that of the closed checkout. The late payment is told as a message and
    // opens no page, because the shopper is busy with another booking.
    expect([gatewayOpenings().length, heard.messages, heard.opened]).toEqual([1, ['Your booking is confirmed'], []]);
    expect(screen.post).toHaveBeenLastCalledWith(expect.objectContaining({type: 'PAYMENT_ERROR'}));

    await finished(post(await booking(isAtHome)));
    // Two more minutes leave room for further looks. The message count stays at one, since a
    // payment that was told has been taken off the list.
    await pass(120_000);
    expect([gatewayOpenings().length, heard.messages.length, heard.opened.length]).toEqual([2, 1, 1]);
  },
);

test('without another press the shopper hears of it too, but nobody else does', async () => {
  await payLate(false);
  const {user} = appStorageApi().getState();
  // Another customer is signed in when the first look is due at ten seconds. followClosed skips
  // payments that are not the current customer's, but keeps following them.
  await signInAs(shop, 'ravi@velmora.example');
  await pass(11_000);
  expect(heard.messages).toEqual([]);
  // With the first customer back, the next look falls due 70 seconds after the closing, well
  // within the two minutes that pass here.
  appStorageApi().setState({user});
  await pass(120_000);
  expect(heard.messages).toEqual(['Your booking is confirmed']);
  expect(tracked('booking_completed')).toHaveLength(1);
});

// followClosed looks 16 times, for minutes 0 to 15, and one request comes on top of those. An end
// reckoned from the clock would move 24 hours away when the clock is set back, and the requests
// would go on.
test.each([0, 24])(
  'with a clock set back by %i hours a closed payment is asked about for a quarter of an hour',
  async (hours) => {
    shop.payment.next('close');
    await finished(post(await booking(false)));
    vi.setSystemTime(Date.now() - hours * 60 * 60_000);
    await pass(30 * 60_000);
    expect(shop.requests(CONSULTATION)).toHaveLength(17);
  },
);

test('of two bookings whose checkouts were given up, the one that is paid after all is shown', async () => {
  const [paid, unpaid] = [await booking(false), await booking(false)];
  // Each opening leaves its resolver here and stays unanswered, so the test decides later which
  // checkout reports success. The first belongs to `paid`.
  const answers: ((success: PaymentSuccess) => void)[] = [];
  connectPayment({openPayment: () => new Promise((resolve) => answers.push(resolve))}, {coversApp: true});
  for (const message of [paid, unpaid]) await finished(post(message));
  expect(vi.mocked(screen.post).mock.calls).toMatchObject([[{type: 'PAYMENT_ERROR'}], [{type: 'PAYMENT_ERROR'}]]);

  // The success arrives after the page was already told of an error. It has to lead to the
  // confirmation of its own booking, not of the one pressed last.
  answers[0]!(await payAtGateway(shop, {gatewayOrderId: paid.paymentData.order_id} as PendingOrder));
  await pass(2000);
  const url = `${shop.address}/booked?id=${paid.successObject.consultationId}`;
  expect(heard.opened).toMatchObject([{params: {url}}]);
  expect(showAlert).not.toHaveBeenCalled();
});

test('a closed gateway is told to the page, and nothing else changes', async () => {
  shop.payment.next('close');
  await finished(post(await booking(false)));
  expect(screen.post).toHaveBeenCalledExactlyOnceWith({
    type: 'PAYMENT_ERROR',
    error: expect.objectContaining({code: 'PAYMENT_CANCELLED'}),
  });
  expect(screen.show).not.toHaveBeenCalled();
});

test('with a silent backend the page of a closed gateway can pay again after ten seconds', async () => {
  const message = await booking(false);
  // Requests for the order status never settle, neither with an answer nor with a failure; the
  // others go on as usual.
  network.carry = (url, sendOn) => (url.includes('GetOrderStatus') ? new Promise(() => {}) : sendOn());
  // The second round shows that the first has let go: a payment still under way would keep the
  // page from getting its second error.
  for (let trial = 1; trial <= 2; trial++) {
    shop.payment.next('close');
    void post(message);
    await pass(11_000);
    expect(screen.post).toHaveBeenCalledTimes(trial);
  }
});

test('a page that is opened while an earlier one still pays gets an answer, and can pay once that has ended', async () => {
  const message = await booking(false);
  network.carry = (url, sendOn) => (url.includes('GetOrderStatus') ? new Promise(() => {}) : sendOn());
  shop.payment.next('close');
  void post(message);
  // Two seconds are fewer than the ten that the app waits for the backend, so the first payment is
  // still under way when its page is left.
  await pass(2000);
  leavePage();
  // The new page gets a spy of its own, which tells its answer apart from one meant for the page
  // that was left.
  const again = {...screen, post: vi.fn()};
  screen = again;
  await post(message);
  expect([gatewayOpenings().length, again.post.mock.calls]).toEqual([1, [[expect.objectContaining({type: 'PAYMENT_ERROR'})]]]);
  // With the two seconds above this makes eleven, so the first payment has given up waiting and
  // the same booking can be paid again.
  await pass(9000);
  shop.payment.next('close');
  void post(message);
  await pass(2000);
  expect(gatewayOpenings()).toHaveLength(2);
});

test('an address is edited in the app, which then leads back to the page', async () => {
  const [placed, unplaced] = shop.context().world.customers[0]!.addresses;
  // An id with a path in it has to be refused before any request, or it could lead to another
  // route of the backend.
  await finished(post({type: 'NAVIGATE_WITH_ADDRESS_ID', addressId: `../${placed!.id}`}));
  expect(shop.requests('GET /svc/backend/customer/*')).toEqual([]);

  await finished(post({type: 'NAVIGATE_WITH_ADDRESS_ID', addressId: placed!.id}));
  await finished(post({type: 'NAVIGATE_WITH_ADDRESS_ID', addressId: String(unplaced!.id)}));
  // Calls what the address form was given for its success, without filling in the form. This adds
  // the third opening, which leads back to the page with success=true.
  (heard.opened[0]!.params!.onSuccess as () => void)();
  expect(heard.opened).toMatchObject([
    {pageId: 'addressFields', params: {isWeb: true, isEdit: true, pageData: {address: {zip: placed!.zip}}}},
    {pageId: 'AddressPage', params: {isWeb: true, isEdit: true}},
    {pageId: 'WebViewPage', params: {url: `${PAGE}?success=true`, title: 'At Home', replacePage: true, bypassAlert: true}},
  ]);
});

test.each([
  ['form', 'web', 'addressFields', {pageData: {address: {zip: '110001'}}}],
  ['map', 'android', 'AddressPage', {addressId: 5003, isEdit: true}],
] as const)('an address that only the account knows opens in the %s, without a word', async (_, os, pageId, params) => {
  setBrowserOs(os);
  // The system is shared by the tests that follow, so it is put back even when this one fails.
  onTestFinished(() => setBrowserOs('web'));
  setSettings({useNewAddressFlow: '1', addressFlowAndroidVersion: '>1'});
  const [, , typed] = shop.context().world.customers[0]!.addresses;
  await finished(post({type: 'NAVIGATE_WITH_ADDRESS_ID', addressId: typed!.id}));
  expect([heard.opened, heard.messages]).toMatchObject([[{pageId, params}], []]);
});

test('on a phone the bridge greets once, and shows any confirmation once and as text', () => {
  const [alert, postMessage] = [vi.fn(), vi.fn()];
  Object.assign(window, {alert, ReactNativeWebView: {postMessage}});
  // Put into a script as it stands, this text would close the literal and call alert a second
  // time. It also holds a backslash, a line break and a closing script tag.
  const text = '");alert("x\\\n</script>';
  // The bridge is run twice, as after a second injection. Its flag on the window ends the second
  // run before it greets or adds listeners, so a single greeting and a single alert are expected.
  for (const script of [BRIDGE_SCRIPT, BRIDGE_SCRIPT, ...confirmationScripts(text)]) new Function(script)();
  expect(postMessage.mock.calls).toEqual([['Injected JavaScript has run'], ['{"type":"NAVIGATION_STATE","canGoBack":false}']]);
  expect(alert.mock.calls).toEqual([[text]]);
});
