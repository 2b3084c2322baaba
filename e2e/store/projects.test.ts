import {cpSync, existsSync, mkdtempSync, readdirSync, readFileSync, rmSync, symlinkSync, writeFileSync} from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import {expect, onTestFinished, test} from 'vitest';
import {allSettings, leastSettings} from './made-up';
import {root, tool} from './tools';

const VENDOR = /razorpay|checkout-sheet-kit|firebase|google-signin|fbsdk|appsflyer|clevertap/;
const ALWAYS = ['@shopify/checkout-sheet-kit', 'react-native-razorpay'];
const dependencies = Object.keys(JSON.parse(readFileSync(path.join(root, 'package.json'), 'utf8')).dependencies).sort();

/** Those of the app's own packages that bring native code. React Native itself is linked by other means. */
const native = dependencies.filter((name) => {
  const folder = path.join(root, 'node_modules', name);
  const files = [folder, path.join(folder, 'ios')].flatMap((place) => (existsSync(place) ? readdirSync(place) : []));
  return name !== 'react-native' && files.some((file) => file.endsWith('.podspec'));
});

/** All of them, but of the vendors' SDKs only the given ones. */
const withVendors = (wanted: string[]) => native.filter((name) => !VENDOR.test(name) || wanted.includes(name));

/** Each breaks the build when it is made a framework. */
const PODS_WITH_REACT = [
  'RNFBApp',
  'RNGoogleSignin',
  'clevertap-react-native',
  'react-native-appsflyer',
  'react-native-fbsdk-next',
  'react-native-razorpay',
];

/** The projects are generated beside the sources, so this happens in a copy. */
function copyOfProject() {
  const copy = mkdtempSync(path.join(os.tmpdir(), 'velmora-native-'));
  onTestFinished(() => rmSync(copy, {recursive: true, force: true}));
  for (const file of [
    'app.json',
    'app.config.js',
    'package.json',
    'tsconfig.json',
    'index.ts',
    'packages/files',
    'store-build',
  ]) {
    cpSync(path.join(root, file), path.join(copy, file), {recursive: true});
  }
  symlinkSync(path.join(root, 'node_modules'), path.join(copy, 'node_modules'));
  const read = (file: string) => readFileSync(path.join(copy, file), 'utf8');

  /** As a shop does it: the example, filled in. */
  function generate(settings?: Record<string, string>) {
    const example = readFileSync(path.join(root, '.env.example'), 'utf8');
    const filled = example.replace(/^(\w+)=$/gm, (line, name) => line + (settings?.[name] ?? ''));
    writeFileSync(path.join(copy, '.env'), settings ? filled : '');
    return tool('expo', ['prebuild', '--no-install', '--platform', 'all'], copy);
  }

  /** Asks Expo's linker as Gradle and CocoaPods will, with the lists that stand in their files. */
  async function linked(platform: 'android' | 'ios') {
    const file = read(platform === 'android' ? 'android/settings.gradle' : 'ios/Podfile');
    const listAfter = (words: RegExp): string[] => JSON.parse(words.exec(file)![1]!.replaceAll("'", '"'));
    const ask = async (...args: string[]) => JSON.parse(await tool('expo-modules-autolinking', [...args, '--json'], copy));
    const left = listAfter(/exclude(?: =|:) (\[.*\])/).flatMap((name) => ['--exclude', name]);
    const [{dependencies: reactNative}, {modules}] = await Promise.all([
      ask('react-native-config', '--platform', platform, ...listAfter(/[cC]ommand \+ (\[.*\])/)),
      ask('resolve', '--platform', platform === 'ios' ? 'apple' : platform, ...left),
    ]);
    const names = [...Object.keys(reactNative), ...modules.map(({packageName}: {packageName: string}) => packageName)];
    return dependencies.filter((name) => names.includes(name));
  }

  return {read, generate, linked};
}

