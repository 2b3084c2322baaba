/*
 * Gives the sign-in forms their common layout. The frame puts the logo and the caller's fields in
 * a scrolling area and sets the foot beneath it, outside the scroll, so a long form doesn't push
 * it away. The main button and the foot band are pieces that callers place in those two slots.
 */
import type {ReactNode} from 'react';
import {KeyboardAvoiding, ScrollView, StyleSheet, View} from '#/platform/views';
import {color, spacing} from '../../../corvana-ui/theme/tokens';
import {Button, type ButtonProps} from '../../buttons/button';
import {arrange} from '../../primitives/arrange';
import {CorvanaText} from '../../primitives/corvana-text';
import {AppImage} from '../../primitives/images';
import {WhiteBox} from '../../primitives/white-box';

export interface Branded {
  /**
   * Missing or empty, it drops the picture along with its height and margin, so no gap remains.
   */
  logoUrl?: string;
}

/** A form under the shop's logo, clear of the keyboard. */
export function SignInFrame({logoUrl, foot, children}: Branded & {foot?: ReactNode; children: ReactNode}) {
  // With 'handled', a press on a button counts at once while the keyboard is open; by default the
  // first tap would only close the keyboard.
  return (
    <KeyboardAvoiding style={styles.grows}>
      <WhiteBox style={styles.grows}>
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.form}>
          {logoUrl ? <AppImage accessibilityIgnoresInvertColors={false} uri={logoUrl} fit="contain" style={styles.logo} /> : null}
          {children}
        </ScrollView>
        {foot}
      </WhiteBox>
    </KeyboardAvoiding>
  );
}

/**
 * Props come after the presets, so a caller can override the size and status or add to them, as
 * with outline.
 */
export const MainButton = ({label, ...props}: ButtonProps & {label: string}) => (
  <Button baseSize status="dark" {...props}>
    {label}
  </Button>
);

/** The way to the other form. */
export function FootBand({question, answer, onPress}: {question: string; answer: string; onPress?(): unknown}) {
  return (
    <View style={[arrange.row, arrange.padded, styles.band]}>
      <CorvanaText status="demiDark">{question}</CorvanaText>
      <Button small status="light" onPress={onPress}>
        {answer}
      </Button>
    </View>
  );
}

/**
 * Growing makes the content of a short form as tall as the scroll view, without which
 * justifyContent would have no room to centre it.
 */
const styles = StyleSheet.create({
  grows: {flexGrow: 1, flexShrink: 1},
  form: {flexGrow: 1, justifyContent: 'center', padding: spacing.md},
  logo: {alignSelf: 'center', width: '50%', height: 80, marginBottom: spacing.lg},
  band: {justifyContent: 'center', backgroundColor: color.light},
});
