import {log} from '#/corvana-core/developer-log/log';
import {addFilter} from '#/corvana-core/hooks/hooks';
import type {AnyRecord} from '#/corvana-core/types';
import type {Charge} from '#/extensions/clevertap/plugin';
import {appsFlyer, cleverTap} from '#/platform/marketing';
import {fireAppLaunchedEvent} from './appsflyer';
import {completeCharge} from './charge';
import {enrichForCleverTap} from './clevertap';
import {enrichForFirebase} from './firebase';

/** `siteKey` is the shop's at its search provider. */
export function CustomizeAnalyticsEvents(siteKey: string): void {
  fireAppLaunchedEvent();
  addFilter('firebaseEventData', 'custom-events', enrichForFirebase);
  addFilter('cleverTapEventData', 'custom-events', enrichForCleverTap);
  addFilter('clevertap-record-purchase-event-params', 'custom-events', (charge: Charge) => completeCharge(charge, siteKey));
  addFilter('cleverTapOnUserLoginPayload', 'user', (profile: AnyRecord) => ({...profile, 'MSG-whatsapp': true}));
}

async function handOverIdentity(): Promise<void> {
  const id = await cleverTap.attributionId();
  log('CleverTap attribution id', id);
  log('AppsFlyer customer user id', await appsFlyer.setUserId(id));
}

/** AppsFlyer learns CleverTap's name for this install, so that the two can be laid side by side. */
export function activateClevertapAppsflyerIntegeration(): true {
  // The port has logged the cause.
  handOverIdentity().catch(() => log('CleverTap gave no attribution id'));
  return true;
}
