import {useEffect} from 'react';
import {renewAddressBook} from '#/commerce/addresses/book/address-book';
import {letOrdersWait} from '#/commerce/addresses/book/awaited';
import {readCartAgain} from '#/commerce/cart-page/read-again';
import {onAppState} from '#/platform/app';
import {useIsFocused} from '#/platform/navigation';
import {useAttempt} from '../attempt/state';

/**
 * While the app lies behind others prices change, and addresses on other devices. During an attempt that is the bank's app, and the
 * attempt itself looks at the prices.
 */
export function useCartReadOnReturn(): void {
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isFocused) return;
    let latest = 0;
    const stop = onAppState((state) => {
      const own = ++latest;
      if (state !== 'active') return;
      if (!useAttempt.getState().isRunning) readCartAgain();
      void letOrdersWait(renewAddressBook(() => own === latest));
    });
    return () => {
      latest = 0;
      stop();
    };
  }, [isFocused]);
}
