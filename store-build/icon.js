// A shopper leaves an open payment for a code or the bank's app, and comes back by the app's icon. Of React Native's activity
// there may be one alone, and when the icon starts such an activity, Android ends whatever lies above it: here the payment. So
// the icon has an activity of its own, which opens the other. Its name must stay `MainActivity`: home screens lose the icon with
// an update that starts it under another name.
const {AndroidConfig, withAndroidManifest, withMainActivity} = require('expo/config-plugins');
const {replaceOnce} = require('./edit');

const {getMainActivityOrThrow, getMainApplicationOrThrow} = AndroidConfig.Manifest;

/** Some Androids start it above what is open, too. There it passes on nothing but a tapped push message, which comes as extras. */
const ICON_ACTIVITY = `
class MainActivity : android.app.Activity() {
  override fun onCreate(savedInstanceState: Bundle?) {
    super.onCreate(savedInstanceState)
    fun has(flag: Int) = (intent.flags and flag) != 0
    val isAboveShop = !isTaskRoot && has(Intent.FLAG_ACTIVITY_NEW_TASK)
    val isFromHomeScreen = has(Intent.FLAG_ACTIVITY_RESET_TASK_IF_NEEDED)
    val isMessage = intent.extras != null && !isFromHomeScreen
    val passedOn = Intent(intent).setClass(this, ShopActivity::class.java)
    // Firebase counts a tapped campaign for each activity that starts with this.
    passedOn.removeExtra("gcm.n.analytics_data")
    if (isMessage || !isAboveShop) startActivity(passedOn)
    finish()
  }
}
`;

/** A step back from the first page leaves the app open in the background. By itself Android does so for the icon's activity alone. */
const STAY_OPEN = `
      if (moveTaskToBack(true)) return`;

const isIcon = (filter) => filter.category.some(({$}) => $['android:name'] === 'android.intent.category.LAUNCHER');
const isOfSettings = (filter) => filter.$?.['data-generated'] === 'true';

/** Links go straight to the shop. Expo's plugins know only the one activity, so this has to come after them. */
function splitActivity(manifest) {
  const application = getMainApplicationOrThrow(manifest);
  const icon = getMainActivityOrThrow(manifest);
  const isShop = ({$}) => $['android:name'] === '.ShopActivity';
  // The project may have been edited before.
  const kept = application.activity.find(isShop)?.['intent-filter'].filter((filter) => !isOfSettings(filter)) ?? [];
  const shop = {
    $: {...icon.$, 'android:name': '.ShopActivity', 'android:launchMode': 'singleTask'},
    'intent-filter': [...kept, ...icon['intent-filter'].filter((filter) => !isIcon(filter))],
  };
  icon.$['android:launchMode'] = 'standard';
  icon['intent-filter'] = icon['intent-filter'].filter(isIcon);
  application.activity = [...application.activity.filter((activity) => !isShop(activity)), shop];
}

/** Must stand before all other plugins: of those that edit one file, the first has the last word. */
exports.withOpenPagesKept = (config) => {
  const split = withAndroidManifest(config, (edited) => {
    splitActivity(edited.modResults);
    return edited;
  });
  return withMainActivity(split, (edited) => {
    const file = edited.modResults;
    if (file.contents.includes('ShopActivity')) return edited;
    replaceOnce(file, /class MainActivity : ReactActivity\(\)/, 'class ShopActivity : ReactActivity()');
    replaceOnce(file, /override fun invokeDefaultOnBackPressed\(\) \{/, `$&${STAY_OPEN}`);
    file.contents += ICON_ACTIVITY;
    return edited;
  });
};
