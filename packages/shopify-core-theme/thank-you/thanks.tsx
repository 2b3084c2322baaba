/*
 * Draws three blocks for the page a shopper sees once an order is placed: a strip with the app's
 * logo, a confirmation banner and a button that leads home. The banner and the button receive the
 * same kind of block props, but the banner uses them to look up the order id and the button takes
 * only `onAction`. The blocks share styles and no state, so each can be placed on its own.
 */
import {useOrderItem} from '#/commerce/orders/use-order-item';
import type {BlockViewProps} from '#/corvana-core/types';
import {CorvanaRemoteImage} from '#/corvana-screens/primitives/remote-image';
import {t} from '#/corvana-screens/texts/translations';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Button} from '#/corvana-ui/controls/button';
import {Icon} from '#/platform/icons';
import {StyleSheet, View} from '#/platform/views';
import {GROUND, LINE} from './section';

export function SuccessHeader() {
  return (
    <View style={styles.header}>
      <CorvanaRemoteImage name="APP_TITLE_IMAGE" resizeMode="contain" style={styles.logo} />
    </View>
  );
}

/** Thanks also when the order could not be read: the shopper has paid all the same. */
export function SuccessBanner(props: BlockViewProps) {
  // Only the line with the number depends on the id. For id 1001, where `t('Order')` gives
  // "Order", it reads "Order #1001"; without an id the line is left out, so "#undefined" cannot
  // appear.
  const {orderId} = useOrderItem(props);
  return (
    <View style={styles.banner}>
      <View style={styles.mark}>
        <Icon name="check" size={72} color="#FFFFFF" />
      </View>
      {orderId ? <ThemeText size="md">{`${t('Order')} #${orderId}`}</ThemeText> : null}
      <ThemeText accessibilityRole="header" fontFamily="bold" size="xl">
        Thank You!
      </ThemeText>
      <ThemeText fontFamily="bold" style={[styles.centred, styles.confirmed]}>
        Your order is confirmed
      </ThemeText>
      <ThemeText style={styles.centred}>We will keep you updated on your order status</ThemeText>
    </View>
  );
}

/**
 * The button does not navigate itself: it sends `GO_TO_HOME` through `onAction`.
 */
export function HomeButton({onAction}: BlockViewProps) {
  return (
    <View style={styles.footer}>
      <Button title="Continue Shopping" size="md" buttonStyle={styles.button} onPress={() => onAction({action: 'GO_TO_HOME'})} />
    </View>
  );
}

/**
 * `mark` is a circle because its radius of 64 is half its side of 128, so change them together.
 */
const styles = StyleSheet.create({
  header: {alignItems: 'center', padding: 12, borderBottomWidth: 1, borderColor: LINE, backgroundColor: GROUND},
  logo: {width: 160, height: 40},
  banner: {alignItems: 'center', gap: 6, paddingHorizontal: 16, paddingVertical: 48, backgroundColor: GROUND},
  mark: {
    width: 128,
    height: 128,
    borderRadius: 64,
    marginBottom: 16,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#2FA478',
  },
  centred: {textAlign: 'center'},
  confirmed: {fontSize: 20},
  footer: {padding: 12, backgroundColor: GROUND},
  button: {paddingVertical: 14},
});
