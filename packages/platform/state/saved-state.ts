import {replaceEqualDeep} from '@tanstack/react-query';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import type {StoreApi} from 'zustand/vanilla';
import {deviceStore} from '#/platform/storage';
import {followWrite} from '#/platform/storage/pending-writes';
import {createChangeTimes} from './change-times';
import {logFailure, readPatiently} from './reading';
import {createSecrets} from './secrets';
import {parseRecord, type StoredRecord} from './stored-record';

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

/** A state on the device: `{"state": …, "version": 0}` under its key, without its secrets. Browsers also keep `changedAt` there. */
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
   * that this tab has changed and not yet written. What they had not heard of when they wrote is written again. A secret counts
   * with its record, which is always written after it: alone, one customer's token would meet the other one's name. Gives back
   * whether there was news.
   */
  function takeOver(): boolean {
    const text = deviceStore.peek?.(key);
    if (!text || text === written) return false;
    const before = written ? recordIn(written).state : {};
    const record = recordIn(text);
    // Nobody keeps nothing: it is no record, and the next write heals it.
    if (Object.keys(record.state).length === 0) return false;
    const differing = Object.keys({...before, ...record.state}).filter((name) => !isEqual(before[name], record.state[name]));
    const changed = [...differing, ...changes.newerIn(record.changedAt), ...secrets.takeOver()];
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
   * there counts after all; but where this tab has also written a secret since, the other one's customer must not get it.
   */
  function hear(late?: string | null): void {
    takeOver();
    if (!late || late === written) return;
    const record = recordIn(late);
    const news = changes.newerIn(record.changedAt);
    if (news.length === 0) return;
    const withNewSecret = secrets.takeOver();
    const hasItsSecret = (name: string) => !secrets.belongTo(name) || !record.state[name] || withNewSecret.includes(name);
    take(record, news.filter(hasItsSecret));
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
    for (const name of keptNames(state) as (keyof T & string)[])
      if (!isEqual(state[name], writtenState[name])) changes.note(name, state[name] === null);
  }

  async function write(state: T): Promise<void> {
    for (const name of await secrets.write(state)) members.delete(name);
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
      const gone = secrets.endedBetween(writtenState, state);
      if (gone.length > 0) await writeLess(gone);
    }
  }

  /**
   * Whoever has signed out would be back at the next start where the device is full. The record without them, and without all
   * else that has changed, is shorter than the stored one, and so fits.
   */
  async function writeLess(gone: string[]): Promise<void> {
    const [state, known] = [getState(), writtenState] as Record<string, unknown>[];
    const record = recordIn(written ?? '').state;
    const same = Object.keys(record).filter((name) => state![name] === known![name]);
    const pick = (from: object) => Object.fromEntries(Object.entries(from).filter(([name]) => same.includes(name)));
    const left = Object.fromEntries(gone.map((name) => [name, null]));
    const text = JSON.stringify({state: {...pick(record), ...left}, version: 0});
    try {
      await deviceStore.set(key, text);
      written = text;
      writtenState = {...initial, ...pick(known!), ...left};
      // That record tells no times, so none may be held against what others write next.
      changes.read();
    } catch (error) {
      logFailure(`Writing less of "${key}"`, error);
    }
  }

  async function writeLatest() {
    while (isDue) {
      isDue = false;
      await write(getState());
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
