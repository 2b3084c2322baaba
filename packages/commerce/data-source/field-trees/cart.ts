/*
 * One fixed selection of a cart is turned into query text here. The tree is built once, as the
 * module loads, and passes through no filter, so packages cannot widen it as they can a product or
 * a checkout.
 */
import type {FieldTree} from '../../types';
import {fields, selectionText} from '../selection';
import {fullUrl, money} from './parts';

/** The cart as the older cart methods answer it: less than the app stores of its own cart. */
const cartTree: FieldTree = {
  ...fields('checkoutUrl createdAt id note'),
  attributes: fields('key value'),
  discountCodes: fields('applicable code'),
  lines: {
    __args: {first: 250},
    edges: {
      node: {
        ...fields('id quantity'),
        attributes: fields('key value'),
        discountAllocations: {discountedAmount: money},
        estimatedCost: {totalAmount: money, subtotalAmount: money},
        merchandise: {
          __on: {
            __typeName: 'ProductVariant',
            ...fields('id sku title'),
            image: {src: fullUrl},
            price: money,
            product: fields('id title'),
          },
        },
      },
    },
  },
  estimatedCost: {subtotalAmount: money, totalAmount: money, totalDutyAmount: money, totalTaxAmount: money},
};

/**
 * Gives the fields alone, without braces or an operation: the caller sets them inside its own
 * `cart(...) {}`.
 */
export function getCartFields(): string {
  return selectionText(cartTree);
}
