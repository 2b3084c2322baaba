// The vendors' SDKs: the key that switches each on, its packages, and what it needs in the native projects.
// `packages/platform/vendors/` connects them by the same keys.
const {cpSync} = require('node:fs');
const path = require('node:path');
const {
  AndroidConfig,
  withAndroidManifest,
  withDangerousMod,
  withEntitlementsPlist,
  withInfoPlist,
} = require('expo/config-plugins');
const {withCleverTap} = require('./clevertap');
const {isLive} = require('./settings');

const firebase = (...names) => names.map((name) => `@react-native-firebase/${name}`);

const withListed = (list, wanted) => (config) =>
  withInfoPlist(config, (edited) => {
    edited.modResults[list] = [...new Set([...(edited.modResults[list] ?? []), ...wanted])];
    return edited;
  });

/** Xcode makes it "production" when the app is signed for the store. */
const withPushEntitlement = (config) =>
  withEntitlementsPlist(config, (edited) => {
    edited.modResults['aps-environment'] ??= 'development';
    return edited;
  });

/** Without one, Android shows a white square beside each push message. Firebase's plugin names the picture, and nobody makes it. */
const withNotificationIcon = (config) =>
  withDangerousMod(config, [
    'android',
    (edited) => {
      const {projectRoot, platformProjectRoot} = edited.modRequest;
      const picture = path.join(platformProjectRoot, 'app/src/main/res/drawable/notification_icon.xml');
      cpSync(path.join(projectRoot, 'packages/files/notification.xml'), picture);
      return edited;
    },
  ]);

/** AppsFlyer brings backup rules of its own, and Android refuses two sets. Ours keep the secure storage out of backups. */
const withOwnBackupRules = (config) =>
  withAndroidManifest(config, (edited) => {
    const {$} = AndroidConfig.Manifest.getMainApplicationOrThrow(AndroidConfig.Manifest.ensureToolsAvailable(edited.modResults));
    $['tools:replace'] = 'android:dataExtractionRules,android:fullBackupContent';
    return edited;
  });

/** iOS tells only of listed apps whether they are installed. */
const paymentApps = [
  ...['tez', 'phonepe', 'paytmmp', 'credpay', 'mobikwik', 'freecharge', 'amazonpay', 'navi', 'navipay', 'kiwi', 'payzapp'],
  ...['jupiter', 'sbiyono', 'whatsapp-consumer', 'slice-upi', 'bobupi', 'myjio', 'omnicard', 'shriramone', 'indusmobile'],
  ...['bhim', 'popclubapp', 'in.fampay.app', 'kotakbank', 'postpe', 'super'],
];

/**
 * `staticPods`: their headers include React's, with which no framework can be built. They stay plain libraries, also where
 * another SDK `needsFrameworks`.
 */
const sdks = [
  {
    key: 'EXPO_PUBLIC_PAYMENT_KEY_ID',
    packages: ['react-native-razorpay'],
    staticPods: ['react-native-razorpay'],
    plugins: () => [withListed('LSApplicationQueriesSchemes', paymentApps)],
  },
  {
    key: 'EXPO_PUBLIC_SHOP_ADDRESS',
    packages: ['@shopify/checkout-sheet-kit'],
    // The store's checkout follows a link to a payment app only when iOS tells that somebody answers it.
    plugins: () => [withListed('LSApplicationQueriesSchemes', [...paymentApps, 'upi', 'gpay'])],
  },
  {
    key: 'EXPO_PUBLIC_FIREBASE_ANDROID_FILE',
    packages: firebase('app', 'analytics', 'auth', 'crashlytics', 'messaging', 'perf', 'remote-config'),
    // Its Swift packages would need dynamic frameworks; its pods work with the static ones that the other SDKs take.
    plugins: () => [
      ['@react-native-firebase/app', {ios: {disableSPM: true}}],
      ...firebase('auth', 'crashlytics', 'perf'),
      ['@react-native-firebase/messaging', {android: {notificationIcon: 'packages/files/notification.xml'}}],
      withNotificationIcon,
      withPushEntitlement,
      withListed('UIBackgroundModes', ['remote-notification']),
    ],
    needsFrameworks: true,
    staticPods: ['RNFBApp', 'RNFBAnalytics', 'RNFBAuth', 'RNFBCrashlytics', 'RNFBMessaging', 'RNFBPerf', 'RNFBRemoteConfig'],
  },
  {
    key: 'EXPO_PUBLIC_GOOGLE_CLIENT_ID',
    packages: ['@react-native-google-signin/google-signin'],
    plugins: () => ['@react-native-google-signin/google-signin'],
    staticPods: ['RNGoogleSignin'],
  },
  {
    key: 'EXPO_PUBLIC_FACEBOOK_APP_ID',
    packages: ['react-native-fbsdk-next'],
    plugins: ({EXPO_PUBLIC_FACEBOOK_APP_ID: appID, FACEBOOK_CLIENT_TOKEN: clientToken}, {name}) => [
      ['react-native-fbsdk-next', {appID, clientToken, displayName: name, scheme: `fb${appID}`, isAutoInitEnabled: true}],
    ],
    staticPods: ['react-native-fbsdk-next'],
  },
  {
    key: 'EXPO_PUBLIC_APPSFLYER_DEV_KEY',
    packages: ['react-native-appsflyer'],
    plugins: () => ['react-native-appsflyer', withOwnBackupRules],
    staticPods: ['react-native-appsflyer'],
  },
  {
    key: 'EXPO_PUBLIC_CLEVERTAP_ACCOUNT_ID',
    packages: ['clevertap-react-native'],
    plugins: (given) => [
      [
        withCleverTap,
        {account: given.EXPO_PUBLIC_CLEVERTAP_ACCOUNT_ID, token: given.CLEVERTAP_TOKEN, region: given.CLEVERTAP_REGION},
      ],
    ],
    needsFrameworks: true,
    staticPods: ['clevertap-react-native'],
  },
];

/** None for the local shop, whatever keys lie around. */
const sdksOf = (given) => sdks.filter(({key}) => isLive(given) && given[key]);

module.exports = {sdks, sdksOf};
