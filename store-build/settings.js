// What a live build is given by its environment, and how each value must look. `.env.example` says what they are for.
const {createHash} = require('node:crypto');
/**
 * The Firebase checks use it to look inside the files that settings name, so faultOf touches the
 * disk and needs a folder from which their relative paths count.
 */
const {readFileSync} = require('node:fs');
const path = require('node:path');

/**
 * Makes a check: a function that gives undefined for a good value, else the end of a sentence that
 * faultOf puts after the setting's name. So key('?') gives "must be one word of letters, digits,
 * dots and dashes". The value itself stays out of the text.
 */
const like = (pattern, what) => (value) => (pattern.test(value) ? undefined : `must be ${what}`);
const site = like(/^https:\/\/[a-z0-9.-]+$/, 'an address that begins with https:// and ends with its host, in small letters');
const address = like(
  /^https:\/\/[^\s/?#]+(\/[^\s?#]*[^\s/?#])?$/,
  'an address that begins with https:// and has no / at its end',
);
const projectAddress = (value) =>
  /\/v2$|[{}]/.test(value.replace('{projectId}', ''))
    ? 'must have no /v2 at its end, and no other name in braces than {projectId}'
    : address(value);
/**
 * The ending is looked at first, because address alone would let it through as an ordinary path.
 */
const deletionAddress = (value) => (/\/account-delete$/.test(value) ? 'must have no /account-delete at its end' : address(value));
const page = like(/^https:\/\/\S+$/, 'an address that begins with https://');
const key = like(/^[\w.-]+$/, 'one word of letters, digits, dots and dashes');
/**
 * Tests the text and converts nothing. 0, 007, 1.5 and -3 are all refused.
 */
const number = like(/^[1-9]\d*$/, 'a whole number');
/** Google's store takes none beyond. */
const LAST_BUILD = 2_100_000_000;
/**
 * The limit is compared only once the text is known to be digits, which JavaScript then turns into
 * a number: '2100000000' passes, '2100000001' does not.
 */
const build = (value) => number(value) ?? (value > LAST_BUILD ? `must be at most ${LAST_BUILD}` : undefined);
/**
 * faultOf calls the check of each setting that is given, so even one with free text must have a
 * function here.
 */
const anyText = () => undefined;

/** Firebase gives each app a file, and one of another app fails only on the phone. */
const firebaseFile = (name, namesApp) => (file, given, folder) => {
  // Reading and searching share one catch: a missing file, broken JSON and JSON of another shape
  // all end in the same message, and the build gets a sentence instead of an exception.
  try {
    const text = readFileSync(path.resolve(folder, file), 'utf8');
    // The app's id stands earlier in the table and is required, so faultOf has already found it
    // present and well formed when this runs.
    if (!namesApp(text, given.EXPO_PUBLIC_APP_ID)) return `must be the ${name} of the app ${given.EXPO_PUBLIC_APP_ID}`;
  } catch {
    return `must be the path of a readable ${name}`;
  }
};
/**
 * One file may list several apps, and one match is enough. JSON without a client list, such as a
 * package.json, throws here, and firebaseFile turns that into its message.
 */
const androidFile = firebaseFile('google-services.json', (text, id) =>
  JSON.parse(text).client.some(({client_info}) => client_info.android_client_info.package_name === id),
);
/**
 * Searched as text, not parsed. The tags around the id make it match whole: com.example.shop is
 * not found in com.example.shop.dev.
 */
const iosFile = firebaseFile('GoogleService-Info.plist', (text, id) => text.includes(`<string>${id}</string>`));

/**
 * Reads the iOS file without a catch, and so depends on the table's order: this setting needs the
 * Android file, which needs the iOS one, and both are checked before it. Moved above them, a wrong
 * path would throw here instead of being reported.
 */
function googleClient(id, given, folder) {
  if (!/^[\w-]+\.apps\.googleusercontent\.com$/.test(id)) return 'must be a client id that ends with .apps.googleusercontent.com';
  const ios = given.EXPO_PUBLIC_FIREBASE_IOS_FILE;
  if (ios && !readFileSync(path.resolve(folder, ios), 'utf8').includes('REVERSED_CLIENT_ID'))
    return "needs a GoogleService-Info.plist that was fetched after Google's sign-in was switched on in Firebase";
}

/** In the order in which they are checked. `needs`: what must be given together with it. */
const settings = {
  EXPO_PUBLIC_SHOP_ADDRESS: {check: site, isRequired: true},
  EXPO_PUBLIC_BACKEND_ADDRESS: {check: address, isRequired: true},
  EXPO_PUBLIC_PROJECT_ADDRESS: {check: projectAddress, isRequired: true},
  EXPO_PUBLIC_PROJECT_ID: {check: key, isRequired: true},
  EXPO_PUBLIC_APP_ID: {check: like(/^[a-z][a-z0-9]*(\.[a-z][a-z0-9]*)+$/i, 'a name such as com.example.shop'), isRequired: true},
  EXPO_PUBLIC_PAYMENT_KEY_ID: {
    check: like(
      /^rzp_(live|test)_[a-z0-9]+$/i,
      "the gateway's key id (never its secret), which begins with rzp_live_ or rzp_test_",
    ),
    isRequired: true,
  },
  EXPO_PUBLIC_ONE_TIME_CODES_ADDRESS: {check: address, isRequired: true},
  EXPO_PUBLIC_MAPS_ADDRESS: {check: address, isRequired: true},
  EXPO_PUBLIC_MAPS_KEY: {check: key, isRequired: true},
  EXPO_PUBLIC_DELIVERY_DATES_ADDRESS: {check: address, isRequired: true},
  EXPO_PUBLIC_ACCOUNT_DELETION_ADDRESS: {check: deletionAddress, isRequired: true},
  EXPO_PUBLIC_APP_VERSION: {check: like(/^\d+\.\d+\.\d+$/, 'three numbers such as 1.0.0')},
  EXPO_PUBLIC_APP_BUILD: {check: build},
  APPLE_TEAM_ID: {check: like(/^[A-Z0-9]{10}$/, "Apple's ten letters and digits of the team")},

  EXPO_PUBLIC_FIREBASE_ANDROID_FILE: {check: androidFile, needs: ['EXPO_PUBLIC_FIREBASE_IOS_FILE']},
  EXPO_PUBLIC_FIREBASE_IOS_FILE: {check: iosFile, needs: ['EXPO_PUBLIC_FIREBASE_ANDROID_FILE']},
  EXPO_PUBLIC_GOOGLE_CLIENT_ID: {check: googleClient, needs: ['EXPO_PUBLIC_FIREBASE_ANDROID_FILE', 'EXPO_PUBLIC_HELPER_ADDRESS']},
  EXPO_PUBLIC_FACEBOOK_APP_ID: {
    check: number,
    needs: ['FACEBOOK_CLIENT_TOKEN', 'EXPO_PUBLIC_FIREBASE_ANDROID_FILE', 'EXPO_PUBLIC_HELPER_ADDRESS'],
  },
  FACEBOOK_CLIENT_TOKEN: {check: key, needs: ['EXPO_PUBLIC_FACEBOOK_APP_ID']},
  EXPO_PUBLIC_APPSFLYER_DEV_KEY: {check: key, needs: ['EXPO_PUBLIC_APPLE_APP_ID']},
  EXPO_PUBLIC_APPLE_APP_ID: {check: number},
  EXPO_PUBLIC_CLEVERTAP_ACCOUNT_ID: {check: key, needs: ['CLEVERTAP_TOKEN']},
  CLEVERTAP_TOKEN: {check: key, needs: ['EXPO_PUBLIC_CLEVERTAP_ACCOUNT_ID']},
  CLEVERTAP_REGION: {check: key, needs: ['EXPO_PUBLIC_CLEVERTAP_ACCOUNT_ID']},

  ANDROID_MAP_KEY: {check: key},
  EXPO_PUBLIC_MAP_TILES: {check: like(/^https:\/\/\S*\{z\}\S*$/, 'an address such as https://tiles.example/{z}/{x}/{y}.png')},
  EXPO_PUBLIC_MAP_CREDIT: {check: anyText},
  EXPO_PUBLIC_IP_LOCATION_ADDRESS: {check: address},
  EXPO_PUBLIC_IP_LOCATION_KEY: {check: key, needs: ['EXPO_PUBLIC_IP_LOCATION_ADDRESS']},

  EXPO_PUBLIC_PET_NAME_ADDRESS: {check: address},
  EXPO_PUBLIC_ONE_CLICK_ADDRESS: {check: address},
  EXPO_PUBLIC_ONE_CLICK_SANDBOX_ADDRESS: {check: address},
  EXPO_PUBLIC_HELPER_ADDRESS: {check: address},
  EXPO_PUBLIC_EVENTS_ADDRESS: {check: address},
  EXPO_PUBLIC_STATIC_PAGES_ADDRESS: {check: address},
  EXPO_PUBLIC_SEARCH_ADDRESS: {check: address},
  EXPO_PUBLIC_SEARCH_SITE_KEY: {check: key},
  EXPO_PUBLIC_SEARCH_RECOMMENDATIONS_ADDRESS: {check: address, needs: ['EXPO_PUBLIC_SEARCH_ADDRESS']},
  EXPO_PUBLIC_SEARCH_TRACKER_ADDRESS: {check: address, needs: ['EXPO_PUBLIC_SEARCH_ADDRESS']},
  EXPO_PUBLIC_FINDIFY_ADDRESS: {check: address},
  EXPO_PUBLIC_LOOX_ADDRESS: {check: address},
  EXPO_PUBLIC_CM_COMMERCE_ADDRESS: {check: address},
  EXPO_PUBLIC_SEZZLE_ADDRESS: {check: address},
  EXPO_PUBLIC_SEZZLE_HELP_ADDRESS: {check: address},
  EXPO_PUBLIC_CURRENCY_RATES_ADDRESS: {check: address},
  EXPO_PUBLIC_ORDER_EASE_ADDRESS: {check: address},
  EXPO_PUBLIC_INSTA_FEED_ADDRESS: {check: address},
  EXPO_PUBLIC_ORDERSIFY_ADDRESS: {check: address},
  EXPO_PUBLIC_REVIEWS_TOKEN: {check: key},
  EXPO_PUBLIC_MYSHOPIFY_DOMAIN: {check: like(/^[a-z0-9-]+\.myshopify\.com$/, 'a host that ends with .myshopify.com')},
  EXPO_PUBLIC_LOG_SINK_ADDRESS: {check: address},
  EXPO_PUBLIC_LOG_SINK_TOKEN: {check: key, needs: ['EXPO_PUBLIC_LOG_SINK_ADDRESS']},
  EXPO_PUBLIC_REFERRAL_ADDRESS: {check: address},
  EXPO_PUBLIC_NOSTO_ADDRESS: {check: address},
  EXPO_PUBLIC_ORDER_EDITOR_ADDRESS: {check: address},
  EXPO_PUBLIC_OTHER_SERVICES_ADDRESS: {check: address},
  EXPO_PUBLIC_ADMIN_TOKEN: {check: key, needs: ['EXPO_PUBLIC_MYSHOPIFY_DOMAIN']},
  EXPO_PUBLIC_SITE_THEME_ID: {check: number},
  EXPO_PUBLIC_LOGO: {check: page},
  EXPO_PUBLIC_INSTAGRAM_PROFILE: {check: page},
};

/**
 * Exact, so 'Live' is not live; faultOf then refuses it, since it is no address either.
 */
const isLive = (given) => given.EXPO_PUBLIC_SHOP === 'live';

/** One sentence about the first setting that is missing or malformed. It never repeats a value: that may be a secret in the wrong line. */
function faultOf(given, folder) {
  const shop = given.EXPO_PUBLIC_SHOP;
  if (!shop) {
    // With nothing set at all this finds nothing, and the result is undefined: no fault. Only
    // names of the table count, and an empty value counts as not given.
    const lost = Object.keys(settings).find((name) => given[name]);
    return lost && `EXPO_PUBLIC_SHOP is missing, and without it ${lost} is not used: see .env.example.`;
  }
  if (!isLive(given))
    return /^https?:\/\//.test(shop) ? undefined : 'EXPO_PUBLIC_SHOP must be "live" or the address of a local shop.';
  // Object.entries keeps the order in which the table is written, which decides the fault that is
  // told first and lets a check rely on those above it.
  for (const [name, {check, isRequired, needs = []}] of Object.entries(settings)) {
    if (!given[name]) {
      if (isRequired) return `${name} is missing, and a live build needs it: see .env.example.`;
      continue;
    }
    // Asks only whether the other is given; its form is checked at its own turn. With the iOS file
    // left empty, the Android entry comes first and the sentence begins with the iOS file's name.
    const lacking = needs.find((other) => !given[other]);
    if (lacking) return `${lacking} is missing, and ${name} needs it: see .env.example.`;
    const fault = check(given[name], given, folder);
    if (fault) return `${name} ${fault}.`;
  }
}

/** Differs between builds that were given other settings; empty for the local shop, which needs none. */
function fingerprint(given) {
  // Names are taken in the table's order, so the order in which the environment lists them does
  // not change the result.
  const set = Object.keys(settings).filter((name) => given[name]);
  // Each value is kept beside its name, so the same value moved to another setting gives another
  // hash. The shop is not in the table and is added by itself.
  const values = JSON.stringify([given.EXPO_PUBLIC_SHOP, set.map((name) => [name, given[name]])]);
  return set.length ? createHash('sha256').update(values).digest('hex') : '';
}

module.exports = {settings, isLive, faultOf, fingerprint};
