import {addFilter} from '#/corvana-core/hooks/hooks';
import type {InAppPageDefinition} from '#/corvana-core/types';
import {lookForMissedOrder} from './missed-order';
import {paymentPage} from './payment-page';
import {checkoutSheetListeners} from './sheet';

/** Once, when the app starts. A page that is there already stays. */
export function registerCheckout(): void {
  addFilter('corvana-app-pages', 'local-config', (pages: Record<string, InAppPageDefinition>) => ({
    CheckoutPaymentWebview: paymentPage,
    ...pages,
  }));
  checkoutSheetListeners.initialize();
  lookForMissedOrder();
}
