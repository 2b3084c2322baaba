/** What the bar shows, and why: whose the cart is, where it goes, and how it is paid, in this order. */

/** What the shop has said so far. "none" is an answer: a guest, or a cart without an address. */
export type Answer = 'known' | 'none' | 'awaited' | 'missing';

export type Question =
  /** Whose the cart is, as the store has it. */
  | 'customer'
  /** The ones that the account has. */
  | 'addresses'
  /** Where the cart goes. */
  | 'address'
  /** A coupon may hold for some ways to pay only. */
  | 'methods';

export interface Asked {
  answer: Answer;
  askAgain?(): void;
}

interface CartState extends Record<Question, Answer> {
  /** The shop's settings leave the payment to the store's own checkout. */
  isPaidAtStore: boolean;
  /** Its lines, gifts or fees. */
  isChanging: boolean;
  isBeingOrdered: boolean;
}

/** Its button shows a spinner as long as it waits for something. */
export interface Waiting {
  waitsFor?: Question | 'cart' | 'order';
}

export type Step =
  | ({shows: 'store checkout' | 'log in' | 'order'} & Waiting)
  | {shows: 'choose address'}
  /** Without that answer an order would not be what the shopper wants. */
  | {shows: 'retry'; question: Question};

export function nextStep({isPaidAtStore, isChanging, isBeingOrdered, ...answers}: CartState): Step {
  const {customer, addresses, address, methods} = answers;
  const changes = isChanging ? 'cart' : undefined;
  const awaited = (...questions: Question[]) => questions.find((question) => answers[question] === 'awaited');

  if (isPaidAtStore) return {shows: 'store checkout', waitsFor: changes};
  if (customer === 'missing') return {shows: 'retry', question: 'customer'};
  if (customer !== 'known') return {shows: 'log in', waitsFor: changes ?? awaited('customer')};
  if (addresses === 'missing') return {shows: 'retry', question: 'addresses'};
  if (address === 'none' && addresses === 'known') return {shows: 'choose address'};
  if (address === 'missing') return {shows: 'retry', question: 'address'};
  if (methods === 'missing') return {shows: 'retry', question: 'methods'};
  const order = isBeingOrdered ? 'order' : undefined;
  return {shows: 'order', waitsFor: changes ?? awaited('addresses', 'address', 'methods') ?? order};
}
