import {useEffect} from 'react';
import {onBackPress} from '../app';
import {navigationRef} from './ref';

/** The browser's back button leads through the screens. */
export function useBackButton(): void {
  useEffect(
    () =>
      onBackPress(() => {
        if (!navigationRef.isReady() || !navigationRef.canGoBack()) return false;
        navigationRef.goBack();
        return true;
      }),
    [],
  );
}
