import {getOption} from '#/corvana-core/settings/build-config';
import type {PluginDefinition} from '#/corvana-core/types';
import {applyAllFilters} from '#/plugins/search-providers/consumers';
import {unbxd} from './provider';
import {nameVisitor, setSettings} from './settings';

/** Unbxd answers the app's searches, collections, filters and recommendations. In a build without its address the store does. */
export const unboxdPlugin: PluginDefinition = {
  id: 'plugin-unboxd',
  activate({settings = {}}) {
    if (!getOption('searchBaseUrl')) return;
    nameVisitor();
    setSettings(settings);
    applyAllFilters(unbxd);
  },
};
