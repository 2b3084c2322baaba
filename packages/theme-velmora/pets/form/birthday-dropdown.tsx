/*
 * Draws three pickers side by side for a birthday whose parts live in the parent's form. The
 * values are watched through control, the options come from offered, and a choice goes out through
 * setValue, so the only state kept here is which lists are open. Each change of that state passes
 * through show, which also tells the parent whether a list is open.
 */
import {useState} from 'react';
import {type Control, useWatch} from '#/platform/forms';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {face} from '../../design/face';
import {colors} from '../../onboarding/colors';
import {MONTHS} from '../options';
import type {PetFormData} from '../types';
import {BIRTHDAY_FIELDS, type BirthdayField, offered} from './birthday';
import {Chevron, Field, look, OptionList} from './parts';

interface BirthDayDropdownProps {
  control: Control<PetFormData>;
  setValue(field: BirthdayField, value: string): void;
  errors: Partial<Record<BirthdayField, unknown>>;
  onDropdownToggle(isAnyOpen: boolean): void;
}

/**
 * Serves both as the placeholder and as the start of the spoken label, such as "Month: March".
 */
const NAMES = {petBirthdayYear: 'Year', petBirthdayMonth: 'Month', petBirthdayDate: 'Day'};
const CLOSED = {petBirthdayYear: false, petBirthdayMonth: false, petBirthdayDate: false};

/**
 * The form holds a month as its number in text: '3' reads MONTHS[2], which is March. Without a
 * month the index is -1 and the result undefined, so the column falls back to its placeholder.
 */
const textOf = (field: BirthdayField, value: string) => (field === 'petBirthdayMonth' ? MONTHS[Number(value) - 1] : value);

/** Year, month and day, each to be chosen only after the one before. */
export function BirthDayDropdown({control, setValue, errors, onDropdownToggle}: BirthDayDropdownProps) {
  const [petBirthdayYear, petBirthdayMonth, petBirthdayDate] = useWatch({control, name: BIRTHDAY_FIELDS});
  const birthday = {petBirthdayYear, petBirthdayMonth, petBirthdayDate};
  const [open, setOpen] = useState(CLOSED);

  // Takes the whole new state rather than one field, as the parent's flag has to be worked out
  // from all three lists together.
  function show(lists: typeof CLOSED) {
    setOpen(lists);
    onDropdownToggle(Object.values(lists).some(Boolean));
  }

  // The year's list closes the other two, and the month's closes the day's, because their options
  // hang on the value about to change. A part stays shut while an earlier one is missing: with
  // year '2020' and no month, a press on Day asks for true but ends as false.
  function toggleDropdown(field: BirthdayField) {
    const opens = !open[field];
    if (field === 'petBirthdayYear') show({...CLOSED, [field]: opens});
    else if (field === 'petBirthdayMonth') show({...open, [field]: opens && Boolean(petBirthdayYear), petBirthdayDate: false});
    else show({...open, [field]: opens && Boolean(petBirthdayYear && petBirthdayMonth)});
  }

  // Closes only the list that was used. Emptying a later part that no longer fits is left to the
  // parent's setValue.
  function choose(field: BirthdayField, value: string) {
    setValue(field, value);
    show({...open, [field]: false});
  }

  return (
    <Field label="Pet's birthday" isWrong={BIRTHDAY_FIELDS.some((field) => errors[field])}>
      <View style={look.row}>
        {BIRTHDAY_FIELDS.map((field) => {
          const text = textOf(field, birthday[field]);
          return (
            <View key={field} style={[styles.column, field === 'petBirthdayMonth' && styles.wide]}>
              <Touchable
                accessibilityRole="button"
                accessibilityLabel={text ? `${NAMES[field]}: ${text}` : NAMES[field]}
                aria-expanded={open[field]}
                activeOpacity={0.7}
                onPress={() => toggleDropdown(field)}
                style={[look.box, styles.box, !text && errors[field] ? look.wrong : null]}
              >
                <Text numberOfLines={1} style={text ? styles.value : styles.placeholder}>
                  {text || NAMES[field]}
                </Text>
                <Chevron isTurned={open[field]} />
              </Touchable>
              {open[field] ? (
                <OptionList
                  isCentred
                  options={offered(field, birthday)}
                  textOf={(option) => textOf(field, option)}
                  chosen={birthday[field]}
                  onChoose={(option) => choose(field, option)}
                />
              ) : null}
            </View>
          );
        })}
      </View>
    </Field>
  );
}

const styles = StyleSheet.create({
  column: {flex: 1, gap: 6},
  wide: {flex: 1.35},
  box: {justifyContent: 'space-between', paddingEnd: 10},
  value: face('medium', 'base', colors.text3),
  placeholder: face('book', 'base', colors.disabled),
});
