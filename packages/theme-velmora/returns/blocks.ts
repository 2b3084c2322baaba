/*
 * Ties the block names for cancelling, rescheduling and returning an order to their views. Each
 * view is wrapped by forCustomers and comes from one module that is imported on demand.
 */
import {blockType} from '#/corvana-core/plugins/blocks';
import {laterViews} from '#/corvana-screens/blocks/later-views';
import {forCustomers} from '../shell/customers-only';

/**
 * The import stands inside a function, so listing the blocks doesn't load the views by itself.
 */
const later = laterViews(() => import('./views.later'));

/**
 * The string given to later has to name a view in views.later. It need not mirror the block name:
 * return-review leads to ReturnReviewV2. Names with and without v2 are separate blocks, both
 * registered.
 */
export const returnBlocks = [
  blockType('theme-velmora/cancel-order-reasons-v2', forCustomers(later('CancelOrderReasonsV2'))),
  blockType('theme-velmora/cancel-order-success-v2', forCustomers(later('CancelOrderSuccessV2'))),
  blockType('theme-velmora/reschedule-delivery', forCustomers(later('RescheduleDelivery'))),
  blockType('theme-velmora/reschedule-delivery-success', forCustomers(later('RescheduleDeliverySuccess'))),
  blockType('theme-velmora/return-order-v2', forCustomers(later('ReturnOrderV2'))),
  blockType('theme-velmora/return-order-flow-v2', forCustomers(later('ReturnOrderFlowV2'))),
  blockType('theme-velmora/return-review', forCustomers(later('ReturnReviewV2'))),
  blockType('theme-velmora/return-done-v2', forCustomers(later('ReturnDoneV2'))),
  blockType('theme-velmora/return-order', forCustomers(later('ReturnOrder'))),
  blockType('theme-velmora/return-order-flow', forCustomers(later('ReturnOrderFlow'))),
  blockType('theme-velmora/confirm-return', forCustomers(later('ConfirmReturn'))),
  blockType('theme-velmora/return-request-submitted', forCustomers(later('ReturnRequestSubmitted'))),
  blockType('theme-velmora/return-details', forCustomers(later('ReturnDetails'))),
];
