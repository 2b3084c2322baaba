import type {TextStore} from './types';
import {createValueStore} from './value-store';

export {allWritten} from './pending-writes';
export type {TextStore} from './types';

/** `localStorage` throws where the browser forbids it or is full: inside async functions that becomes a rejection. */
const inBrowser = (prefix: string): TextStore => ({
  get: async (key) => localStorage.getItem(prefix + key),
  set: async (key, text) => localStorage.setItem(prefix + key, text),
  remove: async (key) => localStorage.removeItem(prefix + key),
});

export const deviceStore = inBrowser('');

/** Browsers have no secure store: a session lies here as in any web shop. */
export const secureStore = inBrowser('secure:');

export const store = createValueStore(deviceStore);
