/*
 * Draws a head of fixed height with an optional background picture and, when asked for, a row that
 * leads to the account or to the login page. Whether the user is known is decided once, from the
 * `user` record, and that answer picks the action, the label and whether the account line appears.
 * The background comes first in the tree, so the row is painted over it.
 */
import {isEmpty} from '#/corvana-core/settings/readings';
import type {OnAction} from '#/corvana-core/types';
import {recordOf} from '#/corvana-screens/core-blocks/attributes';
import {Chevron} from '#/corvana-ui/atoms/chevron';
import type {ImageSource} from '#/platform/images';
import {StyleSheet, View} from '#/platform/views';
import {color, spacing} from '../../../corvana-ui/theme/tokens';
import {AppTouchable} from '../../primitives/app-touchable';
import {arrange} from '../../primitives/arrange';
import {CorvanaText} from '../../primitives/corvana-text';
import {AppImage} from '../../primitives/images';
import placeholder from './user-placeholder.svg';

interface Attributes {
  /**
   * Without a true value here the whole row is left out, and the user's data with it.
   */
  showLoginRegister?: unknown;
  user?: unknown;
  /**
   * Shown only when `user` has something in it; a name alone does not count as signed in.
   */
  userName?: string;
  /**
   * Passed on with the placeholder beside it, whether or not the user is known.
   */
  userImg?: string;
  bgImg?: ImageSource;
  /**
   * The chevron falls back to the dark token when this is missing, while the texts are handed the
   * missing value as it is.
   */
  textColor?: string;
}

/** The head of the side drawer: who is signed in, or the way to sign in. */
export function DrawerHeader({attributes, onAction}: {attributes: Attributes; onAction?: OnAction}) {
  const {showLoginRegister, user, userName, userImg, bgImg, textColor} = attributes;
  // An empty record counts as nobody, so clearing `user` to {} is enough to bring back the login
  // label and action.
  const isKnown = !isEmpty(recordOf(user));
  return (
    <View style={styles.head}>
      {bgImg ? (
        <AppImage accessibilityIgnoresInvertColors={false} src={bgImg} fit="cover" style={StyleSheet.absoluteFill} />
      ) : null}
      {showLoginRegister ? (
        <AppTouchable
          testId="-my-account"
          onPress={() => onAction?.({action: isKnown ? 'OPEN_MY_ACCOUNT' : 'OPEN_LOGIN_PAGE'})}
          style={[arrange.row, arrange.fill]}
        >
          <AppImage uri={userImg} src={placeholder} style={styles.avatar} />
          <View style={arrange.fill}>
            <CorvanaText category="buttonText" fontColor={textColor} numberOfLines={1}>
              {isKnown ? userName : 'Login | Register'}
            </CorvanaText>
            {isKnown ? (
              <View style={arrange.row}>
                <CorvanaText category="highlighter1" fontColor={textColor}>
                  My Account
                </CorvanaText>
                <Chevron size={12} color={textColor || color.dark} />
              </View>
            ) : null}
          </View>
        </AppTouchable>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  head: {height: 100, paddingHorizontal: spacing.base, paddingVertical: spacing.md, backgroundColor: color.light},
  avatar: {width: 50, height: 50, borderRadius: 4},
});
