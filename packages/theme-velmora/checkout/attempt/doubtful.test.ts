/** The gateway's checkout was closed, or has failed, and the bank takes the money all the same. */
import {expect, test, vi} from 'vitest';
import {cartMethods} from '#/commerce/cart/data-source-methods';
import {getCart} from '#/commerce/cart/stored-cart';
import {contents} from '#/commerce/cart/testing';
import {heard, send} from '#/commerce/cart-changes/testing';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {showAlert} from '#/platform/overlays';
import {isRoomForPayment} from '#/platform/payment/room';
import {finish, useStandIn} from '#/platform/payment/stand-in';
import {PAY_ON_DELIVERY} from '../methods';
import {
  add,
  changeInOtherTab,
  cutOff,
  DELIVERY_ORDER,
  endApp,
  FOOD,
  FOOD_TOTAL,
  finished,
  gatewayOpenings,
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
import {hearLateSuccess} from './doubtful';
import {doubtfulOrders, pendingOrder} from './pending';
import {placeOrder} from './place-order';
import {useAttempt} from './state';
import {checkPaymentStatus} from './verify';

vi.mock('#/platform/overlays', async (original) => ({...(await original<object>()), showAlert: vi.fn()}));
// With spy the module keeps its real behaviour, and a single test can still hold back one answer
// of isRoomForPayment.
vi.mock('#/platform/payment/room', {spy: true});

const shop = await openShopWithFood();
const MINUTE = 60_000;

/**
 * Leaves one payment in doubt: it is no longer the pending one, but is remembered among the
 * doubtful orders. The check inside expects exactly one, so a test that closes a second checkout
 * has to press by itself.
 */
async function close(outcome: 'close' | 'fail' = 'close') {
  shop.payment.next(outcome);
  await press();
  expect([pendingOrder(), doubtfulOrders().length]).toEqual([undefined, 1]);
}

/**
 * Pays the oldest record in the list at the moment of the call, so a checkout must have been
 * closed before and its record must still be there.
 */
const payLate = () => payAtGateway(shop, doubtfulOrders()[0]!);

/** The backend hears of it from the gateway within seconds, and makes the order by itself. */
async function takeMoney() {
  // Else the app would ask in the very moment in which the backend hears of it.
  await pass(500);
  await payLate();
  await pass(11_000);
}

/**
 * Pairs of payment mode and total, which tell an order that came from the closed payment (UPI)
 * from one on delivery (COD, 19 more).
 */
const amounts = () => newOrders(shop).map(({total, paymentMode}) => [paymentMode, total]);

test.each(['close', 'fail'] as const)('after "%s" the order is found within a minute, and told in passing', async (outcome) => {
  await close(outcome);
  await takeMoney();
  await pass(MINUTE);
  expect([amounts(), getCart(), doubtfulOrders()]).toEqual([[['UPI', FOOD_TOTAL]], null, []]);
  // On the road "in passing" completeOrder neither celebrates nor goes home nor opens the order's
  // page, hence the two empty lists. The purchase is tracked all the same, and once.
  expect([statuses, openedActions(), tracked('checkout_completed').length]).toEqual([[], [], 1]);
  expect(showAlert).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('"My orders"'));
});

test('an order that is found while a sheet is open leaves the cart as it is until the shopper is back', async () => {
  await close();
  let closeSheet = (_isAtOnce: boolean) => {};
  // The promise runs its function at once, so closeSheet is the real one before any look can ask
  // for room. Until it is called, the look that has found the order stays waiting.
  vi.mocked(isRoomForPayment).mockReturnValueOnce(
    new Promise((close) => {
      closeSheet = close;
    }),
  );
  await takeMoney();
  await pass(MINUTE);
  // The backend has made its order without the app, yet the cart still holds the food: clearing it
  // under an open sheet would change what the shopper is looking at.
  expect([amounts(), contents(getCart())]).toEqual([[['UPI', FOOD_TOTAL]], {'brisko-chicken': 1}]);
  closeSheet(false);
  await pass(5000);
  expect([getCart(), doubtfulOrders()]).toEqual([null, []]);
});

function startUnseen() {
  endApp();
  // Not awaited, because completeOrder first waits until the app is seen. The test would otherwise
  // wait here for something that it brings about itself further down.
  void checkPaymentStatus();
}

