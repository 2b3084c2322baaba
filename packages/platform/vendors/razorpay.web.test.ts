/*
 * Checks the browser's payment adapter through the payment port, with a fake `Razorpay`
 * constructor on the global object and script events sent by hand. The fake puts the options of an
 * opened checkout into `opened`, and a test answers as the gateway would by calling the callbacks
 * in them. The timed tests also set what `document.elementFromPoint` finds, since that decides
 * whether an unanswered checkout is given up. Script elements stay in the page from test to test,
 * so later tests take the last one.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {onLatePayment, openPayment, UNANSWERED} from '#/platform/payment';
import {resetSdks} from '#/platform/sdk';
import {connect} from './razorpay.web';

/**
 * `handler` and `modal.ondismiss` come from the adapter; `fail` is the listener it gives to `on`,
 * kept on the same object so that a test reaches all three.
 */
type Opened = {handler(success: object): void; modal: {ondismiss(): void}; fail(answer: object): void};

const opened: Opened[] = [];
const scripts = () => [...document.querySelectorAll('script')];

class Razorpay {
  constructor(private options: Opened) {}
  on(_event: string, fail: Opened['fail']) {
    this.options.fail = fail;
  }
  open() {
    opened.push(this.options);
  }
}

const checkout = () => vi.waitUntil(() => opened.pop());
const declined = {code: 'BAD_REQUEST_ERROR', description: 'The bank has declined'};

beforeEach(() => {
  vi.spyOn(console, 'error').mockReturnValue();
  connect();
});

afterEach(() => {
  vi.useRealTimers();
  // Takes `Razorpay` away too; were it left, the next payment would find it and add no script.
  vi.unstubAllGlobals();
  resetSdks();
});

test('the script is fetched at the first payment, and again after it has failed to come', async () => {
  expect(scripts()).toEqual([]);
  const first = openPayment({});
  scripts()[0]!.dispatchEvent(new Event('error'));
  await expect(first).rejects.toThrow('could not be loaded');

  const second = openPayment({order_id: 'order_1'});
  // The global must be there before the load event, since the adapter looks for it once that has
  // come. The failed script is still in the page, so the new one is at index 1.
  vi.stubGlobal('Razorpay', Razorpay);
  scripts()[1]!.dispatchEvent(new Event('load'));
  const open = await checkout();
  expect(open).toMatchObject({order_id: 'order_1'});
  await expect(openPayment({})).rejects.toThrow('Another payment is open');
  // A failed try does not end the checkout.
  open.fail({error: declined});
  open.handler({razorpay_payment_id: 'pay_1'});
  expect(await second).toEqual({razorpay_payment_id: 'pay_1'});
});

test.each([
  ['without a try', undefined, {code: 'PAYMENT_CANCELLED', description: 'Payment cancelled'}],
  ['after a failure', declined, declined],
])('closed %s', async (_, error, failure) => {
  vi.stubGlobal('Razorpay', Razorpay);
  const payment = openPayment({});
  const open = await checkout();
  if (error) open.fail({error});
  open.modal.ondismiss();
  await expect(payment).rejects.toEqual(failure);
});

test('a script that does not come in time ends the payment, and opens nothing when it comes after all', async () => {
  vi.useFakeTimers();
  const payment = openPayment({}).catch((error) => error);
  await vi.advanceTimersByTimeAsync(30_000);
  expect(await payment).toEqual(new Error('The payment gateway could not be loaded'));
  vi.stubGlobal('Razorpay', Razorpay);
  scripts().at(-1)!.dispatchEvent(new Event('load'));
  await vi.advanceTimersByTimeAsync(1000);
  expect(opened).toEqual([]);
});

const app = Object.assign(document.createElement('div'), {id: 'root'});
/** Nothing is laid out here. */
let shown: Element = app;

/**
 * `shown` is read at each call, so a test can cover or uncover the app halfway by assigning it. An
 * element outside `app`, such as a new iframe, counts as a checkout standing over it.
 */
function showApp() {
  document.body.append(app);
  shown = app;
  document.elementFromPoint = () => shown;
}

