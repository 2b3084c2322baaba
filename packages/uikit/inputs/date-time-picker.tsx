/*
 * Shows a row that opens a date dialog and writes the confirmed day to the form. The dialog's
 * visibility and the picked day live in local state, while the form gets its own write on confirm.
 * Cancelling only closes the dialog, so both keep what they had.
 */
import {useState} from 'react';
import {type FieldBlockProps, type FormFieldAttributes, useFormValue} from '#/corvana-ui/fields/form-state';
import {Icon} from '#/platform/icons';
import {DatePicker} from '#/platform/input';
import {dayjs} from '#/platform/time';
import {StyleSheet} from '#/platform/views';
import {color, spacing} from '../../corvana-ui/theme/tokens';
import {AppTouchable} from '../primitives/app-touchable';
import {CorvanaText} from '../primitives/corvana-text';

/**
 * `defaultValue` is left out of the type because nothing here applies one.
 */
type Attributes = Omit<FormFieldAttributes, 'defaultValue'> & {label?: string};

/** A day of a form, stored as a date. It shows only what was picked in it. */
export function DateTimePicker({attributes, coreDispatch}: FieldBlockProps<Attributes>) {
  // The form's current value is skipped: a day that the form already holds leaves the label in
  // place until one is picked here.
  const [, write] = useFormValue(attributes, coreDispatch);
  const [isOpen, setOpen] = useState(false);
  const [picked, setPicked] = useState<Date>();
  // Local state and form are set together, so the text of the row, such as "Tue Mar 05 2024",
  // matches the stored date.
  const confirm = (date: Date) => {
    setOpen(false);
    setPicked(date);
    write(date);
  };
  return (
    <>
      <AppTouchable onPress={() => setOpen(true)} style={styles.row}>
        <Icon name="calendar" size={20} color={color.demiDark} />
        <CorvanaText status={picked ? 'dark' : 'grey'}>
          {picked ? dayjs(picked).format('ddd MMM DD YYYY') : attributes.label}
        </CorvanaText>
      </AppTouchable>
      <DatePicker visible={isOpen} value={picked} onConfirm={confirm} onCancel={() => setOpen(false)} />
    </>
  );
}

const styles = StyleSheet.create({
  row: {
    height: 50,
    marginBottom: spacing.md,
    paddingHorizontal: spacing.nano,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: 1,
    borderBottomColor: color.grey,
    backgroundColor: color.white,
  },
});
