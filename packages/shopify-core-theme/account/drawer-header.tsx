/*
 * Draws the pressable header of the drawer, whose content depends on the stored user. A signed-in
 * customer sees initials, name and a way to the account; a guest sees an icon and the invitation
 * to log in. Settings of the advanced-styles extension decide the margin at the top and the text's
 * colour. A press closes the drawer and then opens the page that fits the user.
 */
import {useUser} from '#/commerce/customer/use-user';
import {getExtensionAsBoolean, getExtensionConfig} from '#/corvana-core/plugins/settings';
import {textOr} from '#/corvana-core/settings/readings';
import {fullName, initials} from '#/corvana-core/state/user';
import type {BlockViewProps} from '#/corvana-core/types';
import {CorvanaRemoteImage} from '#/corvana-screens/primitives/remote-image';
import {Chevron} from '#/corvana-ui/atoms/chevron';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {osName, windowSize} from '#/platform/device';
import {Icon} from '#/platform/icons';
import {StyleSheet, Touchable, View} from '#/platform/views';

/** Clear of the status bar, and of the notch of tall phones. */
function topMargin(): number {
  if (!getExtensionAsBoolean('advanced-styles', 'drawer_header_margin')) return 0;
  if (osName() === 'android') return 56;
  const {width, height} = windowSize();
  // Tall means higher than 1.8 times the width. At 390 by 844 the limit is 702, so the margin is
  // 108; at 375 by 667 the limit is 675, so it is 72.
  return height > 1.8 * width ? 108 : 72;
}

/** Greets the customer at the top of the drawer, or invites a guest to sign in. */
export function DrawerHeader({attributes, onAction}: BlockViewProps<{textColor?: string}>) {
  const {user, isLoggedin} = useUser();
  // May be empty even for someone signed in, who then gets the icon and "Welcome".
  const name = fullName(user);
  // The extension's colour goes first, then the block's own; an empty textColor also falls through
  // to white.
  const color = textOr(getExtensionConfig('advanced-styles', 'drawer_header_text_color'), attributes.textColor || '#ffffff');

  // The drawer's closing is awaited before the page is opened, and if it fails no page is opened.
  async function open(): Promise<void> {
    await onAction({action: 'CLOSE_DRAWER'});
    await onAction({action: isLoggedin ? 'OPEN_MY_ACCOUNT' : 'OPEN_LOGIN_PAGE'});
  }

  return (
    <Touchable role="button" activeOpacity={0.8} onPress={open} style={[styles.header, {marginTop: topMargin()}]}>
      <CorvanaRemoteImage name="DRAWER_HEADER" resizeMode="cover" style={StyleSheet.absoluteFill} />
      <View style={styles.avatar}>
        {name ? (
          <ThemeText size="xl" fontFamily="medium" color="#94A3B8">
            {initials(user)}
          </ThemeText>
        ) : (
          <Icon name="user" size={36} color="#94A3B8" />
        )}
      </View>
      {isLoggedin ? (
        <>
          <ThemeText size="lg" fontFamily="medium" color={color}>
            {name || 'Welcome'}
          </ThemeText>
          <View style={styles.account}>
            <ThemeText size="sm" fontFamily="medium" color={color}>
              Account
            </ThemeText>
            <Chevron size={12} color={color} />
          </View>
        </>
      ) : (
        <ThemeText size="md" fontFamily="medium" color={color}>
          Login/Register
        </ThemeText>
      )}
    </Touchable>
  );
}

/**
 * The avatar's radius is half its side, which makes it a circle. The header's dark background
 * shows wherever the image does not cover it.
 */
const styles = StyleSheet.create({
  header: {alignItems: 'center', gap: 4, paddingVertical: 16, backgroundColor: '#212121'},
  avatar: {
    width: 70,
    height: 70,
    borderRadius: 35,
    marginBottom: 4,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#E2E8F0',
  },
  account: {flexDirection: 'row', alignItems: 'center', gap: 2},
});
