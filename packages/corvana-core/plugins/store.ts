import {createStore} from '#/platform/state';
import {CoreEvents, emitEvent} from '../hooks/events';
import {addFilter, applyFilters} from '../hooks/hooks';
import {pages} from '../registry/pages';
import type {PluginEntry, ThemeEntry} from '../types';
import {registerBlockTypes, syncBlockStore} from './blocks';
import {overrideExperimentalFeatures} from './experimental-features';
import {listAllPlugins} from './plugins';
import {activateTheme} from './themes';

export interface PluginStoreState {
  plugins: Record<string, PluginEntry>;
  theme?: ThemeEntry;
  /** The navigator and the pages wait for this; once true it stays so. */
  allPluginsActivated: boolean;
  /** Finished activation runs. The spelling is fixed: pages read this member. */
  pluginAcitvatedCount: number;
}

const store = createStore<PluginStoreState>({plugins: {}, allPluginsActivated: false, pluginAcitvatedCount: 0});

/** A package that fails to change the configuration must not keep the shop closed. */
function filtered<Value>(filter: string, configured: Value): Value {
  try {
    return applyFilters(filter, configured);
  } catch (error) {
    console.error(`A callback on "${filter}" failed:`, error);
    return configured;
  }
}

/** What the configuration lists, after packages and version rules have had their say. */
function inForce(entries: PluginEntry[], theme: ThemeEntry) {
  return {
    entries: overrideExperimentalFeatures(filtered('extension-with-config', entries)),
    theme: filtered('theme-with-config', theme),
  };
}

function byId(entries: PluginEntry[]): Record<string, PluginEntry> {
  return Object.fromEntries(entries.filter((entry) => entry?.id).map((entry) => [entry.id, entry]));
}

async function activatePlugin(entry: PluginEntry, registered: ReturnType<typeof listAllPlugins>) {
  try {
    const plugin = Object.hasOwn(registered, entry.id) ? registered[entry.id] : undefined;
    if (!plugin) {
      console.log(`Plugin Not found - ${entry.id}`);
      return;
    }
    console.log(`Activating plugin - ${entry.id}`);
    await plugin.activate(entry);
    if (plugin.pages) pages.registerPages(plugin.pages);
    if (plugin.blocks) registerBlockTypes(plugin.blocks);
  } catch (error) {
    console.error(`${entry?.id}=>Error`, error);
  }
}

async function activateConfiguredTheme(theme: ThemeEntry | undefined) {
  if (!theme?.id) {
    emitEvent(CoreEvents.THEME_DEFAULT_ACTIVATED);
    return;
  }
  try {
    await activateTheme(theme.tag, theme.settings);
    emitEvent(CoreEvents.THEME_ACTIVATED, theme);
  } catch (error) {
    console.error(`theme:${theme.id}=>Error`, error);
  }
}

/**
 * Activates the configured plugins one after another, then the theme, so that each sees what those before it have
 * registered. The settings reach the store only at the end: until then a plugin knows its own from its entry alone.
 */
async function activatePlugins(configured: PluginEntry[] = [], configuredTheme: ThemeEntry = {}): Promise<void> {
  const registered = listAllPlugins();
  const {entries, theme} = inForce(configured, configuredTheme);
  for (const entry of entries) await activatePlugin(entry, registered);
  emitEvent(CoreEvents.ALL_PLUGINS_ACTIVATED);
  await activateConfiguredTheme(theme);
  syncBlockStore();
  store.setState(({pluginAcitvatedCount}) => ({
    plugins: byId(entries),
    theme,
    allPluginsActivated: true,
    pluginAcitvatedCount: pluginAcitvatedCount + 1,
  }));
}

/** Takes new settings over; nothing is activated again. */
function updatePlugins(configured: PluginEntry[] = [], configuredTheme: ThemeEntry = {}): void {
  const {entries, theme} = inForce(configured, configuredTheme);
  store.setState({plugins: byId(entries), theme});
}

function setPlugins(plugins: Record<string, PluginEntry>): void {
  store.setState({plugins});
}

const api = {
  getState: store.getState,
  /** The recipe changes a working copy, which then becomes the state. */
  setState: store.edit,
  subscribe: store.subscribe,
  activatePlugins,
  updatePlugins,
  setPlugins,
};

export function appPluginStoreApi(): typeof api {
  return api;
}

export const usePluginStore = store;

/** Adds an entry to whatever the configuration lists, for code of this app alone. */
export function activateLocalExtension(entry: PluginEntry): void {
  addFilter('extension-with-config', 'custom-extension', (entries: PluginEntry[]) => [...entries, entry]);
}

/** Takes the place of the configured theme. */
export function activateLocalTheme(entry: ThemeEntry): void {
  addFilter('theme-with-config', 'custom-theme', () => entry);
}
