/** Between the press and the order the shopper can add to the cart. That was not bought, and moves to the next cart. */
import {isMadeFrom} from '#/commerce/cart/forgotten-cart';
import {isInCheckout} from '#/commerce/cart/in-checkout';
import {shopifyCartToLegacyCart} from '#/commerce/cart/legacy-cart';
import {areSameQuantities, type Line, lineKey, lineOf, quantities, quantitiesIn} from '#/commerce/cart/line-quantities';
import {tellOrderPlaced} from '#/commerce/cart/order-placed';
import {getCart, saveRestoreCart} from '#/commerce/cart/stored-cart';
import type {CartActionResult, LegacyCart, ShopifyCart} from '#/commerce/types';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {cartFigures} from '../../cart/figures';
import {linesIn} from './bought-lines';
import {isTooOld} from './paid-order';
import {isOwn, ordersOnRecord, type PendingOrder} from './pending';

/** What of the cart the order took, and what it left; nothing where that is nothing. Neither is that cart any more. */
function divide(cart: ShopifyCart, ordered: Line[]): {taken?: ShopifyCart; left?: ShopifyCart} {
  const bought = quantities(ordered);
  const taken = cart.lines.nodes.map((line) => {
    const key = lineKey(lineOf(line));
    const quantity = Math.min(line.quantity, bought.get(key) ?? 0);
    bought.set(key, (bought.get(key) ?? 0) - quantity);
    return quantity;
  });
  const cartWith = (quantityAt: (place: number) => number): ShopifyCart | undefined => {
    const lines = cart.lines.nodes.map((line, place) => ({...line, quantity: quantityAt(place)}));
    const nodes = lines.filter(({quantity}) => quantity > 0);
    // Codes, note and attributes went with the order.
    return nodes.length > 0
      ? {...cart, id: '', lines: {...cart.lines, nodes}, discountCodes: [], attributes: [], note: null}
      : undefined;
  };
  return {
    taken: cartWith((place) => taken[place]!),
    left: cartWith((place) => cart.lines.nodes[place]!.quantity - taken[place]!),
  };
}

const stored = () => appStorageApi().getState();

export const unboughtCart = () => stored().unboughtCart as ShopifyCart | null | undefined;

/** The copy of a forgotten cart waits for the next change, and holds bought lines too. */
const cartOrCopy = () => getCart() ?? (stored().shopifyCartRestore as ShopifyCart | null | undefined);

/** Whether what was to be paid can still be ordered, or paid once more. */
export function isStillInCart({id = ''}: LegacyCart): boolean {
  const cart = cartOrCopy();
  return Boolean(cart) && isMadeFrom(cart!, id);
}

/** Whether the bought lines stand in the present cart, or would if there were one. */
export const isOrderedCart = (ordered: LegacyCart): boolean => !cartOrCopy() || isStillInCart(ordered);

/** Whether the shopper, who looks at the present cart, can take it for the ordered one. */
export function isAsOrdered(ordered: LegacyCart): boolean {
  const cart = cartOrCopy();
  return !cart || (isOrderedCart(ordered) && areSameQuantities(quantitiesIn(cart), quantities(linesIn(ordered))));
}

/** Variants. A line of a rupee at most, such as a gift, was not asked for. */
const goodsIn = ({lineItems}: LegacyCart): unknown[] =>
  (lineItems?.edges ?? []).flatMap((line) =>
    cartFigures({lineItems: {edges: [line]}}).lineTotal > line.node.quantity ? [line.node.variant.id] : [],
  );

/**
 * Whether the shopper may be about to pay a second time: for the same cart, which can still become the paid order for a day, or
 * for the same goods in any cart.
 */
export function isPaidAlready(order: PendingOrder): boolean {
  if (!order.reply || order.isOrderedAgain || !isOwn(order)) return false;
  if (isStillInCart(order.cart) && !isTooOld(order)) return true;
  const paid = goodsIn(order.cart);
  return goodsIn(shopifyCartToLegacyCart(cartOrCopy())).some((variant) => paid.includes(variant));
}

