/** What the shopper has typed or chosen for the line that is about to be added, such as an engraving. */
import {useCallback} from 'react';
import {usePageState, usePageStateApi} from '#/corvana-core/state/page-state';

type LineAttributes = Record<string, string>;

const NONE: LineAttributes = {};

/** The others stay as they are, also those set since the last draw. */
function useSetAttributes(): (changes: LineAttributes) => void {
  const {getState} = usePageStateApi();
  return useCallback(
    (changes) => {
      const {_lineItemAttributes: current, setPageState} = getState();
      setPageState({_lineItemAttributes: {...(current as LineAttributes | undefined), ...changes}});
    },
    [getState],
  );
}

export function useCartLineItemAttributes() {
  const lineItemAttributes = usePageState((state) => state._lineItemAttributes as LineAttributes | undefined) ?? NONE;
  return {lineItemAttributes, setAttributes: useSetAttributes()};
}

export function useLineItemAttributes(key: string): [value: string, setValue: (value: string) => void] {
  const value = usePageState((state) => (state._lineItemAttributes as LineAttributes | undefined)?.[key]) ?? '';
  const setAttributes = useSetAttributes();
  return [value, useCallback((next: string) => setAttributes({[key]: next}), [key, setAttributes])];
}
