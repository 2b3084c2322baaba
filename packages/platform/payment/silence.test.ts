/*
 * Runs openings through `connectPayment` with adapters that answer late or never, on a fake clock,
 * and collects how each one ends. Each test connects its own adapter, and the cleanup after it
 * resets the SDKs.
 */
import {afterEach, expect, test, vi} from 'vitest';
import {noteTouch} from '#/platform/overlays/system-page';
import {resetSdks} from '#/platform/sdk';
import {connectPayment, onLatePayment, openPayment, type PaymentSuccess, UNANSWERED} from './index';

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  resetSdks();
});

/**
 * The getter is replaced first, as listeners may read it during the event.
 */
function show(isInFront: boolean) {
  vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(isInFront ? 'visible' : 'hidden');
  document.dispatchEvent(new Event('visibilitychange'));
}

test('a checkout that covers the app and does not answer ends when the app is back; its late success still counts', async () => {
  vi.useFakeTimers();
  vi.spyOn(console, 'error').mockReturnValue();
  // As the gateway's module does it: an answer reaches all who have not had one.
  let hearing: ((success: PaymentSuccess) => void)[] = [];
  const answer = (order: string) => {
    for (const hear of hearing.splice(0)) hear({razorpay_order_id: order});
    return vi.advanceTimersByTimeAsync(0);
  };
  connectPayment({openPayment: () => new Promise((resolve) => (hearing = [...hearing, resolve]))}, {coversApp: true});
  const ends: unknown[] = [];
  const late: unknown[] = [];
  onLatePayment(({razorpay_order_id}) => late.push(razorpay_order_id));
  const open = (order: string) =>
    openPayment({order_id: order}).then(
      ({razorpay_order_id}) => ends.push(razorpay_order_id),
      (failure) => ends.push(failure),
    );

  // Hiding the app at 3000 ms drops the running wait, and its return starts a full 5000 ms:
  // nothing at 4900, the end 100 later.
  open('first');
  await vi.advanceTimersByTimeAsync(3000);
  show(false);
  await vi.advanceTimersByTimeAsync(600_000);
  show(true);
  await vi.advanceTimersByTimeAsync(4900);
  expect(ends).toEqual([]);
  await vi.advanceTimersByTimeAsync(100);
  expect(ends).toEqual([UNANSWERED]);
  await answer('first');
  expect(late).toEqual(['first']);

  for (const order of ['second', 'third']) {
    open(order);
    await vi.advanceTimersByTimeAsync(5000);
  }
  // The answer reaches three openings that still listen. The first to hear it settles the newest
  // 'third' and removes the entry, so the others find nobody to tell and `late` stays as it was.
  open('third');
  await answer('third');
  expect([ends, late]).toEqual([[UNANSWERED, UNANSWERED, UNANSWERED, 'third'], ['first']]);
});

test('a checkout that lies above the app ends five seconds after a finger has reached the app, but for those before it came', async () => {
  vi.useFakeTimers();
  vi.spyOn(console, 'error').mockReturnValue();
  connectPayment({openPayment: () => new Promise(() => {})}, {takesTouches: true});
  const ends: unknown[] = [];
  openPayment({order_id: 'first'}).catch((failure) => ends.push(failure));
  await vi.advanceTimersByTimeAsync(1000);
  // At 1000 ms this is within `WAY_IN`, so it starts no wait.
  noteTouch();
  await vi.advanceTimersByTimeAsync(600_000);
  expect(ends).toEqual([]);
  // Taps at 0, 1250, 2500 and 3750 ms share one wait, which ends at 5000. Were each to restart it,
  // it would end at 8750.
  for (let taps = 0; taps < 4; taps++) {
    noteTouch();
    await vi.advanceTimersByTimeAsync(1250);
  }
  expect(ends).toEqual([UNANSWERED]);
});
