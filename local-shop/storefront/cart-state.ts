/*
 * Keeps the carts of each shop in memory, apart per ShopContext object, and finds them by token
 * alone or by an id that must also carry the right key. Lookups hand out the stored cart itself,
 * not a copy, so what a caller changes in it is changed for later lookups too. Expiry counts from
 * updatedAt, which is not moved by reading a cart.
 */
import type {Address, Metafield, ShopContext} from '../types';
import {globalId, readGlobalId} from './ids';

export interface Attribute {
  key: string;
  value: string;
}

export interface CartLine {
  id: number;
  variantId: number;
  quantity: number;
  attributes: Attribute[];
}

export interface CartAddress {
  id: number;
  address: Address;
  selected: boolean;
  oneTimeUse: boolean;
}

export interface Cart {
  token: string;
  /** Only who has it may use the cart. */
  key: string;
  createdAt: Date;
  updatedAt: Date;
  /** New ones stand first. */
  lines: CartLine[];
  attributes: Attribute[];
  note?: string;
  /** As they were typed, applicable or not. */
  discountCodes: string[];
  buyer: {customerId?: number; email?: string | null; phone?: string | null; countryCode?: string | null};
  addresses: CartAddress[];
  metafields: Metafield[];
}

const tenDays = 10 * 24 * 60 * 60 * 1000;

/**
 * Weak keys let a shop's carts go with it once nothing else holds the shop.
 */
const cartsOfShops = new WeakMap<ShopContext, Map<string, Cart>>();

function cartsOf(shop: ShopContext) {
  const carts = cartsOfShops.get(shop) ?? new Map<string, Cart>();
  cartsOfShops.set(shop, carts);
  return carts;
}

export function openCart(shop: ShopContext, countryCode: string): Cart {
  const now = shop.now();
  const cart: Cart = {
    token: shop.secret('cart'),
    key: shop.secret('cart key'),
    createdAt: now,
    updatedAt: now,
    lines: [],
    attributes: [],
    discountCodes: [],
    buyer: {countryCode},
    addresses: [],
    metafields: [],
  };
  cartsOf(shop).set(cart.token, cart);
  return cart;
}

export const cartId = ({token, key}: Cart) => globalId('Cart', token, key);

/** Carts that nobody changes end after ten days. */
export function cartByToken(shop: ShopContext, token: string) {
  const cart = cartsOf(shop).get(token);
  // Exactly ten days still count as alive. An expired cart is deleted here, when someone asks for
  // it.
  if (!cart || shop.now().getTime() - cart.updatedAt.getTime() <= tenDays) return cart;
  removeCart(shop, token);
  return undefined;
}

/** By its whole id, key included. */
export function cartById(shop: ShopContext, id: string) {
  const {kind, id: token, key} = readGlobalId(id);
  const cart = kind === 'Cart' ? cartByToken(shop, token) : undefined;
  // A wrong key looks the same to the caller as an unknown token.
  return cart && cart.key === key ? cart : undefined;
}

export const removeCart = (shop: ShopContext, token: string) => cartsOf(shop).delete(token);
