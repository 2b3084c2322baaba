/** The events by which AppsFlyer judges the shop's campaigns. */
import {cartLinesOf} from '#/commerce/cart/legacy-cart';
import type {AnalyticsFilterEvent, FilteredEvent} from '#/commerce/catalogue/tracked-event';
import {log} from '#/corvana-core/developer-log/log';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {wholeNumber} from '#/corvana-core/settings/readings';
import {getUser} from '#/corvana-core/state/user';
import type {AnyRecord} from '#/corvana-core/types';
import {appsFlyer} from '#/platform/marketing';
import {getFromBackend, type Wrapped} from '../../backend/client';
import {numericCustomerId} from '../../shell/customer-id';
import {
  byRow,
  customBrand,
  firstDiscountOf,
  ITEM_CATEGORIES,
  levels,
  logged,
  noted,
  type Row,
  reshaped,
  trackedItem,
} from './rows';

/**
 * Milliseconds, so the launch event leaves five seconds after it was asked for.
 */
const LAUNCH_AFTER = 5000;

/**
 * Later spreads win: a row's additions replace the given parameters, and the customer replaces
 * both. The id is read while an event is handled, not when the table below is built, so a sign-in
 * between two events shows in the second.
 */
const withCustomer = (more?: Parameters<typeof reshaped>[0]) =>
  reshaped((params, context) => ({...params, ...more?.(params, context), user_id: numericCustomerId()}));

/** No, where the backend cannot tell. */
async function isFirstOrder(email: string | null | undefined): Promise<boolean> {
  // Without an address there is nothing to ask the backend about, and the purchase keeps its
  // incoming name.
  if (!email) return false;
  try {
    // Nothing but a literal true counts; a missing body or another value reads as no.
    return (await getFromBackend<Wrapped<boolean> | undefined>('/order/isFirstOrderByEmail', {email}))?.response === true;
  } catch {
    // The failure ends here, so a purchase is still reported while the backend is down.
    log('The backend did not tell whether the order is a first one');
    return false;
  }
}

/**
 * The parameters are put together before the first await, so the noted payment method is the one
 * at the time of the order. The backend's answer decides nothing but the event's name.
 */
const purchase: Row<Promise<FilteredEvent>> = async (given, {cart}, incoming) => {
  const items = cartLinesOf(cart).map(({variant, quantity}) => {
    // Spreading undefined gives an empty object, so a line without a variant or product still
    // yields an item.
    const product = {...variant?.product};
    const item_brand = product.vendor ?? customBrand(product);
    return {item_brand, ...levels(ITEM_CATEGORIES, product), quantity: String(quantity ?? ''), price: variant?.price?.amount};
  });
  // An empty order name falls through to the order id, and then to the id that came with the
  // event.
  const params = {
    ...given,
    ...(items.length > 0 && {items}),
    payment_method: noted('selectedPaymentMethod') ?? '',
    af_order_id: cart?.orderName || cart?.orderId || given.af_order_id,
  };
  return {eventName: (await isFirstOrder(cart?.email)) ? 'af_first_purchase' : incoming, params};
};

/**
 * The brand is looked for in the product's vendor, then in the tracked item, then in the custom
 * brand. Title and variant count are left out when the product does not bring them, while the item
 * name is then sent empty.
 */
const viewedContent = withCustomer((_, context) => {
  const {product} = context;
  const variants = product?.variants?.edges;
  return {
    item_name: product?.title ?? '',
    item_brand: product?.vendor ?? trackedItem(context).item_brand ?? customBrand(product) ?? '',
    ...levels(ITEM_CATEGORIES, product),
    ...(product?.title !== undefined && {'Product Title': product.title}),
    ...(variants && {'Total Variants': variants.length}),
  };
});

/**
 * Rows may answer at once or with a promise; the filter below awaits either.
 */
const rows: Record<string, Row<FilteredEvent | Promise<FilteredEvent>>> = {
  af_add_to_cart: withCustomer((_, {product}) => levels(ITEM_CATEGORIES, product)),
  af_list_view: withCustomer(() => ({collection_id: noted('af_collection_id')})),
  af_login: reshaped((params) => ({...params, is_new_user: String(wholeNumber(getUser()?.numberOfOrders) === 0)})),
  af_purchase: purchase,
  af_search_string: withCustomer(),
  af_viewed_content: viewedContent,
  'Coupon Applied': withCustomer((_, {cart, eventParams}) => ({
    coupon: firstDiscountOf(cart)?.code ?? firstDiscountOf(cart)?.title ?? eventParams?.couponCode ?? '',
  })),
  'View Cart': withCustomer(),
};

export function updateAppsFlyerEvents(): void {
  addFilter('appsflyerEventData', 'custom-events', async (event: AnalyticsFilterEvent) =>
    logged('appsflyer', await byRow(rows, event)),
  );
}

/** Names the customer who is signed in now. */
export function fireAppLaunchedEvent(): void {
  // Read before the timer starts: a sign-out within the five seconds does not change whom the
  // event names.
  const user_id = numericCustomerId();
  setTimeout(() => appsFlyer.logEvent('af_app_launched', {user_id}), LAUNCH_AFTER);
}

export function fireLeadGenEvent(params: AnyRecord): void {
  appsFlyer.logEvent('lead_gen_submit', {...params, user_id: numericCustomerId()});
}
