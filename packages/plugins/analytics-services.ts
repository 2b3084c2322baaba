/** Further services that a shop's configuration may list. Only the crash log and the developer log do anything. */
import {analytics} from '#/corvana-core/analytics/analytics';
import {activateDeveloperMode} from '#/corvana-core/developer-log/log';
import type {PluginDefinition} from '#/corvana-core/types';
import {firebase} from '#/platform/firebase';

const listed = (id: string, name: string): PluginDefinition => ({id, name, activate() {}});

export const developerModePlugin: PluginDefinition = {
  ...listed('corvana-developer-mode', 'Corvana-developer-mode'),
  activate: activateDeveloperMode,
  blocks: [],
};
export const facebookSdkPlugin = listed('facebook-sdk', 'Facebook-sdk');
export const corvanaAnalyticsPlugin = listed('corvana-analytics', 'corvana-analytics');
export const trackingTransparencyPlugin = listed('apple-tracking-transparency-v2', 'Apple Tracking Transparency');
export const klaviyoPlugin = listed('klaviyo', 'Klaviyo');
export const wigzoPlugin = listed('wigzo', 'Wigzo');
export const interceptAnalyticsPlugin = listed('corvana-intercept-analytics', 'Corvana-intercept-analytics');
export const contloPlugin = listed('contlo', 'contlo');

let feedsCrashLog = false;

/** A crash report tells what went before it: by the events' names alone, since their parameters tell of the shopper. */
export const crashlyticsPlugin: PluginDefinition = {
  id: 'firebase-crashlytics',
  name: 'Firebase-crashlytics',
  activate() {
    if (feedsCrashLog) return;
    feedsCrashLog = true;
    analytics.onTrack((event) => firebase.crash.log(event), 'firebase-crashlytics');
  },
};
