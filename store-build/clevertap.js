// CleverTap's package has no plugin. These are the steps of its guide: the account, and a call when the app starts.
const {AndroidConfig, withAndroidManifest, withAppDelegate, withInfoPlist, withMainApplication} = require('expo/config-plugins');
const {replaceOnce} = require('./edit');

const {addMetaDataItemToMainApplication, getMainApplicationOrThrow} = AndroidConfig.Manifest;

function withAndroid(config, {account, token, region}) {
  const named = withAndroidManifest(config, (edited) => {
    // Without a region the spread adds nothing, so the manifest gets two entries instead of three.
    const values = {CLEVERTAP_ACCOUNT_ID: account, CLEVERTAP_TOKEN: token, ...(region && {CLEVERTAP_REGION: region})};
    const application = getMainApplicationOrThrow(edited.modResults);
    for (const [name, value] of Object.entries(values)) addMetaDataItemToMainApplication(application, name, value);
    return edited;
  });
  return withMainApplication(named, (edited) => {
    // A project that was edited before already has the calls; a second pass would insert them
    // twice.
    if (edited.modResults.contents.includes('CleverTapRnAPI')) return edited;
    const start = [
      'com.clevertap.android.sdk.ActivityLifecycleCallback.register(this)',
      'com.clevertap.react.CleverTapRnAPI.initReactNativeIntegration(this)',
    ];
    // `$&` puts the matched line back last, so both calls run before `super.onCreate()`.
    replaceOnce(edited.modResults, /super\.onCreate\(\)/, [...start, '$&'].join('\n    '));
    return edited;
  });
}

function withIos(config, {account, token, region}) {
  const named = withInfoPlist(config, (edited) => {
    // `Object.assign` skips an undefined region, so Info.plist then gets no key for it.
    Object.assign(edited.modResults, {CleverTapAccountID: account, CleverTapToken: token}, region && {CleverTapRegion: region});
    return edited;
  });
  return withAppDelegate(named, (edited) => {
    if (edited.modResults.contents.includes('CleverTapSDK')) return edited;
    // The anchors with the `m` flag match the whole line `import React` alone, not a longer import
    // that begins the same way.
    replaceOnce(edited.modResults, /^import React$/m, '$&\nimport CleverTapSDK');
    replaceOnce(edited.modResults, /let delegate = ReactNativeDelegate\(\)/, 'CleverTap.autoIntegrate()\n    $&');
    return edited;
  });
}

// `account` is the whole object of account, token and region; each platform's function takes it
// apart itself.
exports.withCleverTap = (config, account) => withIos(withAndroid(config, account), account);