test.each([
  ['the shopper is back', () => {}, 1],
  ['the phone has ended the app, and it is started again', () => startUnseen(), 1],
  ['the shopper is back, and has read of it in another tab', () => changeInOtherTab('doubtfulOrders', () => []), 0],
])('an order that is found while nobody sees the app is told when %s', async (_, happen, told) => {
  await close();
  const visibility = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  await takeMoney();
  await pass(MINUTE);
  expect([amounts().length, doubtfulOrders().length, contents(getCart())]).toEqual([1, 1, {'brisko-chicken': 1}]);
  // Waiting to be seen does not count as a running attempt, which would block the shopper's next
  // press.
  expect([useAttempt.getState().isRunning, vi.mocked(showAlert).mock.calls]).toEqual([false, []]);
  // Happens while the app is still hidden. Restoring the getter fires no event, so the one that
  // the browser would send is dispatched by hand.
  happen();
  visibility.mockRestore();
  document.dispatchEvent(new Event('visibilitychange'));
  await pass(5000);
  expect([doubtfulOrders(), vi.mocked(showAlert).mock.calls.length]).toEqual([[], told]);
});

test('a success that the gateway tells late brings the order at once', async () => {
  await close();
  const reply = await payLate();
  hearLateSuccess(reply);
  // Five seconds leave room for the celebration of the road "gateway", which takes 2000 and then
  // 1500 milliseconds before "hidden" can follow.
  await pass(5000);
  expect([amounts(), statuses, doubtfulOrders()]).toEqual([[['UPI', FOOD_TOTAL]], ['success', 'celebrating', 'hidden'], []]);
});

test('the proof of a success outlives a press that opens the gateway again', async () => {
  // Far beyond the length of the test, so the backend does not hear of the payment from the
  // gateway. What the app was told, and has kept, is then the one thing that can bring the order.
  shop.payment.newsAfter(99_999);
  await close();
  const reply = await payLate();
  // The first attempt to pass the proof on is lost here. The press that follows must not replace
  // the record that carries it, or the paid order could no longer be claimed.
  const reconnect = cutOff('create-paid');
  hearLateSuccess(reply);
  await pass(5000);
  reconnect();
  await press();
  await pass(5000);
  expect([amounts(), getCart()]).toEqual([[['UPI', FOOD_TOTAL]], null]);
});

test('a payment that was made before the checkout closed is celebrated ten seconds later', async () => {
  // The backend hears of the payment after eight seconds, so the look at ten finds it. With 3.5
  // seconds of celebration that ends at about 13.5, within the 15 that pass below.
  shop.payment.newsAfter(8);
  await close();
  await payLate();
  await pass(15_000);
  expect([amounts(), statuses, doubtfulOrders()]).toEqual([[['UPI', FOOD_TOTAL]], ['success', 'celebrating', 'hidden'], []]);
});

test('a phone that has slept for half an hour asks once more', async () => {
  await close();
  await payLate();
  shop.clock.advance(11_000);
  // Sets the time without running any timers, as on a phone that sleeps. The quarter of an hour
  // for asking is over by the clock, though the app has had no chance to use it.
  vi.setSystemTime(Date.now() + 30 * MINUTE);
  await pass(MINUTE + 5000);
  expect([amounts(), getCart(), doubtfulOrders()]).toEqual([[['UPI', FOOD_TOTAL]], null, []]);
});

/**
 * Ends the app, moves the phone's clock and starts anew, then leaves two minutes in which further
 * requests would show. Negative hours set the clock back.
 */
async function startAgain(hoursLater: number) {
  endApp();
  vi.setSystemTime(Date.now() + hoursLater * 60 * MINUTE);
  await finished(checkPaymentStatus());
  await pass(2 * MINUTE);
}

test('it is asked about for 15 minutes, and for a day at each start; nobody notices', async () => {
  await close();
  await pass(30 * MINUTE);
  // The count stands still after the first quarter of an hour. Each later start adds a single
  // request, though two minutes pass after it: 17 after 20 hours, 18 after 4 more. By then the
  // record is over 24 hours old, so it is asked about one last time and dropped.
  expect(shop.requests(PAID_ORDER)).toHaveLength(16);
  await startAgain(20);
  expect([shop.requests(PAID_ORDER).length, doubtfulOrders().length]).toEqual([17, 1]);
  await startAgain(4);
  expect([shop.requests(PAID_ORDER).length, doubtfulOrders()]).toEqual([18, []]);
  expect([statuses, heard.opened, heard.messages, contents(getCart())]).toEqual([[], [], [], {'brisko-chicken': 1}]);
});

