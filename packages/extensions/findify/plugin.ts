import type {PluginDefinition} from '#/corvana-core/types';
import {applyAllFilters} from '#/plugins/search-providers/consumers';
import {findify} from './provider';
import {setSettings} from './requests';

/** Findify answers the app's searches, collections, filters and recommendations. */
export const findifyPlugin: PluginDefinition = {
  id: 'findify',
  name: 'findify',
  activate({settings = {}}) {
    setSettings(settings);
    applyAllFilters(findify);
  },
};
