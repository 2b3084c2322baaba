/** The shop's remote configuration: which plugins and which theme run, with which settings, and where the shop's data lies. */
import {untilSeen, watchForUnseen} from '#/platform/app/in-front';
import {createStore} from '#/platform/state';
import {CoreEvents, emitEvent} from '../hooks/events';
import {appPluginStoreApi} from '../plugins/store';
import {loadBundle} from '../remote-code/bundles';
import {isExactlyTrue} from '../settings/readings';
import type {RemoteAppConfig} from '../types';
import {requestAppConfig} from './request';

const TIMEOUT = 60_000;

const holder = createStore<{value: RemoteAppConfig}>({value: {}});

function useConfig(): RemoteAppConfig;
function useConfig<Part>(select: (config: RemoteAppConfig) => Part): Part;
function useConfig<Part>(select?: (config: RemoteAppConfig) => Part) {
  return holder(({value}) => (select ? select(value) : value));
}

/** An empty record at first, {status: "loading"} during a load, then the configuration or the record of the failure. */
export const appConfig = {
  get(): RemoteAppConfig {
    return holder.getState().value;
  },
  set(change: RemoteAppConfig | ((current: RemoteAppConfig) => RemoteAppConfig)): void {
    holder.setState(({value}) => ({value: typeof change === 'function' ? change(value) : change}));
  },
  /** In a view: the whole value, or the part of it that the view follows. */
  use: useConfig,
  subscribe(listener: (config: RemoteAppConfig) => void): () => void {
    return holder.subscribe(({value}) => listener(value));
  },
};

let activationStarted = false;

/** Once per run of the app. A remote bundle comes first, so that the plugins and themes it registers take part. */
async function activateOnce({plugins, theme, remoteBundle}: RemoteAppConfig) {
  if (activationStarted || appPluginStoreApi().getState().allPluginsActivated) return;
  if (remoteBundle?.url && isExactlyTrue(remoteBundle.enabled)) await loadBundle({...remoteBundle, url: remoteBundle.url});
  activationStarted = true;
  await appPluginStoreApi().activatePlugins(plugins, theme);
}

/** What fails while nobody sees it is asked again when the app is opened, and no shopper is met by a page of errors. */
async function askForConfig(): Promise<RemoteAppConfig> {
  const wasUnseen = watchForUnseen();
  const config = await requestAppConfig({noCache: true, timeout: TIMEOUT, needsPlugins: !activationStarted});
  if (!wasUnseen() || config.status !== 'error') return config;
  await untilSeen();
  return askForConfig();
}

/** Loads the configuration and, the first time that one arrives, starts the shop with it. */
export async function loadInititalConfig(): Promise<void> {
  appConfig.set({status: 'loading'});
  const config = await askForConfig();
  appConfig.set(config);
  if (config.plugins) await activateOnce(config);
  emitEvent(CoreEvents.APP_LOAD, config);
}

export function setAppForceUpdateStatus(forceUpdate: boolean): void {
  appConfig.set((config) => ({...config, forceUpdate}));
}

/** Takes changed settings over without starting anything again. */
export async function syncPluginAndThemeSettings(): Promise<void> {
  try {
    const {plugins, theme} = await requestAppConfig({noCache: true, timeout: TIMEOUT});
    if (plugins) appPluginStoreApi().updatePlugins(plugins, theme);
  } catch (error) {
    console.error('Refreshing the settings failed', error);
  }
}
