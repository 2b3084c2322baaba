/** What Calvetto's own code may take; no page definition can name these. */
export {ConfirmFit} from './fit/confirm-fit';
export {apiProductStatus} from './fit/order-module';
export {expandVariantToProducts, pdpBlocks} from './products';
export {TimeSlotBooking} from './web-forms/size-profile';
