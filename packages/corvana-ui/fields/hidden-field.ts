import {type FieldBlockProps, FORM_DATA, useDefaultValue} from './form-state';

/** Puts a value of the page's own into its form. */
export function FormHiddenBlock({attributes: {name, value}, coreDispatch}: FieldBlockProps<{name?: string; value?: unknown}>) {
  useDefaultValue(value, () => {
    if (name) coreDispatch?.({type: 'SET_VALUE', name, value, parent: FORM_DATA});
  });
  return null;
}
