/*
 * Builds the Storefront API's answer for a cart from its stored state. `priceCart` runs once per
 * answer, and lines, costs, codes and discounts are read from that one result, so they agree with
 * each other. Members that take arguments, and those that lead to a customer or a product, are
 * functions and do their work when called. The cart itself is not changed here.
 */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import {cartAddressAnswer, mailingAddressAnswer} from './addresses';
import {cartAddressId} from './cart-addresses';
import {lineId} from './cart-lines';
import {type Attribute, type Cart, cartId} from './cart-state';
import {type AppliedDiscount, type PricedLine, priceCart} from './cart-totals';
import {customerAnswer} from './customers';
import {globalId} from './ids';
import {metafieldFields} from './metafields';
import {connection, type PagingArguments} from './paging';
import {variantAnswer} from './products';
import type {Answer, StorefrontRequest} from './schema';
import {dateTime, money, optionalMoney} from './values';

const attributeFields = (attributes: Attribute[]) => ({
  attributes,
  // An unknown key gives null, not an error.
  attribute: ({key}: Storefront.CartAttributeArgs) => attributes.find((attribute) => attribute.key === key) ?? null,
});

/** What a discount gives: money, or a share in per cent. */
export const discountValue = ({discount}: Pick<AppliedDiscount, 'discount'>) =>
  discount.kind === 'fixed' ? money(discount.amount) : {__typename: 'PricingPercentageValue', percentage: discount.amount};

/**
 * A discount with a code is told by its code, one without by its title. An entitled discount
 * applies to each entitled line; any other is spread across all of them.
 */
const allocationAnswer = (applied: AppliedDiscount) => ({
  __typename: applied.code ? 'CartCodeDiscountAllocation' : 'CartAutomaticDiscountAllocation',
  ...(applied.code ? {code: applied.code} : {title: applied.discount.title}),
  discountedAmount: money(applied.amount),
  targetType: 'LINE_ITEM',
  discountApplication: {
    targetType: 'LINE_ITEM',
    allocationMethod: applied.discount.entitled ? 'EACH' : 'ACROSS',
    targetSelection: applied.discount.entitled ? 'ENTITLED' : 'ALL',
    value: discountValue(applied),
  },
});

function lineAnswer({line, product, variant, subtotal, total, discounts}: PricedLine, cart: Cart, request: StorefrontRequest) {
  // Shared by `cost` and the older `estimatedCost`, so the two cannot differ.
  const amounts = {subtotalAmount: money(subtotal), totalAmount: money(total)};
  return {
    __typename: 'CartLine',
    id: lineId(line, cart),
    quantity: line.quantity,
    ...attributeFields(line.attributes),
    cost: {
      ...amounts,
      amountPerQuantity: money(variant.price),
      compareAtAmountPerQuantity: optionalMoney(variant.compareAtPrice),
    },
    estimatedCost: {...amounts, amount: money(variant.price), compareAtAmount: optionalMoney(variant.compareAtPrice)},
    discountAllocations: discounts.map(allocationAnswer),
    // The variant's answer is built on the call, not together with the line.
    merchandise: () => variantAnswer(variant, product, request),
    sellingPlanAllocation: null,
  } satisfies Answer<Storefront.CartLine>;
}

export function cartAnswer(cart: Cart, request: StorefrontRequest): Answer<Storefront.Cart> {
  const {shop, origin} = request;
  const priced = priceCart(shop, cart);
  // Serves both the cart's own lines and those of its delivery group, each with its own paging.
  // Pages go by the stored line id, not by the longer id in the answer.
  const lines = (page: PagingArguments) =>
    connection(
      priced.lines,
      page,
      ({line}) => line.id,
      (line) => lineAnswer(line, cart, request),
    );
  // Tax and duty are null, meaning that no amount is stated, which differs from an amount of zero.
  const costs = {
    subtotalAmount: money(priced.subtotal),
    totalAmount: money(priced.total),
    checkoutChargeAmount: money(priced.subtotal),
    totalTaxAmount: null,
    totalDutyAmount: null,
  };
  const selected = cart.addresses.find((address) => address.selected);
  // The one delivery option there is, so it is both offered and selected below.
  const standard = {
    handle: 'standard',
    code: 'Standard',
    title: 'Standard',
    description: '',
    deliveryMethodType: 'SHIPPING',
    estimatedCost: money(priced.delivery),
  } satisfies Answer<Storefront.CartDeliveryOption>;
  // There is one group or none: a cart with lines but no selected address has none, and neither
  // has an empty cart with an address.
  const groups = selected && priced.lines.length > 0 ? [selected] : [];
  // Undefined for a cart without a customer, which `buyerIdentity` answers with null.
  const customer = shop.world.customers.find(({id}) => id === cart.buyer.customerId);

  // Named before it is returned because its metafields lead back to it. They get a function, since
  // `answer` has no value yet while this literal is being built. `totalQuantity` counts pieces,
  // not lines: two lines of 2 and 3 give 5.
  const answer: Answer<Storefront.Cart> = {
    __typename: 'Cart',
    id: cartId(cart),
    createdAt: dateTime(cart.createdAt),
    updatedAt: dateTime(cart.updatedAt),
    checkoutUrl: `${origin}/cart/c/${cart.token}?key=${cart.key}`,
    totalQuantity: priced.lines.reduce((count, {line}) => count + line.quantity, 0),
    lines,
    note: cart.note ?? null,
    ...attributeFields(cart.attributes),
    cost: {
      ...costs,
      subtotalAmountEstimated: true,
      totalAmountEstimated: true,
      totalTaxAmountEstimated: true,
      totalDutyAmountEstimated: true,
    },
    estimatedCost: costs,
    discountCodes: priced.codes,
    discountAllocations: priced.discounts.map(allocationAnswer),
    appliedGiftCards: [],
    buyerIdentity: {
      countryCode: cart.buyer.countryCode ?? null,
      email: cart.buyer.email ?? null,
      phone: cart.buyer.phone ?? null,
      customer: () => (customer ? customerAnswer(customer, request) : null),
      deliveryAddressPreferences: [],
      preferences: null,
      purchasingCompany: null,
    } satisfies Answer<Storefront.CartBuyerIdentity>,
    delivery: {
      // Without the argument, or with false, the unselected addresses are listed too.
      addresses: ({selected: onlySelected}: Storefront.CartDeliveryAddressesArgs) =>
        cart.addresses
          .filter((address) => !onlySelected || address.selected)
          .map((address) => ({
            id: cartAddressId(address),
            selected: address.selected,
            oneTimeUse: address.oneTimeUse,
            address: cartAddressAnswer(address.address),
          })),
    },
    // Goes through `connection` although it holds one group at most, because the API pages this
    // field like the lines.
    deliveryGroups: (page: PagingArguments) =>
      connection(
        groups,
        page,
        ({id}) => id,
        ({id, address}): Answer<Storefront.CartDeliveryGroup> => ({
          id: globalId('CartDeliveryGroup', id),
          groupType: 'ONE_TIME_PURCHASE',
          deliveryAddress: mailingAddressAnswer(address),
          deliveryOptions: [standard],
          selectedDeliveryOption: standard,
          cartLines: lines,
        }),
      ),
    ...metafieldFields({metafields: cart.metafields, id: cartId(cart), since: cart.createdAt, answer: () => answer}),
  };
  return answer;
}
