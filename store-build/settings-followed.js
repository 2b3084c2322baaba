// When the phone's owner enlarges its texts or connects a keyboard, Android ends the open activity and makes it anew: the app
// begins again at its home page, without the form or the payment that was open. Of what is named here React Native hears, and
// goes on. Not so the size of everything ("density"): texts would keep their old one, and prices would be cut off.
const {AndroidConfig, withAndroidManifest} = require('expo/config-plugins');

const FOLLOWED = ['fontScale', 'fontWeightAdjustment', 'navigation', 'touchscreen', 'colorMode'];

exports.withSettingsFollowed = (config) =>
  withAndroidManifest(config, (edited) => {
    const {$: activity} = AndroidConfig.Manifest.getMainActivityOrThrow(edited.modResults);
    const known = activity['android:configChanges'].split('|');
    activity['android:configChanges'] = [...new Set([...known, ...FOLLOWED])].join('|');
    return edited;
  });
