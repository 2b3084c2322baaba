/** The stories that the shopper has seen, kept on the device. */
import {getAsyncStorageValue, setAsyncStorageValue} from '../../stores/device-values';

const KEY = 'storyIds';

/** Quick taps must not write over each other, and a read comes after the writes before it. */
let writes: Promise<void> = Promise.resolve();

async function stored(): Promise<string[]> {
  const ids = await getAsyncStorageValue(KEY);
  return Array.isArray(ids) ? ids : [];
}

export const readSeen = (): Promise<string[]> => writes.then(stored);

export function markSeen(clientId: string): void {
  writes = readSeen().then((ids) => (ids.includes(clientId) ? undefined : setAsyncStorageValue(KEY, [...ids, clientId])));
}
