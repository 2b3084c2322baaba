import {expect, test} from 'vitest';
import * as core from './index';
import {dynamicRequire} from './remote-code/bundles';
import {registerCoreModules} from './remote-code/core-modules';

/** What remote bundles and outside plugins count on. */
const names = `
  addFilter applyFilters addAction doAction emitEvent onEvent onAnalyticsEvent setCorvanaUser functionStore corvanaFunctions
  corvana customPages
  appPluginStoreApi usePluginStore registerTheme registerRemoteTheme activateLocalExtension activateLocalTheme blockStore
  syncBlockStore getExtensionConfig getExtensionAsBoolean getExtensionConfigAsInt getExtensionConfigAsFloat
  projectId getApiBaseUrl setProjectId getProjectId setProject appConfig loadInititalConfig setAppForceUpdateStatus
  syncPluginAndThemeSettings
  activateDeveloperMode deActivateDeveloperMode isDeveloperModeActivated log getLogs clearLogs
  appSettings getExtensionBuildConfig getAppSettingsBuildConfig getThemeBuildConfig
  AppStateProvider createAppStateStore useAppState useAppStateApi useSetAppState appStorageApi useAppStorage
  createPageStateStore PageStateProvider usePageState usePageStateApi createInAppPageDataStore InAppPageDataProvider
  useInAppPageData useInAppPageDataApi usePageMetaDataState usePageMetaDataActions useUser getUser resourceStore
  useInAppPage inAppPageById useInAppPageTemplate ConfigLoader reusableBlockStoreApi useReusableBlocks generateDependencies
  getDependenciesForBlock
  parse useStateVars themeHelper getCustomStyle
  runDataSource useDataSource usePageDataSource useMetaDataSource useDataSourceV2 useInfiniteDataSource getDataSourceQueryKey
  runDataSourceQueryFn dataSourceHandler
  useCoreDispatch analytics analyticsProviders testProps helpers NavigationAction
  imageSizeHelper getImageSize MatchType insertToSlot useThemeSettings
`;

test('every public name is there', () => {
  const missing = names
    .trim()
    .split(/\s+/)
    .filter((name) => !(name in core));
  expect(missing).toEqual([]);
});

test('bundles may require the core, the UI runtime and the view library, and nothing that is not listed', () => {
  registerCoreModules();
  expect(dynamicRequire('@corvana/core')).toHaveProperty('corvana', core.corvana);
  expect(dynamicRequire('react')).toHaveProperty('useState');
  expect(dynamicRequire('react-native')).toHaveProperty('View');
  expect(dynamicRequire('@corvana/shopify')).toEqual({});
  expect(dynamicRequire('node:fs')).toBeUndefined();
});
