/** The checkout of the store's older interface, whose shape the stored `checkout` still has. */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {workingCopy} from '#/corvana-core/pages/working-copy';
import type {FieldTree, LegacyCart, StorefrontResponse} from '../../types';
import {fields, selectionText} from '../selection';
import {money, scaledUrl} from './parts';

/** Packages widen it at each use. */
const checkoutVariantTree: FieldTree = workingCopy({
  variant: {
    ...fields('id sku quantityAvailable title'),
    image: {url: scaledUrl({maxWidth: 250})},
    product: {
      ...fields('title id onlineStoreUrl vendor handle productType tags'),
      product_sku: {__aliasFor: 'metafield', __args: {namespace: 'my_fields', key: 'sku'}, value: true},
    },
    compareAtPrice: money,
    price: money,
  },
});

/**
 * A discount is worth either a sum or a percentage, so `value` is asked for by type, and
 * `__typename` in the answer tells a reader which of the two came.
 */
const discount: FieldTree = {
  ...fields('allocationMethod targetSelection targetType'),
  value: {
    __on: [
      {__typeName: 'MoneyV2', __typename: true, ...money},
      {__typeName: 'PricingPercentageValue', ...fields('__typename percentage')},
    ],
  },
};

/**
 * Serves both the discounts of a single line and those of the whole checkout. The fields of
 * `discount` are repeated within each type, beside what that type alone has.
 */
const discountTypes: FieldTree = {
  __on: [
    {__typeName: 'AutomaticDiscountApplication', ...discount, ...fields('__typename title')},
    {__typeName: 'DiscountCodeApplication', ...discount, ...fields('__typename applicable code')},
    {__typeName: 'ManualDiscountApplication', ...discount, ...fields('description title')},
    {__typeName: 'ScriptDiscountApplication', ...discount, ...fields('__typename title')},
  ],
};

/**
 * The text is written anew at each call, so a filter that a package adds later still counts for
 * the next query.
 */
export function getCheckoutFields(): string {
  const variant = applyFilters<FieldTree>('shopify-gql-checkout-varient-extra-fields', checkoutVariantTree);
  // What the filter returns is spread into each line item, not only into its variant: a key beside
  // `variant` becomes a field of the line. It can replace the fields above the spread, such as
  // `title`, but not `quantity` or the discounts below it.
  return selectionText({
    ...fields('id webUrl createdAt requiresShipping email note'),
    order: {...fields('name id orderNumber phone email'), shippingAddress: fields('firstName lastName name phone')},
    customAttributes: fields('key value'),
    shippingLine: {...fields('handle title'), price: money},
    shippingAddress: fields(
      'address1 address2 city company country countryCodeV2 firstName id lastName latitude longitude name phone province provinceCode zip',
    ),
    lineItems: {
      __args: {first: 250},
      edges: {
        node: {
          ...fields('id title'),
          customAttributes: fields('key value'),
          unitPrice: money,
          ...variant,
          quantity: true,
          discountAllocations: {allocatedAmount: money, discountApplication: discountTypes},
        },
      },
    },
    discountApplications: {__args: {first: 100}, edges: {node: discountTypes}},
    appliedGiftCards: {...fields('id lastCharacters'), amountUsed: money, presentmentAmountUsed: money, balance: money},
    lineItemsSubtotalPrice: money,
    subtotalPrice: money,
    totalPrice: money,
  });
}

/** In the order in which an answer with several steps is searched. */
const STEPS = [
  'checkoutCreate',
  'checkoutDiscountCodeRemove',
  'checkoutDiscountCodeApplyV2',
  'checkoutAttributesUpdateV2',
  'checkoutEmailUpdateV2',
  'checkoutShippingAddressUpdateV2',
  'checkoutLineItemsRemove',
  'checkoutLineItemsUpdate',
  'checkoutLineItemsAdd',
];

/** The checkout in the answer to a question or a change. */
export function getCheckoutFromResponse(response: StorefrontResponse): LegacyCart | undefined {
  // The outer `data` is the body of the answer, the inner one the result of the query, which is
  // null when the query failed as a whole.
  const root = response.data.data;
  if (!root) return undefined;
  // A checkout that was asked for by id wins over any step; a null `node` falls through to the
  // steps.
  if (root.node) return root.node as LegacyCart;
  // The order of `STEPS` decides, not the order of keys in the answer. With a null checkout under
  // `checkoutCreate` and one under `checkoutLineItemsAdd`, the latter is returned.
  const payloads = STEPS.map((step) => root[step] as {checkout?: LegacyCart | null} | null | undefined);
  return payloads.find((payload) => payload?.checkout)?.checkout ?? undefined;
}
