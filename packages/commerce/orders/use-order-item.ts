/*
 * Flattens the order edge in attributes.blockItem into the single values that order blocks show,
 * and adds a function that opens the order. The incoming attributes are spread first, so a value
 * read from the order replaces an attribute of the same name, even where the order has none.
 */
import {usePluginStore} from '#/corvana-core/plugins/store';
import {fullName} from '#/corvana-core/state/user';
import type {OnAction} from '#/corvana-core/types';
import {readTime} from '#/platform/time';
import {moneyText} from '../money/money-text';
import {currencyHelper, useMoneyFormat} from '../money/price';
import {NavigationAction} from '../navigation/navigation-action';
import type {OrderEdge} from './types';

/** What cards and detail blocks show of the order in `attributes.blockItem`. Without an order the values are absent. */
export function useOrderItem<Attributes extends {blockItem?: unknown}>({
  attributes,
  onAction,
}: {
  attributes: Attributes;
  onAction?: OnAction;
}) {
  const hideOrderFulfillment = usePluginStore((state) => state.plugins.shopify?.settings?.hideOrderFulfillment);
  useMoneyFormat();
  const orderItem = attributes.blockItem as Partial<OrderEdge> | null | undefined;
  const order = orderItem?.node ?? undefined;
  // Without lines this is an empty list, so numberOfItems is 0 rather than absent. It counts
  // lines, not pieces: one line with quantity 3 counts as 1.
  const lineItems = order?.lineItems?.edges.map(({node}) => node) ?? [];
  // The address can be null, which a destructuring default would not catch.
  const {address1, address2, city, country, zip, phone} = order?.shippingAddress ?? {};

  // Hands over the whole edge by default, or with openById only the id, which leaves the reading
  // to whoever handles the action. Without onAction nothing happens.
  function openOrderDetail({openById = false}: {openById?: boolean} = {}) {
    const {openOrderDetail: withOrder, openOrderDetailById} = NavigationAction;
    return onAction?.(openById ? openOrderDetailById({orderId: order?.id}) : withOrder({orderItem}));
  }

  return {
    ...attributes,
    order,
    orderId: order?.name?.replace('#', ''),
    orderDate: order?.processedAt && readTime(order.processedAt).format('MMM Do YY'),
    totalPrice: order?.totalPrice?.amount,
    orderTotalAmountWithCurrency: moneyText(order?.totalPrice),
    status: order?.fulfillmentStatus,
    paymentMethod: order?.financialStatus,
    orderFulfillment: order?.successfulFulfillments,
    lineItems,
    numberOfItems: lineItems.length,
    addressName: fullName(order?.shippingAddress),
    ...{address1, address2, city, country, zip, phone},
    totalShippingPrice: order?.totalShippingPrice,
    email: order?.email,
    billingAddress: order?.billingAddress,
    subtotalPrice: order?.subtotalPrice,
    totalTax: order?.totalTax,
    shippingAddress: order?.shippingAddress,
    withCurrency: currencyHelper,
    hideOrderFulfillment,
    openOrderDetail,
  };
}
