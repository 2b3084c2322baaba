import {expect, test, vi} from 'vitest';
import * as core from './index';
import {loadBundle} from './remote-code/bundles';
import {registerCoreModules} from './remote-code/core-modules';
import {adoptBuildConfig} from './settings/build-config';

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

test('bundles may require the core, the UI runtime and the view library, and nothing that is not listed', async () => {
  adoptBuildConfig({trustedBundleHosts: ['shop.example']});
  const url = 'https://shop.example/bundle.js';
  const code = ['@corvana/core', 'react', 'react-native', '@corvana/shopify', 'node:fs'].map((name) => `require('${name}')`);
  const answer = Object.defineProperty(new Response(`exports.found = [${code}]`), 'url', {value: url});
  vi.stubGlobal('fetch', async () => answer);
  vi.spyOn(console, 'log').mockImplementation(() => {});
  registerCoreModules();
  expect((await loadBundle({url}))?.found).toEqual([
    expect.objectContaining({corvana: core.corvana}),
    expect.objectContaining({useState: expect.anything()}),
    expect.objectContaining({View: expect.anything()}),
    {},
    undefined,
  ]);
  vi.unstubAllGlobals();
});
