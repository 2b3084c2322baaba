import {CART_GONE} from '#/commerce/cart/gone-cart';
import type {ShopifyCart} from '#/commerce/types';
import {onEvent} from '#/corvana-core/hooks/events';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {onLatePayment} from '#/platform/payment';
import {followDoubtful, hearLateSuccess} from './doubtful';
import {useAttempt} from './state';
import {mayBePaid, withoutOrdered} from './unbought';
import {explainPaidCart, leaveToPress} from './vanished-cart';

/** Once, when the app starts: what has to be noticed of payments wherever the shopper is. The rules load when they are needed. */
export function registerPayments(): void {
  addFilter('cart-to-restore', 'payments', (cart: ShopifyCart) => {
    const {isRunning, status} = useAttempt.getState();
    // A press tells by itself what it finds. Its screen is still hidden then; behind the others a change can find the cart gone.
    if (isRunning && status === 'hidden') leaveToPress(cart.id);
    else void explainPaidCart(cart.id);
    return withoutOrdered(cart);
  });
  addFilter('cart-ordered-if-gone', 'payments', (isOrdered: boolean, cart: ShopifyCart) => isOrdered && !mayBePaid(cart));
  onEvent(CART_GONE, (id: string) => void explainPaidCart(id));
  onLatePayment((success) => hearLateSuccess(success));
  useAttempt.subscribe(({isRunning}, before) => !isRunning && before.isRunning && followDoubtful());
}
