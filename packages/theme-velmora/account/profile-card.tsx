/*
 * Greets the customer on a decorated strip, with a small pill below that tells how they are logged
 * in or invites them to do so. The whole card is one button: login state alone decides whether it
 * opens the account page or the login page, and the same state picks the texts.
 */
import {useUser} from '#/corvana-core/state/user';
import type {BlockViewProps} from '#/corvana-core/types';
import {Image} from '#/platform/images';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {face} from '../design/face';
import logoRoundPicture from '../design/pictures/location/velmora-rounded.svg';
import {color, spacing} from '../design/tokens';
import strip from './profile-strip.svg';

/** Heads the drawer and the account page. */
export function ProfileCard({onAction}: Pick<BlockViewProps, 'onAction'>) {
  // The user may lack a first name or a phone even when logged in. The greeting is then a bare
  // "Hi", and the pill has no text. Guests are greeted as "Pet Parent".
  const {user, isLoggedin} = useUser();
  const open = () =>
    onAction(
      isLoggedin
        ? {action: 'OPEN_INAPP_PAGE', pageId: 'MyAccount', params: {title: 'My Account', replacePage: false}}
        : {action: 'OPEN_LOGIN_PAGE'},
    );
  return (
    <Touchable accessibilityRole="button" activeOpacity={0.8} onPress={open} style={styles.whole}>
      <View style={styles.card}>
        <Image source={strip} fit="fill" style={StyleSheet.absoluteFill} />
        <Text numberOfLines={1} style={styles.greeting}>{`Hi ${isLoggedin ? (user?.firstName ?? '') : 'Pet Parent'}`}</Text>
        <View style={styles.circle}>
          <Image source={logoRoundPicture} fit="contain" style={styles.mascot} />
        </View>
      </View>
      <View style={styles.pill}>
        {isLoggedin ? null : <Text style={styles.invitation}>{'Signup or Login  -->'}</Text>}
        {isLoggedin && user?.phone ? <Text style={styles.phone}>{`Logged in via ${user.phone}`}</Text> : null}
      </View>
    </Touchable>
  );
}

/**
 * The pill's negative margin of 14 pulls it up over the card's lower edge. The circle is round
 * because its radius of 30 is half its side of 60; changing one needs the other changed.
 */
const styles = StyleSheet.create({
  whole: {paddingBottom: spacing.small, backgroundColor: color.white},
  card: {minHeight: 90, flexDirection: 'row', alignItems: 'center', gap: spacing.small, paddingHorizontal: spacing.md},
  greeting: {...face('bold', 'xl', color.black), flex: 1, fontSize: 24, fontWeight: '700'},
  circle: {width: 60, height: 60, borderRadius: 30, alignItems: 'center', justifyContent: 'center', backgroundColor: color.white},
  mascot: {width: 30, height: 30},
  pill: {
    alignSelf: 'flex-start',
    marginTop: -14,
    marginStart: spacing.md,
    paddingHorizontal: spacing.base,
    paddingVertical: spacing.mini,
    borderRadius: 16,
    backgroundColor: color.white,
    boxShadow: '0px 1px 4px #00000026',
  },
  invitation: {...face('medium', 'base', color.orange_text), fontSize: 14},
  phone: {...face('book', 'mini'), fontSize: 12},
});
