import {blockType, registerBlockType} from '#/corvana-core/plugins/blocks';
import {corvana} from '#/corvana-core/registry/corvana';
import type {Action, ActionContext, PluginDefinition} from '#/corvana-core/types';
import {SearchTapDataSource} from './data-source';
import {resultPage, searchPage} from './pages';
import {SearchTapSearchBar} from './search-bar';

/** Its search page takes the place of any theme's. */
const AFTER_ALL_OTHERS = 999;

/** Search by SearchTap. This app's registry does not list it: a build that wants it registers it. */
export const searchtap: PluginDefinition = {
  id: 'searchtap',
  name: 'Search Tap',
  activate({settings}) {
    corvana.pages.registerPage('searchPage', searchPage(), AFTER_ALL_OTHERS);
    corvana.pages.registerPage('searchTapResult', resultPage());
    corvana.dataStore.registerDataSourceClass('SearchTap', SearchTapDataSource);
    corvana.dataSourceConfig.registerDataSource('searchTap', {source: 'SearchTap', config: settings});
    registerBlockType(blockType('searchtap/search-bar', () => SearchTapSearchBar));
    corvana.actions.registerActions({
      OPEN_SEARCHTAP_RESULT: ({params}: Action, {handleAction}: ActionContext) =>
        handleAction({action: 'OPEN_INAPP_PAGE', pageId: 'searchTapResult', params}),
    });
  },
};
