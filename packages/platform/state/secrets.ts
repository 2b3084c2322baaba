import {secureStore} from '#/platform/storage';
import {getPath} from '#/platform/values';
import {memberOf, withMember, withoutMember} from './members';
import {logFailure, readPatiently} from './reading';

/** In the place of a secret that the secure store has and cannot give: it counts as none, and the next write removes it. */
const LOST = '';

/**
 * The secrets of a state that a phone has saved, at paths such as `user.accessToken`. They lie in the secure store, each as JSON,
 * and are joined to what is read of the record. Records written before a path became secret hold it in the clear until the first
 * write.
 */
export function createSecrets(key: string, paths: string[]) {
  /** What lies in the secure store, as this run last read or wrote it. */
  const texts = new Map<string, string>();
  const inTheClear = new Map<string, unknown>();
  const keyOf = (path: string) => `${key}.${path}`;

  function note(path: string, text: string | null | undefined): void {
    if (typeof text === 'string') texts.set(path, text);
    else texts.delete(path);
  }

  async function readOne(path: string): Promise<void> {
    const text = await readPatiently(keyOf(path), () => secureStore.get(keyOf(path)));
    note(path, text === undefined ? LOST : text);
  }

  function valueAt(path: string): unknown {
    const text = texts.get(path);
    try {
      return text ? JSON.parse(text) : undefined;
    } catch (error) {
      logFailure(`Reading "${keyOf(path)}"`, error);
      return undefined;
    }
  }

  /** Whether the secure store then holds this text, or none where it is undefined. */
  async function writeOne(path: string, text: string | undefined): Promise<boolean> {
    if (text === texts.get(path)) return true;
    try {
      await (text === undefined ? secureStore.remove(keyOf(path)) : secureStore.set(keyOf(path), text));
    } catch (error) {
      logFailure(`Writing "${keyOf(path)}"`, error);
      // Better none than the one of somebody who was signed in before.
      if (text !== undefined && texts.has(path)) await writeOne(path, undefined);
      return false;
    }
    note(path, text);
    return true;
  }

  return {
    async read(): Promise<void> {
      await Promise.all(paths.map(readOne));
    },

    /** What a record says, with its secrets. */
    join(record: object): object {
      let state = record;
      for (const path of paths) {
        const value = getPath(state, path);
        const kept = valueAt(path);
        if (value !== undefined) inTheClear.set(path, value);
        else if (kept !== undefined) state = withMember(state, path.split('.'), kept);
      }
      return state;
    },

    /** What of a state may lie in the record. */
    leaveOut(state: object): object {
      let record = state;
      for (const path of paths) {
        const value = getPath(record, path);
        // A secret that the secure store refuses stays where an older version left it. Null is none, and says so.
        const stays = value === null || (inTheClear.has(path) && inTheClear.get(path) === value);
        if (!stays) record = withoutMember(record, path.split('.'));
      }
      return record;
    },

    /** Gives back the members whose secrets lay in the clear, and need not any more. */
    async write(state: object, _before?: object): Promise<string[]> {
      const moved: string[] = [];
      for (const path of paths) {
        const value = getPath(state, path);
        const isKept = await writeOne(path, value === undefined || value === null ? undefined : JSON.stringify(value));
        if (isKept && inTheClear.delete(path)) moved.push(memberOf(path));
      }
      return moved;
    },
  };
}
