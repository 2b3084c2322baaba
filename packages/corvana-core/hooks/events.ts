import {addAction, doAction} from './hooks';

/** What the core, the shell and the renderer tell on the bus. */
export const CoreEvents = {
  APP_OPEN: 'appOpen',
  ALL_PLUGINS_ACTIVATED: 'all-plugins-activated',
  THEME_ACTIVATED: 'theme-activated',
  THEME_DEFAULT_ACTIVATED: 'theme-default-activated',
  /** A configuration has been loaded, or its load has failed. */
  APP_LOAD: 'app-load',
  /** The navigator is ready. */
  APP_LOADED: 'app-loaded',
  PAGE_ID: 'pageId',
  ACTION_HANDLER: 'actionHandler',
  SET_CORVANA_USER: 'setCorvanaUser',
  ON_FCM_TOKEN: 'on_fcm_token',
  ON_FCM_TOKEN_CHANGE: 'on_fcm_token_change',
  ON_APNS_TOKEN: 'on_apns_token',
  BANNER_CLICK: 'bannerClick',
  WEBVIEW_MESSAGE: 'corvana-webview-message',
  HANDLE_DEEPLINK_URL: 'handle_deeplink_url',
  CUSTOM_ANALYTICS_EVENT: 'custom-analytics-event',
} as const;

export function emitEvent(name: string, ...args: unknown[]): void {
  doAction(name, ...args);
}

/** A subscriber that throws is logged; the emitter and the later subscribers do not notice. */
// biome-ignore lint/suspicious/noExplicitAny: each event has arguments of its own
export function onEvent(name: string, callback: (...args: any[]) => unknown, namespace = 'custom-vendor'): void {
  addAction(name, namespace, (...args) => {
    if (typeof callback !== 'function') return;
    try {
      callback(...args);
    } catch (error) {
      console.error(error);
      console.error((error as Error | undefined)?.stack, 'stack');
    }
  });
}

export function onAnalyticsEvent(callback: (...args: unknown[]) => unknown): void {
  onEvent(CoreEvents.CUSTOM_ANALYTICS_EVENT, callback);
}

export function setCorvanaUser({id, email, ...more}: {id?: unknown; email?: unknown; [member: string]: unknown}): void {
  emitEvent(CoreEvents.SET_CORVANA_USER, {id, email, ...more});
}
