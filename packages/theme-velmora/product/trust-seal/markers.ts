/*
 * Decides which promises a trust row makes and what each says when it is explained. The markers
 * are constants, built once from the shop's terms so that texts and thresholds agree.
 * `productMarkers` picks among them by the product's tags and price, while `SHOP_MARKERS` is a
 * fixed row without sheet texts.
 */
import {FREE_DELIVERY_FROM, PAY_ON_DELIVERY_FROM, PAY_ON_DELIVERY_UP_TO} from '../../settings/promises';
import {NO_COD_TAG, NO_RETURNS_EXCHANGE_TAG} from '../tags';

export interface TrustMarker {
  icon: string;
  /**
   * Also the key in the drawn row, so two markers of one row must not share a title.
   */
  title: string;
  /** The sheet's title and text. */
  headerText?: string;
  bodyText?: string;
  /**
   * Names the marker in tracking; changing it splits the figures gathered under the old name.
   */
  eventName?: string;
  /** The sheet shows the steps of a return instead of a text. */
  isReturnsExchangeTrustMark?: boolean;
  /** Drawn between two dividers. */
  centerItem?: boolean;
}

/** For pages without a product. They open nothing. */
export const SHOP_MARKERS: TrustMarker[] = [
  {icon: 'award', title: 'Trusted Brands'},
  {icon: 'shield', title: 'Secure Payments', centerItem: true},
  {icon: 'rotate-ccw', title: 'Free Returns'},
];

const FREE_DELIVERY_ABOVE = FREE_DELIVERY_FROM.productPages;

/**
 * The heading falls back to the title. Markers whose title is broken with "\n" to fit a narrow
 * column pass an unbroken heading of their own.
 */
const marker = (icon: string, eventName: string, title: string, bodyText?: string, headerText = title): TrustMarker => ({
  icon,
  eventName,
  title,
  bodyText,
  headerText,
});

const NO_PAY_ON_DELIVERY = marker(
  'credit-card',
  'no_pay_on_delivery',
  'Pay on Delivery Not Available',
  'Currently, cash on delivery is not available on this product.',
);

const PAY_ON_DELIVERY = marker(
  'home',
  'pay_on_delivery',
  'Pay on Delivery',
  `You can pay on delivery on all order values between ₹${PAY_ON_DELIVERY_FROM.terms} and ₹${PAY_ON_DELIVERY_UP_TO}.`,
);

const NO_RETURNS = marker(
  'slash',
  'no_rnr',
  'No Returns \n & Exchange',
  'Regrettably, we do not accept returns or exchanges for this item. Please carefully review product details before purchasing, as this item is non-refundable and non-exchangeable. For a damaged, defective, wrong, or expired item, you can request a refund or replacement within 10 days of delivery.',
  'No Returns & Exchanges',
);

const REPLACEMENT = marker(
  'repeat',
  'only_exchange_rnr',
  '10 Days \n Replacement',
  'We understand preferences may change. For this item, we offer a replacement within 10 days of product delivery. Reach out to our customer service team with your order details to initiate the exchange process.',
  '10 Days Replacement',
);

/**
 * Has no body text, because the flag makes the sheet draw the steps of a return.
 */
const RETURNS: TrustMarker = {
  ...marker('repeat', '10day_rnr', '10 Days Returns \n& Exchange', undefined, 'Returns & Exchanges'),
  isReturnsExchangeTrustMark: true,
};

const FRESH_STOCK = marker(
  'sun',
  'fresh_stock',
  'Fresh \n Stock',
  'This product has been freshly procured, and is ready for use.',
  'Fresh Stock',
);

const DELIVERY_TERMS = `We provide free delivery on all orders above ₹${FREE_DELIVERY_ABOVE}.`;
const FREE_DELIVERY = marker('truck', 'free_delivery', 'Free Delivery', DELIVERY_TERMS);
/**
 * The title follows the setting, but the event name is fixed text and stays the same when the
 * threshold moves.
 */
const FREE_DELIVERY_WITH_MORE = marker(
  'truck',
  'free_delivery_above_599',
  `Free Delivery above ₹${FREE_DELIVERY_ABOVE}`,
  DELIVERY_TERMS,
);

/**
 * The tag against returns wins when a product also carries "exchange-only"; with neither tag,
 * returns are offered.
 */
function returnsMarker(tags: string[]): TrustMarker {
  if (tags.includes(NO_RETURNS_EXCHANGE_TAG)) return NO_RETURNS;
  return tags.includes('exchange-only') ? REPLACEMENT : RETURNS;
}

/**
 * Gives three markers, or four with the exact tag "Food". The price must lie above the threshold:
 * if that were 500, a price of 500 would still get the "above" wording and 501 plain free
 * delivery.
 */
export const productMarkers = (tags: string[], price: number): TrustMarker[] => [
  tags.includes(NO_COD_TAG) ? NO_PAY_ON_DELIVERY : PAY_ON_DELIVERY,
  returnsMarker(tags),
  ...(tags.includes('Food') ? [FRESH_STOCK] : []),
  price > FREE_DELIVERY_ABOVE ? FREE_DELIVERY : FREE_DELIVERY_WITH_MORE,
];
