/*
 * Draws a strip with the cart's item count and the amount to pay, and as a side effect copies the
 * cart's payable figure into a shared store. The two numbers have separate sources: the strip
 * prints what useAmountToPay returns, while the store gets payable from cartFigures. Each is
 * tested for being finite on its own, so the store can be filled while nothing is drawn.
 */
import {useEffect} from 'react';
import {useCart} from '#/commerce/cart-page/use-cart';
import {StyleSheet, Text} from '#/platform/views';
import {cartFigures} from '../../cart/figures';
import {color, font, spacing} from '../../design/tokens';
import {totalUpdatedPrice} from '../../stores/stores';
import {useAmountToPay} from '../amount';

export const TotalStrip = ({quantity = 0, total}: {quantity?: number; total: string}) => (
  <Text style={styles.strip}>{`${quantity} ${quantity === 1 ? 'Item' : 'Items'} added | Total - ${total}`}</Text>
);

export function StickyCheckoutHeader() {
  const {cart, totalQuantity} = useCart();
  const amount = useAmountToPay(cart);
  const {payable} = cartFigures(cart);
  useEffect(() => {
    // A payable that is not finite is skipped, which leaves the store's earlier value standing.
    if (Number.isFinite(payable)) totalUpdatedPrice.getState().setTotalPriceUpdated(payable);
  }, [payable]);
  return Number.isFinite(amount) ? <TotalStrip quantity={totalQuantity} total={`₹${amount}`} /> : null;
}

const styles = StyleSheet.create({
  strip: {
    overflow: 'hidden',
    padding: spacing.base,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    textAlign: 'center',
    fontFamily: font.family.lato_bold,
    fontSize: font.size.small,
    color: color.orange_text,
    backgroundColor: color.light_orange,
  },
});
