import {followWrite} from './pending-writes';
import type {TextStore, ValueStore} from './types';

export function createValueStore(texts: TextStore): ValueStore {
  const last = new Map<string, Promise<void>>();

  /** Writes of one key wait for each other: an update reads before it writes. */
  function inTurn(key: string, write: () => Promise<void>): Promise<void> {
    const turn = (last.get(key) ?? Promise.resolve()).then(write);
    const settled = turn.catch(() => {});
    last.set(key, settled);
    followWrite(settled);
    settled.then(() => {
      if (last.get(key) === settled) last.delete(key);
    });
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
    return text === undefined ? texts.remove(key) : texts.set(key, text);
  };

  return {
    async get<T>(key: string) {
      await last.get(key);
      return read<T>(key);
    },
    save: (key, value) => inTurn(key, () => write(key, value)),
    update: (key, change) => inTurn(key, async () => write(key, {...(await read<object>(key)), ...change})),
    delete: (key) => inTurn(key, () => texts.remove(key)),
  };
}
