/**
 * A prescription is a file at the shop's backend. Its address stands on the cart and on each line that needs one. The cart's
 * actions do not all tell how they went, so each step is judged by the stored cart.
 */
import {getCart} from '#/commerce/cart/stored-cart';
import {earlierCartChanges} from '#/commerce/cart-changes/turns';
import type {ShopifyCartLine} from '#/commerce/types';
import type {OnAction} from '#/corvana-core/types';
import {NO_PRESCRIPTION, PRESCRIPTION_KEY, prescriptionOf} from '../product/prescription-attribute';
import {PRESCRIPTION_DIET_TAG} from '../product/tags';

export const needsPrescription = ({merchandise}: ShopifyCartLine): boolean =>
  Boolean(merchandise.product?.tags?.includes(PRESCRIPTION_DIET_TAG));

const prescriptionLines = () => getCart()?.lines?.nodes.filter(needsPrescription) ?? [];

async function markCart(value: string, onAction: OnAction): Promise<void> {
  await onAction({action: 'UPDATE_CART_CUSTOM_ATTRIBUTES', params: {cartCustomAttributes: [{key: PRESCRIPTION_KEY, value}]}});
  if ((prescriptionOf(getCart()) ?? NO_PRESCRIPTION) !== value) throw new Error("The cart's attribute was not changed");
}

const linesWithout = (url: string) => prescriptionLines().filter((line) => prescriptionOf(line) !== url);

/**
 * The lines are changed in place, in one request: whatever goes wrong, they stay in the cart. It names no quantity, which would
 * write over one that the shopper is changing.
 */
async function markLines(url: string, onAction: OnAction): Promise<void> {
  // A diet that is on its way to the cart needs it too.
  await earlierCartChanges();
  const lineItemsToUpdate = linesWithout(url).map(({id, attributes}) => ({
    id,
    customAttributes: [...(attributes ?? []).filter(({key}) => key !== PRESCRIPTION_KEY), {key: PRESCRIPTION_KEY, value: url}],
  }));
  if (lineItemsToUpdate.length > 0) await onAction({action: 'MANAGE_CART', params: {lineItemsToUpdate}});
}

export async function attachPrescription(url: string, onAction: OnAction): Promise<void> {
  await markLines(url, onAction);
  // One more diet can have been added meanwhile.
  if (linesWithout(url).length > 0) await markLines(url, onAction);
  if (prescriptionLines().length === 0) throw new Error('The cart needs no prescription any more');
  if (linesWithout(url).length > 0) throw new Error('The lines were not changed');
  await markCart(url, onAction);
}

/** The products leave the cart with their prescription. */
export async function removePrescription(onAction: OnAction): Promise<void> {
  await earlierCartChanges();
  const lineItemsToRemove = prescriptionLines().map(({id}) => id);
  if (lineItemsToRemove.length > 0) await onAction({action: 'MANAGE_CART', params: {lineItemsToRemove}});
  if (prescriptionLines().length > 0) throw new Error('The lines were not removed');
  await markCart(NO_PRESCRIPTION, onAction);
}
