/*
 * Holds the root fields that read, create and change carts. Most mutations go through `change`,
 * which finds the cart, lets a handler alter it in place, and answers with the altered cart and
 * what the handler reported. `cartCreate` and `cartMetafieldsSet` stand apart, since one has no
 * cart yet and the other can touch several. Handlers report trouble by pushing to the `Outcome`
 * they are given, not by throwing.
 */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import type {ShopContext} from '../types';
import {addAddresses, updateAddresses} from './cart-addresses';
import {cartAnswer} from './cart-answer';
import {addLines, attributeList, noTrouble, type Outcome, removeLines, updateLines} from './cart-lines';
import {type Cart, cartById, openCart, removeCart} from './cart-state';
import type {RootFields, StorefrontRequest} from './schema';
import {customerOfToken} from './tokens';

/** A root field that changes a cart: an unknown one is a user error, no failure. */
function change<Arguments extends {cartId: string}>(
  apply: (cart: Cart, args: Arguments, shop: ShopContext, outcome: Outcome) => void,
) {
  return (args: Arguments, request: StorefrontRequest) => {
    const {shop} = request;
    const cart = cartById(shop, args.cartId);
    if (!cart) {
      const error = {code: 'INVALID', field: ['cartId'], message: 'The specified cart does not exist.'};
      return {cart: null, userErrors: [error], warnings: []};
    }
    // A fresh one per request, because handlers push into its arrays.
    const outcome = noTrouble();
    apply(cart, args, shop, outcome);
    // Set even when the handler reported errors, as part of the change may have happened.
    cart.updatedAt = shop.now();
    // Priced after the handler has run, so totals and discounts show the new state.
    return {cart: cartAnswer(cart, request), ...outcome};
  };
}

/** Codes are compared without letter case, so one code typed in two ways is one code. */
const codeList = (codes: readonly string[] | null | undefined) => [
  ...new Map(codes?.filter((code) => code.trim()).map((code) => [code.trim().toLowerCase(), code.trim()])).values(),
];

/** Members that are not given stay as they are. */
function identifyBuyer(
  shop: ShopContext,
  cart: Cart,
  identity: Storefront.CartBuyerIdentityInput,
  {userErrors}: Outcome,
  path: string[] = [],
) {
  const {customerAccessToken, email, phone, countryCode} = identity;
  // Looked up before anything is written: a bad token leaves email, phone and country unchanged
  // too.
  const customer = customerAccessToken ? customerOfToken(shop, customerAccessToken) : undefined;
  if (customerAccessToken && !customer) {
    const field = [...path, 'buyerIdentity', 'customerAccessToken'];
    userErrors.push({code: 'INVALID', field, message: 'Customer is invalid'});
    return;
  }
  // Null or an empty token passes the check above and takes the customer off the cart, while a
  // missing token keeps the customer.
  if (customerAccessToken !== undefined) cart.buyer.customerId = customer?.id;
  if (email !== undefined) cart.buyer.email = email;
  if (phone !== undefined) cart.buyer.phone = phone;
  if (countryCode !== undefined) cart.buyer.countryCode = countryCode;
}

function cartCreate({input}: Storefront.MutationCartCreateArgs, request: StorefrontRequest) {
  const {shop, country = 'IN'} = request;
  // The cart has to exist before the buyer can be set on it, so it is opened first and removed
  // again on failure.
  const cart = openCart(shop, country);
  const outcome = noTrouble();
  const path = ['input'];
  identifyBuyer(shop, cart, input?.buyerIdentity ?? {}, outcome, path);
  // Only a refused buyer undoes the cart. Errors from lines and addresses come later and are
  // returned together with it.
  if (outcome.userErrors.length > 0) {
    removeCart(shop, cart.token);
    return {cart: null, ...outcome};
  }
  addLines(shop, cart, input?.lines ?? [], outcome, path);
  addAddresses(shop, cart, input?.delivery?.addresses ?? [], outcome, [...path, 'delivery']);
  cart.attributes = attributeList(input?.attributes);
  // An empty note is stored as no note.
  cart.note = input?.note || undefined;
  cart.discountCodes = codeList(input?.discountCodes);
  return {cart: cartAnswer(cart, request), ...outcome};
}