test('the local shop links no SDK, and a live build only those whose keys it has', async () => {
  const {generate, linked, read} = copyOfProject();
  await generate();
  expect([await linked('android'), await linked('ios')]).toEqual([withVendors([]), withVendors([])]);
  expect(read('android/app/src/main/AndroidManifest.xml')).not.toContain('autoVerify');
  expect(read('ios/Velmora/Info.plist')).toContain('EXExpoAppSceneDelegate');
  // The app sets the direction of writing by its own language; a phone told to do so would undo that at each start.
  expect(read('ios/Velmora/Info.plist')).not.toMatch(/ExpoLocalization_\w+RTL/);
  expect(read('android/app/src/main/AndroidManifest.xml')).toContain('android:supportsRtl="true"');

  await generate(leastSettings);
  expect([await linked('android'), await linked('ios')]).toEqual([withVendors(ALWAYS), withVendors(ALWAYS)]);
  expect(read('android/app/build.gradle') + read('ios/Velmora/AppDelegate.swift')).not.toMatch(
    /google-services|Firebase|CleverTap/,
  );

  // The icon must not start an activity of which there may be one alone: an open payment would end. Links do, once each.
  const manifest = read('android/app/src/main/AndroidManifest.xml');
  const activities = [...manifest.matchAll(/<activity android:name="(\.\w+)".*launchMode="(\w+)"[\s\S]*?<\/activity>/g)];
  expect(
    activities.map(([text, name, mode]) => [name, mode, text.match(/LAUNCHER|scheme="\w+" android:host="[\w.]+"|"velmora"/g)]),
  ).toEqual([
    ['.MainActivity', 'standard', ['LAUNCHER']],
    [
      '.ShopActivity',
      'singleTask',
      ['"velmora"', 'scheme="https" android:host="paws.example"', 'scheme="https" android:host="www.paws.example"'],
    ],
  ]);
  // A change that is not named here ends the open page, with what was typed or is being paid.
  const followed = /\.ShopActivity" android:configChanges="([^"]+)"/.exec(manifest)![1]!.split('|');
  expect(followed).toEqual(expect.arrayContaining(['orientation', 'smallestScreenSize', 'uiMode', 'locale', 'fontScale']));
});

test('with all keys, both projects have the SDKs, their accounts and the links', async () => {
  const {generate, linked, read} = copyOfProject();
  await generate(allSettings);
  expect([await linked('android'), await linked('ios')]).toEqual([native, native]);
  expect(read('android/app/build.gradle').match(/signingConfig signingConfigs\.\w+/g)).toEqual([
    'signingConfig signingConfigs.debug',
    'signingConfig signingConfigs.release',
  ]);
  const wanted = {
    'android/app/build.gradle': [
      "applicationId 'example.paws.app'",
      'versionCode 4017',
      '"2.3.4"',
      'google-services',
      'crashlytics',
      'storeFile file(uploadKeyFile)',
    ],
    'android/app/google-services.json': ['example.paws.app'],
    'android/app/src/main/AndroidManifest.xml': [
      'android:autoVerify="true"',
      'android:host="paws.example"',
      'android:host="www.paws.example"',
      'android:name="com.google.firebase.messaging.default_notification_icon" android:resource="@drawable/notification_icon"',
      'android:name="android.permission.SYSTEM_ALERT_WINDOW" tools:node="remove"',
      'POST_NOTIFICATIONS',
      'MODIFY_AUDIO_SETTINGS',
      'made-up-map',
      'made-up-clevertap',
      'com.facebook.sdk.ClientToken',
      'tools:replace="android:dataExtractionRules',
    ],
    'android/app/src/main/res/drawable/notification_icon.xml': ['<vector'],
    'android/app/src/main/java/example/paws/app/MainApplication.kt': ['ActivityLifecycleCallback.register(this)'],
    'android/app/src/main/java/example/paws/app/MainActivity.kt': [
      'if (savedInstanceState != null || isFromRecents) setIntent(Intent(Intent.ACTION_MAIN))',
      'super.onNewIntent(intent)\n    setIntent(intent)',
      'class ShopActivity : ReactActivity()',
      'if (moveTaskToBack(true)) return',
      'passedOn.removeExtra("gcm.n.analytics_data")\n    if (isMessage || !isAboveShop) startActivity(passedOn)',
    ],
    'ios/Podfile': ['$RNFirebaseDisableSPM = true'],
    'ios/Podfile.properties.json': ['"ios.useFrameworks": "static"', ...PODS_WITH_REACT],
    'ios/Velmora.xcodeproj/project.pbxproj': ['DEVELOPMENT_TEAM = PAWS123456'],
    'ios/Velmora/AppDelegate.swift': [
      'ExpoReactNativeFactoryProvider',
      'FirebaseApp.configure()',
      'CleverTap.autoIntegrate()',
      'AppsFlyerAttribution',
    ],
    'ios/Velmora/Velmora.entitlements': ['applinks:paws.example', 'applinks:www.paws.example', 'aps-environment'],
    'ios/Velmora/Info.plist': [
      '<string>velmora</string>',
      '<key>ITSAppUsesNonExemptEncryption</key>\n    <false/>',
      'com.googleusercontent.apps.1-ios',
      'app-1-1-ios-1',
      'fb1234',
      '<key>AppStoreID</key>\n    <string>5678</string>',
      '<key>AppStoreCountry</key>\n    <string>in</string>',
      'fbauth2',
      'phonepe',
      'credpay',
      '<string>upi</string>',
      'EXExpoAppSceneDelegate',
      'NSMotionUsageDescription',
      'NSPhotoLibraryAddUsageDescription',
      'remote-notification',
      'made-up-clevertap',
      'offers that fit your pet',
    ],
  };
  for (const [file, words] of Object.entries(wanted)) {
    expect
      .soft(
        words.filter((word) => !read(file).includes(word)),
        `missing in ${file}`,
      )
      .toEqual([]);
  }
});

test('without the payment key, the projects and the bundle end with one sentence', async () => {
  const settings = {...leastSettings, EXPO_PUBLIC_PAYMENT_KEY_ID: ''};
  const failure = {code: 1, stderr: 'EXPO_PUBLIC_PAYMENT_KEY_ID is missing, and a live build needs it: see .env.example.\n'};
  await expect(copyOfProject().generate(settings)).rejects.toMatchObject(failure);
  await expect(tool('expo', ['export', '--output-dir', '.cache/live-none'], root, settings)).rejects.toMatchObject(failure);
});
