/** A buy-x-get-y coupon puts a product into the cart. The device remembers which, so that it leaves with its coupon. */
import {shopifyCartToLegacyCart} from '#/commerce/cart/legacy-cart';
import {getCart} from '#/commerce/cart/stored-cart';
import {linePrices} from '#/commerce/cart-page/line-prices';
import type {LegacyCart, LegacyCartLineItem} from '#/commerce/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {addAction, numberOf, removeAction} from '../cart/gifts/gift-actions';
import {getAsyncStorageValue, setAsyncStorageValue} from '../stores/device-values';

export const addedBxgyProductDetails = 'addedBxgyProductDetails';

export interface BxgyProductRecord {
  pid: string;
  vid: string;
  /** Shown on the product's line. */
  banner?: string;
}

/** Devices hold the record as JSON inside a JSON text. */
export async function getBxgyProductDetails(): Promise<BxgyProductRecord | undefined> {
  const text = await getAsyncStorageValue<string>(addedBxgyProductDetails);
  try {
    return (text && JSON.parse(text)) || undefined;
  } catch (error) {
    console.warn('The record of the free product cannot be read:', error);
    return undefined;
  }
}

export const storeBxgyRecord = (record: BxgyProductRecord) =>
  setAsyncStorageValue(addedBxgyProductDetails, JSON.stringify(record));

export const clearBxgyRecord = () => setAsyncStorageValue(addedBxgyProductDetails, '');

export function checkAddedProduct(
  cart: LegacyCart | null | undefined,
  _productId: string | number,
  variantId: string | number,
): LegacyCartLineItem | undefined {
  return cart?.lineItems?.edges?.find(({node}) => numberOf(node.variant?.id) === String(variantId));
}

export const storedLineOf = ({pid, vid}: BxgyProductRecord) => checkAddedProduct(shopifyCartToLegacyCart(), pid, vid)?.node;

export const holdsCode = () => Boolean(getCart()?.discountCodes?.length);

/** Whether the store gives the line away for a code, whatever a page that lies beneath others still shows. */
export function isGivenAway(lineId: unknown): boolean {
  const line = getCart()?.lines.nodes.find(({id}) => id === lineId);
  return holdsCode() && line !== undefined && linePrices(line).isLineItemFree;
}

/** Left behind, the record would take the product out of a later cart, into which the shopper has put it to pay for it. */
export async function forgetOrderedBxgyProduct(ordered: LegacyCart): Promise<void> {
  const record = await getBxgyProductDetails();
  if (record && checkAddedProduct(ordered, record.pid, record.vid)) await clearBxgyRecord();
}

export function checkCouponTypeForBxgy<Coupon extends {couponCode?: string; coupon_code?: string}>(
  code: string,
  coupons: Coupon[] | null | undefined,
): Coupon | undefined {
  return coupons?.find(({couponCode, coupon_code}) => couponCode === code || coupon_code === code);
}

/** The cart's page is not told: it would show the product at its full price until the code applies. */
export async function addBxgyProductToCart(pid: string, vid: string, quantity: number, banner?: string): Promise<void> {
  try {
    await handleAction(addAction(pid, vid, {quantity}));
    if (storedLineOf({pid, vid})) await storeBxgyRecord({pid, vid, banner});
  } catch (error) {
    console.warn("The coupon's product was not added:", error);
  }
}

/** The record stays as long as its product does, so that a later try can still take it out. */
export async function forgetMissingBxgyProduct(): Promise<void> {
  const record = await getBxgyProductDetails();
  if (!record || !storedLineOf(record)) await clearBxgyRecord();
}

export async function removeBxgyProductFromCart(cart: LegacyCart | null | undefined): Promise<void> {
  try {
    const record = await getBxgyProductDetails();
    const line = record && checkAddedProduct(cart, record.pid, record.vid);
    if (line) await handleAction(removeAction({pId: record.pid, vId: record.vid, lineItemId: line.node.id}));
    await forgetMissingBxgyProduct();
  } catch (error) {
    console.warn("The coupon's product was not removed:", error);
  }
}
