// The generated projects are made anew for each release, so what they are signed with stands outside of them: Apple's team
// among the settings, Android's upload key, a secret, where Gradle keeps such: in ~/.gradle/gradle.properties.
const {withAppBuildGradle} = require('expo/config-plugins');
const {replaceOnce} = require('./edit');

const UPLOAD_KEY = `
        release {
            if (project.hasProperty('uploadKeyFile')) {
                storeFile file(uploadKeyFile)
                storePassword uploadKeyPassword
                keyAlias uploadKeyAlias
                keyPassword uploadKeyPassword
            }
        }`;

/** Without the key Gradle refuses to build a release. Signed with the debug key, the app would be refused by the store. */
exports.withUploadKey = (config) =>
  withAppBuildGradle(config, (edited) => {
    const file = edited.modResults;
    if (file.contents.includes('uploadKeyFile')) return edited;
    replaceOnce(file, /signingConfigs \{/, `$&${UPLOAD_KEY}`);
    replaceOnce(file, /(buildTypes \{[\s\S]*?release \{[\s\S]*?signingConfig signingConfigs)\.debug/, '$1.release');
    return edited;
  });