test.each([
  ['start', () => startAgain(0)],
  ['press', () => press(PAY_ON_DELIVERY)],
])('what the bank takes hours later is found at the next %s', async (_, look) => {
  await close();
  await pass(16 * MINUTE);
  vi.setSystemTime(Date.now() + 5 * 60 * MINUTE);
  await takeMoney();
  // Proves that the regular asking has ended: the order exists by now, and the app has not
  // noticed. Without this line the look below could pass without having done anything.
  expect(getCart()).not.toBeNull();
  await look();
  expect([amounts(), getCart(), doubtfulOrders()]).toEqual([[['UPI', FOOD_TOTAL]], null, []]);
});

test("a phone's clock that is set back makes the day no longer", async () => {
  await close();
  await startAgain(-90);
  expect(doubtfulOrders()).toHaveLength(1);
  // The clock now stands 65 hours before the moment of closing (90 back, 25 on), yet the record
  // goes. Its day is therefore counted from the clock as it was set back; measured from the
  // closing alone it would last for days more.
  await startAgain(25);
  expect(doubtfulOrders()).toEqual([]);
});

test('with the clock set back since, a payment that was made in vain is told within a minute all the same', async () => {
  await close();
  const [closed] = doubtfulOrders();
  // Further back than the day for which a record is kept, so an age taken from the stored time
  // would be negative.
  vi.setSystemTime(Date.now() - 26 * 60 * MINUTE);
  await press(PAY_ON_DELIVERY);
  await payAtGateway(shop, closed!);
  await pass(2 * MINUTE);
  expect(showAlert).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('refund'));
});

test.each([0, 20])('an equal press %i hours later opens the same gateway order, which takes no second payment', async (hours) => {
  await close();
  vi.setSystemTime(Date.now() + hours * 60 * MINUTE);
  await takeMoney();
  await press();
  await pass(5000);
  // Counts different gateway orders, not openings. The press may open the gateway again or find
  // the order first, but a second id would mean a second payment that the bank could take.
  expect(new Set(gatewayOpenings().map(({order_id}) => order_id)).size).toBe(1);
  expect([amounts(), getCart()]).toEqual([[['UPI', FOOD_TOTAL]], null]);
});

test.each([
  ['Pay On Delivery', PAY_ON_DELIVERY, async () => {}, {}],
  ['a toy more', 'UPI', () => add(shop, 'tug-rope'), {'tug-rope': 1}],
])('%s: the earlier payment is asked about first', async (_, method, change, left) => {
  await close();
  await change();
  await takeMoney();
  await press(method);
  // The press itself orders nothing: the single order is that of the earlier payment. A toy that
  // was added since is not part of it and stays in the cart.
  expect([amounts(), contents(getCart())]).toEqual([[['UPI', FOOD_TOTAL]], left]);
});

test.each([
  ['before the bank takes the money; a look finds the order', false, () => pass(MINUTE)],
  ['before the bank takes the money; a press finds the order', false, press],
  ['after the order was made, and brings it to light', true, () => pass(1000)],
])('a toy is added %s: the shopper reads of the earlier order, and the next press buys the toy', async (_, isLate, find) => {
  await close();
  if (!isLate) await add(shop, 'tug-rope');
  await payLate();
  // Moves the shop's clock and not the app's timers, so the backend has made its order before the
  // app gets to look. In the last case the toy is added to a cart that is already ordered.
  shop.clock.advance(11_000);
  if (isLate) await add(shop, 'tug-rope');
  await find();
  expect(showAlert).toHaveBeenCalledExactlyOnceWith(
    'Your earlier payment went through and your order was placed. You find it in "My orders".',
  );
  // "hidden" is left out because some roads end with it even when the shopper is shown nothing
  // else. A celebration or an order page would make them take the present cart, with the toy, for
  // the ordered one.
  expect([statuses.filter((status) => status !== 'hidden'), openedActions(), contents(getCart())]).toEqual([
    [],
    [],
    {'tug-rope': 1},
  ]);
  shop.payment.next('pay');
  await press();
  // The newest order comes first, and each holds its own line: the food is not bought again with
  // the toy.
  expect(newOrders(shop).map(({lines}) => lines.map(({title}) => title))).toEqual([['Tug Rope'], ['Brisko Chicken Kibble']]);
});

