import {
  getAPNSToken,
  getInitialNotification,
  getMessaging,
  getToken,
  onMessage,
  onNotificationOpenedApp,
  type RemoteMessage,
  setBackgroundMessageHandler,
  subscribeToTopic,
  unsubscribeFromTopic,
} from '@react-native-firebase/messaging';
import {requestPermissions} from '#/platform/permissions';
import {connectPush, type PushMessage} from '#/platform/push';

/** iOS hands some members over as records. */
function asPushMessage({data = {}, ...message}: RemoteMessage): PushMessage {
  const texts = Object.entries(data).map(([name, value]) => [name, typeof value === 'string' ? value : JSON.stringify(value)]);
  return {...message, data: Object.fromEntries(texts)};
}

/** The SDK's own question is never put on Android, which shows no message without it. */
async function requestPermission() {
  const {notifications} = await requestPermissions(['notifications']);
  if (notifications === 'granted') return 'authorized';
  return notifications === 'limited' ? 'provisional' : 'denied';
}

/** Until Apple has answered the first start, the SDK refuses to say that there is no token yet. */
function whenUnregistered(error: {code?: string}): null {
  if (error.code === 'messaging/unregistered') return null;
  throw error;
}

export function connect(): void {
  const messaging = getMessaging();
  connectPush((deliver) => {
    onMessage(messaging, (message) => deliver(asPushMessage(message), 'foreground'));
    onNotificationOpenedApp(messaging, (message) => deliver(asPushMessage(message), 'opened'));
    setBackgroundMessageHandler(messaging, async (message) => deliver(asPushMessage(message), 'background'));
    return {
      requestPermission,
      token: () => getToken(messaging),
      appleToken: () => getAPNSToken(messaging).catch(whenUnregistered),
      subscribe: (topic) => subscribeToTopic(messaging, topic),
      unsubscribe: (topic) => unsubscribeFromTopic(messaging, topic),
      async initialMessage() {
        const message = await getInitialNotification(messaging);
        return message && asPushMessage(message);
      },
    };
  });
}
