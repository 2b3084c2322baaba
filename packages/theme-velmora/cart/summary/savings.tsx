/** Two looks for what the cart saves. Both also settle the surprise gifts, so a page has one of them. */
import {useCart} from '#/commerce/cart-page/use-cart';
import type {BlockViewProps, OnAction} from '#/corvana-core/types';
import {Icon} from '#/platform/icons';
import {Gradient, StyleSheet, Text, View} from '#/platform/views';
import {TargetView} from '../../design/campaign-target';
import {color, spacing} from '../../design/tokens';
import {useSurpriseGifts} from '../gifts/surprise-gift';
import {look, RADIUS} from '../look';

/**
 * The gifts are settled before the savings are looked at, so that happens also in a cart that
 * saves nothing. The number decides whether there is something to tell, and the text with its
 * currency is what gets shown; at 0 or below the result is undefined and both looks draw nothing.
 */
function useSavings(onAction: OnAction): string | undefined {
  useSurpriseGifts(onAction);
  const {cartTotalSavings, cartTotalSavingsWithCurrency} = useCart();
  return cartTotalSavings > 0 ? cartTotalSavingsWithCurrency : undefined;
}

/**
 * The look as a coloured strip, centred and with an icon.
 */
export function CartSavings({onAction}: BlockViewProps) {
  const savings = useSavings(onAction);
  return savings ? (
    <TargetView page="cart" label="cart-savings">
      <Gradient colors={['#1F9648', '#0F7A05']} from={[0, 0]} to={[1, 0]} style={[look.row, styles.strip]}>
        <Icon name="percent" size={14} color={color.white} />
        <Text style={[look.text, look.white]}>
          You have saved <Text style={look.bold}>{savings}</Text>
        </Text>
      </Gradient>
    </TargetView>
  ) : null;
}

/**
 * The look as a plain band, without a campaign target around it.
 */
export function ThankNote({onAction}: BlockViewProps) {
  const savings = useSavings(onAction);
  return savings ? (
    <View style={styles.band}>
      <Text style={[look.text, look.green, look.centred]}>
        Your total savings <Text style={look.bold}>{savings}</Text>
      </Text>
    </View>
  ) : null;
}

/**
 * The strip is rounded at its top corners only, while the band is rounded all round and keeps a
 * gap below.
 */
const styles = StyleSheet.create({
  strip: {justifyContent: 'center', padding: spacing.small, borderTopLeftRadius: RADIUS, borderTopRightRadius: RADIUS},
  band: {marginBottom: spacing.base, padding: spacing.base, borderRadius: 8, backgroundColor: color.light_green},
});
