/*
 * Gathers the data that a block's templates are evaluated with, and has the block drawn again when
 * a followed value changes. The names to follow come from the dependencies and the attribute plan;
 * they are grouped by source: app state, app storage, page state and the states behind helpers.
 * One subscription covers all of them and compares only the named values. The subscription merely
 * triggers the drawing; the data itself is read afresh from the sources each time.
 */
import {useMemo, useSyncExternalStore} from 'react';
import {useNearestAppState} from '#/corvana-core/state/app-state';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {useNearestPageState} from '#/corvana-core/state/page-state';
import {currentSettings} from '#/corvana-core/templates/state-vars';
import type {AnyRecord, BlockItemProps, Dependencies} from '#/corvana-core/types';
import type {AttributePlan} from './attribute-plan';

interface Source {
  getState(): object;
  subscribe(listener: () => void): () => void;
}
type Followed = [source: Source, names: string[]][];

const NOTHING: AnyRecord = Object.freeze({});

/**
 * A name that the state lacks still becomes a member, with the value undefined.
 */
function membersOf(source: Source | undefined, names: string[] | undefined): AnyRecord {
  if (!source || !names?.length) return NOTHING;
  const state = source.getState() as AnyRecord;
  return Object.fromEntries(names.map((name) => [name, state[name]]));
}

/** One subscription for all that a block follows; most follow nothing. */
function follow(followed: Followed) {
  let last: unknown[] = [];
  return {
    subscribe(listener: () => void) {
      const removals = followed.map(([source]) => source.subscribe(listener));
      return () => {
        for (const remove of removals) remove();
      };
    },
    /** The same list as long as no value in it has changed. */
    read() {
      // The order of sources and names is fixed for one subscription, so values can be compared by
      // position. Following cart and user in the app and blockData in the page gives [cart, user,
      // blockData]; a change to another page member yields equal values, and the earlier list is
      // returned. useSyncExternalStore needs that: a new list at each read would look like an
      // endless change.
      const values = followed.flatMap(([source, names]) => names.map((name) => (source.getState() as AnyRecord)[name]));
      if (values.length !== last.length || values.some((value, position) => !Object.is(value, last[position]))) last = values;
      return last;
    },
  };
}

/**
 * For blocks that follow nothing: the snapshot is constantly null, so no redraw comes from here.
 */
const stillness = {subscribe: () => () => {}, read: () => null};

/** The data for a block's templates. The block is drawn again when something changes that they read. */
export function useTemplateData(
  {blockData, currentAction, skipPageState}: BlockItemProps,
  dependencies: Dependencies,
  {templates, readsPageData, readsItem, helperStates}: AttributePlan,
): AnyRecord {
  const app = useNearestAppState();
  const nearestPage = useNearestPageState();
  const page = skipPageState ? undefined : nearestPage;
  // Without an item of its own the block gets the page's data as blockItem, so templates that read
  // the item then depend on the page too.
  const followsPageData = readsPageData || (readsItem && !blockData);

  // The subscription is rebuilt when one of these changes identity, so dependencies and
  // helperStates should stay the same objects between drawings.
  const {subscribe, read} = useMemo(() => {
    const followed: Followed = [];
    const add = (source: Source | undefined, names?: string[]) => source && names?.length && followed.push([source, names]);
    add(app, dependencies.appState);
    add(appStorageApi(), dependencies.appStorageState);
    add(page, dependencies.pageState);
    if (followsPageData) add(page, ['blockData']);
    for (const state of helperStates) add(state, ['value']);
    return followed.length ? follow(followed) : stillness;
  }, [app, page, dependencies, followsPageData, helperStates]);
  useSyncExternalStore(subscribe, read, read);

  // This exit must stay below the hooks. The block still follows its dependencies, even with no
  // template to evaluate.
  if (!templates.steps.length) return NOTHING;
  // Page data is handed over even when it is not followed, but then its change alone draws nothing
  // again.
  const pageData = page ? page.getState().blockData : NOTHING;
  return {
    blockData: pageData,
    blockItem: blockData || pageData,
    ...(blockData ? {currentAction} : undefined),
    appState: membersOf(app, dependencies.appState),
    pageState: membersOf(page, dependencies.pageState),
    appStorageState: membersOf(appStorageApi(), dependencies.appStorageState),
    ...currentSettings(),
  };
}
