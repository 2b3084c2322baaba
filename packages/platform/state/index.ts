import {enableMapSet, produce, setAutoFreeze} from 'immer';
import {shallow} from 'zustand/shallow';
import {useStoreWithEqualityFn} from 'zustand/traditional';
import {createStore as createContainer} from 'zustand/vanilla';
import {onOtherTabs} from '#/platform/storage';
import type {Remove} from '#/platform/types';
import {createSavedState, type Persist} from './saved-state';

export interface Store<T> {
  (): T;
  /** Draws again when the selected value changes, by identity unless `equal` says otherwise. */
  <S>(select: (state: T) => S, equal?: (a: S, b: S) => boolean): S;
  getState(): T;
  setState(change: Partial<T> | ((state: T) => Partial<T>)): void;
  /** Runs on a working copy. */
  edit(change: (draft: T) => void): void;
  subscribe(listener: (state: T, previous: T) => void): Remove;
  /** Takes over what other tabs of the browser have written by now. This one is told of it a little later. */
  catchUp(): void;
  /** The stored record has been read, or is lost; at once for a store that keeps nothing on the device. */
  loaded: Promise<void>;
}

// Plugins edit page definitions in place, so nothing that is handed out may be frozen.
setAutoFreeze(false);
enableMapSet();

export function createStore<T extends object>(initial: T, persist?: Persist<T>): Store<T> {
  const container = createContainer<T>(() => initial);
  const saved = persist && createSavedState(container, persist);
  /** Changes made while the stored record is unread. Nothing is written until they can be made again on top of it. */
  let early: ((state: T) => T)[] | undefined = saved && [];

  // A write without a key has cleared everything.
  const isOwn = (key?: string | null) => key === null || key === persist?.key;
  if (saved) onOtherTabs((write) => early || saved.hear(isOwn(write?.key) ? write?.newValue : undefined));

  function apply(change: (state: T) => T) {
    if (!early) saved?.takeOver();
    const state = change(container.getState());
    early?.push(change);
    container.setState(state, true);
    if (!early) saved?.save();
  }

  async function load(): Promise<void> {
    const stored = await saved?.read();
    if (stored) container.setState(early!.reduce(again, stored), true);
    const changed = early?.length;
    early = undefined;
    if (changed) saved?.save();
  }

  function again(state: T, change: (state: T) => T): T {
    try {
      return change(state);
    } catch (error) {
      console.error(error);
      return state;
    }
  }

  // biome-ignore lint/correctness/noComponentHookFactories: the hook belongs to its store and lives as long
  const useStore = <S>(select?: (state: T) => S, equal?: (a: S, b: S) => boolean) =>
    useStoreWithEqualityFn(container, select ?? ((state: T) => state as unknown as S), equal);

  return Object.assign(useStore as {(): T; <S>(select: (state: T) => S, equal?: (a: S, b: S) => boolean): S}, {
    getState: container.getState,
    setState(change: Partial<T> | ((state: T) => Partial<T>)) {
      apply((state) => {
        const members = typeof change === 'function' ? change(state) : change;
        saved?.renewTexts(Object.keys(members ?? {}));
        return members === state ? state : {...state, ...members};
      });
    },
    edit(change: (draft: T) => void) {
      apply((state) =>
        produce(state, (draft) => {
          change(draft as T);
        }),
      );
    },
    subscribe: (listener: (state: T, previous: T) => void) =>
      container.subscribe((state, previous) => {
        try {
          listener(state, previous);
        } catch (error) {
          console.error(error);
        }
      }),
    catchUp: () => void (early || saved?.takeOver()),
    loaded: saved ? load() : Promise.resolve(),
  });
}

/** Lists and records with the same members count as the same. */
export const sameMembers = (a: unknown, b: unknown): boolean => shallow(a, b);
