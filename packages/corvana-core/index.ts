/** The public names of the core, for remote bundles and outside plugins. The app itself imports the modules. */
export {testProps} from '#/platform/views';
export {NavigationAction} from './actions/navigation-action';
export {analytics, analyticsProviders} from './analytics/analytics';
export {appConfig, loadInititalConfig, setAppForceUpdateStatus, syncPluginAndThemeSettings} from './configuration/app-config';
export {getApiBaseUrl, getProjectId, projectId, setProject, setProjectId} from './configuration/project';
export {getDataSourceQueryKey, runDataSourceQueryFn, useDataSourceV2, useInfiniteDataSource} from './data-sources/query';
export {dataSourceHandler, runDataSource} from './data-sources/run';
export {useDataSource, useMetaDataSource, usePageDataSource} from './data-sources/use-data-source';
export {
  activateDeveloperMode,
  clearLogs,
  deActivateDeveloperMode,
  getLogs,
  isDeveloperModeActivated,
  log,
} from './developer-log/log';
export {emitEvent, onAnalyticsEvent, onEvent, setCorvanaUser} from './hooks/events';
export {functionStore} from './hooks/function-store';
export {addAction, addFilter, applyFilters, doAction} from './hooks/hooks';
export {getImageSize, imageSizeHelper} from './images/image-size';
export {ConfigLoader} from './pages/config-loader';
export {generateDependencies, getDependenciesForBlock} from './pages/dependencies';
export {inAppPageById} from './pages/lookup';
export {reusableBlockStoreApi, useReusableBlocks} from './pages/stored-pages';
export {useInAppPage} from './pages/use-in-app-page';
export {useInAppPageTemplate} from './pages/variants';
export {blockStore, syncBlockStore} from './plugins/blocks';
export {
  getExtensionAsBoolean,
  getExtensionConfig,
  getExtensionConfigAsFloat,
  getExtensionConfigAsInt,
  useThemeSettings,
} from './plugins/settings';
export {activateLocalExtension, activateLocalTheme, appPluginStoreApi, usePluginStore} from './plugins/store';
export {registerRemoteTheme, registerTheme} from './plugins/themes';
export {corvana, customPages} from './registry/corvana';
export {corvanaFunctions} from './remote-code/functions';
export {
  appSettings,
  getAppSettingsBuildConfig,
  getExtensionBuildConfig,
  getThemeBuildConfig,
} from './settings/build-config';
export {insertToSlot, MatchType} from './slots/slots';
export {AppStateProvider, createAppStateStore, useAppState, useAppStateApi, useSetAppState} from './state/app-state';
export {appStorageApi, useAppStorage} from './state/app-storage';
export {useCoreDispatch} from './state/core-dispatch';
export {
  createInAppPageDataStore,
  InAppPageDataProvider,
  useInAppPageData,
  useInAppPageDataApi,
} from './state/page-data';
export {
  createPageStateStore,
  PageStateProvider,
  usePageMetaDataActions,
  usePageMetaDataState,
  usePageState,
  usePageStateApi,
} from './state/page-state';
export {resourceStore} from './state/resource-store';
export {getUser, useUser} from './state/user';
export {getCustomStyle, themeHelper} from './templates/lookups';
export {parse} from './templates/parse';
export {useStateVars} from './templates/state-vars';

import {findBlockIndex} from './pages/edit-blocks';

export const helpers = {findBlockIndex};
