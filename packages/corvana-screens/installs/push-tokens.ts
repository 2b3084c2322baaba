import {analytics} from '#/corvana-core/analytics/analytics';
import {CoreEvents, emitEvent} from '#/corvana-core/hooks/events';
import {osName} from '#/platform/device';
import {push} from '#/platform/push';
import {store} from '#/platform/storage';
import {pause} from '#/platform/time';

const LAST_TOKEN = '_corvana_events_fcmToken';
const APPLE_WAIT = 1000;

/** Tells the plugins the token with which messages reach this phone, and the event service when it is a new one. */
async function updateFcmToken(projectId: string | undefined, installId: string): Promise<void> {
  try {
    const [last, token] = await Promise.all([store.get<string>(LAST_TOKEN), push.token()]);
    if (!token) return;
    if (token === last) {
      emitEvent(CoreEvents.ON_FCM_TOKEN, token);
    } else {
      emitEvent(CoreEvents.ON_FCM_TOKEN_CHANGE, token);
      analytics.trackSystemEvents('update-fcm', {uuid: installId, fcm_token: token, projectId});
    }
    await store.save(LAST_TOKEN, token);
  } catch (error) {
    console.error('### updateFcmToken error', error);
  }
}

let askingApple: Promise<void> | undefined;

/** iOS gives its token only some time after the start. */
async function updateAPNSToken(): Promise<void> {
  try {
    let token = await push.appleToken();
    while (!token) {
      await pause(APPLE_WAIT);
      token = await push.appleToken();
    }
    emitEvent(CoreEvents.ON_APNS_TOKEN, token);
  } catch (error) {
    console.error('The Apple push token could not be read:', error);
  }
}

/** Goes on by itself: nobody waits for a push service. On iOS that has no token of its own before it knows Apple's. */
export async function reportPushTokens(projectId: string | undefined, installId: string): Promise<void> {
  if (osName() === 'ios') {
    askingApple ??= updateAPNSToken().finally(() => {
      askingApple = undefined;
    });
    await askingApple;
  }
  await updateFcmToken(projectId, installId);
}
