/*
 * Draws the sheet that explains one trust marker: a heading with a close button, and below it
 * either the marker's text or the steps of a return. It keeps no state of its own. The caller
 * passes the marker and whether the sheet is open, and both the sheet and its button ask to close
 * through the same `onClose`.
 */
import {Icon} from '#/platform/icons';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {face} from '../../design/face';
import {RoundIcon} from '../../design/round-icon';
import {ThemeSheet} from '../../design/theme-sheet';
import {color, spacing} from '../../design/tokens';
import type {TrustMarker} from './markers';

/**
 * The marker and `visible` are separate: before the first tap there is no marker, and heading and
 * text are simply empty.
 */
export function MarkerSheet({marker, visible, onClose}: {marker?: TrustMarker; visible: boolean; onClose(): void}) {
  return (
    <ThemeSheet visible={visible} onClose={onClose} closeButton="none">
      <View style={styles.header}>
        <Text accessibilityRole="header" style={styles.title}>
          {marker?.headerText}
        </Text>
        <Touchable accessibilityRole="button" accessibilityLabel="Close" hitSlop={spacing.base} onPress={onClose}>
          <Icon name="x" size={22} color={color.dark_grey} />
        </Touchable>
      </View>
      <View style={styles.body}>
        {marker?.isReturnsExchangeTrustMark ? <ReturnsExchangesTrustmark /> : <Text style={styles.text}>{marker?.bodyText}</Text>}
      </View>
    </ThemeSheet>
  );
}

/**
 * Icon, title and text in the order drawn. The titles also serve as keys, so they must differ.
 */
const STEPS = [
  ['edit-3', 'Raise Return Request', 'Go to my orders section and click Return on the\nproduct that you want to return'],
  ['check-circle', 'Request Approval', 'Raised request will be evaluated in\nthe next 24 hrs'],
  ['truck', 'Pickup & Refund', 'Upon approval, the order will be picked up\nand the refund will be processed.'],
] as const;

function ReturnsExchangesTrustmark() {
  // A track leads from each step to the next, and the last step has a coin on its icon instead:
  // places 0 and 1 get tracks, place 2 the coin. A step added at the end takes over the coin.
  return STEPS.map(([icon, title, text], place) => (
    <View key={title} style={styles.step}>
      <View style={styles.rail}>
        <RoundIcon name={icon} size={40} />
        {place < STEPS.length - 1 ? <View style={styles.track} /> : <Text style={styles.coin}>₹</Text>}
      </View>
      <View style={styles.words}>
        <Text style={styles.stepTitle}>{title}</Text>
        <Text style={styles.stepText}>{text}</Text>
      </View>
    </View>
  ));
}

/**
 * The rail stretches to the height of the words beside it, and the track fills what the icon
 * leaves. The space between steps is therefore padding inside `words`; a margin between the steps
 * would break the line.
 */
const styles = StyleSheet.create({
  header: {flexDirection: 'row', alignItems: 'center', padding: spacing.md, borderBottomWidth: 1, borderColor: color.grey1},
  title: {...face('bold', 'lg'), flex: 1},
  body: {padding: spacing.md, paddingBottom: spacing.lg},
  text: {...face('book', 'base', color.dark_grey), lineHeight: 22},
  step: {flexDirection: 'row', gap: spacing.base},
  rail: {alignItems: 'center'},
  track: {flex: 1, width: 2, backgroundColor: color.lightOrange},
  coin: {
    ...face('bold', 'pico', color.white),
    position: 'absolute',
    top: -2,
    end: -2,
    width: 16,
    lineHeight: 16,
    overflow: 'hidden',
    borderRadius: 8,
    textAlign: 'center',
    backgroundColor: color.green,
  },
  words: {flex: 1, gap: 2, paddingBottom: spacing.md},
  stepTitle: face('bold', 'base'),
  stepText: {...face('book', 'mini', color.drawerTextBody), lineHeight: 18},
});
