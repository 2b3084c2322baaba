/**
 * Payments for bookings whose checkout has closed without a success, when a bank can still take the money, or whose booking
 * could not be confirmed. While the app runs each is looked at for a quarter of an hour, and before the next one is made.
 */
import {pause} from '#/platform/time';
import {customerNumber} from '../../addresses/records/chosen';

const MINUTE = 60_000;
const MINUTES_FOLLOWED = 15;
const FOLLOWED_FOR = MINUTES_FOLLOWED * MINUTE;
/** By then the gateway has told the backend of a payment that was made before the checkout closed. */
const BEFORE_FIRST_LOOK = 10_000;

interface ClosedPayment {
  closedAt: number;
  customer: string;
  /** The gateway has said that the money is taken. */
  isPaid: boolean;
  /** Answers whether it has gone through, and tells the shopper of it. */
  look(): Promise<boolean>;
}

/** By gateway order. */
const closed = new Map<unknown, ClosedPayment>();

/** Whoever takes it away tells of it, and nobody else does. */
export const takeClosed = (orderId: unknown): boolean => closed.delete(orderId);

/** As the end of the app does. */
export const forgetClosed = (): void => closed.clear();

const isOwn = ({customer}: ClosedPayment) => customer === customerNumber();

export async function followClosed(orderId: unknown, look: () => Promise<boolean>, isPaid = false): Promise<void> {
  const payment = {closedAt: Date.now(), customer: customerNumber(), isPaid, look};
  closed.set(orderId, payment);
  // Counted, since the phone's clock can be set back meanwhile.
  for (let minute = 0; minute <= MINUTES_FOLLOWED; minute++) {
    await pause(minute === 0 ? BEFORE_FIRST_LOOK : MINUTE);
    if (closed.get(orderId) !== payment) return;
    if (isOwn(payment)) await look();
  }
}

/**
 * Waits no longer than `patience`: a payment that nobody can tell about holds up no other, unless its money is taken. "paid" tells
 * that, and "confirmed" that its booking stands.
 */
export async function lookAtClosed(except: unknown, patience: number): Promise<'confirmed' | 'paid' | undefined> {
  const earlier = [...closed].filter(
    ([orderId, payment]) => orderId !== except && isOwn(payment) && Date.now() - payment.closedAt < FOLLOWED_FOR,
  );
  const findings = earlier.map(([, {look}]) => Promise.race([look(), pause(patience).then(() => false)]));
  if ((await Promise.all(findings)).includes(true)) return 'confirmed';
  return earlier.some(([, {isPaid}]) => isPaid) ? 'paid' : undefined;
}
