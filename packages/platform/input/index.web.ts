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
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
}

/** Less is taken away by bars of the browser that come and go. */
const LOWEST_KEYBOARD = 120;

/** Mobile browsers tell only that less of the page is seen. */
export function onKeyboard(listener: KeyboardListener): Remove {
  const view = window.visualViewport;
  if (!view) return () => {};
  let told = 0;
  const tell = () => {
    const hidden = Math.round(window.innerHeight - view.height * view.scale);
    const height = hidden >= LOWEST_KEYBOARD ? hidden : 0;
    if (height === told) return;
    told = height;
    listener({visible: height > 0, height});
  };
  view.addEventListener('resize', tell);
  return () => view.removeEventListener('resize', tell);
}
