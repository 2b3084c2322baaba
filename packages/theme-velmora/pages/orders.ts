/** What follows an order: tracking, cancelling, rescheduling, returning. */
import {FULL_SCREEN, ON_WHITE, type Pages} from '#/commerce/pages/parts';
import type {InAppPageDefinition} from '#/corvana-core/types';
import {own, pageOf, WHOLE_WHITE_SCREEN} from './layouts';

const ofOrder = (path: string) => `{{blockItem.node.${path}}}`;

const orderDetail = (): InAppPageDefinition => ({
  id: 'Order Details',
  title: 'Orders',
  attributes: {insideSafeAreaView: true, ...FULL_SCREEN},
  blocks: [
    own('order-detail', {
      data: '{{blockData}}',
      orderId: ofOrder('name.replace("#","")'),
      orderDate: "{{momentJS(blockItem.node.processedAt,'MMMM DD, YYYY [at] h:mm A')}}",
      topNotice: '{{[]}}',
      can_repeat_order: '{{false}}',
      status: ofOrder('fulfillmentStatus'),
      totalPrice: ofOrder('totalPrice'),
      paymentMethod: ofOrder('financialStatus'),
      orderFulfillment: ofOrder('successfulFulfillments'),
      numberOfItems: ofOrder('lineItems.edges.length'),
      canCancelOrder: '{{false}}',
    }),
  ],
});

/** The button of a short page stands at the foot of the screen, that of a long one at its end. */
const FILLED = {flexGrow: 1};

const screen = (name: string) => pageOf(name, WHOLE_WHITE_SCREEN);

/** Fills the screen under the page's own header, so that its button stands at the foot. */
const underHeader = (name: string) => pageOf(name, {insideSafeAreaView: true, ...ON_WHITE});

export const orderPages = (): Pages => ({
  orderDetail: orderDetail(),
  MyAccountOrders: pageOf('profile-card', undefined, 'My Orders'),
  OrderList: screen('order-list-v2'),
  OrderDetailsV2: screen('order-details-v2'),
  ShipmentDetails: screen('shipment-details'),
  CancelOrder: pageOf('cancel-order'),
  CancelConfirmed: pageOf('cancel-order-confirmed', {
    renderInScroll: true,
    scrollViewContentContainerStyle: FILLED,
    ...FULL_SCREEN,
  }),
  CancelOrderReasonsV2: screen('cancel-order-reasons-v2'),
  CancelOrderSuccessV2: screen('cancel-order-success-v2'),
  RescheduleDelivery: screen('reschedule-delivery'),
  RescheduleDeliverySuccess: screen('reschedule-delivery-success'),
});

export const returnPages = (): Pages => ({
  ReturnOrder: underHeader('return-order'),
  ReturnOrderUploadImages: pageOf('return-order-upload-images'),
  ConfirmReturn: underHeader('confirm-return'),
  ReturnRequestSubmitted: underHeader('return-request-submitted'),
  ReturnOrderFlow: underHeader('return-order-flow'),
  ReturnDetails: underHeader('return-details'),
  ReturnOrderV2: screen('return-order-v2'),
  ReturnOrderFlowV2: screen('return-order-flow-v2'),
  ReturnDoneV2: screen('return-done-v2'),
  ReturnReviewV2: screen('return-review'),
});
