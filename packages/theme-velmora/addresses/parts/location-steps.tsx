/*
 * Explains in three steps how to turn the location on in the system's settings, as a card or as
 * the same card in a dialog. The steps are fixed data that the card maps to rows. Opening the
 * settings is left to the caller, through onPressOpenSettings, which the dialog passes on to the
 * card.
 */
import {Image, type ImageSource} from '#/platform/images';
import {Modal} from '#/platform/overlays';
import {StyleSheet, Text, View} from '#/platform/views';
import {MainButton} from '../../design/button';
import locationRoundPicture from '../../design/pictures/location/location-round-green.svg';
import pointPressPicture from '../../design/pictures/location/point-press.svg';
import logoRoundPicture from '../../design/pictures/location/velmora-rounded.svg';
import {color, spacing} from '../../design/tokens';
import locationOff from '../pictures/location-off.svg';
import {ink, look} from './look';

interface Step {
  title: string;
  icon: ImageSource;
  isLast: boolean;
}

/**
 * Shown in this order. Titles must differ, since they serve as React keys, and only the final step
 * may have isLast, or the line between two steps is lost.
 */
export const stepsData: Step[] = [
  {title: 'Choose "Velmora"', icon: logoRoundPicture, isLast: false},
  {title: 'Go to location', icon: locationRoundPicture, isLast: false},
  {title: 'Click on "While using app"', icon: pointPressPicture, isLast: true},
];

/**
 * Returns a fragment, so the row and the line below it become direct children of the list.
 */
function ComponentIconWithText({title, icon, isLast}: Step) {
  return (
    <>
      <View style={[look.row, styles.wide]}>
        <Image source={icon} style={styles.picture} />
        <Text style={[look.text, look.fill]}>{title}</Text>
      </View>
      {isLast ? null : <View style={styles.line} />}
    </>
  );
}

/** How to allow the location in the system's settings, once the app may no longer ask. */
export function ComponentLocationEnableSteps({onPressOpenSettings}: {onPressOpenSettings?(): void}) {
  return (
    <View style={styles.card}>
      <View style={[look.row, styles.wide]}>
        <Image source={locationOff} style={styles.picture} />
        <View style={look.fill}>
          <Text accessibilityRole="header" style={look.strong}>
            Enable location permission
          </Text>
          <Text style={look.quiet}>{'Please enable location permissions\nfor a better experience'}</Text>
        </View>
      </View>
      <View style={look.divider} />
      <View>
        {stepsData.map((step) => (
          <ComponentIconWithText key={step.title} {...step} />
        ))}
      </View>
      <MainButton title="Go to settings" onPress={onPressOpenSettings} />
    </View>
  );
}

/**
 * Keeps onPressOpenSettings for the card and spreads the rest, visible and onClose, onto the
 * modal. Pressing the button does not close the dialog by itself: the caller's handler must see to
 * that.
 */
export function LocationStepsDialog({
  onPressOpenSettings,
  ...dialog
}: {
  visible: boolean;
  onClose(): void;
  onPressOpenSettings(): void;
}) {
  return (
    <Modal {...dialog}>
      <ComponentLocationEnableSteps onPressOpenSettings={onPressOpenSettings} />
    </Modal>
  );
}

/**
 * The line sits under the middle of the pictures: a start margin of 15 plus half its width of 2
 * makes 16, half of a picture's 32.
 */
const styles = StyleSheet.create({
  card: {width: '75%', gap: spacing.md, padding: spacing.md, borderRadius: 16, backgroundColor: color.white},
  wide: {gap: spacing.base},
  picture: {width: 32, height: 32},
  line: {width: 2, height: 14, marginStart: 15, marginVertical: 3, backgroundColor: ink.line},
});
