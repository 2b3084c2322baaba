import appsFlyer from 'react-native-appsflyer';
import {connectAppsFlyer} from '#/platform/marketing';

/** Seconds for which the first report waits for the shopper's answer to iOS's question about tracking. */
const TRACKING_QUESTION = 10;

export function connect(): void {
  const {initSdk, setCustomerUserId, logEvent} = appsFlyer;
  connectAppsFlyer({
    async start() {
      await initSdk({
        devKey: process.env.EXPO_PUBLIC_APPSFLYER_DEV_KEY ?? '',
        appId: process.env.EXPO_PUBLIC_APPLE_APP_ID,
        timeToWaitForATTUserAuthorization: TRACKING_QUESTION,
      });
    },
    // Without a function of ours the SDK writes each answer to the log.
    setUserId: (id) => setCustomerUserId(id ?? '', () => {}),
    logEvent: async (name, values = {}) => void (await logEvent(name, values)),
  });
}
