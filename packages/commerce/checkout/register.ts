import {lookForMissedOrder} from './missed-order';
import {checkoutSheetListeners} from './sheet';

/** Once, when the app starts. */
export function registerCheckout(): void {
  checkoutSheetListeners.initialize();
  lookForMissedOrder();
}
