/** Shows the store's cart in the shape of the older checkout, which templates, plugins and the theme still read. */
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {
  DiscountAllocation,
  LegacyCart,
  LegacyCartLineItem,
  LegacyDiscountApplication,
  ShopifyCart,
  ShopifyCartLine,
} from '../types';

/**
 * A type that is not listed here keeps its own name, and a missing one stays undefined.
 */
const applicationTypes: Record<string, string> = {
  CartCodeDiscountAllocation: 'DiscountCodeApplication',
  CartAutomaticDiscountAllocation: 'AutomaticDiscountApplication',
};

/**
 * An allocation is a discount that already takes something off, so `applicable` is set to true
 * without asking the codes. `title` is left out when it is empty, whereas `code` is present even
 * if undefined, as for an automatic discount.
 */
export function convertDiscountFormatToCheckoutDiscountApplications(allocation: DiscountAllocation): {
  node: LegacyDiscountApplication;
} {
  const {__typename: type, discountApplication, code, title} = allocation;
  return {
    node: {
      allocationMethod: discountApplication?.allocationMethod,
      targetSelection: discountApplication?.targetSelection,
      targetType: discountApplication?.targetType,
      value: discountApplication?.value,
      __typename: type && (applicationTypes[type] ?? type),
      applicable: true,
      code,
      ...(title && {title}),
    },
  };
}

/**
 * Gives the application twice, nested and spread flat over the allocation, so that readers of
 * either form find it.
 */
function lineAllocation(allocation: DiscountAllocation) {
  const {node} = convertDiscountFormatToCheckoutDiscountApplications(allocation);
  return {allocatedAmount: allocation.discountedAmount, discountApplication: node, ...node};
}

function legacyVariant({merchandise}: ShopifyCartLine): LegacyCartLineItem['node']['variant'] {
  const {id, product, compareAtPrice, price} = merchandise;
  const listed = product?.variants?.edges.find(({node}) => node.id === id)?.node;
  // What the product lists comes last and so overrides the price of the merchandise. If no listed
  // variant has the id, the spread adds nothing and the result has no `id`.
  return {product, compareAtPrice, price, ...listed};
}

/**
 * The node and its variant are new objects on each call, but the product and the attributes inside
 * are the cart's own.
 */
export function convertLineItems(line: ShopifyCartLine): LegacyCartLineItem {
  return {
    node: {
      id: line.id,
      title: line.merchandise.product?.title,
      customAttributes: line.attributes,
      unitPrice: null,
      variant: legacyVariant(line),
      quantity: line.quantity,
      discountAllocations: Array.isArray(line.discountAllocations) ? line.discountAllocations.map(lineAllocation) : [],
    },
  };
}

export function convertCartLineItemsToLegacyLineItems(lines?: ShopifyCartLine[]): LegacyCartLineItem[] | undefined {
  return lines?.map(convertLineItems);
}

/** The selected address, else the last one. */
export function convertCartShippingAddressToLegacy(delivery: ShopifyCart['delivery']): LegacyCart['shippingAddress'] {
  const addresses = delivery?.addresses;
  // Tells a delivery without addresses from a cart without delivery, which gives undefined below.
  if (addresses?.length === 0) return {};
  return (addresses?.find(({selected}) => selected) ?? addresses?.at(-1))?.address;
}

/** Codes that give nothing come first. Without any code there is no list, even where the store discounts by itself. */
function discountList({discountCodes = [], discountAllocations = []}: Partial<ShopifyCart>) {
  // The default above covers undefined but not null, hence the `?.`.
  if (!discountCodes?.length) return [];
  const allocated = new Set(discountAllocations.map(({code}) => code ?? ''));
  const withoutEffect = discountCodes
    .filter(({code}) => !allocated.has(code))
    .map(({applicable, code}) => ({node: {__typename: 'DiscountCodeApplication', applicable, code}}));
  // There is one entry for each allocation, so a code with two allocations appears twice.
  return [...withoutEffect, ...discountAllocations.map(convertDiscountFormatToCheckoutDiscountApplications)];
}

/**
 * `toLine` decides whether lines are shared or fresh: the shared view passes a remembering one,
 * the editable view a plain conversion.
 */
function convert(cart: Partial<ShopifyCart>, toLine: (line: ShopifyCartLine) => LegacyCartLineItem): LegacyCart {
  const {estimatedCost} = cart;
  return {
    id: cart.id,
    webUrl: cart.checkoutUrl,
    createdAt: cart.createdAt,
    shippingAddress: convertCartShippingAddressToLegacy(cart.delivery),
    requiresShipping: true,
    email: cart.buyerIdentity?.email,
    note: cart.note,
    order: null,
    customAttributes: cart.attributes,
    shippingLine: null,
    lineItems: {edges: cart.lines?.nodes.map(toLine)},
    discountApplications: {edges: discountList(cart)},
    discountAllocations: cart.discountAllocations,
    appliedGiftCards: [],
    lineItemsSubtotalPrice: estimatedCost?.subtotalAmount,
    subtotalPrice: estimatedCost?.subtotalAmount,
    totalPrice: estimatedCost?.totalAmount,
    deliveryGroups: cart.deliveryGroups,
  };
}

/**
 * A cart that cannot be converted, for instance one with a line that lacks its merchandise, comes
 * back as it is. It then has no `lineItems`, and cartLinesOf gives an empty list for it.
 */
function converted(cart: Partial<ShopifyCart>, toLine: (line: ShopifyCartLine) => LegacyCartLineItem): LegacyCart {
  try {
    return convert(cart, toLine);
  } catch (error) {
    console.error('Error in shopifyCartToLegacyCart', error);
    return cart as LegacyCart;
  }
}

/**
 * Without a cart each call makes a new empty object, so that view is built afresh each time.
 */
const stored = () => (appStorageApi().getState().shopifyCart ?? {}) as Partial<ShopifyCart>;

/** Every cart block asks for the view at each draw: carts and lines that did not change keep theirs. */
const knownCarts = new WeakMap<object, LegacyCart>();
/**
 * Keyed by the line object itself: a line must be replaced to show a change, since one edited in
 * place would keep its old view.
 */
const knownLines = new WeakMap<ShopifyCartLine, LegacyCartLineItem>();

/**
 * The weak keys let a view go together with its cart or line.
 */
function remembered<Key extends object, Value>(known: WeakMap<Key, Value>, key: Key, make: () => Value): Value {
  const value = known.get(key) ?? make();
  known.set(key, value);
  return value;
}

/** The view of a cart, of the stored one unless told. It is shared: who edits it takes `editableLegacyCart`. */
export function shopifyCartToLegacyCart(given?: Partial<ShopifyCart> | null): LegacyCart {
  const cart = given ?? stored();
  // Two levels: a new cart object gets a new view, but in it just the new line objects are
  // converted. If one of three lines changed, the other two keep their nodes.
  return remembered(knownCarts, cart, () =>
    converted(cart, (line) => remembered(knownLines, line, () => convertLineItems(line))),
  );
}

/** A view of its own, for functions that change its lines in place. */
export function editableLegacyCart(cart: Partial<ShopifyCart> = stored()): LegacyCart {
  // Goes past both maps, so writing to a line's quantity or variant does not reach the shared
  // view.
  return converted(cart, convertLineItems);
}

export type CartLine = LegacyCartLineItem['node'];

/**
 * The nodes are those of the given view, not copies, so the rule about editing holds for them too.
 */
export const cartLinesOf = (cart: LegacyCart | null | undefined): CartLine[] =>
  cart?.lineItems?.edges?.map(({node}) => node) ?? [];
