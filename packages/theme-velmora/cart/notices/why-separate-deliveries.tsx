/*
 * Explains in a sheet from below the cart why one order comes in several deliveries: a picture of
 * a map with routes over it, a short text and a button. It keeps no state. The parent decides
 * through visible whether the sheet is open, and both the sheet and the button report back through
 * onClose.
 */
import {Image} from '#/platform/images';
import {StyleSheet, Text, View} from '#/platform/views';
import {MainButton} from '../../design/button';
import {TargetView, useTarget} from '../../design/campaign-target';
import separateDeliveriesPicture from '../../design/pictures/places/separate-deliveries.svg';
import {ThemeSheet} from '../../design/theme-sheet';
import {spacing} from '../../design/tokens';
import {look} from '../look';
import routes from './delivery-routes.svg';

export function WhySeparateDeliveries({visible, onClose}: {visible: boolean; onClose(): void}) {
  const okay = useTarget('cart', 'okay-got-it-button');
  // The sheet is told to draw no close button, so the button under the text is the one that this
  // content offers.
  return (
    <ThemeSheet visible={visible} onClose={onClose} backdrop={0.45} closeButton="none">
      <TargetView page="cart" label="why-separate-deliveries-map">
        <Image source={separateDeliveriesPicture} style={styles.map} />
        <Image source={routes} style={[styles.map, styles.routes]} />
        <View style={look.divider} />
        <View style={styles.texts}>
          <Text accessibilityRole="header" style={look.title}>
            Why separate deliveries?
          </Text>
          <Text style={[look.text, styles.reason]}>
            To get your items to you as fast as possible, your order will arrive in multiple deliveries
          </Text>
          <MainButton {...okay} title="Okay, got it" onPress={onClose} style={look.button} />
        </View>
      </TargetView>
    </ThemeSheet>
  );
}

/**
 * Both pictures take the map style, full width and 190 high. The absolute position lifts the
 * routes out of the flow, so they lie on the map; another size for one of them would shift the
 * routes against it.
 */
const styles = StyleSheet.create({
  map: {width: '100%', height: 190},
  routes: {position: 'absolute'},
  texts: {gap: spacing.small, padding: spacing.md},
  reason: {marginBottom: spacing.small, lineHeight: 20},
});
