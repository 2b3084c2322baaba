import {createRegistry} from '../registry/registry';
import type {PluginDefinition} from '../types';

export const KEY_PLUGINS = 'corvana-plugins';

const registry = createRegistry<PluginDefinition>(KEY_PLUGINS, 'plugins-add');

/** Makes a plugin known; it does nothing until the shop's configuration lists it. */
export function registerPlugin(definition: PluginDefinition): void {
  registry.add(definition.id, definition);
}

/** A plugin from a remote bundle replaces the built-in one of the same id, whichever was registered first. */
export function registerRemotePlugin(definition: PluginDefinition): void {
  registry.add(definition.id, definition, 999999);
}

export const listAllPlugins = registry.all;
