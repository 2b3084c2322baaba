/*
 * Keeps a React state in step with one JSON text on the device. The stored text decides: an update
 * writes or removes it and then reads it back, so the view shows what was kept and not what was
 * asked for.
 */
import {useCallback, useEffect, useRef, useState} from 'react';
import {deviceStore} from '#/platform/storage';

type Update<Value> = (next: Value | null | ((current: Value) => Value | null)) => Promise<void>;

async function read<Value>(key: string, initialValue: Value): Promise<Value> {
  try {
    // A missing entry is parsed as 'null' and so takes the same way to `initialValue` as a stored
    // false or "".
    return JSON.parse((await deviceStore.get(key)) ?? 'null') || initialValue;
  } catch {
    return initialValue;
  }
}

/** One value kept on the device under a key. Whatever counts as empty is read as `initialValue`; null removes it. */
export function useAsyncStorage<Value>(key: string, initialValue: Value): [value: Value, update: Update<Value>, loaded: boolean] {
  const [{value, loaded}, setRead] = useState({value: initialValue, loaded: false});
  const latest = useRef({value, initialValue});
  // Renewed at each render, so the callbacks see the newest values without depending on them. A
  // caller may pass a fresh `[]` every time without causing another read.
  latest.current = {value, initialValue};

  const readAgain = useCallback(async () => {
    setRead({value: await read(key, latest.current.initialValue), loaded: true});
  }, [key]);

  const update = useCallback<Update<Value>>(
    async (next) => {
      const wanted = typeof next === 'function' ? (next as (current: Value) => Value | null)(latest.current.value) : next;
      try {
        if (wanted === null) await deviceStore.remove(key);
        else await deviceStore.set(key, JSON.stringify(wanted));
      } catch (error) {
        console.warn(`"${key}" could not be kept on the device:`, error);
      }
      await readAgain();
    },
    [key, readAgain],
  );

  useEffect(() => {
    readAgain();
  }, [readAgain]);
  return [value, update, loaded];
}
