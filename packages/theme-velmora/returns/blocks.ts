import {blockType} from '#/corvana-core/plugins/blocks';
import {CancelOrderSuccessV2} from './cancel/cancelled-page';
import {CancelOrderReasonsV2} from './cancel/reasons-page';
import {ConfirmReturn} from './classic/confirm-page';
import {ReturnDetails} from './classic/details/details-page';
import {ReturnOrder} from './classic/picker-page';
import {ReturnOrderFlow} from './classic/steps-page';
import {ReturnRequestSubmitted} from './classic/submitted-page';
import {ReturnOrderFlowV2} from './items/answers-page';
import {ReturnOrderV2} from './items/picker-page';
import {RescheduleDelivery} from './reschedule/reschedule-page';
import {RescheduleDeliverySuccess} from './reschedule/rescheduled-page';
import {ReturnDoneV2} from './review/done-page';
import {ReturnReviewV2} from './review/review-page';

export const returnBlocks = [
  blockType('theme-velmora/cancel-order-reasons-v2', () => CancelOrderReasonsV2),
  blockType('theme-velmora/cancel-order-success-v2', () => CancelOrderSuccessV2),
  blockType('theme-velmora/reschedule-delivery', () => RescheduleDelivery),
  blockType('theme-velmora/reschedule-delivery-success', () => RescheduleDeliverySuccess),
  blockType('theme-velmora/return-order-v2', () => ReturnOrderV2),
  blockType('theme-velmora/return-order-flow-v2', () => ReturnOrderFlowV2),
  blockType('theme-velmora/return-review', () => ReturnReviewV2),
  blockType('theme-velmora/return-done-v2', () => ReturnDoneV2),
  blockType('theme-velmora/return-order', () => ReturnOrder),
  blockType('theme-velmora/return-order-flow', () => ReturnOrderFlow),
  blockType('theme-velmora/confirm-return', () => ConfirmReturn),
  blockType('theme-velmora/return-request-submitted', () => ReturnRequestSubmitted),
  blockType('theme-velmora/return-details', () => ReturnDetails),
];
