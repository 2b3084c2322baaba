import type {PluginDefinition} from '#/corvana-core/types';
import {applyAllFilters} from '#/plugins/search-providers/consumers';
import {unbxd} from './provider';
import {nameVisitor, setSettings} from './settings';

/** Unbxd answers the app's searches, collections, filters and recommendations. */
export const unboxdPlugin: PluginDefinition = {
  id: 'plugin-unboxd',
  activate({settings = {}}) {
    nameVisitor();
    setSettings(settings);
    applyAllFilters(unbxd);
  },
};
