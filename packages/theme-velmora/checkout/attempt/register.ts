import {CART_GONE} from '#/commerce/cart/gone-cart';
import type {ShopifyCart} from '#/commerce/types';
import {onEvent} from '#/corvana-core/hooks/events';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {onLatePayment} from '#/platform/payment';
import {followDoubtful, hearLateSuccess, lookForOrderOf} from './doubtful';
import {useAttempt} from './state';
import {mayBePaid, withoutOrdered} from './unbought';
import {explainPaidCart} from './vanished-cart';

function hearOfGoneCart(id: string): void {
  lookForOrderOf(id);
  void explainPaidCart(id);
}

/** Once, when the app starts: what has to be noticed of payments wherever the shopper is. The rules load when they are needed. */
export function registerPayments(): void {
  addFilter('cart-to-restore', 'payments', (cart: ShopifyCart) => {
    hearOfGoneCart(cart.id);
    return withoutOrdered(cart);
  });
  addFilter('cart-ordered-if-gone', 'payments', (isOrdered: boolean, cart: ShopifyCart) => isOrdered && !mayBePaid(cart));
  onEvent(CART_GONE, hearOfGoneCart);
  onLatePayment((success) => hearLateSuccess(success));
  useAttempt.subscribe(({isRunning}, before) => !isRunning && before.isRunning && followDoubtful());
}
