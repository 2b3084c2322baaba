/*
 * Shows a phone with sample reminders and asks for the permission to send notifications.
 * `useQuestion` gives the screen one `ask` function, which the button calls and which also runs
 * when the app comes back from the background. Texts come from the shop's page texts, with
 * built-in wording in their place where they are empty.
 */
import {useCallback, useEffect} from 'react';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {onAppState} from '#/platform/app';
import {osName, useWindowSize} from '#/platform/device';
import {Image} from '#/platform/images';
import {Gradient, StyleSheet, Text, View} from '#/platform/views';
import {trackBoth} from '../../analytics/track';
import {face} from '../../design/face';
import phoneFramePicture from '../../design/pictures/devices/phone-frame.svg';
import logoRoundPicture from '../../design/pictures/location/velmora-rounded.svg';
import {requestNotificationPermissions} from '../../pets/shared';
import {colors} from '../colors';
import {PAGE, usePageText} from '../page-texts';
import {Moving} from '../parts/moving';
import {floatingAt, NextButton} from '../parts/next-button';
import stars from '../pictures/stars.svg';
import {onboardingSource} from '../source';
import {SampleCards} from './sample-cards';

/**
 * Asks by itself when the shopper comes back, perhaps from the system's settings. The question covers the app too: on Android
 * that is a way out and back, on an iPhone it is not.
 */
function useQuestion(): () => Promise<void> {
  // The button and the return to the app share this one guard. On Android the system's question
  // itself sends the app out and back; the `ask` which that return sets off comes while the first
  // is still running, and is dropped.
  const [, run] = useBusy();
  // Kept stable, as the effect below depends on it: a new function on each render would subscribe
  // anew and forget `isAway`.
  const ask = useCallback(() => run(requestNotificationPermissions), [run]);
  useEffect(() => {
    // Lives in the effect, not in state, since nothing drawn depends on it.
    let isAway = false;
    // What `onAppState` returns serves as the effect's cleanup.
    return onAppState((state) => {
      if (state === 'background') isAway = true;
      // Only a real stay in the background counts. Going from inactive straight to active, without
      // a background state between, asks nothing.
      if (state !== 'active' || !isAway) return;
      // Reset before asking, so that one absence leads to one question at most.
      isAway = false;
      void ask();
    });
  }, [ask]);
  return ask;
}

/** Shows what reminders are good for before the system asks whether they may come. */
export default function NotificationScreen() {
  const texts = usePageText(PAGE.notifications);
  // The logo starts at half the height and rises to a quarter: on a screen 800 high, from 400 to
  // 200 within 900 ms.
  const {width, height} = useWindowSize();
  const ask = useQuestion();

  // The empty list sends the view event once per mount, not on each new drawing.
  useEffect(() => trackBoth('allow_notification_screen', {source: onboardingSource()}), []);

  return (
    <View style={styles.screen}>
      <Gradient
        colors={['#FBFFEB', '#E9F99A']}
        stops={[0.3, 1]}
        from={[0, 1]}
        to={[1, 0]}
        style={[styles.band, {paddingTop: osName() === 'ios' ? 80 : 20}]}
      >
        <Image source={stars} style={styles.stars} />
        <Text style={styles.headline}>
          {texts?.title || "Stay on top of Max's health journey with "}
          {!texts?.title && <Text style={face('bold', 'xl', colors.text)}>timely reminders</Text>}
        </Text>
      </Gradient>
      <View style={styles.panel}>
        <Image source={phoneFramePicture} fit="contain" style={{width: 0.9 * width, height: 0.7 * height}} />
      </View>
      <Moving y={[height / 2, {to: height / 4, ms: 900, slowsDown: true}]} style={styles.logoPlace}>
        <Image source={logoRoundPicture} fit="contain" style={styles.logo} />
      </Moving>
      <SampleCards />
      <NextButton title={texts?.cta || 'Allow notifications'} onPress={ask} style={floatingAt(20)} />
    </View>
  );
}

/**
 * The panel's margin of -20 pulls its rounded top corners over the gradient, and its padding of 20
 * gives the space back to the content. The screen hides what overflows, which the sample cards
 * need, as they start below its lower edge.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, overflow: 'hidden', backgroundColor: colors.white},
  band: {paddingStart: 20, paddingEnd: 72, paddingBottom: 36},
  stars: {position: 'absolute', top: 16, end: 16, width: 56, height: 56},
  headline: {...face('book', 'xl', colors.text), lineHeight: 31},
  panel: {
    flex: 1,
    alignItems: 'center',
    marginTop: -20,
    paddingTop: 20,
    borderTopLeftRadius: 24,
    borderTopRightRadius: 24,
    backgroundColor: colors.white,
  },
  logoPlace: {position: 'absolute', top: 0, alignSelf: 'center'},
  logo: {width: 84, height: 84},
});
