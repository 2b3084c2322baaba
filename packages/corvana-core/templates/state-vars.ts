import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {themeSettings} from '#/corvana-core/plugins/themes';
import {appSettings} from '#/corvana-core/settings/build-config';
import {useNearestAppState} from '#/corvana-core/state/app-state';
import {appStorageApi, useAppStorage} from '#/corvana-core/state/app-storage';
import {useNearestPageState} from '#/corvana-core/state/page-state';
import type {AnyRecord, Dependencies} from '#/corvana-core/types';
import {type Store, sameMembers} from '#/platform/state';

const NOTHING: AnyRecord = Object.freeze({});

/** Selects the named members, as a record that is compared member by member. */
function membersOf(names: string[] | undefined): (state: object) => AnyRecord {
  if (!names?.length) return () => NOTHING;
  return (state) => Object.fromEntries(names.map((name) => [name, (state as AnyRecord)[name]]));
}

/** Follows members of a store that lives with a provider. A view stays under the same providers as long as it is drawn. */
function useMembers<State extends object>(store: Store<State> | undefined, names: string[] | undefined, what: string): AnyRecord {
  if (store) return store(membersOf(names), sameMembers);
  if (names?.length) console.error(`There is no ${what} here to read from:`, names);
  return NOTHING;
}

/** What every template can read besides the state that it follows. */
export const currentSettings = (): AnyRecord => ({
  appStorageStateApi: appStorageApi().getState(),
  plugins: appPluginStoreApi().getState().plugins,
  themeSettings: themeSettings(),
  appSettings: appSettings._appSettingsConfig,
});

/**
 * What the templates of a block or data source can read. The view is drawn again when a member named in the
 * dependencies changes, and for the page's data; settings are read as they are at the time.
 */
export function useStateVars(
  extra: AnyRecord = NOTHING,
  dependencies: Dependencies = NOTHING,
  skipBlockData = false,
  {skipPageState = false}: {skipPageState?: boolean} = {},
): AnyRecord {
  const appState = useMembers(useNearestAppState(), dependencies.appState, 'app state');
  const nearestPage = useNearestPageState();
  const page = skipPageState ? undefined : nearestPage;
  const blockData = page ? page((state) => (skipBlockData ? null : state.blockData)) : NOTHING;
  const pageState = useMembers(page, skipPageState ? undefined : dependencies.pageState, 'page state');
  const appStorageState = useAppStorage(membersOf(dependencies.appStorageState), sameMembers);

  return {
    blockData,
    blockItem: blockData,
    ...extra,
    appState,
    pageState,
    appStorageState,
    ...currentSettings(),
  };
}
