/*
 * Turns an action into a partial state and writes it to one of three stores: the app storage, the
 * nearest page state or the nearest app state. Three functions each map the types they know to a
 * change and give undefined for the rest. The hook asks them in turn, storage first, and writes
 * the first change it gets, so a type listed in two of them would reach only the earlier store.
 */
import {useMemo} from 'react';
import type {AnyRecord, AppStorageState, CoreDispatch, CoreDispatchAction} from '#/corvana-core/types';
import type {Store} from '#/platform/state';
import {useNearestAppState} from './app-state';
import {appStorageApi} from './app-storage';
import {withEntry, withMember} from './members';
import {useNearestPageState} from './page-state';

/** What one change writes, worked out from the newest state of its store. */
type Change<State> = (state: State) => AnyRecord;

function storageChange(action: CoreDispatchAction): Change<AppStorageState> | undefined {
  switch (action.type) {
    case 'SET_APP_VAR_LOCAL':
      return () => ({[action.name]: action.value});
    case 'SET_APP_STORAGE_STATE':
      // The value is itself the partial state, so one action can set several members.
      return () => action.value;
    case 'SWITCH_LANGUAGE':
      return () => ({language: action.language});
    case 'ONBOARDING_SKIP':
      return () => ({onboardingComplete: true, oboardingSkipped: true});
    case 'ONBOARDING_COMPLETE':
      return () => ({onboardingComplete: true, oboardingSkipped: false});
  }
}

function pageChange(action: CoreDispatchAction): Change<AnyRecord> | undefined {
  switch (action.type) {
    case 'SET_VALUE':
    case 'set_value':
    case 'SET_PAGE_VAR': {
      const {name, value, parent} = action;
      // With a parent the member is set in a copy of that record: name "size", value "L" and
      // parent "form" write {form: {...old form, size: "L"}}. An empty parent counts as none, and
      // the value goes to the top level.
      return parent ? (state) => ({[parent]: withMember(state[parent], name, value)}) : () => ({[name]: value});
    }
    case 'SET_OBJECT':
      return () => ({[action.name]: action.value});
    case 'SET_BLOCK_DATA':
      return () => ({blockData: action.blockData});
    case 'PUSH_TO_PAGE_STATE':
      // A list gains the value at its end, in a copy; a member that is absent or no list is
      // replaced by a list of this one value.
      return (state) => ({[action.name]: withEntry(state[action.name], action.value)});
    case 'SET_META_DATA':
      return () => ({metaData: action.metaData || null});
    case 'set_all_filter':
      return () => ({filter: action.filter});
    case 'set_filter':
      // Sets one variation and keeps the others, unlike `set_all_filter`, which replaces the whole
      // filter.
      return ({filter}) => ({filter: withMember(filter, action.variationKey, action.variationValue)});
  }
}

function appChange(action: CoreDispatchAction): Change<AnyRecord> | undefined {
  switch (action.type) {
    case 'PUSH_TO_APP_STATE':
      return (state) => ({[action.name]: withEntry(state[action.name], action.value)});
    case 'SET_APP_STATE':
      return () => ({[action.name]: action.value});
  }
}

/** Blocks in the drawer or in a bar stand outside any screen; their page changes have nowhere to go. */
function write<State>(store: Store<State> | undefined, change: Change<State>, {type}: CoreDispatchAction) {
  if (store) store.setState((state) => change(state) as Partial<State>);
  else console.warn(`"${type}" was sent where there is no such state; nothing has changed.`);
}

/** The one way in which blocks and actions write to the stores of the place where they stand. */
export function useCoreDispatch(): CoreDispatch {
  const pageState = useNearestPageState();
  const appState = useNearestAppState();
  return useMemo(
    () => (action) => {
      // Carries a function that edits the storage itself, so there is no partial state to work out
      // and it leaves before the three mappings.
      if (action.type === 'SET_STATE_FN') return appStorageApi().edit(action.fn);
      const toStorage = storageChange(action);
      if (toStorage) return write(appStorageApi(), toStorage, action);
      const toPage = pageChange(action);
      if (toPage) return write(pageState, toPage, action);
      const toApp = appChange(action);
      if (toApp) return write(appState, toApp, action);
      // The value may be a token or a password.
      console.log('NO c111ase', {type: action.type, name: (action as {name?: string}).name});
    },
    [pageState, appState],
  );
}
