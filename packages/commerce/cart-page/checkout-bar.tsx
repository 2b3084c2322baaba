import {CheckoutButton} from '#/commerce/cart-page/parts/checkout-button';
import type {BlockViewProps} from '#/corvana-core/types';
import {useCart} from './use-cart';

/** The checkout bar for pages that do not say themselves what it starts. */
export function CheckoutButtonContainer({onAction, attributes, clientId}: BlockViewProps) {
  const {totalQuantity, openCheckout, cartTotalPayable} = useCart({onAction});
  const bar = {
    ...attributes,
    viewCartText: 'Checkout',
    onPress: () => openCheckout(),
    itemCount: String(totalQuantity ?? 0),
    totalPrice: cartTotalPayable,
  };
  return <CheckoutButton clientId={clientId} onAction={onAction} attributes={bar} />;
}
