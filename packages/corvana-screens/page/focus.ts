import {useEffect, useRef} from 'react';
import type {ScreenHandle} from '../header/screen-handle';

/**
 * Runs each time the screen comes into focus again. Opening a screen loads all that it shows, so the focus that comes with
 * it asks for nothing more.
 */
export function useOnFocus(
  callback: () => void,
  {navigation}: {navigation?: Pick<ScreenHandle, 'isFocused' | 'addListener'>},
): void {
  const latest = useRef(callback);
  latest.current = callback;

  useEffect(() => {
    if (!navigation) return;
    let isAway = !navigation.isFocused();
    const removals = [
      navigation.addListener('blur', () => {
        isAway = true;
      }),
      navigation.addListener('focus', () => {
        if (isAway) latest.current();
        isAway = false;
      }),
    ];
    return () => {
      for (const remove of removals) remove();
    };
  }, [navigation]);
}
