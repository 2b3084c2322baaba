import type {AnyRecord} from '#/corvana-core/types';
import {postToBackend, type Wrapped} from './client';

export interface OrderFee {
  fee?: number;
  max_fee?: number;
  helper_text?: string;
}

type OrderFees = Partial<Record<'DELIVERY_FEE' | 'PLATFORM_FEE' | 'SAMPLE_FEE' | 'PRESCRIPTION_VERIFICATION_FEE', OrderFee>>;
export type OrderFeesReply = Wrapped<OrderFees>;

/** Milliseconds. Nobody can order before the fees are known or have failed. */
export const FEES_PATIENCE = 15_000;

export const variousFees = {
  getFees: (cart: {cart_items: {tags: string[]}[]; cart_total: number}) =>
    postToBackend<OrderFeesReply>('/order/fees', cart, {timeout: FEES_PATIENCE}),
};

export type OneRupeeStoreReply = Wrapped<{
  freeGifts?: AnyRecord[];
  footerTitle?: string;
  totalGifts?: number;
  isClearCart?: boolean;
  removeTheseFromCart?: {lineItemId?: string; pId?: string | number; vId?: string | number}[];
}>;

const WINDOW = 2000;

type Question = {cart: unknown; pincode: unknown};

let last: Question & {answer: Promise<OneRupeeStoreReply>; windowEnd: Promise<void>};
let latestQuestion: Question | undefined;
let isWindowOpen = false;

function askOneRupeeStore() {
  isWindowOpen = latestQuestion !== undefined;
  if (!latestQuestion) return;
  const answer = postToBackend<OneRupeeStoreReply>('/app/one-ruppee-store', latestQuestion, {
    headers: {'ngrok-skip-browser-warning': 'any'},
  });
  // Nobody may be waiting for the request that ends a window.
  answer.catch((error) => console.warn('The one-rupee store could not be asked:', error));
  const windowEnd = new Promise<void>((resolve) => setTimeout(() => resolve(askOneRupeeStore()), WINDOW));
  last = {...latestQuestion, answer, windowEnd};
  latestQuestion = undefined;
}

export const oneRupeeStore = {
  /** At most one request in two seconds. A call in between gets the last answer, and the latest such call is sent afterwards. */
  getOneRupeeStoreIPA(cart: unknown, pincode: unknown): Promise<OneRupeeStoreReply> {
    latestQuestion = {cart, pincode};
    if (!isWindowOpen) askOneRupeeStore();
    return last.answer;
  },
  /** What the last answer is about, and when the next request can go out. Only after a call. */
  lastRequest: () => last,
};
