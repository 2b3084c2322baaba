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

interface Attributes {
  skippable?: boolean;
  skipAction?: Action;
  logoSrc?: ImageSource;
  text?: string;
  buttonColor?: string;
  roundedButton?: boolean;
}

/** The welcome over the splash picture. */
export function Onboarding(props: PressableBlockProps<Attributes>) {
  const {skippable = true, skipAction, logoSrc, text = ' ', buttonColor, roundedButton} = props.attributes;
  const {top, bottom} = useSafeAreaInsets();
  const skip = () => {
    console.log(skipAction && redactAction(skipAction));
    if (skipAction) props.onAction?.(skipAction);
  };
  return (
    <View style={styles.screen}>
      <CorvanaRemoteImage name="SPLASH_IMAGE" resizeMode="cover" style={StyleSheet.absoluteFill} />
      {skippable ? (
        <Button
          title="Skip"
          size="sm"
          color="#E9EDF1"
          textColor="#1B1B1B"
          onPress={skip}
          buttonStyle={[styles.skip, {top: top + 12}]}
        />
      ) : null}
      <View style={[styles.content, {paddingBottom: bottom + 24}]}>
        {logoSrc ? <AppImage src={logoSrc} resizeMode="contain" style={styles.logo} /> : null}
        {text ? <ThemeText style={styles.text}>{text}</ThemeText> : null}
        <Button
          title="Login"
          color={buttonColor || '#1B1B1B'}
          onPress={actionOnPressHelper(props)}
          buttonStyle={[styles.login, {borderRadius: roundedButton ? 40 : 0}]}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, justifyContent: 'flex-end'},
  skip: {position: 'absolute', end: 12, paddingVertical: 8, paddingHorizontal: 16},
  content: {alignItems: 'center', gap: 16, paddingHorizontal: 24},
  logo: {width: 200, height: 60},
  text: {textAlign: 'center'},
  login: {alignSelf: 'stretch', paddingVertical: 14},
});
