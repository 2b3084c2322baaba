import {deviceStore, secureStore} from '#/platform/storage';
import {followWrite} from '#/platform/storage/pending-writes';
import {getPath} from '#/platform/values';
import {isRecord} from '#/platform/values/is-record';
import {withMember, withoutMember} from './members';

export interface Persist<T> {
  key: string;
  /** The members to keep; all of them unless told. */
  keep?: (keyof T)[];
  /** Paths such as `user.accessToken`, kept in the secure store. */
  secret?: string[];
  /** A stored member that fails its check counts as absent: it would break the app at every start. */
  shapes?: Record<string, (stored: unknown) => boolean>;
}

const RENEW = Symbol('renew');

/**
 * A state on the device: `{"state": …, "version": 0}` under its key, without the secrets, which lie in the secure
 * store and are joined on reading. Records written before a path became secret hold it in the clear until the first
 * write.
 */
export function createSavedState<T extends object>({key, keep, secret = [], shapes = {}}: Persist<T>) {
  const members = new Map<string, {value: unknown; text: string | undefined}>();
  const inSecureStore = new Map<string, string>();
  const inTheClear = new Map<string, unknown>();
  let written: string | undefined;
  let next: T | undefined;
  let writing = false;

  const secretKey = (path: string) => `${key}.${path}`;
  const logFailure = (what: string, error: unknown) =>
    console.error(`${what} of "${key}" failed: ${(error as Error | undefined)?.message}`);

  async function readSecret(path: string): Promise<unknown> {
    try {
      const text = await secureStore.get(secretKey(path));
      if (text === null) return undefined;
      inSecureStore.set(path, text);
      return JSON.parse(text);
    } catch (error) {
      logFailure('Reading a secret', error);
      return undefined;
    }
  }

  /** Rejects when the device does not answer: what is stored then must not be written over. */
  async function read(): Promise<Partial<T> | undefined> {
    const [text, secrets] = await Promise.all([deviceStore.get(key), Promise.all(secret.map(readSecret))]);
    if (text === null) {
      // iOS keeps secrets when the app is deleted: they belong to an installation that is gone.
      for (const path of secret) await saveSecret(path, undefined);
      return undefined;
    }
    written = text;
    let state: object = Object.fromEntries(
      Object.entries(stateIn(text)).filter(([name, value]) => shapes[name]?.(value) ?? true),
    );
    secret.forEach((path, index) => {
      const value = getPath(state, path);
      if (value !== undefined) inTheClear.set(path, value);
      else if (secrets[index] !== undefined) state = withMember(state, path.split('.'), secrets[index]);
    });
    return state as Partial<T>;
  }

  function stateIn(text: string): object {
    try {
      const record = JSON.parse(text);
      if (isRecord(record?.state)) return record.state;
    } catch {}
    console.error(`What is stored under "${key}" cannot be read`);
    return {};
  }

  async function saveSecret(path: string, value: unknown) {
    const text = value === undefined || value === null ? undefined : JSON.stringify(value);
    if (text !== inSecureStore.get(path)) {
      try {
        await (text === undefined ? secureStore.remove(secretKey(path)) : secureStore.set(secretKey(path), text));
      } catch (error) {
        logFailure('Writing a secret', error);
        // Better none than the one of somebody who was signed in before.
        if (text !== undefined && inSecureStore.has(path)) await saveSecret(path, undefined);
        return;
      }
      if (text === undefined) inSecureStore.delete(path);
      else inSecureStore.set(path, text);
    }
    if (inTheClear.delete(path)) members.delete(path.split('.')[0]!);
  }

  /** Only members that changed become text again; one that cannot (a circle) keeps its last text. */
  function textOf(name: string, value: unknown): string | undefined {
    const known = members.get(name);
    if (known && known.value === value) return known.text;
    let text = known?.text;
    try {
      let record: object = {[name]: value};
      for (const path of secret) {
        const secretValue = getPath(record, path);
        // A secret that the secure store refuses stays where an older version left it. Null is none, and says so.
        const stays = secretValue === null || (inTheClear.has(path) && inTheClear.get(path) === secretValue);
        if (!stays) record = withoutMember(record, path.split('.'));
      }
      text = JSON.stringify((record as Record<string, unknown>)[name]);
    } catch (error) {
      logFailure(`Writing "${name}"`, error);
    }
    members.set(name, {value, text});
    return text;
  }

  async function write(state: T) {
    for (const path of secret) await saveSecret(path, getPath(state, path));
    const texts = ((keep as string[] | undefined) ?? Object.keys(state)).flatMap((name) => {
      const text = textOf(name, (state as Record<string, unknown>)[name]);
      return text === undefined ? [] : [`${JSON.stringify(name)}:${text}`];
    });
    const text = `{"state":{${texts.join()}},"version":0}`;
    if (text === written) return;
    try {
      await deviceStore.set(key, text);
      written = text;
    } catch (error) {
      logFailure('Writing', error);
    }
  }

  async function writeLatest() {
    while (next) {
      const state = next;
      next = undefined;
      await write(state);
    }
    writing = false;
  }

  return {
    read,
    /** One write for all changes of a tick, and one at a time: only the latest state counts. */
    save(state: T): void {
      next = state;
      if (writing) return;
      writing = true;
      followWrite(Promise.resolve().then(writeLatest));
    },
    /** Members that are set again may have been edited in place: their text is made anew. */
    renewTexts(names: string[]): void {
      for (const name of names) {
        const known = members.get(name);
        if (known) known.value = RENEW;
      }
    },
  };
}
