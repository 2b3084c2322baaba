/*
 * Gathers the input components for import from one place and adds two keyboard helpers for native
 * platforms: one hides the keyboard, the other reports its coming and going with its height.
 */
import {Keyboard, Platform} from 'react-native';
import type {Remove} from '../types';
import type {KeyboardListener} from './types';

export type {TextInputProps} from 'react-native';
export {DatePicker} from './date-picker';
export {PhoneInput} from './phone-input';
export {RangeSlider, type RangeSliderProps} from './range-slider';
export {Select, type SelectItem, type SelectProps} from './select';
export {TextInput} from './text-input';
export type {DatePickerProps, PhoneInputProps, PhoneNumber} from './types';

export function hideKeyboard(): void {
  Keyboard.dismiss();
}

/** iOS tells before the keyboard moves, Android only afterwards. */
const [shown, hidden] =
  Platform.OS === 'ios' ? (['keyboardWillShow', 'keyboardWillHide'] as const) : (['keyboardDidShow', 'keyboardDidHide'] as const);

/**
 * Hiding is told as height 0, whatever the event says. Both subscriptions last until the returned
 * function is called, so a component has to call it when it unmounts.
 */
export function onKeyboard(listener: KeyboardListener): Remove {
  const subscriptions = [
    Keyboard.addListener(shown, ({endCoordinates: {height}}) => listener({visible: true, height})),
    Keyboard.addListener(hidden, () => listener({visible: false, height: 0})),
  ];
  return () => {
    for (const subscription of subscriptions) subscription.remove();
  };
}
