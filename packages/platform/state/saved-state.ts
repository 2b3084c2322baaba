import {replaceEqualDeep} from '@tanstack/react-query';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import type {StoreApi} from 'zustand/vanilla';
import {deviceStore} from '#/platform/storage';
import {followWrite} from '#/platform/storage/pending-writes';
import {createChangeTimes} from './change-times';
import {endedBetween, leastChange} from './changed-secrets';
import {memberOf} from './members';
import {logFailure, readPatiently} from './reading';
import {createSecrets} from './secrets';
import {parseRecord, type StoredRecord} from './stored-record';

export interface Persist<T> {
  key: string;
  /** The members to keep; all of them unless told. */
  keep?: (keyof T)[];
  /** Paths such as `user.accessToken`, which phones keep in their secure store alone. The `id` beside a secret tells whose it is. */
  secret?: string[];
  /** A stored member that fails its check counts as absent: it would break the app at every start. */
  shapes?: Record<string, (stored: unknown) => boolean>;
}

const RENEW = Symbol('renew');

const pick = (record: object, names: string[]) =>
  Object.fromEntries(Object.entries(record).filter(([name]) => names.includes(name)));

/** A state on the device: `{"state": …, "version": 0}` under its key. Browsers also keep its secrets there, and `changedAt`. */
export function createSavedState<T extends object>(
  {getState, setState}: Pick<StoreApi<T>, 'getState' | 'setState'>,
  {key, keep, secret = [], shapes = {}}: Persist<T>,
) {
  const initial = getState();
  const secrets = createSecrets(key, secret);
  const changes = createChangeTimes();
  const recordIn = (text: string) => parseRecord(text, key);
  const members = new Map<string, {value: unknown; text: string | undefined}>();
  /** The record as this run last read or wrote it, and the state that it was made of. */
  let written: string | undefined;
  let writtenState = initial;
  let isDue = false;
  let writing = false;

  /** Undefined where nothing is stored, or what is stored is lost. */
  async function read(): Promise<T | undefined> {
    const [text] = await Promise.all([readPatiently(key, () => deviceStore.get(key)), secrets.read()]);
    // iOS keeps secrets when the app is deleted: they belong to an installation that is gone.
    if (text === null) await secrets.write({});
    if (typeof text !== 'string') return undefined;
    const record = recordIn(text);
    written = text;
    writtenState = stateOf(record.state);
    changes.read(record.changedAt);
    return writtenState;
  }

  /** What the app makes of a record: with its secrets, and without what would break it. */
  function stateOf(record: object): T {
    const sound = Object.fromEntries(Object.entries(record).filter(([name, value]) => shapes[name]?.(value) ?? true));
    return {...initial, ...secrets.join(sound)};
  }

  /**
   * Other tabs of the browser write the same record. The members that they have changed since count here too, but not those
   * that this tab has changed and not yet written. What they had not heard of when they wrote is written again. Gives back whether
   * there was news.
   */
  function takeOver(): boolean {
    const text = deviceStore.peek?.(key);
    if (!text || text === written) return false;
    const before = written ? recordIn(written).state : {};
    const record = recordIn(text);
    // Nobody keeps nothing: it is no record, and the next write heals it.
    if (Object.keys(record.state).length === 0) return false;
    const differing = Object.keys({...before, ...record.state}).filter((name) => !isEqual(before[name], record.state[name]));
    const changed = [...differing, ...changes.newerIn(record.changedAt)];
    const news = changed.filter((name) => !changes.isUnheard(name, record.changedAt));
    written = text;
    take(record, news);
    if (news.length < changed.length) save();
    return true;
  }

  /** Passes over what this tab has changed and not yet written. */
  function take({state: record, changedAt}: StoredRecord, names: string[]): void {
    const stored = stateOf(record);
    const state = getState();
    const taken: Partial<T> = {};
    for (const name of names as (keyof T & string)[])
      if (state[name] === writtenState[name]) taken[name] = replaceEqualDeep(state[name], stored[name]);
    changes.take(Object.keys(taken), changedAt);
    writtenState = {...writtenState, ...taken};
    setState(taken);
  }

  /**
   * This tab can have written over a record before it hears of it, and whoever wrote that one can be closed by now. What is new
   * there counts after all.
   */
  function hear(late?: string | null): void {
    takeOver();
    if (late === null && !deviceStore.peek?.(key)) {
      // Somebody has left where the browser takes no text that says so, or has cleared what it keeps.
      setState(Object.fromEntries(secret.map((path) => [memberOf(path), null])) as Partial<T>);
      save();
    }
    if (!late || late === written) return;
    const record = recordIn(late);
    const news = changes.newerIn(record.changedAt);
    if (news.length === 0) return;
    take(record, news);
    save();
  }

  /** Only members that changed become text again; one that cannot (a circle) keeps its last text. */
  function textOf(name: string, value: unknown): string | undefined {
    const known = members.get(name);
    if (known && known.value === value) return known.text;
    let text = known?.text;
    try {
      text = JSON.stringify((secrets.leaveOut({[name]: value}) as Record<string, unknown>)[name]);
    } catch (error) {
      logFailure(`Writing "${name}" of "${key}"`, error);
    }
    members.set(name, {value, text});
    return text;
  }

  const keptNames = (state: T): string[] => (keep as string[] | undefined) ?? Object.keys(state);

  function noteChanges(state: T): void {
    if (!deviceStore.peek) return;
    const ended = endedBetween(secret, writtenState, state);
    for (const name of keptNames(state) as (keyof T & string)[])
      if (!isEqual(state[name], writtenState[name])) changes.note(name, state[name] === null || ended.includes(name));
  }

  async function write(state: T): Promise<void> {
    for (const name of await secrets.write(state, writtenState)) members.delete(name);
    if (takeOver()) return write(getState());
    noteChanges(state);
    const texts = keptNames(state).flatMap((name) => {
      const text = textOf(name, (state as Record<string, unknown>)[name]);
      return text === undefined ? [] : [`${JSON.stringify(name)}:${text}`];
    });
    const times = deviceStore.peek ? `,"changedAt":${JSON.stringify(changes.all())}` : '';
    const text = `{"state":{${texts.join()}},"version":0${times}}`;
    try {
      if (text !== written) await deviceStore.set(key, text);
      written = text;
      writtenState = state;
    } catch (error) {
      logFailure(`Writing "${key}"`, error);
      await writeLess(state);
    }
  }

  /** The device is full. What else is new of a customer counts as written: others can still sign them out. */
  async function writeLess(state: T): Promise<void> {
    const withSecret = secret.map(memberOf);
    const less = leastChange(secret, writtenState, state);
    if (!less) writtenState = {...writtenState, ...pick(state, withSecret)};
    if (!less || !written) return;
    const before = recordIn(written).state;
    const after = less(before) as StoredRecord['state'];
    const changedAt = deviceStore.peek && pick(changes.all(), withSecret);
    let text: string | undefined = JSON.stringify({state: secrets.leaveOut(after), version: 0, changedAt});
    try {
      if (text !== written) await deviceStore.set(key, text);
    } catch (error) {
      logFailure(`Writing less of "${key}"`, error);
      const hasEnded = withSecret.some((name) => before[name] && !after[name]);
      if (!hasEnded) return;
      // That record goes on to name who has left: phones keep no secret beside it, and browsers let it go.
      if (!deviceStore.peek) return void (await secrets.write({}));
      await deviceStore.remove(key);
      text = undefined;
    }
    written = text;
    writtenState = {...initial, ...less(writtenState), ...pick(state, withSecret)};
    changes.read(changedAt);
  }

  async function writeLatest() {
    while (isDue) {
      isDue = false;
      // A browser can forbid its storage while the app runs, and allow it again.
      await write(getState()).catch((error) => logFailure(`Writing "${key}"`, error));
    }
    writing = false;
  }

  /** One write for all changes of a tick, and one at a time: only the latest state counts. */
  function save(): void {
    isDue = true;
    if (writing) return;
    writing = true;
    followWrite(Promise.resolve().then(writeLatest));
  }

  return {
    read,
    takeOver,
    hear,
    save,
    /** Members that are set again may have been edited in place: their text is made anew. */
    renewTexts(names: string[]): void {
      for (const name of names) {
        const known = members.get(name);
        if (known) known.value = RENEW;
      }
    },
  };
}
