/** The shopper's cart as the app keeps it on the device. Only steps of the cart's queue store one. */
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {AppStorageState} from '#/corvana-core/types';
import {replaceEqualDeep} from '#/platform/query';
import type {LegacyCart, ShopifyCart} from '../types';
import {shopifyCartToLegacyCart} from './legacy-cart';

export function getCart(): ShopifyCart | null | undefined {
  return appStorageApi().getState().shopifyCart as ShopifyCart | null | undefined;
}

export const getCurrentCart = getCart;

/** The same in the shape that plugins and pages read. */
export const getLegacyCart = () => appStorageApi().getState().checkout as LegacyCart | null;

/** An order or a sign-out can end the cart while a request is under way: its answer is then about nobody's cart. */
export function isStored({id}: ShopifyCart): boolean {
  return getCart()?.id === id;
}

/** A removal is answered with nothing, also a refused one: only the stored cart tells how it went. */
export const isLineStored = (lineId: unknown): boolean => Boolean(getCart()?.lines?.nodes.some(({id}) => id === lineId));

/** App storage knows carts only as records. */
function keep(members: {
  shopifyCart?: unknown;
  checkout?: unknown;
  shopifyCartRestore?: unknown;
  addressOnCart?: object | null;
}): void {
  appStorageApi().setState(members as Partial<AppStorageState>);
}

/**
 * Each answer of the store is all new records. What did not change keeps its identity, lines also when their place did:
 * a view of one line draws again only when that line has changed, and a cart that was only read again is the same record.
 */
function withKnownParts(next: ShopifyCart, previous: ShopifyCart | null | undefined): ShopifyCart {
  if (!previous?.lines?.nodes || !next.lines?.nodes) return next;
  const known = new Map(previous.lines.nodes.map((line) => [line.id, line]));
  const nodes = next.lines.nodes.map((line) => replaceEqualDeep(known.get(line.id), line));
  const {lines: _, ...rest} = next;
  const {lines: __, ...previousRest} = previous;
  const cart = {...replaceEqualDeep(previousRest, rest), lines: {...next.lines, nodes}};
  return replaceEqualDeep(previous, cart) === previous ? previous : cart;
}

/** Tabs of the browser do not wait for each other's changes: on a slow line one can be answered after a later one. */
const isOvertaken = (cart: ShopifyCart, stored: ShopifyCart | null | undefined): stored is ShopifyCart =>
  stored?.id === cart.id && Boolean(cart.updatedAt && stored.updatedAt && cart.updatedAt < stored.updatedAt);

let toldAt = 0;

/** When the store has last told the cart that is stored. Never where the cart is still from an earlier run of the app. */
export const cartToldAt = (): number => toldAt;

/** Gives back the cart as it is stored. */
export function saveCart(cart: ShopifyCart): ShopifyCart {
  toldAt = Date.now();
  const stored = getCart();
  if (isOvertaken(cart, stored)) return stored;
  const shopifyCart = withKnownParts(cart, stored);
  // Together, so that nobody sees one without the other.
  keep({shopifyCart, checkout: shopifyCartToLegacyCart(shopifyCart)});
  return shopifyCart;
}

export function clearCart(): void {
  keep({shopifyCart: null, checkout: null, addressOnCart: null});
}

/** The store has forgotten it: the next one gets its lines, and goes where the shopper had chosen. */
export function setCartAside(cart: ShopifyCart): void {
  const {addressOnCart} = appStorageApi().getState();
  const choice = addressOnCart ? {...addressOnCart, cartId: '', text: ''} : null;
  keep({shopifyCart: null, checkout: null, shopifyCartRestore: cart, addressOnCart: choice});
}

/** Lines that go into the next cart. */
export function saveRestoreCart(cart: ShopifyCart | null | undefined): void {
  keep({shopifyCartRestore: cart});
}

export function clearRestoreCart(): void {
  keep({shopifyCartRestore: null});
}
