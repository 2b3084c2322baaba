import {appState, onAppState} from '#/platform/app';
import {createChannel} from '#/platform/sdk/channel';
import type {PaymentFailure, PaymentOptions, PaymentSuccess} from './types';

const PATIENCE = 5000;

/** Nobody knows whether the checkout has opened, or money has moved. */
export const UNANSWERED: PaymentFailure = {code: 'PAYMENT_UNANSWERED', description: 'The payment gateway has not answered'};

const late = createChannel<PaymentSuccess>();
const unanswered = new Set<string | undefined>();

/** Hears of a success whose opening has already ended as unanswered. It names its `razorpay_order_id`. */
export const onLatePayment = late.on;

/**
 * For a checkout that covers the whole app: when the app stays in front without an answer, the checkout has never opened,
 * or has ended without a word. Such an opening still listens, and so can hear the answer to the next one, and the next its.
 */
export function answerOrSilence({order_id}: PaymentOptions, answer: Promise<PaymentSuccess>): Promise<PaymentSuccess> {
  unanswered.delete(order_id);
  return new Promise((resolve, reject) => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const watch = (state: string) => {
      clearTimeout(timer);
      if (state === 'active') timer = setTimeout(giveUp, PATIENCE);
    };
    const stopListening = onAppState(watch);
    const end = (settle: () => void) => {
      stopListening();
      clearTimeout(timer);
      settle();
    };
    function giveUp() {
      unanswered.add(order_id);
      end(() => reject(UNANSWERED));
    }
    watch(appState());
    answer.then(
      (success) => {
        const paid = success?.razorpay_order_id ?? order_id;
        if (paid !== order_id) return;
        if (unanswered.delete(paid)) late.send(success);
        else end(() => resolve(success));
      },
      (failure) => end(() => reject(failure)),
    );
  });
}
