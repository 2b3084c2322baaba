import {addListener, getHash, getOtp} from 'react-native-otp-verify';
import type {Remove} from '../types';

/** What a message must end with for the system to hand it to this app. */
export async function smsHash(): Promise<string> {
  return (await getHash())[0] ?? '';
}

/** Waits for one message; the system gives up after five minutes. */
export function onSmsCode(listener: (message: string) => void, onError: (error: unknown) => void = console.error): Remove {
  const subscription = addListener((message) => {
    if (message !== 'Timeout Error.') listener(message);
  });
  getOtp().catch(onError);
  return () => subscription.remove();
}
