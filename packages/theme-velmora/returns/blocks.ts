import {blockType} from '#/corvana-core/plugins/blocks';
import {laterViews} from '#/corvana-screens/blocks/later-views';

const later = laterViews(() => import('./views.later'));

export const returnBlocks = [
  blockType('theme-velmora/cancel-order-reasons-v2', later('CancelOrderReasonsV2')),
  blockType('theme-velmora/cancel-order-success-v2', later('CancelOrderSuccessV2')),
  blockType('theme-velmora/reschedule-delivery', later('RescheduleDelivery')),
  blockType('theme-velmora/reschedule-delivery-success', later('RescheduleDeliverySuccess')),
  blockType('theme-velmora/return-order-v2', later('ReturnOrderV2')),
  blockType('theme-velmora/return-order-flow-v2', later('ReturnOrderFlowV2')),
  blockType('theme-velmora/return-review', later('ReturnReviewV2')),
  blockType('theme-velmora/return-done-v2', later('ReturnDoneV2')),
  blockType('theme-velmora/return-order', later('ReturnOrder')),
  blockType('theme-velmora/return-order-flow', later('ReturnOrderFlow')),
  blockType('theme-velmora/confirm-return', later('ConfirmReturn')),
  blockType('theme-velmora/return-request-submitted', later('ReturnRequestSubmitted')),
  blockType('theme-velmora/return-details', later('ReturnDetails')),
];
