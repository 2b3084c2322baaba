/*
 * Holds the settings check to its promises: good sets pass, and a bad one is refused in a sentence
 * that starts with the setting's name and does not repeat its value. Most cases start from a
 * complete made-up set and spoil one entry, so the fault can come from nothing else. The later
 * tests compare three lists that must change together: the table of settings, .env.example and the
 * names that the app's sources read. A new setting therefore needs its line in the example and its
 * entry in the table.
 */
import {readdirSync, readFileSync} from 'node:fs';
import {createRequire} from 'node:module';
import path from 'node:path';
import {expect, test, vi} from 'vitest';
import {allSettings, leastSettings} from '../e2e/store/made-up';

/**
 * Also the folder given to faultOf, from which the Firebase paths count; that is how
 * 'package.json' is found and refused for what it holds.
 */
const root = path.resolve(__dirname, '..');
const read = (file: string) => readFileSync(path.join(root, file), 'utf8');
/**
 * The settings are a CommonJS module, so they are loaded by Node's own require.
 */
const {settings, faultOf, fingerprint} = createRequire(__filename)('./settings');

test.each([
  ['the local shop without any', {}],
  ['the local shop beside a malformed key', {EXPO_PUBLIC_SHOP: 'http://10.0.2.2:4010', EXPO_PUBLIC_PAYMENT_KEY_ID: '?'}],
  ['the least', leastSettings],
  ['all SDKs', allSettings],
])('settings that will do: %s', (_, given) => {
  expect(faultOf(given, root)).toBeUndefined();
});

test.each([
  ['EXPO_PUBLIC_SHOP', 'Live'],
  ['EXPO_PUBLIC_SHOP', ''],
  ['EXPO_PUBLIC_PAYMENT_KEY_ID', 'theGatewaysSecret'],
  ['EXPO_PUBLIC_SHOP_ADDRESS', 'https://paws.example/'],
  ['EXPO_PUBLIC_BACKEND_ADDRESS', 'http://backend.paws.example'],
  ['EXPO_PUBLIC_APP_ID', 'com.my-shop'],
  ['EXPO_PUBLIC_PROJECT_ADDRESS', 'https://projects.paws.example/v2'],
  ['EXPO_PUBLIC_PROJECT_ADDRESS', 'https://{project}.projects.paws.example'],
  ['EXPO_PUBLIC_ACCOUNT_DELETION_ADDRESS', 'https://accounts.paws.example/account-delete'],
  ['EXPO_PUBLIC_APP_BUILD', '1.5'],
  ['EXPO_PUBLIC_APP_BUILD', '2100000001'],
  ['EXPO_PUBLIC_FIREBASE_IOS_FILE', ''],
  ['EXPO_PUBLIC_FIREBASE_IOS_FILE', 'nowhere.plist'],
  ['EXPO_PUBLIC_FIREBASE_ANDROID_FILE', 'package.json'],
  ['EXPO_PUBLIC_GOOGLE_CLIENT_ID', 'com.googleusercontent.apps.1'],
  ['FACEBOOK_CLIENT_TOKEN', ''],
  ['EXPO_PUBLIC_HELPER_ADDRESS', ''],
  ['APPLE_TEAM_ID', 'Paws Ltd'],
  ['EXPO_PUBLIC_APPLE_APP_ID', 'id5678'],
  ['EXPO_PUBLIC_CLEVERTAP_ACCOUNT_ID', ''],
])('%s = "%s" is refused by its name, and the value is not repeated', (name, value) => {
  const fault = faultOf({...allSettings, [name]: value}, root);
  // The name must come first even where another entry finds the fault: an empty
  // FACEBOOK_CLIENT_TOKEN is noticed by the Facebook app id, which needs it.
  expect(fault).toMatch(new RegExp(`^${name} .*\\.$`));
  // Every text contains the empty one, so this can be asked only of a real value.
  if (value) expect(fault).not.toContain(value);
});

test('what the example calls needed is enough, and each line of it is missed by its name', () => {
  // Takes the lines between the heading "Needed" and the next one. The lookahead leaves the equals
  // sign out of the name, and lines that begin with # do not match.
  const needed = /--- Needed\n(.*?)\n# ---/s.exec(read('.env.example'))![1]!.match(/^\w+(?==)/gm)!;
  // The order is compared too, so the example and the made-up set must list the names alike.
  expect(['EXPO_PUBLIC_SHOP', ...needed]).toEqual(Object.keys(leastSettings));
  for (const name of needed) expect(faultOf({...leastSettings, [name]: ''}, root)).toMatch(`${name} is missing`);
});

test("the Admin API is asked at the store's first name, since its own domain only redirects", async () => {
  const given = {...leastSettings, EXPO_PUBLIC_ADMIN_TOKEN: 'made-up'};
  expect(faultOf(given, root)).toMatch('EXPO_PUBLIC_MYSHOPIFY_DOMAIN is missing');
  vi.stubEnv('EXPO_PUBLIC_SHOP_ADDRESS', 'https://paws.example');
  vi.stubEnv('EXPO_PUBLIC_MYSHOPIFY_DOMAIN', 'paws.myshopify.com');
  // Imported only after the stubs are set, so that addresses made while the module loads come from
  // them.
  const {addresses} = await import('../settings/addresses');
  expect(addresses.shopifyAdminGraphqlUrl).toMatch('https://paws.myshopify.com/admin/api/');
});

test("Firebase's files of another app are refused", () => {
  // Both files are of the old app, but the Android one stands first in the table and is the one
  // named.
  expect(faultOf({...allSettings, EXPO_PUBLIC_APP_ID: 'example.other.app'}, root)).toMatch(/ANDROID_FILE .* example.other.app/);
});

test("a changed key does not get the last build's files from the bundler's cache", () => {
  const builds = [{}, leastSettings, {...leastSettings, EXPO_PUBLIC_PAYMENT_KEY_ID: 'rzp_live_Other'}];
  // No settings, the least, and the least with another payment key: two equal fingerprints would
  // leave fewer than three.
  expect(new Set(builds.map(fingerprint)).size).toBe(3);
});

test('every setting that the app reads is checked, and has its line in the example', () => {
  const known = ['EXPO_PUBLIC_SHOP', ...Object.keys(settings)];
  expect(
    read('.env.example')
      .match(/^\w+(?==)/gm)
      ?.sort(),
  ).toEqual([...known].sort());
  const files = ['settings', 'packages'].flatMap((folder) =>
    readdirSync(path.join(root, folder), {recursive: true, encoding: 'utf8'}).map((file) => path.join(folder, file)),
  );
  // Sources are searched as text, so a name in a comment counts as well.
  const used = files.filter((file) => /\.tsx?$/.test(file)).flatMap((file) => read(file).match(/EXPO_PUBLIC_\w+/g) ?? []);
  // One way only: a setting that no source here mentions is no fault.
  expect(used.filter((name) => !known.includes(name))).toEqual([]);
});
