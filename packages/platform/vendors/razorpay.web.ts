import {appState} from '#/platform/app';
import {connectPayment, type PaymentFailure, type PaymentOptions, type PaymentSuccess} from '#/platform/payment';
import {answerOrSilence, WAY_IN, type Watch} from '#/platform/payment/silence';
import {CLOSED} from '#/platform/payment/types';
import {pause} from '#/platform/time';

const SCRIPT = 'https://checkout.razorpay.com/v1/checkout.js';
/** Milliseconds. Nothing is lost by giving up before the checkout has opened. */
const PATIENCE = 30_000;

type Checkout = new (
  options: PaymentOptions,
) => {open(): void; on(event: 'payment.failed', listener: (answer: {error: PaymentFailure}) => void): void};

const loadedCheckout = () => (globalThis as {Razorpay?: Checkout}).Razorpay;

/** Fetched at the first payment; after a failure the next payment tries again, or finds what has come late. */
async function loadCheckout(): Promise<Checkout> {
  if (!loadedCheckout()) {
    const script = Object.assign(document.createElement('script'), {src: SCRIPT});
    const end = new Promise((resolve) => {
      script.onload = script.onerror = resolve;
      document.head.append(script);
    });
    await Promise.race([end, pause(PATIENCE)]);
  }
  const checkout = loadedCheckout();
  if (!checkout) throw new Error('The payment gateway could not be loaded');
  return checkout;
}

/**
 * An open checkout covers the whole page, or stands in a tab or window of its own. Touches would not tell: a web page inside the app
 * keeps its own, and the keyboard and screen readers also reach what is covered.
 */
const appUncovered: Watch = (hear) => {
  // The browsers inside other apps may never give a page the focus.
  const hadFocus = document.hasFocus();
  // Counted, since a checkout does not come up while the phone sleeps.
  let seconds = 0;
  const looking = setInterval(() => {
    const isInFront = appState() === 'active' && (document.hasFocus() || !hadFocus);
    const inTheMiddle = document.elementFromPoint(innerWidth / 2, innerHeight / 2);
    seconds = isInFront && document.getElementById('root')!.contains(inTheMiddle) ? seconds + 1 : 0;
    hear(seconds * 1000 > WAY_IN);
  }, 1000);
  return () => clearInterval(looking);
};

async function openPayment(options: PaymentOptions): Promise<PaymentSuccess> {
  const Razorpay = await loadCheckout();
  const answer = new Promise<PaymentSuccess>((resolve, reject) => {
    let failure: PaymentFailure = CLOSED;
    const modal = {...(options.modal as object | undefined), ondismiss: () => reject(failure)};
    const checkout = new Razorpay({...options, handler: resolve, modal});
    // The checkout stays open after a failure, and the shopper may still pay in another way.
    checkout.on('payment.failed', ({error: {code, description}}) => {
      failure = {code, description};
    });
    checkout.open();
  });
  return answerOrSilence(options, answer, appUncovered);
}

export const connect = (): void => connectPayment({openPayment});