test.each([
  ['on delivery', PAY_ON_DELIVERY, async () => {}],
  ['with a toy more', 'UPI', () => add(shop, 'tug-rope')],
  ['by the next customer', 'UPI', () => signInAs(shop, 'ravi@velmora.example')],
])('ordered %s, and the closed payment goes through after all: the shopper reads of the refund', async (_, method, change) => {
  await close();
  // Kept now, because the press below can change the list, and the test still has to pay this very
  // gateway order afterwards.
  const [closed] = doubtfulOrders();
  await change();
  shop.payment.next('pay');
  await press(method);
  expect([newOrders(shop).length, getCart()]).toEqual([1, null]);
  // The record belongs to the customer who closed the checkout. In the third case somebody else is
  // signed in by now, and the word about the refund is not for them.
  await signInAs(shop);
  await payAtGateway(shop, closed!);
  await pass(MINUTE + 11_000);
  expect([newOrders(shop).length, doubtfulOrders()]).toEqual([1, []]);
  expect(showAlert).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('refund'));
});

/** While the gateway stays open in this one. */
async function inOtherTab(work: () => Promise<unknown>) {
  const {opening} = useStandIn.getState();
  // Ending the app gives the work a fresh start, like a second tab. The opening and the running
  // flag are put back afterwards, so that the attempt in this tab goes on as if its gateway had
  // been open throughout.
  endApp();
  await work();
  useStandIn.setState({opening});
  useAttempt.setState({isRunning: true});
}

test.each([
  ['paid', () => finish('pay')],
  ['paid, and its answer is lost', () => finish('pay-without-id')],
  ['closed, and the bank takes the money all the same', () => finish('close').then(payLate)],
  [
    'paid by somebody who has signed out meanwhile',
    async () => {
      appStorageApi().setState({user: null});
      await finish('pay');
    },
  ],
])('a checkout whose cart was ordered on delivery in another tab is %s: the shopper reads only of the refund', async (_, end) => {
  // Not awaited yet, since the attempt lasts as long as the gateway is open. It is finished
  // further down, once the checkout has ended in one of the four ways.
  const attempt = placeOrder(await wishFor());
  await pass(1000);
  await inOtherTab(async () => {
    // The first press only learns that nothing is paid yet.
    for (const _press of [1, 2]) await press(PAY_ON_DELIVERY);
    await add(shop, 'tug-rope');
  });
  // Emptied in place, because the list is shared with the helpers that fill it. What the other
  // tab's order has shown must not count against this one.
  statuses.length = 0;
  await end();
  await finished(attempt);
  await signInAs(shop);
  await pass(MINUTE + 11_000);
  expect([amounts(), contents(getCart()), doubtfulOrders(), statuses]).toEqual([
    [['COD', FOOD_TOTAL + 19]],
    {'tug-rope': 1},
    [],
    [],
  ]);
  // The pattern is tied to the start of the text, so the words for an order that came of the
  // earlier payment would not pass.
  expect(showAlert).toHaveBeenCalledExactlyOnceWith(
    expect.stringMatching(/^A payment has gone through for an order that you have placed another way\. .* refund/),
  );
});

test('once the gateway has refused a press since the order is paid, nothing is ordered on delivery', async () => {
  // For five minutes the gateway knows of the payment and the backend does not. The refused press
  // is the app's one hint that a "no payment" from the backend cannot be relied on yet.
  shop.payment.newsAfter(300);
  await close();
  await payLate();
  await press();
  await press(PAY_ON_DELIVERY);
  expect([newOrders(shop), heard.messages]).toEqual([[], [expect.stringContaining('could not be checked')]]);
  await pass(6 * MINUTE);
  expect([amounts(), getCart()]).toEqual([[['UPI', FOOD_TOTAL]], null]);
});

