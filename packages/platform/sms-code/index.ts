/** Only Android hands an app the messages that are meant for it. */
import type {Remove} from '../types';

export async function smsHash(): Promise<string> {
  throw new Error('Reading messages is not available');
}

export function onSmsCode(_listener: (message: string) => void, _onError?: (error: unknown) => void): Remove {
  return () => {};
}
