/*
 * Draws two screens that lead to signing in, both through ToSignIn. The first always shows that
 * prompt under a banner; the second shows it until signedIn is true, and then a profile with a
 * logout bar instead. Neither keeps state, so the caller must pass a new signedIn after a login or
 * logout to change the view.
 */
import {getOption} from '#/corvana-core/settings/build-config';
import type {ImageSource} from '#/platform/images';
import {StyleSheet, View} from '#/platform/views';
import {spacing} from '../../../corvana-ui/theme/tokens';
import {Button} from '../../buttons/button';
import {arrange} from '../../primitives/arrange';
import {CorvanaText} from '../../primitives/corvana-text';
import {AppImage} from '../../primitives/images';
import {WhiteBox} from '../../primitives/white-box';
import {ActionBar} from '../../rows/action-bar';
import {ProfileCard} from '../../templates/cards/profile-card';
import {ToSignIn, type ToSignInProps} from './social-login';

/**
 * Callers say socialLogin where ToSignIn says showSocialLogin; Omit takes the second name away so
 * that only one can be set. Left out, it arrives as undefined and ToSignIn's default of true
 * applies.
 */
type Prompt = Omit<ToSignInProps, 'showSocialLogin'> & {socialLogin?: boolean};

/** The screen of the first start. */
export function InitialLogin({
  imageSource,
  showSkip = true,
  skipAction,
  socialLogin,
  ...prompt
}: Prompt & {imageSource?: ImageSource; showSkip?: boolean; skipAction?(): unknown}) {
  // The banner's View is drawn even without a picture, so the prompt keeps its place in the lower
  // part.
  return (
    <WhiteBox style={arrange.fill}>
      <View style={styles.banner}>{imageSource ? <AppImage src={imageSource} fit="cover" style={arrange.fill} /> : null}</View>
      <View style={styles.prompt}>
        <ToSignIn {...prompt} showSocialLogin={socialLogin} />
      </View>
      {showSkip ? (
        <Button small status="light" wholeContainerStyle={styles.skip} onPress={skipAction}>
          SKIP
        </Button>
      ) : null}
    </WhiteBox>
  );
}

interface AccountProps extends Prompt {
  signedIn?: boolean;
  userName?: string;
  imageUrl?: string;
  logoutAction?(): void;
}

/**
 * An empty imageUrl counts as none and gives way to the configured avatar, since || is used and
 * not ??.
 */
export function Account({signedIn, userName, imageUrl, logoutAction, socialLogin, ...prompt}: AccountProps) {
  return (
    <WhiteBox style={styles.account}>
      {signedIn ? (
        <>
          <ProfileCard attributes={{image: imageUrl || getOption('defaultAvatarUrl'), title: userName || ''}} />
          <CorvanaText status="grey" style={{margin: spacing.base}}>
            Settings
          </CorvanaText>
          <ActionBar attributes={{title: 'Logout', leftIcon: 'log-out'}} onPress={logoutAction} />
        </>
      ) : (
        <ToSignIn {...prompt} showSocialLogin={socialLogin} />
      )}
    </WhiteBox>
  );
}

/**
 * Banner and prompt share the height 65 to 35, so 800 points split into 520 and 280. The skip
 * button is positioned absolutely and takes no part in that split.
 */
const styles = StyleSheet.create({
  banner: {flex: 65},
  prompt: {flex: 35, justifyContent: 'center', padding: spacing.base},
  skip: {position: 'absolute', top: spacing.base, end: spacing.base},
  account: {flexGrow: 1, padding: spacing.small},
});