test('a quick press for an order on delivery waits until the backend can know of the closed payment', async () => {
  shop.payment.newsAfter(8);
  await close();
  await payLate();
  // Two of the eight seconds are over. If the press asked now and took the answer as final, it
  // would hear of no payment and place a second order beside the paid one.
  await pass(2000);
  await press(PAY_ON_DELIVERY);
  expect([amounts(), getCart()]).toEqual([[['UPI', FOOD_TOTAL]], null]);
});

test.each([
  ['no answer', undefined],
  ['an overloaded backend', async () => new Response('{}', {status: 500})],
])('with %s about the earlier payment nothing is ordered; with "no payment" it is', async (_, answer) => {
  await close();
  // Built while the backend still answers, so that the cut hits the question about the payment.
  // The same wish is used again after the reconnect, when a clear "no payment" lets it through.
  const wish = await wishFor(PAY_ON_DELIVERY);
  const reconnect = cutOff('create-paid', answer);
  await finished(placeOrder(wish));
  expect([shop.requests(DELIVERY_ORDER), heard.messages]).toEqual([[], [expect.stringContaining('could not be checked')]]);
  reconnect();
  await finished(placeOrder(wish));
  await pass(2 * MINUTE);
  expect([amounts(), vi.mocked(showAlert).mock.calls]).toEqual([[['COD', FOOD_TOTAL + 19]], []]);
});

test.each([
  ['holds up a press for a quarter of an hour', false, 1],
  ['is then for the shopper to judge, when the gateway has told that the money is taken', true, 0],
])('a closed payment that the backend fails to answer about %s', async (_, isPaid, orders) => {
  await close();
  cutOff('create-paid', async () => new Response('{}', {status: 500}));
  if (isPaid) hearLateSuccess(await payLate());
  // Fourteen minutes are still within the quarter of an hour, and the two below lead past it. An
  // unpaid record then stops holding up the press; one that the gateway has called paid still
  // keeps this press from ordering.
  await pass(14 * MINUTE);
  await press(PAY_ON_DELIVERY);
  expect(newOrders(shop).filter(({paymentMode}) => paymentMode === 'COD')).toEqual([]);
  await pass(2 * MINUTE);
  await press(PAY_ON_DELIVERY);
  expect(newOrders(shop).filter(({paymentMode}) => paymentMode === 'COD')).toHaveLength(orders);
});

test.each([
  ['nothing', async () => {}, {}, []],
  ['a toy', () => add(shop, 'tug-rope'), {'tug-rope': 1}, [expect.stringContaining('has changed')]],
])('a cart page that learns of such an order shows what it has left: %s', async (_, change, left, words) => {
  await close();
  // Gets past the look that comes ten seconds after the closing, so that the cart page's own read
  // is what learns of the order.
  await pass(20_000);
  await change();
  await payLate();
  shop.clock.advance(11_000);
  // Not awaited at once: the read may wait for timers, which move on in the next line.
  const page = cartMethods.cartById(getCart()!.id);
  await pass(5000);
  expect([contents((await page).data.cart), contents(getCart()), heard.messages]).toEqual([left, left, words]);
  expect(showAlert).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('"My orders"'));
});

test('of a cart that the backend has ordered by itself, only what was added comes back, and stays', async () => {
  await close();
  await add(shop, 'tug-rope');
  await takeMoney();
  // The backend cannot be asked while the bowl is added. The food has to be held back on the
  // strength of the doubtful record alone, while the toy, which that payment did not cover,
  // returns.
  const reconnect = cutOff('create-paid');
  await add(shop, 'plain-bowl');
  const left = {'tug-rope': 1, 'plain-bowl': 1};
  expect(contents(getCart())).toEqual(left);
  reconnect();
  await pass(MINUTE);
  expect([amounts(), contents(getCart()), doubtfulOrders(), statuses]).toEqual([[['UPI', FOOD_TOTAL]], left, [], []]);
});

