/** The stories that the shopper has seen, kept on the device. */
import {inTurns} from '#/platform/state/turns';
import {getAsyncStorageValue, setAsyncStorageValue} from '../../stores/device-values';

const KEY = 'storyIds';

/** Quick taps must not write over each other, and a read comes after the writes before it. */
const inTurn = inTurns();

async function stored(): Promise<string[]> {
  const ids = await getAsyncStorageValue(KEY);
  return Array.isArray(ids) ? ids : [];
}

export const readSeen = (): Promise<string[]> => inTurn(stored);

export function markSeen(clientId: string): void {
  void inTurn(async () => {
    const ids = await stored();
    if (!ids.includes(clientId)) await setAsyncStorageValue(KEY, [...ids, clientId]);
  });
}
