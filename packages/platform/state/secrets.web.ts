import {secureStore} from '#/platform/storage';
import {getPath} from '#/platform/values';
import {withMember} from './members';

/**
 * Browsers have no secure store. There a secret lies in the record: another tab could see one of two texts without the other, and
 * one customer's token would meet the other one's name. Earlier versions keep it apart, and can still run in other tabs.
 */
export function createSecrets(key: string, paths: string[]) {
  const keptApart = (path: string) => secureStore.peek!(`${key}.${path}`);

  function valueApart(path: string): unknown {
    try {
      return JSON.parse(keptApart(path) ?? 'null') ?? undefined;
    } catch {
      console.error(`What is stored under "${key}.${path}" cannot be read`);
      return undefined;
    }
  }

  return {
    read: async (): Promise<void> => {},

    join(record: object): object {
      let state = record;
      for (const path of paths) {
        const value = getPath(state, path) === undefined ? valueApart(path) : undefined;
        if (value !== undefined) state = withMember(state, path.split('.'), value);
      }
      return state;
    },

    leaveOut: (state: object): object => state,

    /** What lies apart ends with the next secret, or with none. Until then a tab of an earlier version may count on it. */
    async write(state: object, before?: object): Promise<string[]> {
      for (const path of paths)
        if (keptApart(path) !== null && (!before || getPath(state, path) !== getPath(before, path)))
          await secureStore.remove(`${key}.${path}`);
      return [];
    },
  };
}
