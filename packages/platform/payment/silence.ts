import {appState, onAppState} from '#/platform/app';
import {onTouch} from '#/platform/overlays/system-page';
import {createChannel} from '#/platform/sdk/channel';
import type {Remove} from '#/platform/types';
import type {PaymentFailure, PaymentOptions, PaymentSuccess} from './types';

const PATIENCE = 5000;

/** Nobody knows whether the checkout has opened, or money has moved. */
export const UNANSWERED: PaymentFailure = {code: 'PAYMENT_UNANSWERED', description: 'The payment gateway has not answered'};

const late = createChannel<PaymentSuccess>();
/** Who hears of a success, by the order that is paid: its last opening, or all who ask for late ones once that has failed. */
const hearing = new Map<string | undefined, (success: PaymentSuccess) => void>();

/** Hears of a success whose opening has already ended as unanswered. It names its `razorpay_order_id`. */
export const onLatePayment = late.on;

/** Hears when the app is before the shopper, with no checkout above it. */
export type Watch = (hear: (isBefore: boolean) => void) => Remove;

/** For a checkout that is another app to the system: this one is not in front then. */
export const appInFront: Watch = (hear) => {
  hear(appState() === 'active');
  return onAppState((state) => hear(state === 'active'));
};

/** Milliseconds until a checkout is there to take the touches, also on a slow network. */
export const WAY_IN = 10_000;

/** For a checkout that lies above the app: no finger reaches that. */
export const appTouched: Watch = (hear) => {
  const openedAt = Date.now();
  return onTouch(() => Date.now() - openedAt > WAY_IN && hear(true));
};

/**
 * When the app stays before the shopper without an answer, the checkout has never opened, or has ended without a word. Such an
 * opening still listens, and so can hear the answer to the next one, and the next its.
 */
export function answerOrSilence(
  {order_id}: PaymentOptions,
  answer: Promise<PaymentSuccess>,
  watch: Watch,
): Promise<PaymentSuccess> {
  return new Promise((resolve, reject) => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const stopWatching = watch((isBefore) => {
      if (isBefore) timer ??= setTimeout(fail, PATIENCE, UNANSWERED);
      else {
        clearTimeout(timer);
        timer = undefined;
      }
    });
    const end = (settle: () => void) => {
      stopWatching();
      clearTimeout(timer);
      settle();
    };
    const succeed = (success: PaymentSuccess) => end(() => resolve(success));
    function fail(failure: unknown) {
      if (hearing.get(order_id) === succeed) hearing.set(order_id, late.send);
      end(() => reject(failure));
    }
    hearing.set(order_id, succeed);
    answer.then((success) => {
      const paid = success?.razorpay_order_id ?? order_id;
      hearing.get(paid)?.(success);
      hearing.delete(paid);
    }, fail);
  });
}
