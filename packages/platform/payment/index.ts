/** The payment gateway's checkout. */
import {rootLayer} from '#/platform/overlays/layers';
import {takePageTurn} from '#/platform/overlays/system-page';
import {createPort} from '#/platform/sdk';
import {answerOrSilence, appInFront, appTouched} from './silence';
import {forgetOpening, openStandIn} from './stand-in';
import type {PaymentOptions, PaymentSuccess} from './types';

export {isRoomForPayment} from './room';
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
 * `coversApp`: while the checkout is open, the app is not in front. `takesTouches`: it is, below the checkout, where no finger
 * reaches it.
 */
export function connectPayment(adapter: typeof port, {coversApp = false, takesTouches = false} = {}): void {
  const watch = coversApp ? appInFront : takesTouches ? appTouched : undefined;
  let isOpen = false;
  connect({
    async openPayment(options) {
      if (isOpen) throw new Error('Another payment is open');
      isOpen = true;
      const endTurn = takesTouches ? await takePageTurn(rootLayer) : undefined;
      try {
        const answer = adapter.openPayment(options);
        return await (watch ? answerOrSilence(options, answer, watch) : answer);
      } finally {
        endTurn?.();
        isOpen = false;
      }
    },
  });
}
