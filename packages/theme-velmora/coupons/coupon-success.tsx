/*
 * Confirms an applied coupon in a small modal that closes itself after a short while, or at once
 * by its button. While it is open, one badge turns and fades into another above the card. With a
 * screen reader on, no timer is started and the modal waits for the shopper.
 */
import {useEffect, useRef} from 'react';
import {Image} from '#/platform/images';
import {Modal} from '#/platform/overlays';
import {useScreenReader} from '#/platform/reader';
import {StyleSheet, Text, testProps, View} from '#/platform/views';
import {look} from '../cart/look';
import {MainButton} from '../design/button';
import {Glide} from '../design/glide';
import {spacing} from '../design/tokens';
import {tones} from './parts';
import applied from './pictures/applied.svg';
import offer from './pictures/offer.svg';

/**
 * Sets both the timer and the badge movement, so the card goes as the turn ends.
 */
const SHOWN_MS = 2000;
const BADGE = 76;

interface SuccessProps {
  showModel: boolean;
  couponTitle: string;
  couponTitleDisplay: string;
  /**
   * An empty text leaves the amount out.
   */
  savedAmount: string;
  closeModal(): void;
}

/** Confirms an accepted code, and goes by itself, but not while it is read out. */
export function CouponSuccess({showModel, couponTitle, couponTitleDisplay, savedAmount, closeModal}: SuccessProps) {
  const close = useRef(closeModal);
  // The ref takes the newest callback on each render. Were the callback a dependency of the effect
  // instead, a parent passing a new function each time would restart the countdown.
  close.current = closeModal;
  const isReadOut = useScreenReader();
  useEffect(() => {
    if (!showModel || isReadOut) return;
    const timer = setTimeout(() => close.current(), SHOWN_MS);
    // Closing early or turning the reader on cancels the timer, so it cannot close a later
    // message.
    return () => clearTimeout(timer);
  }, [showModel, isReadOut]);

  // Both badges lie on the same spot, and one fades out while the other fades in.
  return (
    <Modal visible={showModel} onClose={closeModal}>
      <View style={[look.card, styles.card]}>
        <Glide from={{opacity: 1, rotate: 360}} to={{opacity: [0, SHOWN_MS], rotate: [90, SHOWN_MS]}} style={styles.badge}>
          <Image source={offer} fit="contain" style={look.fill} />
        </Glide>
        <Glide from={{opacity: 0, rotate: 100}} to={{opacity: [1, SHOWN_MS], rotate: [0, SHOWN_MS]}} style={styles.badge}>
          <Image source={applied} fit="contain" style={look.fill} />
        </Glide>
        <Text {...testProps('coupon-success-subtitle')} style={[look.title, look.centred, styles.code]}>
          {couponTitleDisplay || couponTitle}
        </Text>
        <Text style={look.small}>APPLIED</Text>
        {savedAmount ? <Text style={[look.title, tones.saving]}>{`YOU SAVED ₹${savedAmount}`}</Text> : null}
        <MainButton
          {...testProps('coupon-success-ok-button')}
          title="Yay!"
          onPress={closeModal}
          style={[look.button, styles.ok]}
        />
      </View>
    </Modal>
  );
}

/**
 * Half of the badge stands above the card: at 76 it starts 38 higher, and the padding keeps 38
 * free below the edge, plus the usual gap.
 */
const styles = StyleSheet.create({
  card: {alignItems: 'center', gap: spacing.mini, width: '70%', padding: spacing.md, paddingTop: BADGE / 2 + spacing.base},
  badge: {position: 'absolute', top: -BADGE / 2, width: BADGE, height: BADGE},
  code: {fontSize: 20},
  ok: {alignSelf: 'stretch', marginTop: spacing.small},
});
