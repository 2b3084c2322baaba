/*
 * Draws the checkbox and the sentence of consent beneath the sign-up fields. It keeps no state:
 * `useSignUp` owns the tick, passes it in as `isAccepted` and flips it through `onToggle`, while
 * the policy links go out through `onAction`.
 */
import {onShopSite} from '#/commerce/web-view/shop-origins';
import type {OnAction} from '#/corvana-core/types';
import {Image} from '#/platform/images';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {face} from '../../design/face';
import tickedPicture from '../../design/pictures/signs/ticked.svg';
import untickedPicture from '../../design/pictures/signs/unticked.svg';
import {colors} from '../colors';

interface TermsRowProps {
  isAccepted: boolean;
  onToggle(): void;
  onAction: OnAction;
}

export function TermsRow({isAccepted, onToggle, onAction}: TermsRowProps) {
  // `policy` becomes the last part of the path, so 'privacy-policy' opens
  // `/policies/privacy-policy` on the shop's site.
  const link = (title: string, policy: string) => (
    <Text
      accessibilityRole="link"
      style={styles.link}
      onPress={() => onAction({action: 'OPEN_WEBVIEW', params: {url: onShopSite(`/policies/${policy}`)}})}
    >
      {title}
    </Text>
  );
  // The box is 22 wide and `hitSlop` adds 12 on either side, for a target of 46. The plain words
  // carry their own `onToggle` and the links don't, so tapping a policy opens it without changing
  // the tick.
  return (
    <View style={styles.row}>
      <Touchable
        accessibilityRole="checkbox"
        accessibilityLabel="I agree to the terms"
        aria-checked={isAccepted}
        activeOpacity={0.8}
        hitSlop={12}
        onPress={onToggle}
      >
        <Image source={isAccepted ? tickedPicture : untickedPicture} style={styles.box} />
      </Touchable>
      <Text style={styles.words}>
        <Text onPress={onToggle}>{'I agree to Velmora '}</Text>
        {link('Terms & Conditions', 'terms-of-service')}
        <Text onPress={onToggle}>{' and '}</Text>
        {link('Privacy Policy', 'privacy-policy')}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: 10, marginTop: 4},
  box: {width: 22, height: 22},
  words: {...face('book', 'small', colors.text5), flex: 1, lineHeight: 21},
  link: {...face('medium', 'small', colors.link), textDecorationLine: 'underline'},
});
