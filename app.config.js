// `app.json` describes the app. This adds what the settings of a live build decide, and says which SDKs are linked.
const {withNativeSettings} = require('./store-build/native');
const {faultOf} = require('./store-build/settings');

module.exports = ({config, projectRoot}) => {
  const fault = faultOf(process.env, projectRoot);
  if (fault) {
    // Thrown, the sentence would come with a page of the tool's own lines.
    console.error(fault);
    process.exit(1);
  }
  return withNativeSettings(config, process.env);
};
