/** For the tests: plugins are started as the app starts them, and stay for the rest of the file. */
import {basicPlugins} from '#/../local-shop/project/basic-shop';
import configuration from '#/../local-shop/project/configuration.json';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import type {AnyRecord, InAppPageDefinition} from '#/corvana-core/types';
import {registerInstalledPackages, registerPlugins} from './registry';

/** Plugin id → its settings. */
export function startPlugins(plugins: Record<string, AnyRecord | undefined>): Promise<void> {
  registerPlugins();
  registerInstalledPackages();
  return appPluginStoreApi().activatePlugins(Object.entries(plugins).map(([id, settings]) => ({id, settings})));
}

/** With the settings that the local shop gives them under the default theme. */
export function asConfigured(...ids: string[]): Record<string, AnyRecord | undefined> {
  const entries = basicPlugins(configuration.plugins);
  return Object.fromEntries(ids.map((id) => [id, entries.find((entry) => entry.id === id)?.settings]));
}

/** Twice, as a page that is loaded again. */
export function edited(pageId: string, page: InAppPageDefinition): InAppPageDefinition {
  const edit = (one: InAppPageDefinition) => applyFilters('inapp-page-data-response', one, {pageId});
  return edit(edit(page));
}

export const blocksWithIds = (...ids: string[]) => ids.map((clientId) => ({name: 'corvana/slot', clientId}));

export const idsOf = (part: {blocks?: {clientId?: string}[]} | undefined) => part?.blocks?.map(({clientId}) => clientId);
