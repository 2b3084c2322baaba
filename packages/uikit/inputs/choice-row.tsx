/*
 * Draws a pressable radio row in which the caller decides everything: `isChosen` sets the tint and
 * the checked state, and a press only calls `onPress`. The row holds no state, so whoever draws
 * the list must keep one row chosen. `children` sit inside the tinted box but outside the
 * touchable, so controls placed there do not count as a press on the row.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from '#/platform/views';
import {color} from '../../corvana-ui/theme/tokens';
import {AppTouchable} from '../primitives/app-touchable';
import {arrange} from '../primitives/arrange';
import {CorvanaText} from '../primitives/corvana-text';
import {WhiteBox} from '../primitives/white-box';
import {useCvThemeState} from '../theme/theme-provider';

interface ChoiceRowProps {
  label?: string;
  note?: string;
  isChosen: boolean;
  mark: ReactNode;
  onPress(): void;
  /** Controls of its own, under the label. */
  children?: ReactNode;
}

/** One of several rows of which one is chosen. */
export function ChoiceRow({label, note, isChosen, mark, onPress, children}: ChoiceRowProps) {
  // The tint is made by appending the alpha pair `0D` (13 of 255, about 5%), which needs a colour
  // in six-digit hex form; `rgb(...)` or a colour name would give an invalid string.
  const {primary} = useCvThemeState().color;
  return (
    <WhiteBox style={styles.row}>
      <View style={{backgroundColor: `${isChosen ? primary : color.grey}0D`}}>
        <AppTouchable accessibilityRole="radio" aria-checked={isChosen} onPress={onPress} style={[arrange.row, arrange.padded]}>
          {mark}
          <View style={arrange.fill}>
            <CorvanaText category="bodyParagraphBold">{label}</CorvanaText>
            <CorvanaText category="bodySubText" hideText={!note}>
              {note}
            </CorvanaText>
          </View>
        </AppTouchable>
        {children}
      </View>
    </WhiteBox>
  );
}

const styles = StyleSheet.create({row: {borderBottomWidth: 1, borderColor: color.light}});
