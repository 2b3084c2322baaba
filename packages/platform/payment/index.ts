/** The payment gateway's checkout. */
import {createPort} from '#/platform/sdk';
import {forgetOpening, openStandIn} from './stand-in';
import type {PaymentOptions, PaymentSuccess} from './types';

export type {PaymentFailure, PaymentOptions, PaymentSuccess} from './types';

const {port, connect} = createPort('payment', {openPayment: openStandIn}, {invents: ['openPayment'], reset: forgetOpening});

/**
 * One answer for each opening, none when the app ends meanwhile. Rejects with a `PaymentFailure` when the payment fails
 * or the shopper closes the checkout, and with an `Error` when there is no checkout to open.
 */
export function openPayment(options: PaymentOptions): Promise<PaymentSuccess> {
  const answer: Promise<PaymentSuccess> | undefined = port.openPayment(options);
  return answer?.then((success) => success ?? {}) ?? Promise.reject(new Error('The payment gateway could not be opened'));
}

/** The gateway's answers name no opening: of two open checkouts, each would take the first answer for its own. */
export function connectPayment(adapter: typeof port): void {
  let isOpen = false;
  connect({
    async openPayment(options) {
      if (isOpen) throw new Error('Another payment is open');
      isOpen = true;
      try {
        return await adapter.openPayment(options);
      } finally {
        isOpen = false;
      }
    },
  });
}
