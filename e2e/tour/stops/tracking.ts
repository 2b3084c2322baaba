import type {Shop} from '../../../local-shop/shop';
import {page, type Stop} from '../stop';

const orderId = (number: number) => `gid://shopify/Order/${7000 + number}`;

export const shipment = (number: number, parcel = 1, totalShipments = 1) =>
  page('ShipmentDetails', {
    params: {
      orderId: orderId(number),
      orderName: String(number),
      awb: `VELX${number}${parcel}`,
      currentShipmentNumber: parcel,
      totalShipments,
    },
  });

function comesEarly(shop: Shop) {
  const parcel = shop.context().world.orders.find(({number}) => number === 1011)?.shipments[0];
  if (parcel) parcel.delayStatus = 'EARLY DELIVERY';
}

const ashas: Stop[] = [
  {name: 'tracking tile on the home page', cart: {'tug-rope': 1}, shows: ['You have an active order', 'View cart']},
  {
    name: 'tracking list',
    onMainRoad: true,
    open: {action: 'LIST_ORDER'},
    shows: ['Your Orders', 'Order #1014', 'Arriving in'],
    screens: 4,
  },
  {
    name: 'tracking order',
    onMainRoad: true,
    open: page('OrderDetailsV2', {params: {orderId: orderId(1013)}}),
    shows: ['Items will come in 2 deliveries', 'Total amount', 'already been packed'],
    screens: 2,
  },
  {
    name: 'tracking from the tile to the cancel drawer',
    steps: [{tap: 'Track now'}, {see: 'Pay in cash at the time of delivery'}, {tap: 'Cancel order'}],
    shows: ['Yes, cancel', 'Tug Rope'],
  },
  {
    name: 'tracking out for delivery',
    prepare: comesEarly,
    open: shipment(1011),
    shows: ['ARRIVING IN', 'DELIVERED EARLY', 'Delivery partner'],
  },
  {name: 'tracking delayed', open: shipment(1012), shows: ['RUNNING DELAYED', 'View tracking updates']},
  {
    name: 'tracking updates',
    open: shipment(1010),
    steps: [{tap: 'View tracking updates'}],
    shows: ['VELX10101', 'Your items could not be delivered'],
  },
  {name: 'tracking failed delivery', open: shipment(1010), steps: [{tap: 'Reschedule'}], shows: ['Reschedule delivery']},
  {
    name: 'tracking parcel sent back',
    open: shipment(1010),
    steps: [{tap: 'Reschedule'}, {tap: 'Cancel order'}, {see: 'Your Orders'}, {tapId: 'shipment-1010-1'}],
    shows: ['We are trying to cancel your order'],
  },
  {
    name: 'tracking delivered',
    onMainRoad: true,
    open: shipment(1009),
    shows: ['Yayy! Order delivered early', 'Return items', 'Reorder'],
  },
  {
    name: 'tracking return with the older services',
    switches: ['older-returns'],
    open: shipment(1007, 1, 2),
    shows: ['RETURN REQUESTED ON', 'View order details'],
  },
  {name: 'tracking rejected return', open: shipment(1006), shows: ['Request rejected', 'Try again']},
  {
    name: 'tracking refund',
    open: shipment(1004, 2, 2),
    steps: [{see: 'Your order has been refunded'}, {tap: 'View item summary'}],
    shows: ['Furnly Rattle Mouse'],
  },
  {
    name: 'tracking home after a refund',
    open: shipment(1004, 2, 2),
    steps: [{tap: 'Continue shopping'}],
    shows: ['Shop by need'],
  },
];

export const trackingStops = ashas.map((stop): Stop => ({...stop, signedIn: 'asha'}));
