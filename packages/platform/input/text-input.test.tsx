/*
 * Types into a real DOM field to see which digits reach the app and where the cursor stays.
 * `Field` hands each changed text back as `value`, as a form would.
 */
import {fireEvent, render, screen} from '@testing-library/react';
import {useState} from 'react';
import {expect, test} from 'vitest';
import {TextInput, type TextInputProps} from '.';

function Field(props: TextInputProps) {
  const [text, setText] = useState('');
  return <TextInput {...props} testID="field" value={text} onChangeText={setText} />;
}

const type = (value: string, cursor: number) => {
  const field = screen.getByTestId<HTMLInputElement>('field');
  // Value and cursor are set together, before the handlers run, since `mendInPlace` reads both
  // from the element.
  fireEvent.change(field, {target: {value, selectionStart: cursor, selectionEnd: cursor}});
  return field;
};

test.each([
  '٠١٢٣٤٥٦٧٨٩',
  '۰۱۲۳۴۵۶۷۸۹',
  '०१२३४५६७८९',
  '০১২৩৪৫৬৭৮৯',
  '੦੧੨੩੪੫੬੭੮੯',
  '૦૧૨૩૪૫૬૭૮૯',
  '୦୧୨୩୪୫୬୭୮୯',
  '௦௧௨௩௪௫௬௭௮௯',
  '౦౧౨౩౪౫౬౭౮౯',
  '೦೧೨೩೪೫೬೭೮೯',
  '൦൧൨൩൪൫൬൭൮൯',
  '᱐᱑᱒᱓᱔᱕᱖᱗᱘᱙',
  '꯰꯱꯲꯳꯴꯵꯶꯷꯸꯹',
])('a field with a number reads %s as 0 to 9', (digits) => {
  render(<Field keyboardType="number-pad" />);
  expect(type(`+${digits} ५क`, 3).value).toBe('+0123456789 5क');
});

// Only the first three rows name a number. There the third character is replaced, and without
// `setSelectionRange` the cursor would land at 4, behind the last digit.
test.each<[TextInputProps, string]>([
  [{keyboardType: 'phone-pad'}, '5600'],
  [{inputMode: 'numeric'}, '5600'],
  [{autoComplete: 'postal-code'}, '5600'],
  [{}, '56०0'],
  [{secureTextEntry: true}, '56०0'],
])('%j leaves the cursor where it was', (props, text) => {
  render(<Field {...props} />);
  const field = type('56०0', 3);
  expect([field.value, field.selectionStart]).toEqual([text, 3]);
});
