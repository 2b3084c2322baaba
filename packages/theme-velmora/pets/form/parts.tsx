/** What the pet form's pickers are drawn from. */
import type {ReactNode} from 'react';
import {Icon} from '#/platform/icons';
import {ScrollView, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {face} from '../../design/face';
import {colors} from '../../onboarding/colors';

interface FieldProps {
  label?: string;
  message?: string;
  /**
   * Follows message when left out. The birthday field passes it alone, which reddens the label
   * without a text below.
   */
  isWrong?: boolean;
  children: ReactNode;
}

export function Field({label, message, isWrong = Boolean(message), children}: FieldProps) {
  return (
    <View style={look.field}>
      {label ? <Text style={face('medium', 'small', isWrong ? colors.errorRed : colors.text4)}>{label}</Text> : null}
      {children}
      {message ? (
        <Text accessibilityRole="alert" style={look.message}>
          {message}
        </Text>
      ) : null}
    </View>
  );
}

/**
 * Takes no touches itself, so a press on the arrow reaches the touchable it is drawn in.
 */
export function Chevron({isTurned}: {isTurned: boolean}) {
  return (
    <View pointerEvents="none" style={isTurned && look.turned}>
      <Icon name="chevron-down" size={18} color={colors.text5} />
    </View>
  );
}

interface OptionListProps {
  options: string[];
  /**
   * Changes only what is shown. The option itself is still what is compared with chosen and handed
   * to onChoose: a month reads March but gives back '3'.
   */
  textOf?(option: string): string | undefined;
  chosen?: string;
  isCentred?: boolean;
  /** Stands in for a list without options. */
  emptyText?: string;
  onChoose(option: string): void;
}

/**
 * Options have to differ from one another, since each serves as its own React key. The list
 * scrolls inside the form's scroll view, which Android allows only with nestedScrollEnabled, and a
 * tap on an option counts even while the keyboard is open, which matters after a breed has been
 * typed.
 */
export function OptionList({options, textOf = String, chosen, isCentred, emptyText, onChoose}: OptionListProps) {
  return (
    <ScrollView nestedScrollEnabled keyboardShouldPersistTaps="handled" style={look.list}>
      {options.map((option, index) => (
        <Touchable
          key={option}
          accessibilityRole="radio"
          aria-checked={option === chosen}
          onPress={() => onChoose(option)}
          style={[look.option, isCentred && look.centred, index > 0 && look.divided, option === chosen && look.chosen]}
        >
          <Text style={face(option === chosen ? 'bold' : 'book', 'base', colors.text3)}>{textOf(option)}</Text>
        </Touchable>
      ))}
      {options.length === 0 && emptyText ? <Text style={[look.option, look.none]}>{emptyText}</Text> : null}
    </ScrollView>
  );
}

/**
 * Shared by the selectors and both dropdowns. In a style array the later entry wins, so wrong,
 * open and chosen have to follow box or option to change their colours. The list keeps the height
 * of its options up to 200 and scrolls beyond that; flexGrow 0 stops a short one from stretching.
 */
export const look = StyleSheet.create({
  field: {gap: 6, marginBottom: 16},
  message: face('book', 'mini', colors.errorRed),
  row: {flexDirection: 'row', alignItems: 'flex-start', gap: 8},
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 48,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: colors.inputBorder,
    backgroundColor: colors.white,
  },
  wrong: {borderColor: colors.errorRed},
  open: {borderColor: colors.accent},
  turned: {transform: [{rotate: '180deg'}]},
  list: {
    flexGrow: 0,
    maxHeight: 200,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: colors.inputBorder,
    backgroundColor: colors.white,
  },
  option: {paddingVertical: 13, paddingHorizontal: 14},
  centred: {alignItems: 'center', paddingHorizontal: 2},
  divided: {borderTopWidth: 1, borderColor: colors.lightBorder},
  chosen: {backgroundColor: colors.dropdownBg},
  none: face('book', 'base', colors.text6),
});
