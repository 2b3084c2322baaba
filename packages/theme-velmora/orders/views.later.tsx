export {Cancel} from './classic/cancel/cancel';
export {CancelConfirmed} from './classic/cancel/confirmed';
export {OrderDetail} from './classic/detail/order-detail';
export {OrderCard, OrderHeaderIcon} from './classic/order-card';
export {OrderDetailsV2} from './details/order-details';
export {OrderList} from './list/order-list';
export {ShipmentDetailsPage} from './shipment/shipment-page';
