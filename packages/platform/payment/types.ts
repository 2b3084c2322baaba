/** In the gateway's own names. A web page may give more of them. */
export interface PaymentOptions {
  key?: string;
  order_id?: string;
  /** Paise. */
  amount?: string | number;
  currency?: string;
  name?: string;
  description?: string;
  prefill?: {name?: string; email?: string; contact?: string; method?: string; issuer?: string[]};
  [option: string]: unknown;
}

/** The money is taken. A success may still come without any of these. */
export interface PaymentSuccess {
  razorpay_payment_id?: string;
  razorpay_order_id?: string;
  razorpay_signature?: string;
}

export interface PaymentFailure {
  code: string | number;
  description: string;
}

/** The gateway has one code for all its refusals: only its words tell that it has the money for an order. */
export const saysPaid = (failure: unknown): boolean =>
  /payment already done|already paid/i.test((failure as PaymentFailure | undefined)?.description ?? '');

export const CLOSED: PaymentFailure = {code: 'PAYMENT_CANCELLED', description: 'Payment cancelled'};
