/*
 * Tells the listener each time the browser reports a connection again, until the returned function
 * is called.
 */
import type {Remove} from '../types';

export function onNetworkBack(listener: () => void): Remove {
  window.addEventListener('online', listener);
  return () => window.removeEventListener('online', listener);
}
