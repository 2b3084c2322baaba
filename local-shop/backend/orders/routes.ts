/*
 * Answers questions about orders: lists, details, single parcels, courier scans and the classic
 * page. Most handlers for one order go through `ofOrder`, which finds the order, hands it to a
 * reader and turns a missing result into a 404; the lists start from `ordersOf` instead. The
 * answers are built elsewhere from the order and the origin of the request. The routes that change
 * orders are mounted last, under the same `/order` prefix.
 */
import {type Context, Hono} from 'hono';
import {findVariant} from '../../storefront/shelf';
import type {Order, Shipment, ShopContext} from '../../types';
import {listEntry, orderDetails, shipmentDetails} from './answers';
import {orderChangeRoutes} from './changes';
import {classicOrderPage} from './classic';
import {findOrder, isOnItsWay, scansOf} from './warehouse';

const inBothVersions = (path: string) => [`/order/post-order/${path}`, `/order/post-order/${path}/v2`];
const originOf = ({req}: Context) => new URL(req.url).origin;
/**
 * A failed delivery still counts as active, although `isOnItsWay` leaves it out.
 */
const isActive = (shipment: Shipment) => isOnItsWay(shipment) || shipment.status === 'Delivery failed';

/** Lists of orders, their parcels and where those are. */
export function orderRoutes(shop: ShopContext) {
  const routes = new Hono();

  // The newest order, with the highest id, comes first, and the paging of the list depends on
  // that. `filter` makes a new array, so sorting does not disturb the orders of the shop.
  const ordersOf = (customerId: string) =>
    shop.world.orders.filter((order) => String(order.customerId) === customerId).sort((one, other) => other.id - one.id);

  /** Answers what `read` finds in the order that the request names. */
  const ofOrder = (read: (order: Order, context: Context) => object | undefined) => (context: Context) => {
    // The classic page names the order in its path, the other routes in the query.
    const order = findOrder(shop.world, context.req.param('order') ?? context.req.query('orderId'));
    const response = order && read(order, context);
    // A reader that returns undefined means that the order exists but the parcel does not, hence
    // the two messages.
    return response ? context.json({response}) : context.json({message: order ? 'No such shipment' : 'No such order'}, 404);
  };

  /** By its waybill, or else by what it holds. A request with neither means the parcel that has no waybill. */
  function parcelOf({shipments}: Order, {req}: Context) {
    const {awb, skus} = req.query();
    // The waybill wins when both are sent. With neither, both sides become the empty string, which
    // picks the first parcel without a waybill.
    if (awb || !skus) return shipments.find((shipment) => (shipment.awb ?? '') === (awb ?? ''));
    // The SKUs are compared as one text, so a request must list them in the order of the parcel's
    // lines, joined by commas without spaces.
    const skusOf = ({lines}: Shipment) => lines.map(({variantId}) => findVariant(shop.world, variantId)?.variant.sku).join(',');
    return shipments.find((shipment) => skusOf(shipment) === skus);
  }

  routes.on('GET', inBothVersions('list'), (context) => {
    const {customerId, pageSize, endCursor} = context.req.query();
    const size = Number(pageSize);
    if (!customerId || !(size > 0)) return context.json({message: 'customerId and pageSize are needed'}, 400);
    // The cursor is the encoded id of the last order already shown; without one, infinity lets
    // every order through. Comparing ids instead of counting positions keeps a newer order from
    // shifting the pages.
    const before = endCursor ? Number(Buffer.from(endCursor, 'base64url').toString()) : Number.POSITIVE_INFINITY;
    const rest = ordersOf(customerId).filter(({id}) => id < before);
    const page = rest.slice(0, size);
    const last = page.at(-1);
    // With 12 orders and a page size of 10, the first page has 12 left and so a next page; the
    // second has 2 left and none. An empty page has no cursor.
    const pageData = {hasNextPage: rest.length > size, endCursor: last && Buffer.from(String(last.id)).toString('base64url')};
    return context.json({response: {orderData: page.map((order) => listEntry(shop, order, originOf(context))), pageData}});
  });

  routes.on(
    'GET',
    inBothVersions('details'),
    ofOrder((order, context) => orderDetails(shop, order, originOf(context))),
  );

  routes.on(
    'GET',
    inBothVersions('shipment'),
    ofOrder((order, context) => {
      const shipment = parcelOf(order, context);
      return shipment && shipmentDetails(shop, order, shipment, originOf(context));
    }),
  );

  routes.get(
    '/order/post-order/shipment/journey',
    ofOrder((order, context) => {
      const shipment = parcelOf(order, context);
      return shipment && scansOf(order, shipment);
    }),
  );

  routes.get('/order/v2/get-order-tracking/:customer', (context) => {
    // One active parcel is enough, and the order is then shown with all its parcels, delivered
    // ones too.
    const active = ordersOf(context.req.param('customer')).filter(({shipments}) => shipments.some(isActive));
    const response = active.map((order) => {
      const {orderId, orderName, created_at, shipments} = listEntry(shop, order, originOf(context));
      return {
        orderId,
        orderName,
        created_at,
        line_items: shipments.flatMap(({line_items}) => line_items),
        shipments: shipments.map(({awb, line_items}) => ({awb, line_items})),
        isMultishipment: shipments.length > 1,
      };
    });
    return context.json({response});
  });

  routes.get(
    '/order/web-order-page-data/:order',
    ofOrder((order, context) => classicOrderPage(shop, order, originOf(context))),
  );

  routes.get('/features/self_serve/is-visible', (context) =>
    context.req.query('platform') ? context.json({visible: true}) : context.json({message: 'platform is needed'}, 400),
  );

  return routes.route('/order', orderChangeRoutes(shop));
}
