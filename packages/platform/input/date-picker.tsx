/*
 * Shows the native date picker while `visible` is set. Android's reports the picked day directly;
 * elsewhere the day waits in state until `DateDialog` confirms it.
 */
import NativePicker from '@react-native-community/datetimepicker';
import {type ReactNode, useState} from 'react';
import {Platform} from 'react-native';
import {DateDialog} from './date-dialog';
import type {DatePickerProps} from './types';

/** Asks for a day. Each opening starts at `value`. */
export function DatePicker(props: DatePickerProps): ReactNode {
  return props.visible ? <OpenPicker {...props} /> : null;
}

function OpenPicker({value, min, max, onConfirm, onCancel}: DatePickerProps) {
  // Read once per mount. Closing unmounts this component, so a cancelled day is forgotten, and a
  // new `value` has no effect while the picker is open.
  const [date, setDate] = useState(() => value ?? new Date());
  const picker = {mode: 'date', value: date, minimumDate: min, maximumDate: max} as const;
  // Android's picker is a dialog of its own.
  if (Platform.OS === 'android') {
    return <NativePicker {...picker} onValueChange={(_, picked) => onConfirm(picked)} onDismiss={onCancel} />;
  }
  return (
    <DateDialog visible onConfirm={() => onConfirm(date)} onCancel={onCancel}>
      <NativePicker {...picker} display="inline" themeVariant="light" onValueChange={(_, picked) => setDate(picked)} />
    </DateDialog>
  );
}
