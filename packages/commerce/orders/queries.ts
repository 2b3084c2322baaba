/*
 * Builds the GraphQL queries for orders and sends them with the ShopifySource that the methods get
 * as `this`. Reads that belong to a customer go through askAsCustomer with an access token, reads
 * by id straight through gqlQuery. The order history is paged by cursor, and each later page needs
 * the raw answer of the page before it. The history and the single order pass through filters
 * before they are returned, the two short reads do not.
 */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {wholeNumber} from '#/corvana-core/settings/readings';
import type {DataSourceContext} from '#/corvana-core/types';
import {askAsCustomer} from '../customer/as-customer';
import {answerOf, cursorAfter, PAGE_INFO, rootOf} from '../data-source/answers';
import {getOrdersField} from '../data-source/field-trees/order';
import type {ShopifySource} from '../data-source/frame';
import type {Edges, StorefrontResponse} from '../types';

/** What the app needs of an order to name it and to follow its parcels. */
const SHORT_ORDER = `
  name orderNumber id processedAt financialStatus cancelReason fulfillmentStatus currencyCode
  shippingAddress { id firstName lastName address1 address2 city country zip }
  totalPrice { amount currencyCode }
  successfulFulfillments {
    fulfillmentLineItems(first: 50) { nodes { lineItem { variant { id product { id vendor productType } } } } }
    trackingCompany
    trackingInfo(first: 10) { number url }
  }
  lineItems(first: 200) {
    edges {
      node {
        currentQuantity title quantity
        originalTotalPrice { amount currencyCode }
        customAttributes { key value }
        discountedTotalPrice { amount currencyCode }
        variant {
          title sku
          price { amount currencyCode }
          image { url(transform: {maxHeight: 300}) }
          product { id vendor productType }
        }
      }
    }
  }`;

type OrderList = Edges<Record<string, unknown>>;

/**
 * Gives undefined wherever a level is missing, also for the null customer of a refused token, so
 * an earlier answer of any shape can be handed in.
 */
const ordersOf = (response: unknown) =>
  (response as StorefrontResponse<{customer?: {orders?: OrderList} | null}> | undefined)?.data?.data?.customer?.orders;

/**
 * Has the shape of a real answer, so whoever reads customer.orders.pageInfo finds hasNextPage
 * false and stops paging.
 */
const noOrders = () => answerOf({customer: {orders: {pageInfo: {hasNextPage: false, hasPreviousPage: true}, edges: []}}});

export const orderMethods = {
  /** The customer's orders, newest first. */
  async orders(
    this: ShopifySource,
    {accessToken, ordersLimit}: {accessToken?: string; ordersLimit?: number},
    context: DataSourceContext = {},
  ): Promise<StorefrontResponse> {
    const {page = 1, prevRawResponse} = context;
    // A later page without the previous answer has nothing to continue from and is read like page
    // 1.
    const isLaterPage = page > 1 && Boolean(prevRawResponse);
    const after = isLaterPage ? cursorAfter(ordersOf(prevRawResponse)) : undefined;
    // Kept in a function so that no request goes out when the empty page is enough.
    const ask = () => {
      const declared = ['$customerAccessToken: String!', '$first: Int!', '$after: String'];
      const query = `${this.queryInContext('customerOrders', declared)} {
        customer(customerAccessToken: $customerAccessToken) {
          orders(first: $first, reverse: true, after: $after) {
            ${PAGE_INFO}
            edges { cursor node { ${getOrdersField()} } }
          }
        }
      }`;
      // A limit that is missing or 0 becomes 100. On the first page `after` is undefined, which
      // JSON leaves out, so the list starts at its newest order.
      const variables = {
        customerAccessToken: accessToken,
        first: wholeNumber(ordersLimit) || 100,
        after,
        ...this.contextVariables,
      };
      return askAsCustomer(this, query, variables);
    };
    // Without a cursor the store would begin again at the first page.
    const response = isLaterPage && !after ? noOrders() : await ask();
    // Guests are refused, and have no orders.
    if (accessToken) rootOf(response);
    // Filters also see the empty page that was never requested. A refusal of a signed-in customer
    // has already thrown above, so it does not get here.
    return applyFilters<StorefrontResponse | Promise<StorefrontResponse>>('shopify-orders-response', response, context);
  },

  /** Right after a checkout the id ends in "?key=…". */
  async orderById(this: ShopifySource, {orderId}: {orderId?: string}): Promise<StorefrontResponse> {
    const query = `${this.queryInContext('orderById', ['$id: ID!'])} {
      node(id: $id) { ... on Order { ${getOrdersField()} } }
    }`;
    const response = await this.gqlQuery({query, variables: {id: orderId, ...this.contextVariables}});
    const found = response.data?.data;
    // The filtered order replaces the node inside the same answer. An order that was not found
    // stays null and is not shown to the filters.
    if (found?.node) found.node = await applyFilters('shopify-order-item-response', found.node);
    return response;
  },

  // Reversed and cut to one, the list holds the newest order or nothing. A null customer is
  // returned as it came, where `orders` would pass the answer to rootOf.
  recentOrder(this: ShopifySource, {pageData}: {pageData?: {accessToken?: string}}) {
    const query = `${this.queryInContext('recentOrder', ['$customerAccessToken: String!'])} {
      customer(customerAccessToken: $customerAccessToken) {
        orders(first: 1, reverse: true) { edges { node { ${SHORT_ORDER} } } }
      }
    }`;
    return askAsCustomer(this, query, {customerAccessToken: pageData?.accessToken, ...this.contextVariables});
  },

  /** The order that a checkout of the store's older interface has become. */
  order(this: ShopifySource, {checkoutId}: {checkoutId?: string}) {
    // The order lies one level deeper than in orderById, at node.order instead of node.
    const query = `${this.queryInContext('checkoutOrder', ['$id: ID!'])} {
      node(id: $id) { ... on Checkout { id order { ${SHORT_ORDER} } } }
    }`;
    return this.gqlQuery({query, variables: {id: checkoutId, ...this.contextVariables}});
  },
};
