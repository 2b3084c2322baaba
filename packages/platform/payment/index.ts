/** The payment gateway's checkout. */
import {createPort} from '#/platform/sdk';
import {answerOrSilence} from './silence';
import {forgetOpening, openStandIn} from './stand-in';
import type {PaymentOptions, PaymentSuccess} from './types';

export {onLatePayment, UNANSWERED} from './silence';
export {type PaymentFailure, type PaymentOptions, type PaymentSuccess, saysPaid} from './types';

const {port, connect} = createPort('payment', {openPayment: openStandIn}, {invents: ['openPayment'], reset: forgetOpening});

/** The gateway's page stays blank when it finds a null, such as the phone of a customer who has none. */
const withoutNulls = (options: PaymentOptions): PaymentOptions =>
  JSON.parse(JSON.stringify(options, (_, value: unknown) => value ?? undefined));

/**
 * One answer for each opening, none when the app ends meanwhile. Rejects with a `PaymentFailure` when the payment fails
 * or the shopper closes the checkout, and with an `Error` when there is no checkout to open. `UNANSWERED` is a failure too.
 */
export function openPayment(options: PaymentOptions): Promise<PaymentSuccess> {
  const answer: Promise<PaymentSuccess> | undefined = port.openPayment(withoutNulls(options));
  return answer?.then((success) => success ?? {}) ?? Promise.reject(new Error('The payment gateway could not be opened'));
}

/**
 * The gateway's answers name no opening: of two open checkouts, each would take the first answer for its own.
 * `coversApp`: while the checkout is open, the app is not in front.
 */
export function connectPayment(adapter: typeof port, {coversApp = false} = {}): void {
  let isOpen = false;
  connect({
    async openPayment(options) {
      if (isOpen) throw new Error('Another payment is open');
      isOpen = true;
      try {
        const answer = adapter.openPayment(options);
        return await (coversApp ? answerOrSilence(options, answer) : answer);
      } finally {
        isOpen = false;
      }
    },
  });
}
