export interface EddPromise {
  skuId?: string;
  cpin?: string | number;
  city?: string;
  deliveryDate?: string;
  deliveryDay?: string;
  dayCount?: number;
  is2HourDelivery?: boolean;
  /** The date as it is shown, and the word before it for fast promises. */
  appMessage?: string;
  appMessageAdverb?: string;
  /** These three in answers about a cart only; the sentence in its first entry. */
  EDD?: string;
  warehouse?: string;
  deliveryCountText?: string;
  error?: unknown;
}
