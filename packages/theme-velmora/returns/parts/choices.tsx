/** The ways in which a shopper chooses on these pages. */
import type {ReactNode} from 'react';
import {Image} from '#/platform/images';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {face} from '../../design/face';
import tickedPicture from '../../design/pictures/signs/ticked.svg';
import untickedPicture from '../../design/pictures/signs/unticked.svg';
import {color, spacing} from '../../design/tokens';
import {ink, look} from '../../orders/parts/look';
import {Eased} from './eased';
import {FRAME, form} from './look';
import {TextButton} from './texts';

/**
 * Only a drawing: the row around it carries the role and the checked state for screen readers.
 */
export const RadioMark = ({isSelected}: {isSelected: boolean}) => (
  <View style={[styles.ring, isSelected && styles.selectedRing]}>{isSelected ? <View style={styles.dot} /> : null}</View>
);

/**
 * Has no label or role either, so whatever shows it must say whether it is ticked, as the checkbox
 * rows do.
 */
export const TickBox = ({isTicked}: {isTicked: boolean}) => (
  <Image source={isTicked ? tickedPicture : untickedPicture} style={styles.tickBox} />
);

/**
 * Keeps no state; the caller passes `isSelected` and should put the rows into a `radiogroup`, as
 * the item card does. A press on the selected reason is reported too, which lets a shopper confirm
 * the old reason after CHANGE.
 */
export const ReturnReason = ({reason, isSelected, onPress}: {reason: string; isSelected: boolean; onPress(): void}) => (
  <Touchable accessibilityRole="radio" aria-checked={isSelected} onPress={onPress} style={[form.beside, styles.row]}>
    <RadioMark isSelected={isSelected} />
    <Text style={[look.text, look.fill]}>{reason}</Text>
  </Touchable>
);

/** What stays of a list of reasons once one is chosen. */
export const ChosenReason = ({reason, onChange}: {reason: string; onChange(): void}) => (
  <View style={[form.beside, styles.row]}>
    <RadioMark isSelected />
    <Text numberOfLines={2} style={[look.text, look.fill]}>
      {reason}
    </Text>
    <TextButton title="CHANGE" onPress={onChange} />
  </View>
);

/**
 * Serves as both the visible sentence and the checkbox's label, so what is read and what is spoken
 * stay the same.
 */
const CONDITION = 'I confirm that the product is unused with the original tags intact.';

/** The shopper's word on the state of the goods; `link` follows the sentence. The box is a control of its own: nobody who listens reaches a link inside one. */
export const ConditionRow = ({isTicked, onPress, link}: {isTicked: boolean; onPress(): void; link?: ReactNode}) => (
  <Touchable accessible={false} focusable={false} activeOpacity={0.7} onPress={onPress} style={styles.condition}>
    <Touchable accessibilityRole="checkbox" accessibilityLabel={CONDITION} aria-checked={isTicked} onPress={onPress}>
      <TickBox isTicked={isTicked} />
    </Touchable>
    <Text style={[form.sentence, look.fill]}>
      {CONDITION} {link}
    </Text>
  </Touchable>
);

interface PillProps {
  title: string;
  isSelected: boolean;
  /**
   * Called on each press, also when the pill is already selected.
   */
  onSelect(): void;
  minHeight: number;
  /** How long its colours take to change. */
  ms?: number;
}

/**
 * Ground and border are drawn by a layer that fills the pill behind the title. It comes first so
 * that the title lies over it, and its border takes no room from the text. Each colour is paired
 * with its time in `to`; with the default of 0 there is no gradual change.
 */
export const Pill = ({title, isSelected, onSelect, minHeight, ms = 0}: PillProps) => (
  <Touchable
    accessibilityRole="radio"
    aria-checked={isSelected}
    activeOpacity={0.7}
    hitSlop={spacing.nano}
    onPress={onSelect}
    style={[styles.pill, {minHeight}]}
  >
    <Eased
      to={{
        backgroundColor: [isSelected ? 'rgba(239, 108, 0, 0.12)' : color.white, ms],
        borderColor: [isSelected ? ink.orange : FRAME, ms],
      }}
      style={[StyleSheet.absoluteFill, styles.pillGround]}
    />
    <Text style={face('medium', 'small')}>{title}</Text>
  </Touchable>
);

/**
 * Ring and dot are circles because each radius is half the side: 10 of 20 and 5 of 10. The pill's
 * radius of 20 gives fully round ends up to a height of 40.
 */
const styles = StyleSheet.create({
  row: {minHeight: 40},
  ring: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 20,
    height: 20,
    borderWidth: 1.5,
    borderColor: color.grey_border,
    borderRadius: 10,
  },
  selectedRing: {borderColor: ink.orange},
  dot: {width: 10, height: 10, borderRadius: 5, backgroundColor: ink.orange},
  tickBox: {width: 22, height: 22},
  condition: {flexDirection: 'row', gap: spacing.base, paddingHorizontal: spacing.semiLg, paddingTop: spacing.md},
  pill: {justifyContent: 'center', maxWidth: '100%', paddingHorizontal: 14},
  pillGround: {borderWidth: 1, borderRadius: 20},
});
