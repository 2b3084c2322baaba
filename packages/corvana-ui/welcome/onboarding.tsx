/*
 * Draws a picture over the whole screen, a skip button in the upper corner, and the logo, text and
 * login button at the bottom. WelcomeFrame places these parts and decides whether skip shows;
 * Onboarding makes them and wires the presses. The presses take different ways: skip hands
 * skipAction to onAction itself, while login goes through actionOnPressHelper with the whole
 * props.
 */
import type {ReactNode} from 'react';
import {redactAction} from '#/corvana-core/analytics/redact-action';
import type {Action} from '#/corvana-core/types';
import {actionOnPressHelper} from '#/corvana-screens/actions/press';
import {CorvanaRemoteImage} from '#/corvana-screens/primitives/remote-image';
import type {ImageSource} from '#/platform/images';
import {useSafeAreaInsets} from '#/platform/safe-area';
import {StyleSheet, View} from '#/platform/views';
import {AppImage} from '../atoms/app-image';
import type {PressableBlockProps} from '../atoms/presses';
import {ThemeText} from '../atoms/theme-text';
import {Button} from '../controls/button';

export interface WelcomeAttributes {
  skippable?: boolean;
  skipAction?: Action;
  logoSrc?: ImageSource;
  text?: string;
  buttonColor?: string;
  roundedButton?: boolean;
}

/** The splash picture, with the skip button in its corner and the rest under the logo. */
export function WelcomeFrame({
  attributes,
  skip,
  children,
}: {
  attributes: WelcomeAttributes;
  skip: ReactNode;
  children: ReactNode;
}) {
  // Only undefined takes the default, so skip shows unless the page turns it off.
  const {skippable = true, logoSrc} = attributes;
  // The insets are added to the fixed distances: with a top inset of 47 the skip button sits 59
  // below the edge.
  const {top, bottom} = useSafeAreaInsets();
  return (
    <View style={styles.screen}>
      <CorvanaRemoteImage name="SPLASH_IMAGE" resizeMode="cover" style={StyleSheet.absoluteFill} />
      {skippable ? <View style={[styles.corner, {top: top + 12}]}>{skip}</View> : null}
      <View style={[styles.content, {paddingBottom: bottom + 24}]}>
        {logoSrc ? (
          <AppImage accessibilityIgnoresInvertColors={false} src={logoSrc} resizeMode="contain" style={styles.logo} />
        ) : null}
        {children}
      </View>
    </View>
  );
}

/** The welcome over the splash picture. */
export function Onboarding(props: PressableBlockProps<WelcomeAttributes>) {
  // The default is a blank, which is truthy, so a missing text still draws a line and takes up its
  // room, while an empty string draws none.
  const {skipAction, text = ' ', buttonColor, roundedButton} = props.attributes;
  const skip = () => {
    // The action is redacted for the log alone; onAction gets it whole. Without a skipAction the
    // press does nothing more than log undefined.
    console.log(skipAction && redactAction(skipAction));
    if (skipAction) props.onAction?.(skipAction);
  };
  return (
    <WelcomeFrame
      attributes={props.attributes}
      skip={<Button title="Skip" size="sm" color="#E9EDF1" textColor="#1B1B1B" onPress={skip} buttonStyle={styles.skip} />}
    >
      {text ? <ThemeText style={styles.text}>{text}</ThemeText> : null}
      <Button
        title="Login"
        color={buttonColor || '#1B1B1B'}
        onPress={actionOnPressHelper(props)}
        buttonStyle={[styles.login, {borderRadius: roundedButton ? 40 : 0}]}
      />
    </WelcomeFrame>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, justifyContent: 'flex-end'},
  corner: {position: 'absolute', end: 12},
  skip: {paddingVertical: 8, paddingHorizontal: 16},
  content: {alignItems: 'center', gap: 16, paddingHorizontal: 24},
  logo: {width: 200, height: 60},
  text: {textAlign: 'center'},
  login: {alignSelf: 'stretch', paddingVertical: 14},
});
