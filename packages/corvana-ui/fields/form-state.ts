/**
 * What the fields of a page share. They submit nothing: each keeps its value in the page state, where the handler of the
 * page's button finds it.
 */
import {type RefObject, useCallback, useEffect, useEffectEvent, useRef, useState} from 'react';
import {wholeNumber} from '#/corvana-core/settings/readings';
import {usePageValue} from '#/corvana-core/state/page-value';
import type {Action, CoreDispatch, OnAction} from '#/corvana-core/types';
import {recordOf} from '#/corvana-screens/core-blocks/attributes';
import type {TextInput, TextInputProps} from '#/platform/input';

/** The values of one form by the names of its fields. */
export type FormValues = Record<string, unknown>;

export const FORM_DATA = '_formData';

export interface FormFieldAttributes {
  name?: string;
  /** The page value that holds the form. */
  parentName?: string;
  defaultValue?: unknown;
}

export interface FieldBlockProps<Attributes> {
  attributes: Attributes;
  coreDispatch?: CoreDispatch;
  onAction?: OnAction;
  clientId?: string;
}

/** A field's value and the way to change it. Any false value reads as the empty text; a field without a name keeps its own. */
export function useFormValue(
  {name, parentName}: FormFieldAttributes,
  dispatch?: CoreDispatch,
): [unknown, (value: unknown) => void] {
  const parent = parentName || FORM_DATA;
  const [own, setOwn] = useState<unknown>();
  const stored = usePageValue((state) => name && recordOf<FormValues>(state[parent])?.[name]);
  const write = useCallback(
    (value: unknown) => (name && dispatch ? dispatch({type: 'SET_VALUE', name, value, parent}) : setOwn(value)),
    [name, parent, dispatch],
  );
  return [(name && dispatch ? stored : own) || '', write];
}

/** Writes a default when the field appears and whenever it changes. An absent one clears what was stored. */
export function useDefaultValue<Value>(value: Value, write: (value: Value) => void): void {
  const writeDefault = useEffectEvent(write);
  useEffect(() => {
    writeDefault(value);
  }, [value]);
}

export interface FocusChainAttributes {
  name?: string;
  /** The field that the return key leads to. */
  nextFieldName?: string;
}

/** Props of a text field that takes the focus when the page value `__currentFocus` names it, and hands it on. */
export function useFocusChain(
  {name, nextFieldName}: FocusChainAttributes,
  dispatch?: CoreDispatch,
): TextInputProps & {ref: RefObject<TextInput | null>} {
  const ref = useRef<TextInput>(null);
  const isNamed = usePageValue((state) => Boolean(name) && state.__currentFocus === name);
  useEffect(() => {
    if (isNamed) ref.current?.focus();
  }, [isNamed]);
  return {
    ref,
    returnKeyType: nextFieldName ? 'next' : undefined,
    onSubmitEditing: () => dispatch?.({type: 'SET_VALUE', name: '__currentFocus', value: nextFieldName}),
  };
}

export interface AutoActionAttributes {
  maxLength?: number | string;
  /** Runs as soon as the text is `maxLength` long. */
  autoAction?: {corvanaAction?: Action};
}

export const lengthLimit = ({maxLength}: AutoActionAttributes) => wholeNumber(maxLength, 1000);

/**
 * To be called after each write. The page's buttons spin from here on, until the action's handler ends it; a handler that
 * fails does not get that far.
 */
export async function runAutoAction(written: unknown, field: FieldBlockProps<AutoActionAttributes>): Promise<void> {
  const {attributes, coreDispatch, onAction} = field;
  if (!attributes.autoAction || typeof written !== 'string' || !written || written.length !== lengthLimit(attributes)) return;
  const setLoading = (value: boolean) => coreDispatch?.({type: 'SET_VALUE', name: 'loadingButton', value});
  setLoading(true);
  const action = attributes.autoAction.corvanaAction;
  try {
    if (action) await onAction?.(action);
  } catch (error) {
    console.warn(`The field's action "${action?.action ?? action?.type}" failed:`, error);
    setLoading(false);
  }
}
