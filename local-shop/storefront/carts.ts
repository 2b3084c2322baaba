import type {Address, Customer, Product, ShopContext, Variant} from '../types';
import {type Attribute, cartById, cartByToken, cartId, removeCart} from './cart-state';
import {type AppliedDiscount, priceCart} from './cart-totals';
import {readGlobalId} from './ids';

/** A cart as the checkout page and the order need it. Amounts are rupees. */
export interface ShopCart {
  id: string;
  token: string;
  /** Stands in the address of the checkout. */
  key: string;
  lines: {
    product: Product;
    variant: Variant;
    quantity: number;
    attributes: Attribute[];
    /** Before and after the line's own discounts. */
    subtotal: number;
    total: number;
    discounts: AppliedDiscount[];
  }[];
  buyer: {customer?: Customer; email?: string; phone?: string; countryCode?: string};
  /** The selected one. */
  address?: Address;
  discountCodes: {code: string; applicable: boolean}[];
  /** Those of the whole order. */
  discounts: AppliedDiscount[];
  attributes: Attribute[];
  note?: string;
  /** Before and after the discounts of the whole order. */
  subtotal: number;
  total: number;
  /** Comes on top of the total. */
  delivery: number;
}

/** By token, or by the cart's whole id, whose key must then fit. */
export function findCart(context: ShopContext, tokenOrId: string): ShopCart | undefined {
  const cart = tokenOrId.startsWith('gid:') ? cartById(context, tokenOrId) : cartByToken(context, tokenOrId);
  if (!cart) return undefined;
  const {lines, codes, ...amounts} = priceCart(context, cart);
  const {customerId, email, phone, countryCode} = cart.buyer;
  return {
    ...amounts,
    id: cartId(cart),
    token: cart.token,
    key: cart.key,
    lines: lines.map(({line, ...priced}) => ({...priced, quantity: line.quantity, attributes: line.attributes})),
    buyer: {
      customer: context.world.customers.find(({id}) => id === customerId),
      email: email ?? undefined,
      phone: phone ?? undefined,
      countryCode: countryCode ?? undefined,
    },
    address: cart.addresses.find(({selected}) => selected)?.address,
    discountCodes: codes,
    attributes: cart.attributes,
    note: cart.note,
  };
}

/** What an order takes over from its cart, on every road. */
export const orderedGoods = (cart: ShopCart) => ({
  cartToken: cart.token,
  lines: cart.lines.map(({product, variant, quantity, attributes, subtotal, total}) => ({
    variantId: variant.id,
    productId: product.id,
    title: product.title,
    quantity,
    price: subtotal / quantity,
    discount: subtotal - total,
    attributes,
  })),
  discountCode: cart.discountCodes.find(({applicable}) => applicable)?.code,
  discount: cart.subtotal - cart.total,
  note: cart.note,
});

/** After its order a cart is gone. */
export const endCart = (context: ShopContext, token: string) => removeCart(context, token);

/** As if the cart had expired; takes its id or its token. */
export const forgetCart = (context: ShopContext, id: string) => removeCart(context, readGlobalId(id).id || id);
