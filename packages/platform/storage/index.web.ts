import type {TextStore} from './types';
import {createValueStore} from './value-store';

export {allWritten} from './pending-writes';
export type {TextStore} from './types';

/** `localStorage` throws where the browser forbids it or is full: inside async functions that becomes a rejection. */
const inBrowser = (prefix: string): TextStore => ({
  get: async (key) => localStorage.getItem(prefix + key),
  peek(key) {
    try {
      return localStorage.getItem(prefix + key);
    } catch {
      return null;
    }
  },
  set: async (key, text) => localStorage.setItem(prefix + key, text),
  remove: async (key) => localStorage.removeItem(prefix + key),
});

export const deviceStore = inBrowser('');

/** Browsers have no secure store: a session lies here as in any web shop. */
export const secureStore = inBrowser('secure:');

/** Another tab has written, or may have while this one slept, when browsers tell nothing. */
export function onOtherTabs(listener: () => void): void {
  window.addEventListener('storage', listener);
  document.addEventListener('visibilitychange', listener);
}

export const store = createValueStore(deviceStore);
