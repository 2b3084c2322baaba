/** The payment for a vet's appointment. The page has built it; the app opens the gateway and asks the backend whether the booking stands. */
import {analytics} from '#/corvana-core/analytics/analytics';
import type {AnyRecord, OnAction} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {pageInFront} from '#/corvana-screens/navigation/page-in-front';
import {engagement} from '#/platform/engagement';
import {showAlert} from '#/platform/overlays';
import {onLatePayment, openPayment, type PaymentOptions, type PaymentSuccess, saysPaid, UNANSWERED} from '#/platform/payment';
import {pause} from '#/platform/time';
import {customerNumber} from '../../addresses/records/chosen';
import {messageOf, readAnswer, reportNoOrder} from '../backend';
import {followClosed, lookAtClosed, takeClosed} from './closed-payments';

const UNCONFIRMED = 'Your payment was received, but we could not confirm the booking. Please do not pay again.';
const MOST_ASKINGS = 17;
const BETWEEN_ASKINGS = 1000;
/** A page whose payment was closed waits no longer for the backend: until it is answered, its button does nothing. */
const PATIENCE = 10_000;
/** Of a payment that was closed: a vet takes a visit only after a while. */
const LATER_ASKINGS = 3;
const STILL_PAYING = {
  code: 'STILL_PAYING',
  description: 'Your earlier payment is still being checked. Please try again in a moment.',
};
const PAID_BEFORE = {code: 'PAID_BEFORE', description: 'Your earlier payment went through'};

export interface BookingPayment {
  paymentData?: PaymentOptions;
  successObject?: {
    isAtHome?: unknown;
    consultationId?: unknown;
    consultationType?: string;
    selectedIssues?: string[];
    navigation?: {params?: {url?: string; title?: string}};
  };
}

/** "answered": the backend has been heard, but the page is not back yet. */
export type BookingStage = 'page' | 'verifying' | 'answered';

/** What a payment does to the screen that asked for it. It runs on when that is gone. */
export interface BookingScreen {
  show(stage: BookingStage): void;
  post(message: object): void;
  onAction: OnAction;
}

type Asking = BookingScreen & {isInFront(): boolean};

type ShopOrder = {id?: string | number; name?: string};

interface Booking {
  id?: string | number;
  date?: string;
  time?: string;
  /** The engagement SDK is told another time for visits at home. */
  startTime?: string;
  order?: ShopOrder;
  checkout?: AnyRecord;
}

interface VisitStatus {
  data?: {
    status?: string;
    appointment?: {id?: number; appointmentDate?: string; appointmentStartTime?: string; startTime?: string};
    shopifyOrder?: {order?: ShopOrder};
    shopifyCheckoutData?: AnyRecord;
  };
}

interface ConsultationStatus {
  response?: {appointment_id?: number; appointment_date?: string; to_time?: string};
  shopifyOrderData?: ShopOrder;
  shopifyCheckoutData?: AnyRecord;
}

/** Nothing when it is still pending after the last asking. */
async function askForVisit(
  {razorpay_order_id = ''}: PaymentSuccess,
  mostAskings: number,
  onAnswer: () => void,
): Promise<Booking | undefined> {
  const path = `/healthcare/api/v1/caredial/appointment/payments/${encodeURIComponent(razorpay_order_id)}`;
  for (let asking = 1; asking <= mostAskings; asking++) {
    if (asking > 1) await pause(BETWEEN_ASKINGS);
    const {data} = await readAnswer<VisitStatus>(path, {method: 'GET'}, 1);
    onAnswer();
    if (data?.status !== 'completed') continue;
    const {id, appointmentDate: date, appointmentStartTime: time, startTime} = data.appointment ?? {};
    return {id, date, time, startTime, order: data.shopifyOrder?.order, checkout: data.shopifyCheckoutData};
  }
  return undefined;
}

async function askForConsultation(paid: PaymentSuccess, consultationId: unknown, onAnswer: () => void): Promise<Booking> {
  const {razorpay_payment_id, razorpay_order_id, razorpay_signature} = paid;
  const body = {razorpay_payment_id, razorpay_order_id, razorpay_signature, rzpOrderId: razorpay_order_id, consultationId};
  const status = await readAnswer<ConsultationStatus>('/order/GetOrderStatusHealthCare', {body}, 1);
  onAnswer();
  if (!status.response) throw new Error('The shop knows no such booking');
  const {appointment_id: id, appointment_date: date, to_time: time} = status.response;
  return {id, date, time, startTime: time, order: status.shopifyOrderData, checkout: status.shopifyCheckoutData};
}

async function report(booking: Booking, {paymentData, successObject = {}}: BookingPayment, onAction: OnAction): Promise<void> {
  const {consultationType, selectedIssues} = successObject;
  const facts = {
    flow_step: 1,
    user_id: customerNumber(),
    total_amount: paymentData?.amount,
    payment_status: 'paid',
    consultation_id: booking.id,
    consultation_type: consultationType,
    issue: Array.isArray(selectedIssues) ? selectedIssues.join(', ') : undefined,
    date: booking.date,
    orderId: booking.order?.id,
  };
  analytics.track('booking_completed', {...facts, time: booking.time});
  engagement.track('booking_completed', {...facts, time: booking.startTime});
  const checkout = {...booking.checkout, orderName: booking.order?.name, orderId: booking.order?.id};
  await onAction({action: 'SET_ORDER_COMPLETE', params: {checkout, keepCart: true}}).catch((error) =>
    console.error('The booking was not reported as an order:', error),
  );
}

