import type {PluginEntry} from '../types';
import {listAllPlugins} from './plugins';
import {appPluginStoreApi} from './store';

/**
 * The registry's own activation, for outside code that knows it: it awaits nothing and registers no pages or blocks.
 * The app starts its plugins through the plugin store.
 */
export function activatePlugins(entries: PluginEntry[]): void {
  try {
    appPluginStoreApi().setPlugins(Object.fromEntries(entries.map((entry) => [entry.id, entry])));
  } catch (error) {
    console.error(error);
  }
  const registered = listAllPlugins();
  for (const entry of entries) {
    try {
      const plugin = registered[entry.id];
      plugin?.activate(entry);
      console.log(`${entry.id}${plugin ? '=>Active' : '=>Not Found'}`);
    } catch (error) {
      console.error(`${entry.id}=>Error`, error);
    }
  }
}

export function activateAllPlugins(): void {
  for (const plugin of Object.values(listAllPlugins())) {
    console.log(plugin);
    (plugin.activate as () => unknown)();
  }
}