/** A key is "namespace.key". All are set, or none. */
function cartMetafieldsSet({metafields}: Storefront.MutationCartMetafieldsSetArgs, {shop}: StorefrontRequest) {
  // The owners are looked up before the first write, which is what makes it all or none.
  const carts = metafields.map(({ownerId}) => cartById(shop, ownerId));
  // Finds the first unknown owner; further ones are not reported.
  const elementIndex = carts.indexOf(undefined);
  if (elementIndex >= 0) {
    const field = ['metafields', String(elementIndex), 'ownerId'];
    return {userErrors: [{code: 'INVALID_OWNER', elementIndex, field, message: 'The specified cart does not exist.'}]};
  }
  metafields.forEach(({key: name, value, type}, place) => {
    const cart = carts[place]!;
    // Reversed so that the key comes first: "custom.gift" gives key "gift" in "custom", and a
    // plain "gift" falls into "app".
    const [key = '', namespace = 'app'] = name.split('.').reverse();
    // An entry of the same name is replaced and moves to the end, so of two in one request the
    // later stays.
    const others = cart.metafields.filter((other) => other.namespace !== namespace || other.key !== key);
    cart.metafields = [...others, {namespace, key, value, type}];
  });
  return {userErrors: []};
}

export const cartQueries: RootFields<Storefront.QueryRoot> = {
  // An unknown cart is null here, without a user error.
  cart({id}: Storefront.QueryRootCartArgs, request) {
    const cart = cartById(request.shop, id);
    return cart ? cartAnswer(cart, request) : null;
  },
};

export const cartMutations: RootFields<Storefront.Mutation> = {
  cartCreate,
  cartMetafieldsSet,
  cartLinesAdd: change<Storefront.MutationCartLinesAddArgs>((cart, {lines}, shop, outcome) =>
    addLines(shop, cart, lines, outcome),
  ),
  cartLinesUpdate: change<Storefront.MutationCartLinesUpdateArgs>((cart, {lines}, shop, outcome) =>
    updateLines(shop, cart, lines, outcome),
  ),
  cartLinesRemove: change<Storefront.MutationCartLinesRemoveArgs>((cart, {lineIds}, _shop, outcome) =>
    removeLines(cart, lineIds, outcome),
  ),
  cartAttributesUpdate: change<Storefront.MutationCartAttributesUpdateArgs>((cart, {attributes}) => {
    // Replaces the whole list; attributes that are not sent again are gone.
    cart.attributes = attributeList(attributes);
  }),
  cartNoteUpdate: change<Storefront.MutationCartNoteUpdateArgs>((cart, {note}) => {
    cart.note = note || undefined;
  }),
  cartDiscountCodesUpdate: change<Storefront.MutationCartDiscountCodesUpdateArgs>((cart, {discountCodes}) => {
    // Replaces the earlier codes. "save10" followed by " SAVE10 " becomes the single code
    // "SAVE10": the last spelling stays, trimmed.
    cart.discountCodes = codeList(discountCodes);
  }),
  cartBuyerIdentityUpdate: change<Storefront.MutationCartBuyerIdentityUpdateArgs>((cart, {buyerIdentity}, shop, outcome) =>
    identifyBuyer(shop, cart, buyerIdentity, outcome),
  ),
  cartDeliveryAddressesAdd: change<Storefront.MutationCartDeliveryAddressesAddArgs>((cart, {addresses}, shop, outcome) =>
    addAddresses(shop, cart, addresses, outcome),
  ),
  cartDeliveryAddressesUpdate: change<Storefront.MutationCartDeliveryAddressesUpdateArgs>((cart, {addresses}, shop, outcome) =>
    updateAddresses(shop, cart, addresses, outcome),
  ),
};
