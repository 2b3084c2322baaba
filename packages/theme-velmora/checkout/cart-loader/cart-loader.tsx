/*
 * Shows the logo and a status line while loadCart does the work for which the page was opened.
 * That work starts once, after the first render, and loadCart also leaves the page; the component
 * itself only changes the status text when it is called back.
 */
import {useEffect, useState} from 'react';
import {getOption} from '#/corvana-core/settings/build-config';
import type {BlockViewProps} from '#/corvana-core/types';
import logo from '#/files/logo.png';
import {useWindowSize} from '#/platform/device';
import {Image} from '#/platform/images';
import {StyleSheet, Text, View} from '#/platform/views';
import {color, font, spacing} from '../../design/tokens';
import {loadCart} from './load-cart';

export function CartLoader({onAction, currentAction}: BlockViewProps) {
  const {height} = useWindowSize();
  const [status, setStatus] = useState('Adding Products to Cart ....');

  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the page opens
  useEffect(() => {
    // Opening this page changes the cart, so a page of another site cannot name one.
    const {checkoutToken} = ((!currentAction?.isForeign && currentAction?.params?.pageData) || {}) as {checkoutToken?: unknown};
    // The token may be anything, since loadCart takes only a non-empty string that differs from
    // the one fetched last. A foreign action or missing page data gives undefined, and then just a
    // pending payment is looked at.
    loadCart(checkoutToken, onAction, () => setStatus('Checking Order Status ....')).catch((error) =>
      console.error('The cart did not open:', error),
    );
  }, []);

  return (
    <View style={[styles.page, {height}]}>
      <Image
        accessibilityIgnoresInvertColors={false}
        source={getOption('shop_logo_url') || logo}
        fit="contain"
        accessibilityLabel="Velmora"
        style={styles.logo}
      />
      <Text accessibilityLiveRegion="polite" style={styles.status}>
        {status}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: {alignItems: 'center', justifyContent: 'center', gap: spacing.md, backgroundColor: color.light_grey},
  logo: {width: 160, height: 60},
  status: {fontFamily: font.family.lato_regular, fontSize: font.size.semi, color: color.dark_grey},
});
