/*
 * Shows the reward sheet and plays its unwrapping: a gift box rises, then fades while the coupon
 * card turns into place amid confetti. The sheet lays out the words, the stage and the button, and
 * hands the coupon to the animated part. There, separate progress values running from 0 to 1 start
 * at fixed delays, and the animated styles turn them into opacity and movement. The button and the
 * sheet itself close through the same callback, so the caller alone decides what closing means.
 */
import {useEffect} from 'react';
import {osName, useWindowSize} from '#/platform/device';
import {Image} from '#/platform/images';
import {Animated, useAnimatedStyle, useSharedValue, withDelay, withTiming} from '#/platform/motion';
import {Gradient, StyleSheet, View} from '#/platform/views';
import type {RewardCoupon} from '../../backend/pets';
import {face} from '../../design/face';
import giftBoxPicture from '../../design/pictures/offers/gift-box.svg';
import {ThemeSheet} from '../../design/theme-sheet';
import {colors} from '../../onboarding/colors';
import {htmlWithName, type OnboardingPageText} from '../../onboarding/page-texts';
import {NextButton} from '../../onboarding/parts/next-button';
import {PageText} from '../../onboarding/parts/page-text';
import confetti from './confetti.svg';
import {CouponCard} from './coupon-card';
import platform from './platform.svg';

export interface RewardSheetProps {
  visible: boolean;
  onClose(): void;
  coupon: RewardCoupon;
  firstName: string;
  /**
   * May be missing when the texts could not be loaded; title, subtitle and button then have
   * wording of their own.
   */
  texts?: OnboardingPageText;
}

const NIGHT = '#291556';

/** Milliseconds after the sheet has opened: the box rises, it gives way to the coupon, the confetti fades. */
const RISE = 2000;
/**
 * At 3000 the box has just finished its rise of 1000.
 */
const BURST = RISE + 1000;
/**
 * At 3700 the card has just finished its turn of 700; the confetti is gone at 6700.
 */
const FADE = BURST + 700;

/** Goes from 0 to 1, off the script thread. */
function useProgress(start: number, duration: number) {
  const progress = useSharedValue(0);
  useEffect(() => {
    // The delay counts from the mount of the component that uses it, and fixed arguments keep it
    // from starting again on a redraw.
    progress.value = withDelay(start, withTiming(1, {duration}));
  }, [progress, start, duration]);
  return progress;
}

function between(from: number, to: number, progress: number): number {
  'worklet';
  // The animated styles call this off the script thread, which a function without this mark does
  // not allow. For example, from 100 to 30 at progress 0.5 gives 65.
  return from + (to - from) * progress;
}

function Unwrapping({coupon}: {coupon: RewardCoupon}) {
  const {height} = useWindowSize();
  // Resting offsets of the box and its platform, and the platform's final scale, differ on
  // Android, where the stage is also taller.
  const [giftRest, platformRest, platformSize] = osName() === 'android' ? [30, 20, 1.05] : [0, 0, 1.15];
  const risen = useProgress(RISE, 1000);
  const giftGone = useProgress(BURST, 300);
  const confettiMoved = useProgress(BURST, 500);
  const confettiShown = useProgress(BURST, 400);
  const confettiGone = useProgress(FADE, 3000);
  const cardTurned = useProgress(BURST, 700);
  const cardShown = useProgress(BURST, 100);

  const giftStyle = useAnimatedStyle(() => ({
    opacity: 1 - giftGone.value,
    transform: [{translateY: between(100, giftRest, risen.value)}],
  }));
  const platformStyle = useAnimatedStyle(() => ({
    transform: [{translateY: between(100, platformRest, risen.value)}, {scale: between(1.1, platformSize, risen.value)}],
  }));
  // Subtracting one progress from the other gives 0 before 3000, full opacity from 3400 to 3700,
  // and 0 again at 6700.
  const confettiStyle = useAnimatedStyle(() => ({
    opacity: confettiShown.value - confettiGone.value,
    transform: [{translateX: between(100, 0, confettiMoved.value)}, {translateY: between(-100, 0, confettiMoved.value)}],
  }));
  // The card is opaque after 100 milliseconds, so most of its turn from -45 degrees is visible.
  const cardStyle = useAnimatedStyle(() => ({
    opacity: cardShown.value,
    transform: [{rotate: `${between(-45, 0, cardTurned.value)}deg`}, {scale: between(0.8, 1, cardTurned.value)}],
  }));

  // Later siblings are drawn on top, so the box covers the card until it fades. It stays mounted
  // afterwards, and without letting touches through it would block the copy chip beneath.
  return (
    <>
      <Animated.View pointerEvents="none" style={[styles.placed, {bottom: height * 0.1}, platformStyle]}>
        <Image source={platform} fit="contain" style={{width: 280, height: height * 0.22}} />
      </Animated.View>
      <Animated.View pointerEvents="none" style={[styles.placed, {bottom: height * 0.25}, confettiStyle]}>
        <Image source={confetti} fit="contain" style={styles.confetti} />
      </Animated.View>
      <Animated.View style={[styles.placed, {width: '80%', bottom: height * 0.3}, cardStyle]}>
        <CouponCard coupon={coupon} />
      </Animated.View>
      <Animated.View pointerEvents="none" style={[styles.placed, {top: height * 0.2}, giftStyle]}>
        <Image source={giftBoxPicture} fit="contain" style={{width: height * 0.23, height: height * 0.23}} />
      </Animated.View>
    </>
  );
}

/**
 * The default export is what the dynamic import in the modal resolves to. An empty button text
 * falls back just like a missing one.
 */
export default function RewardSheet({visible, onClose, coupon, firstName, texts}: RewardSheetProps) {
  const {height} = useWindowSize();
  return (
    <ThemeSheet
      visible={visible}
      onClose={onClose}
      inMs={1000}
      outMs={500}
      backdrop={0.8}
      swipe={false}
      maxHeight={1}
      style={styles.panel}
    >
      <Gradient
        colors={[NIGHT, '#6D52A8', NIGHT]}
        stops={[0, 0.5, 1]}
        style={[styles.stage, {height: height * (osName() === 'android' ? 0.8 : 0.7)}]}
      >
        <View style={styles.words}>
          <PageText html={texts?.title && htmlWithName(texts.title, firstName)} style={styles.title}>
            {`Congratulations ${firstName}!`}
          </PageText>
          <PageText html={texts?.subTitle} style={styles.subtitle}>
            Your welcome gift is unlocked
          </PageText>
        </View>
        <Unwrapping coupon={coupon} />
        <View style={styles.button}>
          <NextButton title={texts?.cta || 'Start shopping'} onPress={onClose} />
        </View>
      </Gradient>
    </ThemeSheet>
  );
}

const styles = StyleSheet.create({
  panel: {borderTopLeftRadius: 28, borderTopRightRadius: 28, backgroundColor: NIGHT},
  stage: {alignItems: 'center', overflow: 'hidden'},
  words: {gap: 8, paddingTop: 36, paddingHorizontal: 16},
  title: {...face('bold', 'xl', colors.white), fontSize: 24, textAlign: 'center'},
  subtitle: {...face('book', 'md', colors.white), fontSize: 16, textAlign: 'center'},
  placed: {position: 'absolute'},
  confetti: {width: 400, height: 400},
  button: {position: 'absolute', bottom: 20, width: '90%'},
});
