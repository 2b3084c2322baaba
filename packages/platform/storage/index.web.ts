import type {ForeignWrite, TextStore} from './types';
import {createValueStore} from './value-store';

export {allWritten} from './pending-writes';
export type {TextStore} from './types';

function inBrowser(prefix: string): TextStore {
  /** Where the browser forbids `localStorage` nothing is kept, and nothing will be in this visit. */
  function peek(key: string): string | null {
    try {
      return localStorage.getItem(prefix + key);
    } catch {
      return null;
    }
  }
  return {
    peek,
    get: async (key) => peek(key),
    // Forbidden or full it throws, which becomes a rejection here.
    set: async (key, text) => localStorage.setItem(prefix + key, text),
    remove: async (key) => localStorage.removeItem(prefix + key),
  };
}

export const deviceStore = inBrowser('');

/** Browsers have no secure store: a session lies in the clear, as in any web shop. Here lies what earlier versions kept apart. */
export const secureStore = inBrowser('secure:');

/** Another tab has written, or may have while this one slept, when browsers tell nothing. */
export function onOtherTabs(listener: (write?: ForeignWrite) => void): void {
  window.addEventListener('storage', listener);
  document.addEventListener('visibilitychange', () => listener());
}

export const store = createValueStore(deviceStore);
