/*
 * Turns one order line into the texts and amounts that a line block shows, and adds the page's
 * order and a function that opens the product. orderLineValues is plain calculation and can be
 * used without React, while the hook reads the page state and the action handler.
 */
import {usePageState} from '#/corvana-core/state/page-state';
import type {OnAction} from '#/corvana-core/types';
import {roundHalfUp} from '../money/amounts';
import {moneyText} from '../money/money-text';
import {currencyHelper, useMoneyFormat} from '../money/price';
import type {OrderEdge, OrderLine} from './types';

/** What is shown of one line of an order. */
export function orderLineValues(lineItem: OrderLine) {
  const {title, quantity, variant, discountedTotalPrice: paid, originalTotalPrice, discountAllocations = []} = lineItem;
  // Number turns each amount into a number first, so that the sum adds and does not join texts.
  const allocated = discountAllocations.reduce((sum, {allocatedAmount}) => sum + Number(allocatedAmount.amount), 0);
  const discount = roundHalfUp(allocated, 2);
  // Worked on the whole line: an original total of 25.00 with allocations of 2.50 and 1.25 gives a
  // discount of 3.75 and 21.25 after it. Both steps are rounded because binary fractions leave
  // remainders, as in 0.1 + 0.2.
  const afterDiscount = roundHalfUp(Number(originalTotalPrice?.amount ?? 0) - discount, 2);
  const currency = (discountAllocations[0]?.allocatedAmount ?? originalTotalPrice)?.currencyCode;
  // lineItemPrice is the price paid per piece: 20.00 for 3 pieces gives 6.67. A quantity of 0
  // divides by 1, so no Infinity is shown.
  return {
    lineItem,
    title,
    quantity,
    featureImg: variant?.image?.url,
    variantTitle: variant?.title === 'Default Title' ? '' : (variant?.title ?? ''),
    vendor: variant?.product?.vendor,
    totalLineItemPriceWithCurrency: moneyText(paid),
    lineItemPrice: paid && currencyHelper(roundHalfUp(Number(paid.amount) / (quantity || 1), 2), paid.currencyCode),
    singleProductPrice: variant?.price?.amount,
    singleRegularPrice: variant?.compareAtPrice?.amount,
    singleProductPriceWithCurrency: moneyText(variant?.price),
    singleRegularPriceWithCurrency: moneyText(variant?.compareAtPrice),
    singleProductPriceDiscount: discount,
    singleProductPriceDiscountWithCurrency: currencyHelper(discount, currency),
    singleProductPriceWithDiscount: afterDiscount,
    singleProductPriceWithDiscountWithCurrency: currencyHelper(afterDiscount, currency),
    orderId: lineItem.orderId,
    status: lineItem.status,
    corvanaAction: lineItem.corvanaAction,
  };
}

/** The line in `attributes.blockItem`, with the order that its page shows. */
export function useOrderLineItem({attributes, onAction}: {attributes: {blockItem?: unknown}; onAction?: OnAction}) {
  const order = usePageState((state) => (state.blockData as Partial<OrderEdge> | null | undefined)?.node);
  useMoneyFormat();
  // The block needs an item with a node; there is no fallback for a missing one.
  const {node: line} = attributes.blockItem as {node: OrderLine};
  // A deleted variant is null, which leaves productId undefined and makes openProduct do nothing.
  const {id: variantId, product} = line.variant ?? {};
  const productId = product?.id;
  return {
    ...orderLineValues(line),
    order,
    openProduct: () =>
      productId ? onAction?.({action: 'OPEN_PRODUCT', productId, variantId, params: {id: productId}}) : undefined,
  };
}
