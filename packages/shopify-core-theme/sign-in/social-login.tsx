/*
 * Draws "Continue with" between two lines, and below it a row of the buttons handed in, each a
 * component that is rendered without props. With no buttons the heading goes too.
 */
import type {SocialLoginButton} from '#/commerce/sign-in/forms/use-login';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {StyleSheet, View} from '#/platform/views';

/** The buttons that sign-in plugins bring. */
export function SocialLogin({socialButtons = []}: {socialButtons?: SocialLoginButton[]}) {
  // `name` is the React key further down, so no two buttons may share one.
  if (socialButtons.length === 0) return null;
  return (
    <View>
      <View style={styles.heading}>
        <View style={styles.line} />
        <ThemeText color="#6A707C">Continue with</ThemeText>
        <View style={styles.line} />
      </View>
      <View style={styles.buttons}>
        {socialButtons.map(({name, component: SocialButton}) => (
          <SocialButton key={name} />
        ))}
      </View>
    </View>
  );
}

/**
 * Both lines have `flex: 1` and share the width that the words leave, which keeps the words in the
 * middle.
 */
const styles = StyleSheet.create({
  heading: {flexDirection: 'row', alignItems: 'center', gap: 12, marginVertical: 20},
  line: {flex: 1, height: 1, backgroundColor: '#E8ECF4'},
  buttons: {flexDirection: 'row', justifyContent: 'space-around', gap: 12},
});
