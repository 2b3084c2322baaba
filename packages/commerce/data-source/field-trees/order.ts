/*
 * Builds the selection of an order and writes it as text, passing two filters on the way. The
 * first widens the product of an ordered item, which `orderTree` then sets in two places; the
 * second gets the whole tree. Since both run at each call, later additions by packages count for
 * the next query.
 */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {workingCopy} from '#/corvana-core/pages/working-copy';
import type {FieldTree} from '../../types';
import {fields, selectionText} from '../selection';
import {money, scaledUrl} from './parts';

/**
 * `__typeName` makes this a branch for `__on`; where the type of a price is certain, plain `money`
 * is enough.
 */
const amount: FieldTree = {__typeName: 'MoneyV2', ...money};
const percentage: FieldTree = {__typeName: 'PricingPercentageValue', percentage: true};
const place = fields('firstName lastName address1 address2 phone city country zip');
const picture: FieldTree = {url: scaledUrl({maxHeight: 300})};

/**
 * The defaults serve the discounts of a single line, which need little: a code discount there asks
 * only for `code` and `value`. For the whole order, `scope` and `applicable` are handed in, and
 * the same entry also asks for `allocationMethod`, `targetSelection`, `targetType` and
 * `applicable`.
 */
const discountTypes = (value: FieldTree, scope: FieldTree = {}, applicable: FieldTree = {}): FieldTree[] => [
  {__typeName: 'AutomaticDiscountApplication', ...scope, title: true, value},
  {__typeName: 'DiscountCodeApplication', ...scope, ...applicable, code: true, value},
  {__typeName: 'ManualDiscountApplication', ...fields('description title'), value},
  {__typeName: 'ScriptDiscountApplication', title: true, value},
];

const discountScope = fields('allocationMethod targetSelection targetType');

/**
 * `product` goes under the variants of both the fulfilled items and the ordered ones, as one
 * shared object until the caller copies the tree.
 */
function orderTree(product: FieldTree): FieldTree {
  return {
    ...fields('orderNumber name id processedAt financialStatus cancelReason fulfillmentStatus email currencyCode'),
    totalShippingPrice: money,
    billingAddress: place,
    subtotalPrice: money,
    totalTax: money,
    shippingAddress: {id: true, ...place},
    totalPrice: money,
    successfulFulfillments: {
      __args: {first: 250},
      fulfillmentLineItems: {
        __args: {first: 50},
        nodes: {
          quantity: true,
          lineItem: {
            ...fields('title currentQuantity quantity'),
            discountedTotalPrice: money,
            originalTotalPrice: money,
            variant: {id: true, image: picture, product: product},
          },
        },
      },
      trackingCompany: true,
      trackingInfo: {__args: {first: 10}, ...fields('number url')},
    },
    discountApplications: {
      __args: {first: 100},
      edges: {
        node: {...discountScope, __on: discountTypes({__on: [amount, percentage]}, discountScope, {applicable: true})},
      },
    },
    lineItems: {
      __args: {first: 200},
      edges: {
        node: {
          ...fields('currentQuantity title quantity'),
          originalTotalPrice: money,
          customAttributes: fields('key value'),
          discountedTotalPrice: money,
          discountAllocations: {allocatedAmount: money, discountApplication: {__on: discountTypes({__on: amount})}},
          variant: {
            ...fields('id title sku'),
            price: money,
            compareAtPrice: money,
            image: picture,
            product: product,
          },
        },
      },
    },
  };
}

export function getOrdersField(): string {
  // Both places that show an ordered product get a copy of their own: packages may change one and leave the other.
  const product = applyFilters<FieldTree>('shopify-gql-order-product-extra-fields', fields('id vendor productType'));
  // This filter sees the product as already widened. Its tree is the order itself, so a key added
  // at the top becomes a field of the order, not of an item.
  return selectionText(applyFilters('shopify-gql-order-item-extra-fields', workingCopy(orderTree(product))));
}
