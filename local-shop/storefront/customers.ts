/*
 * Builds the storefront answer for one customer. The customer's orders are gathered once from the
 * shop's world and serve the counts as well as the order list, while addresses and orders are
 * paged when their functions are called. A phone or name that is not stored comes out as null, and
 * a missing marketing choice as false.
 */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import type {Customer, Order} from '../types';
import {mailingAddressAnswer} from './addresses';
import {globalId} from './ids';
import {metafieldFields} from './metafields';
import {orderAnswer} from './orders';
import {connection, type PagingArguments} from './paging';
import {fullName} from './places';
import type {Answer, StorefrontRequest} from './schema';
import {dateTime} from './values';

/**
 * Sort keys without an entry here fall back to byAge.
 */
const orderings: {[Key in `${Storefront.OrderSortKeys}`]?: (one: Order, other: Order) => number} = {
  TOTAL_PRICE: (one, other) => one.total - other.total,
};
/**
 * Orders made at the same moment differ by 0, which lets the id settle their sequence.
 */
const byAge = (one: Order, other: Order) => one.createdAt.getTime() - other.createdAt.getTime() || one.id - other.id;

export function customerAnswer(customer: Customer, request: StorefrontRequest): Answer<Storefront.Customer> {
  const id = globalId('Customer', customer.id);
  const orders = request.shop.world.orders.filter(({customerId}) => customerId === customer.id);
  // A customer without a default address id, or with one that matches no address, gets null.
  const standard = customer.addresses.find((address) => address.id === customer.defaultAddressId);
  const answer: Answer<Storefront.Customer> = {
    __typename: 'Customer',
    id,
    email: customer.email,
    phone: customer.phone ?? null,
    firstName: customer.firstName ?? null,
    lastName: customer.lastName ?? null,
    displayName: fullName(customer) || customer.email,
    acceptsMarketing: customer.acceptsMarketing ?? false,
    tags: customer.tags,
    createdAt: dateTime(customer.createdAt),
    updatedAt: dateTime(customer.updatedAt),
    numberOfOrders: String(orders.length),
    defaultAddress: standard ? mailingAddressAnswer(standard) : null,
    addresses: (page: PagingArguments) => connection(customer.addresses, page, (address) => address.id, mailingAddressAnswer),
    // Sorting a copy leaves the gathered orders as they were for a second call with another sort
    // key.
    orders: ({sortKey, ...page}: Storefront.CustomerOrdersArgs) => ({
      ...connection(
        [...orders].sort(orderings[sortKey ?? 'ID'] ?? byAge),
        page,
        (order) => order.id,
        (order) => orderAnswer(order, request),
      ),
      totalCount: String(orders.length),
    }),
    ...metafieldFields({metafields: customer.metafields ?? [], id, since: customer.createdAt, answer: () => answer}),
  };
  return answer;
}
