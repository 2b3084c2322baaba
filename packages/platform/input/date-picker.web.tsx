import {type ReactNode, useState} from 'react';
import {useTexts} from '../i18n';
import {DateDialog} from './date-dialog';
import type {DatePickerProps} from './types';

/** Asks for a day with the browser's own field. Each opening starts at `value`. */
export function DatePicker(props: DatePickerProps): ReactNode {
  return props.visible ? <OpenPicker {...props} /> : null;
}

const padded = (number: number, length = 2) => String(number).padStart(length, '0');
const dayOf = (date: Date) => `${padded(date.getFullYear(), 4)}-${padded(date.getMonth() + 1)}-${padded(date.getDate())}`;

function OpenPicker({value, min, max, onConfirm, onCancel}: DatePickerProps) {
  const {t} = useTexts();
  const [day, setDay] = useState(() => dayOf(value ?? new Date()));
  const [first, last] = [min && dayOf(min), max && dayOf(max)];
  // The field takes a typed day beyond its limits.
  const isAllowed = /^\d{4}-/.test(day) && day >= (first ?? day) && day <= (last ?? day);
  // With a time the text is read in the shopper's zone; alone it would be the evening before in the west.
  const confirm = () => onConfirm(new Date(`${day}T00:00:00`));
  return (
    <DateDialog visible onConfirm={isAllowed ? confirm : undefined} onCancel={onCancel}>
      <input
        type="date"
        aria-label={t('Date')}
        value={day}
        min={first}
        max={last}
        onChange={({target}) => setDay(target.value)}
        style={{padding: 12, fontSize: 16, border: '1px solid #A9AEB7', borderRadius: 6, colorScheme: 'light'}}
      />
    </DateDialog>
  );
}
