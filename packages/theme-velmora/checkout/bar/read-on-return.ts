import {useEffect} from 'react';
import {readCartAgain} from '#/commerce/cart-page/read-again';
import {onAppState} from '#/platform/app';
import {useIsFocused} from '#/platform/navigation';
import {useAttempt} from '../attempt/state';

/** Prices change while the app lies behind others. During an attempt that is the bank's app, and the attempt itself looks. */
export function useCartReadOnReturn(): void {
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isFocused) return;
    return onAppState((state) => {
      if (state === 'active' && !useAttempt.getState().isRunning) readCartAgain();
    });
  }, [isFocused]);
}