function find(paid: PaymentSuccess, {successObject = {}}: BookingPayment, mostAskings: number, onAnswer = () => {}) {
  const {isAtHome, consultationId} = successObject;
  return isAtHome === true ? askForVisit(paid, mostAskings, onAnswer) : askForConsultation(paid, consultationId, onAnswer);
}

/** Without a booking it is still pending. */
async function showBooking(booking: Booking | undefined, payment: BookingPayment, {onAction, isInFront}: Asking): Promise<void> {
  const {url, title} = payment.successObject?.navigation?.params ?? {};
  if (booking) await report(booking, payment, onAction);
  if (!isInFront()) return booking ? tell(onAction, 'Your booking is confirmed') : showAlert(UNCONFIRMED);
  if (!url) return;
  const params = {url: booking ? `${url}?id=${booking.id}` : url, title, replacePage: true};
  await onAction({action: 'OPEN_INAPP_PAGE', pageId: 'WebViewPage', params});
}

async function verify(paid: PaymentSuccess, payment: BookingPayment, screen: Asking): Promise<void> {
  let booking: Booking | undefined;
  try {
    booking = await find(paid, payment, MOST_ASKINGS, () => screen.show('answered'));
    if (!booking && !payment.successObject?.navigation?.params?.url) throw new Error('The booking is still pending');
  } catch (error) {
    const ids = `gateway order ${paid.razorpay_order_id}, payment ${paid.razorpay_payment_id ?? 'unknown'}`;
    reportNoOrder(`${messageOf(error)}: ${ids}`);
    void followClosed(paid.razorpay_order_id, () => lookAgain(paid, payment, screen), true);
    return showAlert(UNCONFIRMED);
  }
  await showBooking(booking, payment, screen);
}

/** After an address was added, the phone that the page reads from its own address has "?success=true" behind it. */
function withPlainContact(options: PaymentOptions): PaymentOptions {
  const contact = options.prefill?.contact;
  if (typeof contact !== 'string' || !contact.includes('?')) return options;
  return {...options, prefill: {...options.prefill, contact: contact.split('?')[0]!.trim()}};
}

/** A checkout that never answered may still do so, when the page has long been told of a failure. */
function hearLate(orderId: string | undefined, confirm: (success: PaymentSuccess) => Promise<void>): void {
  const stop = onLatePayment((success) => {
    if (success.razorpay_order_id !== orderId) return;
    stop();
    if (!takeClosed(orderId)) return;
    confirm(success).catch((error) => console.error('A booking that was paid late was not shown:', error));
  });
}

/** The page goes on as it is: by now the shopper may be filling it in for something else. */
async function lookAgain(paid: PaymentSuccess, payment: BookingPayment, screen: Asking): Promise<boolean> {
  try {
    const booking = await find(paid, payment, LATER_ASKINGS);
    if (booking && takeClosed(paid.razorpay_order_id)) await showBooking(booking, payment, {...screen, isInFront: () => false});
    return Boolean(booking);
  } catch (error) {
    console.warn('Nobody can say whether a booking was paid late:', error);
    return false;
  }
}

async function pay(payment: BookingPayment, screen: Asking): Promise<void> {
  const options = withPlainContact(payment.paymentData ?? {});
  const orderId = options.order_id;
  async function confirm(success: PaymentSuccess): Promise<void> {
    screen.show('verifying');
    try {
      await verify({razorpay_order_id: orderId, ...success}, payment, screen);
    } finally {
      screen.show('page');
    }
  }

  // The gateway itself takes no second payment for the same order.
  const earlier = await lookAtClosed(orderId, PATIENCE);
  if (earlier) return screen.post({type: 'PAYMENT_ERROR', error: earlier === 'confirmed' ? PAID_BEFORE : STILL_PAYING});
  takeClosed(orderId);
  let success: PaymentSuccess;
  try {
    success = await openPayment(options);
  } catch (error) {
    // The sheet can close or fail although the money is taken: then the page must not ask for it again.
    const asked = find({razorpay_order_id: orderId}, payment, 1).catch(() => undefined);
    const booking = await Promise.race([asked, pause(PATIENCE).then(() => undefined)]);
    if (booking) return showBooking(booking, payment, screen);
    void followClosed(orderId, () => lookAgain({razorpay_order_id: orderId}, payment, screen), saysPaid(error));
    if (error === UNANSWERED) hearLate(orderId, confirm);
    return screen.post({type: 'PAYMENT_ERROR', error: error instanceof Error ? {description: error.message} : error});
  }
  await confirm(success);
}

let paying: Asking | undefined;

/**
 * One at a time: a second tap in the page must not take the money twice. A page that was opened since needs an answer, or its
 * button would never work again.
 */
export async function payForBooking(payment: BookingPayment, screen: BookingScreen): Promise<void> {
  if (paying) return paying.isInFront() ? undefined : screen.post({type: 'PAYMENT_ERROR', error: STILL_PAYING});
  paying = {...screen, isInFront: pageInFront()};
  try {
    await pay(payment, paying);
  } finally {
    paying = undefined;
  }
}
