import {createRegistry} from '../registry/registry';
import type {PluginDefinition} from '../types';

export const KEY_PLUGINS = 'corvana-plugins';

const registry = createRegistry<PluginDefinition>(KEY_PLUGINS, 'plugins-add');

/** Makes a plugin known; it does nothing until the shop's configuration lists it. */
export function registerPlugin(definition: PluginDefinition): void {
  registry.add(definition.id, definition);
}

/** Plugins by their ids. A plugin's module runs when the shop's configuration lists it: most shops do without most of them. */
export function registerPluginTable(table: Record<string, () => PluginDefinition>): void {
  for (const [id, plugin] of Object.entries(table)) {
    registerPlugin({
      id,
      get name() {
        return plugin().name;
      },
      get activate() {
        return plugin().activate;
      },
      get pages() {
        return plugin().pages;
      },
      get blocks() {
        return plugin().blocks;
      },
    });
  }
}

/** A plugin from a remote bundle replaces the built-in one of the same id, whichever was registered first. */
export function registerRemotePlugin(definition: PluginDefinition): void {
  registry.add(definition.id, definition, 999999);
}

export const listAllPlugins = registry.all;
