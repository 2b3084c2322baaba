/** What happens when an order is paid: it is reported, and the cart that it came from ends. */
import {analytics} from '#/corvana-core/analytics/analytics';
import {log} from '#/corvana-core/developer-log/log';
import {emitEvent} from '#/corvana-core/hooks/events';
import {getExtensionAsBoolean} from '#/corvana-core/plugins/settings';
import type {Action, ActionContext, AnyRecord, HandleAction, PageState} from '#/corvana-core/types';
import {shopifyCartToLegacyCart} from '../cart/legacy-cart';
import {clearCart, getCart, isStored} from '../cart/stored-cart';
import {askShop} from '../data-source/ask';
import {orderGid, shopifyIdHelper, withoutKey} from '../shop/ids';
import type {LegacyCart, Money, ShopifyCart} from '../types';
import {buyNowCartOrNot, cartOfPage} from './ordered-cart';

/** As the checkout sheet tells it. */
export interface OrderDetails {
  id: string;
  cart?: {token?: string; lines?: unknown[]; price?: {total?: Partial<Money>}};
  paymentMethods?: {details?: {currency?: string}}[];
}

interface OrderRecord {
  id?: string;
  name?: string;
  orderNumber?: string | number;
}

/** A cart that has become an order, or the order itself. */
type Ordered = LegacyCart & OrderRecord;

interface CompleteParams {
  orderDetails?: OrderDetails;
  /** Together they let somebody read the order who is not signed in. */
  orderID?: string;
  orderKey?: string;
  checkout?: Ordered;
  /** The order did not come from the shopper's cart: it is only reported. */
  keepCart?: boolean;
}

/** By the names under which callers know the orders. */
const handled = new Set<string>();

/** Sheets and pages tell the same order more than once, and the next cart may be stored by then. True the first time. */
function isNew(name: string | undefined): boolean {
  if (!name) return true;
  const {size} = handled;
  return handled.add(name).size > size;
}

function orderOf(id: string | undefined): OrderRecord {
  const number = shopifyIdHelper(id, true);
  return {id, name: number, orderNumber: number};
}

const logCompletion = (params: AnyRecord) => log('#SET_ORDER_COMPLETE checkout_completed params  ==>', params);

function paramsOfSheet({id, cart, paymentMethods}: OrderDetails) {
  const order = orderOf(id);
  return {
    id: withoutKey(id),
    currency: paymentMethods?.[0]?.details?.currency,
    total_amount: cart?.price?.total?.amount,
    products_count: cart?.lines?.length,
    order_id: withoutKey(id),
    order_number: order.orderNumber,
    order_name: order.name,
  };
}

function reportOrderOfSheet(orderDetails: OrderDetails, cart: LegacyCart): void {
  const told = paramsOfSheet(orderDetails);
  const params = {...told, currency: told.currency || orderDetails.cart?.price?.total?.currencyCode};
  const ordered = {...cart, order: orderOf(orderDetails.id)};
  emitEvent('orderComplete', {cart: ordered});
  analytics.track('checkout_completed', params, {cart: ordered, orderDetails});
  logCompletion(params);
}

/** Where only the cart's id is known, the store's own confirmation stays: the app's page would find no order to show. */
async function thankFor(orderId: string | undefined, handleAction: HandleAction): Promise<void> {
  if (!orderId?.startsWith('gid://shopify/Order/') || !getExtensionAsBoolean('shopify', 'enable_native_thankyou_page')) return;
  await handleAction({action: 'OPEN_THANK_YOU_PAGE', params: {orderId}});
}

async function findOrder({orderID, orderKey}: CompleteParams): Promise<Ordered | undefined> {
  if (!orderID || !orderKey) return undefined;
  try {
    return (await askShop<{node?: Ordered | null}>('orderById', {orderId: orderGid(orderID, orderKey)}))?.node ?? undefined;
  } catch (error) {
    console.error('The finished order could not be read:', error);
    return undefined;
  }
}

async function orderedBy(params: CompleteParams, cart: LegacyCart): Promise<Ordered> {
  if (params.checkout) return params.checkout;
  return params.orderID ? ((await findOrder(params)) ?? cart) : {...cart, order: orderOf(cart.id)};
}

function reportOrder(ordered: Ordered, {id, orderNumber, name}: OrderRecord): void {
  const {totalPrice, lineItems} = ordered;
  const params = {
    id: withoutKey(ordered.id),
    currency: totalPrice?.currencyCode,
    total_amount: totalPrice?.amount === undefined ? undefined : Number(totalPrice.amount),
    products_count: lineItems?.edges?.length,
    ...(id && {order_id: withoutKey(id)}),
    ...(orderNumber && {order_number: orderNumber}),
    ...(name && {order_name: name}),
  };
  if (ordered.id) {
    emitEvent('orderComplete', {cart: ordered});
    analytics.track('checkout_completed', params, {cart: ordered});
  }
  logCompletion(params);
}

/** The cart that was ordered, unless it is the stored one. */
function otherCart({orderDetails}: CompleteParams, pageState: PageState | undefined): ShopifyCart | undefined {
  if (orderDetails) return buyNowCartOrNot(orderDetails) || undefined;
  const cart = cartOfPage(pageState);
  return cart && !isStored(cart) ? cart : undefined;
}

/** Whatever goes wrong with the report: what is paid must not stay in the cart, and what is not paid must. */
export async function completeOrder({params}: Action, {pageState, handleAction}: ActionContext): Promise<void> {
  const given = (params ?? {}) as CompleteParams;
  const {orderDetails, checkout, orderID} = given;
  const other = otherCart(given, pageState);
  const name = checkout ? checkout.id : (orderDetails?.id ?? orderID ?? (other ?? getCart())?.id);
  if (!isNew(name)) return;
  const cart = shopifyCartToLegacyCart(other);
  // Before anything waits: what the shopper adds meanwhile belongs to the next order.
  if (!other && given.keepCart !== true) clearCart();
  try {
    if (orderDetails) {
      reportOrderOfSheet(orderDetails, cart);
    } else {
      const ordered = await orderedBy(given, cart);
      const order = (ordered.order as OrderRecord | null | undefined) ?? ordered;
      await thankFor(order.id, handleAction);
      reportOrder(ordered, order);
    }
  } catch (error) {
    console.error('The finished order could not be reported:', error);
    log('#SET_ORDER_COMPLETE error  ==>', error);
  }
}

/** For pages and configurations that pass on the sheet's order themselves, and want the app's page of thanks behind it. */
export async function completeOrderAndThank({params}: Action, {handleAction}: ActionContext): Promise<void> {
  const orderDetails = params?.orderDetails as OrderDetails;
  const other = buyNowCartOrNot(orderDetails) || undefined;
  const cart = shopifyCartToLegacyCart(other);
  const isFirstTold = isNew(orderDetails.id);
  if (isFirstTold && !other) clearCart();
  try {
    if (isFirstTold) emitEvent('orderComplete', {cart: {...cart, order: orderOf(orderDetails.id)}});
    analytics.track('checkout_completed', paramsOfSheet(orderDetails), {cart});
    await thankFor(orderDetails.id, handleAction);
  } catch (error) {
    console.error('The finished order could not be reported:', error);
  }
}
