/*
 * Keeps JSON values on top of a store of texts. Changes go through one line per key and are
 * followed as pending writes, which `allWritten` waits for.
 */
import {inTurns} from '#/platform/state/turns';
import {followWrite} from './pending-writes';
import type {TextStore, ValueStore} from './types';

export function createValueStore(texts: TextStore): ValueStore {
  const inTurn = inTurns();

  /** Writes of one key wait for each other: an update reads before it writes. */
  function change(key: string, write: () => Promise<void>): Promise<void> {
    const turn = inTurn(write, key);
    followWrite(turn);
    return turn;
  }

  async function read<T>(key: string): Promise<T | undefined> {
    const text = await texts.get(key);
    if (text === null) return undefined;
    try {
      return JSON.parse(text) as T;
    } catch {
      console.warn(`What is stored under "${key}" is not JSON`);
      return undefined;
    }
  }

  const write = (key: string, value: unknown) => {
    const text = JSON.stringify(value);
    // `JSON.stringify` gives undefined for undefined, so saving that removes the key.
    return text === undefined ? texts.remove(key) : texts.set(key, text);
  };

  return {
    async get<T>(key: string) {
      // An empty task at the end of the line: the read sees the writes asked for before it.
      await inTurn(async () => {}, key);
      return read<T>(key);
    },
    save: (key, value) => change(key, () => write(key, value)),
    // A missing record spreads to nothing. The merge is shallow: a nested object is replaced
    // whole.
    update: (key, members) => change(key, async () => write(key, {...(await read<object>(key)), ...members})),
    delete: (key) => change(key, () => texts.remove(key)),
  };
}
