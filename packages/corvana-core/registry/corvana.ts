/**
 * The one object through which packages register what they contribute and look up what others have. It is also the
 * global `___corvana`, so that code loaded at run time reaches it without an import.
 */
import {addFilter, applyFilters} from '../hooks/hooks';
import {blocks} from '../plugins/blocks';
import {activateAllPlugins, activatePlugins} from '../plugins/direct-activation';
import {listAllPlugins, registerPlugin, registerRemotePlugin} from '../plugins/plugins';
import {getAllRoutes, handleRoute, registerRoute} from '../routes/routes';
import {actions} from './actions';
import {dataSourceConfig, dataStore, getAllDataSources, registerDataSource} from './data-sources';
import {customPages, pages} from './pages';
import {REGISTRY_HOOKS} from './registry';
import {toolBarIcons} from './toolbar-icons';
import {transforms} from './transforms';

export {customPages, REGISTRY_HOOKS};

const plugins = {registerPlugin, registerRemotePlugin, listAllPlugins, activatePlugins, activateAllPlugins};

export const corvana = {
  actions,
  pages,
  inAppPages: pages,
  customPages,
  dataStore,
  dataSourceConfig,
  registerDataSource,
  getAllDataSources,
  transforms,
  toolBarIcons,
  blocks,
  plugins,
  ...plugins,
  routes: {registerRoute, getAllRoutes, handleRoute},
  addFilter,
  applyFilters,
};

Object.assign(globalThis, {___corvana: corvana});
