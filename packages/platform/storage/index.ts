import * as SecureStore from 'expo-secure-store';
import Storage from 'expo-sqlite/kv-store';
import type {ForeignWrite, TextStore} from './types';
import {createValueStore} from './value-store';

export {allWritten} from './pending-writes';
export type {TextStore} from './types';

export const deviceStore: TextStore = {
  get: (key) => Storage.getItemAsync(key),
  set: (key, text) => Storage.setItemAsync(key, text),
  async remove(key) {
    await Storage.removeItemAsync(key);
  },
};

/** Keychain and keystore take letters, digits, ".", "-" and "_" only. */
const plainKey = (key: string) => key.replace(/[^\w.-]/g, (sign) => `_${sign.charCodeAt(0).toString(16)}`);

/** Readable after the first unlock, since push messages start the app behind a locked screen. */
const options = {keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK};

export const secureStore: TextStore = {
  get: (key) => SecureStore.getItemAsync(plainKey(key), options),
  set: (key, text) => SecureStore.setItemAsync(plainKey(key), text, options),
  remove: (key) => SecureStore.deleteItemAsync(plainKey(key), options),
};

/** A phone runs the app once. */
export function onOtherTabs(_listener: (write?: ForeignWrite) => void): void {}

export const store = createValueStore(deviceStore);