test.each([0, 5])(
  'of a cart that the store has forgotten after %i hours without an order, all comes back once the payment is denied',
  async (hours) => {
    await close();
    await pass(16 * MINUTE);
    vi.setSystemTime(Date.now() + hours * 60 * MINUTE);
    // The store loses the cart though nothing was ordered. The app cannot tell that from a cart
    // that was bought, so the next one starts with the toy alone, and the food waits until the
    // backend denies the payment.
    shop.forgetCart(getCart()!.id);
    await add(shop, 'tug-rope');
    expect(contents(getCart())).toEqual({'tug-rope': 1});
    await pass(2 * MINUTE);
    expect(contents(getCart())).toEqual({'tug-rope': 1, 'brisko-chicken': 1});
  },
);

test.each([
  ['refused, and then paid after all', {body: {response: {}}}, payLate, ['UPI', FOOD_TOTAL], 'Your earlier payment went through'],
  ['made, though no answer came', {drop: 'answer' as const}, async () => {}, ['COD', FOOD_TOTAL + 19], 'Your order was placed'],
])(
  'after a closed payment, an order on delivery is %s: only the toy that was added since stays',
  async (_, how, then, order, words) => {
    await close();
    shop.answer(DELIVERY_ORDER, how, 3);
    await press(PAY_ON_DELIVERY);
    // Forgets what the press itself has told, so that the single alert expected below is the one
    // about the order that comes to light.
    vi.mocked(showAlert).mockClear();
    await add(shop, 'tug-rope');
    await then();
    await pass(11_000);
    await add(shop, 'plain-bowl');
    await pass(3 * MINUTE);
    expect([amounts(), contents(getCart())]).toEqual([[order], {'tug-rope': 1, 'plain-bowl': 1}]);
    expect(showAlert).toHaveBeenCalledExactlyOnceWith(expect.stringContaining(words));
  },
);

test('of an order that comes to light late nothing goes back into the cart, also when the first look at its lines fails', async () => {
  await close();
  await add(shop, 'tug-rope');
  shop.answer(DELIVERY_ORDER, {drop: 'answer'}, 3);
  // Fails the first look at the order's lines, and tryTwice asks again, hence two requests. If
  // both failed, boughtLines would fall back on the payment's own cart, which lacks the toy, and
  // the toy would return though it was bought.
  shop.answer('orderById', {status: 500});
  await press(PAY_ON_DELIVERY);
  await payLate();
  await add(shop, 'plain-bowl');
  await pass(3 * MINUTE);
  expect([contents(getCart()), shop.requests('orderById').length]).toEqual([{'plain-bowl': 1}, 2]);
});

test('an order on delivery whose answer cannot be read, after a closed payment, sends the shopper to their orders', async () => {
  await close();
  const wish = await wishFor(PAY_ON_DELIVERY);
  network.carry = async (url, sendOn) => {
    const answer = await sendOn();
    // The request has gone through, so the order exists; what the app gets in its place is a page
    // that it cannot read as an answer.
    return url.includes('create-cod') ? new Response('<html>') : answer;
  };
  await finished(placeOrder(wish));
  expect([amounts(), getCart(), heard.messages]).toEqual([[['COD', FOOD_TOTAL + 19]], null, []]);
  expect(showAlert).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('look at "My orders"'));
});

test('what such an order holds does not come back either when the backend falls silent about the payment', async () => {
  await close();
  const wish = await wishFor(PAY_ON_DELIVERY);
  let isSilent = false;
  network.carry = async (url, sendOn) => {
    if (isSilent && url.includes('create-paid')) return Promise.reject(new TypeError('offline'));
    // Silence begins with the request for the order and lasts from then on. The question that
    // comes before it still gets its "no payment", without which nothing would be ordered.
    isSilent ||= url.includes('create-cod');
    return url.includes('create-cod') ? sendOn().then(() => new Response('<html>')) : sendOn();
  };
  await finished(placeOrder(wish));
  isSilent = false;
  await add(shop, 'tug-rope');
  await pass(3 * MINUTE);
  expect([amounts(), contents(getCart())]).toEqual([[['COD', FOOD_TOTAL + 19]], {'tug-rope': 1}]);
  expect(showAlert).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('Your order was placed'));
});

