/*
 * The hook fetches the SMS hash, then listens for messages and hands the first one that holds a
 * code to the caller, after which it stops listening.
 */
import {useEffect, useEffectEvent} from 'react';
import {osName} from '#/platform/device';
import {hideKeyboard} from '#/platform/input';
import {onSmsCode, smsHash} from '#/platform/sms-code';
import type {Remove} from '#/platform/types';
import {codeIn} from './code-in';

/** On Android, takes the code from the message that brings it. Listens until one has come, or the view goes. */
export function useSmsCode(length: number, onCode: (code: string) => void): void {
  const take = useEffectEvent((message: string, stop?: Remove) => {
    try {
      const code = codeIn(message, length);
      if (!code) return;
      // Stopping comes before the callback, so if onCode throws, the error is logged and the
      // listener is already gone.
      stop?.();
      onCode(code);
      hideKeyboard();
    } catch (error) {
      console.log('OTP parsing error:', error);
    }
  });

  useEffect(() => {
    if (osName() !== 'android') return;
    // The hash may arrive after the view has gone; this flag then keeps a listener from being
    // added that no cleanup would remove.
    let isWanted = true;
    let stop: Remove | undefined;
    const logFailure = (error: unknown) => console.log('SMS read error:', error);
    smsHash()
      .then((hash) => {
        console.log('SMS hash:', hash);
        if (isWanted) stop = onSmsCode((message) => take(message, stop), logFailure);
      })
      .catch(logFailure);
    return () => {
      isWanted = false;
      stop?.();
    };
  }, []);
}
