/** JSON values under the theme's own keys of the device. They never fail their caller. */
import {deviceStore} from '#/platform/storage';

export async function setAsyncStorageValue(key: string, value: unknown): Promise<void> {
  try {
    await deviceStore.set(key, JSON.stringify(value ?? null));
  } catch (error) {
    console.error('Error setting AsyncStorage value:', error);
  }
}

export async function getAsyncStorageValue<Value = unknown>(key: string): Promise<Value | null> {
  try {
    return JSON.parse((await deviceStore.get(key)) || 'null');
  } catch (error) {
    console.error('Error getting AsyncStorage value:', error);
    return null;
  }
}