test('a checkout that does not come up ends, but not while its script is on the way, nor when it stands', async () => {
  vi.useFakeTimers();
  showApp();
  const failures: unknown[] = [];
  const late: unknown[] = [];
  onLatePayment((success) => late.push(success));

  openPayment({order_id: 'order_1'}).catch((failure) => failures.push(failure));
  // 25 seconds of loading stay within the script's 30. The watch counts only from the opening: 14
  // seconds later nothing has failed, though 39 have passed in all, and 3 more end it.
  await vi.advanceTimersByTimeAsync(25_000);
  vi.stubGlobal('Razorpay', Razorpay);
  scripts().at(-1)!.dispatchEvent(new Event('load'));
  await vi.advanceTimersByTimeAsync(14_000);
  expect(failures).toEqual([]);
  await vi.advanceTimersByTimeAsync(3000);
  expect(failures).toEqual([UNANSWERED]);

  shown = document.createElement('iframe');
  openPayment({order_id: 'order_2'}).catch((failure) => failures.push(failure));
  await vi.advanceTimersByTimeAsync(600_000);
  // The shopper pays in another tab.
  const visibility = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  // The app is uncovered now, but a hidden page is not in front, so the count stays at zero.
  shown = app;
  await vi.advanceTimersByTimeAsync(600_000);
  visibility.mockRestore();
  expect(failures).toHaveLength(1);
  const [first, second] = opened.splice(0);
  // This payment was already rejected as unanswered, so its success can reach only the late
  // listener.
  first!.handler({razorpay_order_id: 'order_1'});
  second!.modal.ondismiss();
  await vi.advanceTimersByTimeAsync(0);
  expect(late).toEqual([{razorpay_order_id: 'order_1'}]);
  expect(failures[1]).toMatchObject({code: 'PAYMENT_CANCELLED'});
});

test('a checkout in a window of its own does not end until the shopper is back in the app', async () => {
  vi.useFakeTimers();
  showApp();
  vi.stubGlobal('Razorpay', Razorpay);
  const failures: unknown[] = [];
  // The watch asks at its start whether the page has the focus, and disregards focus from then on
  // if it had none. So this must be true before the payment opens.
  const focus = vi.spyOn(document, 'hasFocus').mockReturnValue(true);
  openPayment({}).catch((failure) => failures.push(failure));
  await vi.advanceTimersByTimeAsync(1000);
  focus.mockReturnValue(false);
  await vi.advanceTimersByTimeAsync(600_000);
  expect(failures).toEqual([]);
  focus.mockReturnValue(true);
  await vi.advanceTimersByTimeAsync(20_000);
  expect(failures).toEqual([UNANSWERED]);
  focus.mockRestore();
});

test('a checkout that was on its way when the phone fell asleep has its time to come up afterwards', async () => {
  vi.useFakeTimers();
  showApp();
  vi.stubGlobal('Razorpay', Razorpay);
  const failures: unknown[] = [];
  openPayment({}).catch((failure) => failures.push(failure));
  await vi.advanceTimersByTimeAsync(1000);
  // Moves the clock without running timers, as sleep does. The watch counts its own ticks, so the
  // ten minutes add nothing: 11 ticks are still too few, 21 are enough.
  vi.setSystemTime(Date.now() + 600_000);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(failures).toEqual([]);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(failures).toEqual([UNANSWERED]);
});

test.each([
  ['while the second stands', false],
  ['after the second was closed', true],
])('of two checkouts for one order, the first can be paid late, %s', async (_, isClosed) => {
  vi.useFakeTimers();
  showApp();
  vi.stubGlobal('Razorpay', Razorpay);
  const heard: unknown[] = [];
  onLatePayment((success) => heard.push(success));
  openPayment({order_id: 'order_1'}).catch(() => {});
  // Long enough for the first checkout to be given up; while it is open, another payment is
  // refused.
  await vi.advanceTimersByTimeAsync(20_000);
  shown = document.createElement('iframe');
  openPayment({order_id: 'order_1'}).then(
    (success) => heard.push(success),
    () => {},
  );
  await vi.advanceTimersByTimeAsync(0);
  const [first, second] = opened.splice(0);
  if (isClosed) second!.modal.ondismiss();
  await vi.advanceTimersByTimeAsync(0);
  first!.handler({razorpay_order_id: 'order_1'});
  await vi.advanceTimersByTimeAsync(0);
  expect(heard).toEqual([{razorpay_order_id: 'order_1'}]);
});
