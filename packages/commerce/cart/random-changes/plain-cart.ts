import {findCart} from '#/../local-shop/storefront/carts';
import type {ShopContext} from '#/../local-shop/types';
import type {Attribute, ShopifyCart, ShopifyCartLine} from '../../types';

/** What a shopper knows of a cart. */
export interface PlainCart {
  /** Variant and the shopper's own attributes → quantity. */
  lines: Record<string, number>;
  note: string;
  attributes: Record<string, string>;
  codes: string[];
}

/** The app marks lines and carts for itself; only what the shopper has typed counts here. */
const isTyped = ({key}: Attribute) => key.startsWith('my ');

export const lineName = (variantId: string, attributes: readonly Attribute[]): string =>
  [variantId.replace(/.*\//, ''), ...attributes.filter(isTyped).map(({value}) => value)].join(' ');

export const nameOf = ({merchandise, attributes}: ShopifyCartLine): string => lineName(merchandise.id, attributes);

export const emptyCart = (): PlainCart => ({lines: {}, note: '', attributes: {}, codes: []});

export function setLine({lines}: PlainCart, name: string, quantity: number): void {
  if (quantity > 0) lines[name] = quantity;
  else delete lines[name];
}

/** No more of a line than the shop has left beside the cart's other lines with this product. */
export function cutLine(cart: PlainCart, name: string, {world}: ShopContext): void {
  const variantOf = (line: string) => line.split(' ')[0];
  const variant = world.products.flatMap(({variants}) => variants).find(({id}) => `${id}` === variantOf(name));
  const others = Object.entries(cart.lines).filter(([other]) => other !== name && variantOf(other) === variantOf(name));
  const shelf = variant?.backOrder ? undefined : variant?.stock;
  const left = (shelf ?? Number.POSITIVE_INFINITY) - others.reduce((sum, [, quantity]) => sum + quantity, 0);
  setLine(cart, name, Math.min(cart.lines[name] ?? 0, left));
}

const typed = (attributes: readonly Attribute[] = []) =>
  Object.fromEntries(attributes.filter(isTyped).map(({key, value}) => [key, value]));

export function storedCart(cart: ShopifyCart | null | undefined): PlainCart {
  if (!cart) return emptyCart();
  return {
    lines: Object.fromEntries(cart.lines.nodes.map((line) => [nameOf(line), line.quantity])),
    note: cart.note ?? '',
    attributes: typed(cart.attributes),
    codes: cart.discountCodes?.map(({code}) => code) ?? [],
  };
}

/** The same cart as the shop itself knows it. */
export function shopCart(shop: ShopContext, id: string | undefined): PlainCart | undefined {
  const cart = id ? findCart(shop, id) : undefined;
  if (!cart) return undefined;
  return {
    lines: Object.fromEntries(cart.lines.map((line) => [lineName(`${line.variant.id}`, line.attributes), line.quantity])),
    note: cart.note ?? '',
    attributes: typed(cart.attributes),
    codes: cart.discountCodes.map(({code}) => code),
  };
}
