// What the settings of a build mean for its native projects.
const {withOpenPagesKept} = require('./icon');
const {withEachIntentOnce} = require('./intents');
const {withoutPackages} = require('./linking');
const {sdks, sdksOf} = require('./sdks');
const {isLive} = require('./settings');
const {withSettingsFollowed} = require('./settings-followed');
const {withUploadKey} = require('./signing');

/** People link to a site with and without "www.". A site in front of which nobody puts it, such as app.shop.example, has one name. */
function namesOf(host) {
  const bare = host.replace(/^www\./, '');
  const isDomain = /^[^.]+\.([a-z]{2,3}\.)?[^.]+$/.test(bare);
  return isDomain ? [bare, `www.${bare}`] : [host];
}

/** By these the app finds its newest version. Without a country Apple looks in the US store, which lacks what India alone is sold. */
const inAppStore = (id) => ({AppStoreID: id, AppStoreCountry: 'in'});

/** The app's name and version in the stores, and the links that open it. */
function asStoreApp(config, given) {
  const hosts = namesOf(new URL(given.EXPO_PUBLIC_SHOP_ADDRESS).host);
  const links = hosts.map((host) => ({scheme: 'https', host}));
  const build = given.EXPO_PUBLIC_APP_BUILD || config.ios.buildNumber;
  return {
    ...config,
    version: given.EXPO_PUBLIC_APP_VERSION || config.version,
    android: {
      ...config.android,
      package: given.EXPO_PUBLIC_APP_ID,
      versionCode: Number(build),
      googleServicesFile: given.EXPO_PUBLIC_FIREBASE_ANDROID_FILE || undefined,
      intentFilters: [{action: 'VIEW', autoVerify: true, data: links, category: ['BROWSABLE', 'DEFAULT']}],
    },
    ios: {
      ...config.ios,
      bundleIdentifier: given.EXPO_PUBLIC_APP_ID,
      buildNumber: build,
      googleServicesFile: given.EXPO_PUBLIC_FIREBASE_IOS_FILE || undefined,
      associatedDomains: hosts.map((host) => `applinks:${host}`),
      appleTeamId: given.APPLE_TEAM_ID || undefined,
      infoPlist: {...config.ios.infoPlist, ...(given.EXPO_PUBLIC_APPLE_APP_ID && inAppStore(given.EXPO_PUBLIC_APPLE_APP_ID))},
    },
  };
}

exports.withNativeSettings = (config, given) => {
  const linked = sdksOf(given);
  const frameworks = linked.some(({needsFrameworks}) => needsFrameworks) && {
    useFrameworks: 'static',
    forceStaticLinking: linked.flatMap((sdk) => sdk.staticPods ?? []),
  };
  const unlinked = sdks.filter((sdk) => !linked.includes(sdk)).flatMap((sdk) => sdk.packages);
  const plugins = [
    withOpenPagesKept,
    ...config.plugins,
    // Built with Xcode 27, an app without scenes ends at its launch. This stands before the SDKs: they edit a line that it removes.
    ['expo-build-properties', {ios: {...frameworks, enableSceneSupport: true}}],
    // Without any key Android ends the app when a map is drawn; with a wrong one the map stays empty.
    ['react-native-maps', {androidGoogleMapsApiKey: given.ANDROID_MAP_KEY || 'none'}],
    ...linked.flatMap((sdk) => sdk.plugins(given, config)),
    [withoutPackages, unlinked],
    withEachIntentOnce,
    withSettingsFollowed,
    ...(isLive(given) ? [withUploadKey] : []),
  ];
  return {...(isLive(given) ? asStoreApp(config, given) : config), plugins};
};
