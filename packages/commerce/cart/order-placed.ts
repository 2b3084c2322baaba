import {showAlert} from '#/platform/overlays';

/** For an order that the app only learns of because its cart is gone: the shopper must not order the same again. */
export const tellOrderPlaced = (): void => showAlert('Your order was placed. You find it in "My orders".');

export const ORDER_UNCONFIRMED = 'Your order could not be confirmed. Please look at "My orders" before you try again.';
