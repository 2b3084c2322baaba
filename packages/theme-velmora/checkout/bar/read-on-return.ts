import {useEffect} from 'react';
import {reloadAddressBook} from '#/commerce/addresses/book/address-book';
import {readCartAgain} from '#/commerce/cart-page/read-again';
import {onAppState} from '#/platform/app';
import {useIsFocused} from '#/platform/navigation';
import {useAttempt} from '../attempt/state';

/**
 * While the app lies behind others prices change, and addresses on other devices. During an attempt that is the bank's app, and the
 * attempt itself looks.
 */
export function useCartReadOnReturn(): void {
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isFocused) return;
    return onAppState((state) => {
      if (state !== 'active' || useAttempt.getState().isRunning) return;
      readCartAgain();
      void reloadAddressBook();
    });
  }, [isFocused]);
}