test('a toy of such an order does not come back when the bank takes the closed payment, which was for less', async () => {
  await close();
  const [closed] = doubtfulOrders();
  await add(shop, 'tug-rope');
  const wish = await wishFor(PAY_ON_DELIVERY);
  network.carry = async (url, sendOn) => {
    const answer = await sendOn();
    return url.includes('create-cod') ? new Response('<html>') : answer;
  };
  await finished(placeOrder(wish));
  await payAtGateway(shop, closed!);
  await pass(3 * MINUTE);
  await add(shop, 'plain-bowl');
  // The closed payment was for the food, while the order on delivery holds two lines. What was
  // bought must come from the order itself: by the payment's cart alone, the toy would look
  // unbought and go back.
  expect([newOrders(shop).map(({lines}) => lines.length), contents(getCart())]).toEqual([[2], {'plain-bowl': 1}]);
});

test('what a second payment may have bought does not come back when the first is denied', async () => {
  // Longer than the three minutes below, so the backend does not learn of the second payment
  // during this test.
  shop.payment.newsAfter(400);
  await close();
  await add(shop, 'tug-rope');
  shop.payment.next('close');
  await press();
  // The second record, for food and toy. The first covers the food alone, and its denial must not
  // release what the second may have paid for.
  await payAtGateway(shop, doubtfulOrders()[1]!);
  shop.forgetCart(getCart()!.id);
  await add(shop, 'plain-bowl');
  await pass(3 * MINUTE);
  expect(contents(getCart())).toEqual({'plain-bowl': 1});
});

test('a closed payment for an earlier cart keeps nothing back of the next one that the store forgets', async () => {
  await close();
  await send('CLEAR_CART');
  await add(shop, FOOD);
  // The same food, but in a cart with another id. The record names the earlier cart, so this food
  // counts as unbought and returns beside the toy.
  shop.forgetCart(getCart()!.id);
  await add(shop, 'tug-rope');
  expect(contents(getCart())).toEqual({'tug-rope': 1, 'brisko-chicken': 1});
});

test('what was bought does not come back with the copy that waits for the next cart', async () => {
  await close();
  // The copy is taken before the state is set, so it still holds the food. It stands ready to fill
  // the next cart, and would bring the bought food back with it.
  appStorageApi().setState({shopifyCart: null, shopifyCartRestore: {...getCart()}});
  await takeMoney();
  await pass(MINUTE);
  await add(shop, 'tug-rope');
  expect([amounts(), contents(getCart())]).toEqual([[['UPI', FOOD_TOTAL]], {'tug-rope': 1}]);
});

test('the next customer orders at once, and sees nothing of it', async () => {
  await close();
  await takeMoney();
  await send('CLEAR_CART');
  await signInAs(shop, 'ravi@velmora.example');
  await add(shop, FOOD);
  await press(PAY_ON_DELIVERY);
  await pass(MINUTE);
  expect(
    newOrders(shop)
      .map(({email}) => email)
      .sort(),
  ).toEqual(['asha@velmora.example', 'ravi@velmora.example']);
  // These two come from the second customer's own order on delivery. The first one's order adds no
  // action to them, though it is made in the same minute.
  expect(openedActions()).toEqual(['GO_TO_HOME', 'OPEN_WEBVIEW']);
});

test('whoever has signed out meanwhile reads of the order when they are back, before they buy the same again', async () => {
  await close();
  await finished(send('LOGOUT'));
  await takeMoney();
  await pass(20 * MINUTE);
  expect(showAlert).not.toHaveBeenCalled();
  await signInAs(shop);
  await add(shop, FOOD);
  await press();
  // The one opening is that of the closed checkout. The press finds the earlier order before it
  // gets to the gateway, so the food that was just added is not paid for again.
  expect([amounts(), gatewayOpenings().length, doubtfulOrders()]).toEqual([[['UPI', FOOD_TOTAL]], 1, []]);
  expect(showAlert).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('Your earlier payment went through'));
});

test('whoever comes back after half an hour reads of the order on the home page', async () => {
  await close();
  const {user} = appStorageApi().getState();
  await finished(send('LOGOUT'));
  await takeMoney();
  await pass(30 * MINUTE);
  // Puts the same user back directly, and then runs the check that a start of the app makes. No
  // press is needed for the shopper to be told.
  appStorageApi().setState({user});
  await finished(checkPaymentStatus());
  await pass(5000);
  expect([amounts(), doubtfulOrders()]).toEqual([[['UPI', FOOD_TOTAL]], []]);
  expect(showAlert).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('"My orders"'));
});
