// Android keeps what the app was opened with, such as a link to a cart, and hands it over again when it brings the app back
// from the recents or has ended it in the background: the link's products would join the cart once more. Of a link that is
// tapped after such an end, only the new intent tells.
const {withMainActivity} = require('expo/config-plugins');
const {replaceOnce} = require('./edit');

const FORGET_OLD = `val isFromRecents = (intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    if (savedInstanceState != null || isFromRecents) setIntent(Intent(Intent.ACTION_MAIN))
    `;

const KEEP_NEW = `

  override fun onNewIntent(intent: Intent) {
    super.onNewIntent(intent)
    setIntent(intent)
  }`;

exports.withEachIntentOnce = (config) =>
  withMainActivity(config, (edited) => {
    const file = edited.modResults;
    if (file.contents.includes('isFromRecents')) return edited;
    replaceOnce(file, /^import android\.os\.Bundle$/m, 'import android.content.Intent\n$&');
    replaceOnce(file, /super\.onCreate\(null\)\n {2}\}/, `${FORGET_OLD}$&${KEEP_NEW}`);
    return edited;
  });
