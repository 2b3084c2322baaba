/*
 * Plays a timed welcome in which heading, gift and promise appear in turn, then offers a button
 * that leads on to `PetInfoScreen`. While `waits` is true a spinner lies over the page and the
 * movements are held; when it turns false they start together with the timer that reveals the
 * button. The delays and that timer are built on the same constants, so they must be changed
 * together.
 */
import {useEffect, useState} from 'react';
import {useUser} from '#/corvana-core/state/user';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {Image} from '#/platform/images';
import {useSafeAreaInsets} from '#/platform/safe-area';
import {useTimer} from '#/platform/time';
import {Spinner, StyleSheet, Text, View} from '#/platform/views';
import {trackBoth} from '../../analytics/track';
import {face} from '../../design/face';
import glowPicture from '../../design/pictures/grounds/glow.svg';
import giftBoxPicture from '../../design/pictures/offers/gift-box.svg';
import {colors} from '../colors';
import {htmlWithName, PAGE, usePageText} from '../page-texts';
import {Moving} from '../parts/moving';
import {floatingAt, NextButton} from '../parts/next-button';
import {PageText} from '../parts/page-text';
import {onboardingSource} from '../source';

/** Three stages of a second each, half a second apart: the heading, the gift, the promise. */
const STAGE = 1000;
/**
 * Start times in ms: the gift at 1500, after the heading's 0 to 1000 and a pause of 500, and the
 * promise at 3000. END is 3000 + 1000, when the promise has fully appeared.
 */
const [SECOND, THIRD, END] = [1500, 3000, 4000];
/**
 * `after` is the delay before a step. In the heading's second steps STAGE is subtracted, as the
 * first step has used that second: 1500 - 1000 = 500 starts its shrinking at 1500, along with the
 * gift.
 */
const step = (to: number, after = 0) => ({to, after, ms: STAGE});

/**
 * Reports the tap, then returns the action's result to `oneAtATime`, which is handed this
 * function.
 */
function proceed() {
  trackBoth('start_button_click', {source: onboardingSource()});
  return handleAction({action: 'OPEN_INAPP_PAGE', pageId: 'PetInfoScreen', params: {resetNavigation: true, replacePage: true}});
}

/** Invites a customer without pets to tell of one. Until it knows whether there are any, it `waits`. */
export function RewardPromise({waits}: {waits: boolean}) {
  const name = useUser().user?.firstName ?? '';
  const texts = usePageText(PAGE.welcome);
  const [hasEnded, setEnded] = useState(false);
  const [, oneAtATime] = useBusy();
  const after = useTimer();
  const {top} = useSafeAreaInsets();
  // No timer runs while waiting; the change of `waits` to false runs the effect again and starts
  // it. The parent stops waiting after about 4000 ms at the latest, so the button comes roughly
  // 4000 + 4000 = 8000 ms after arrival in the slowest case.
  useEffect(() => (waits ? undefined : after(END, () => setEnded(true))), [waits, after]);

  return (
    // The page begins below the notch, where the glow would end in a hard edge.
    <View style={[styles.screen, {marginTop: -top, paddingTop: top}]}>
      <Image source={glowPicture} fit="contain" style={[styles.ornament, {top: top - 110}]} />
      <Moving
        waits={waits}
        opacity={[0, step(1, SECOND)]}
        y={[-100, step(0, SECOND)]}
        scale={[1.2, step(1, THIRD)]}
        style={styles.giftSpace}
      >
        <Image source={giftBoxPicture} fit="contain" style={styles.gift} />
      </Moving>
      <Moving
        waits={waits}
        opacity={[0, step(1)]}
        scale={[0.8, step(1.2), step(0.8, SECOND - STAGE)]}
        y={[100, step(0), step(-20, THIRD - STAGE)]}
        style={styles.heading}
      >
        <PageText html={texts?.title && htmlWithName(texts.title, name)} style={styles.title}>
          {`Welcome to the fam \n ${name} \u2764\uFE0F`}
        </PageText>
      </Moving>
      <Moving waits={waits} opacity={[0, step(1, THIRD)]} y={[10, step(0, THIRD)]} style={styles.promise}>
        <PageText html={texts?.subTitle} style={styles.subTitle}>
          {'Finish the next steps to unlock your '}
          <Text style={styles.green}>exclusive</Text>
          {' welcome reward'}
        </PageText>
      </Moving>
      {waits && (
        <View style={[StyleSheet.absoluteFill, styles.waiting]}>
          <Spinner size="large" color={colors.text} />
        </View>
      )}
      {hasEnded && <NextButton title={texts?.cta || 'Proceed'} onPress={() => oneAtATime(proceed)} style={floatingAt(40)} />}
    </View>
  );
}

/**
 * The ornament and the waiting layer are positioned absolutely, so neither shifts the centred
 * column.
 */
const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    paddingBottom: 60,
    backgroundColor: colors.greenGradientstart,
  },
  waiting: {justifyContent: 'center'},
  ornament: {position: 'absolute', end: -110, width: 360, height: 360},
  giftSpace: {height: 200, marginBottom: 80},
  gift: {width: 200, height: 200},
  heading: {width: '70%'},
  title: {...face('bold', 'xl', colors.text), lineHeight: 32, textAlign: 'center'},
  promise: {width: '80%'},
  subTitle: {...face('bold', 'xl', colors.text), lineHeight: 32, textAlign: 'center'},
  green: {color: '#93B004'},
});