/** Those that have gone through, or still may. Of one that is given up the shopper decides (`order-again.ts`). */
export const paymentsFor = ({id}: {id?: string}): PendingOrder[] =>
  ordersOnRecord().filter((order) => order.cart.id === id && !order.isReported);

export const mayBePaid = (cart: ShopifyCart): boolean => paymentsFor(cart).length > 0;

interface Withheld {
  cartId: string;
  cart: ShopifyCart;
  since: number;
  /** It was also sent to be ordered on delivery. Such an order takes all of it. */
  isInCheckout?: boolean;
}

const withheldNow = () => stored().withheld as Withheld | null | undefined;

export const withheldCart = (): string | undefined => withheldNow()?.cartId;

const withheldOf = (id?: string): Withheld | undefined => {
  const withheld = withheldNow();
  return (withheld?.cartId === id && withheld) || undefined;
};

/** Also while another cart is in the checkout by now. */
export const wasSentOnDelivery = (cart: LegacyCart): boolean => isInCheckout(cart) || Boolean(withheldOf(cart.id)?.isInCheckout);

/**
 * For a cart that the store has given up: what may be paid does not come back with it. The order can turn out to hold less,
 * when it is that of an earlier payment, so the device keeps those lines until it is known.
 */
export function withoutOrdered(cart: ShopifyCart): ShopifyCart | undefined {
  const ordered = paymentsFor(cart).at(-1);
  if (!ordered) return cart;
  const wasSent = isInCheckout(cart);
  const {taken, left} = wasSent ? {taken: cart, left: undefined} : divide(cart, linesIn(ordered.cart));
  const withheld: Withheld | null = taken ? {cartId: cart.id, cart: taken, since: Date.now(), isInCheckout: wasSent} : null;
  appStorageApi().setState({withheld});
  return left;
}

/** On the device, in case the app ends before they are back in a cart. */
export function setUnboughtAside({id = ''}: LegacyCart, bought: Line[]): void {
  const cart = cartOrCopy();
  const isStillThere = Boolean(cart) && isMadeFrom(cart!, id);
  const withheld = isStillThere ? undefined : withheldOf(id);
  const source = isStillThere ? cart : withheld?.cart;
  appStorageApi().setState({
    unboughtCart: (source && divide(source, bought).left) ?? null,
    ...(withheld && {withheld: null}),
    ...(isStillThere && {shopifyCartRestore: null}),
  });
}

async function addAgain(cart: ShopifyCart): Promise<void> {
  const lineItemsToAdd = cart.lines.nodes.map(({merchandise, quantity, attributes}) => ({
    variantId: merchandise.id,
    quantity,
    customAttributes: attributes,
  }));
  try {
    const answer = (await handleAction({action: 'MANAGE_CART', params: {lineItemsToAdd}})) as CartActionResult | undefined;
    if (answer?.status !== 'success' && !getCart()) saveRestoreCart(cart);
  } catch (error) {
    console.error('What was not bought has not reached the next cart:', error);
    saveRestoreCart(cart);
  }
}

export async function putUnboughtBack(): Promise<void> {
  const cart = unboughtCart();
  if (!cart) return;
  await addAgain(cart);
  appStorageApi().setState({unboughtCart: null});
}

/** So long after its cart is gone, an order is known to the backend. */
const UNTIL_ORDER_IS_KNOWN = 60_000;

/**
 * For a payment that the backend knew nothing of when it was asked: the cart was then ordered on delivery, or the store has
 * forgotten it without an order.
 */
export async function returnWithheld({cart, gatewayOrderId}: PendingOrder, askedAt: number): Promise<void> {
  const withheld = withheldOf(cart.id);
  const hasOther = paymentsFor(cart).some((order) => order.gatewayOrderId !== gatewayOrderId);
  if (!withheld || hasOther || askedAt < withheld.since + UNTIL_ORDER_IS_KNOWN) return;
  appStorageApi().setState({withheld: null});
  if (withheld.isInCheckout) tellOrderPlaced();
  else await addAgain(withheld.cart);
}

/** At a start. A stored cart can only be the one that they were put into just before the app ended. */
export async function resumeUnbought(): Promise<void> {
  if (getCart()) appStorageApi().setState({unboughtCart: null});
  else await putUnboughtBack();
}
