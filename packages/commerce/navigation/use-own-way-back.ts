import {useRef} from 'react';
import type {OnAction} from '#/corvana-core/types';
import {useScreenFocus} from '#/platform/navigation';

/** The dispatcher of a form that goes back once it is saved. A shopper who has left meanwhile would lose one more screen. */
export function useOwnWayBack(onAction: OnAction | undefined): OnAction {
  const isFocused = useRef(false);
  useScreenFocus(() => {
    isFocused.current = true;
    return () => {
      isFocused.current = false;
    };
  });
  return async (action) => (action?.action === 'GO_BACK' && !isFocused.current ? undefined : onAction?.(action));
}
