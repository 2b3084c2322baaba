// Every native package in package.json would be linked. The lists of those that are not go into the generated projects,
// so that Gradle and CocoaPods need no settings of their own. Each system links twice: Expo's modules, and React Native's.
const {withPodfile, withSettingsGradle} = require('expo/config-plugins');
const {replaceOnce} = require('./edit');

const listOf = (words) => `[${words.map((word) => `'${word}'`).join(', ')}]`;

/** Also edits projects that it has edited before. */
exports.withoutPackages = (config, packages) => {
  const names = listOf(packages);
  const options = listOf(packages.flatMap((name) => ['--exclude', name]));
  const android = withSettingsGradle(config, (edited) => {
    const file = edited.modResults;
    replaceOnce(file, /\(expoAutolinking\.rnConfigCommand.*\)/, `(expoAutolinking.rnConfigCommand + ${options})`);
    replaceOnce(
      file,
      /(expoAutolinking\.exclude = .*\n)?(expoAutolinking\.useExpoModules\(\))/,
      `expoAutolinking.exclude = ${names}\n$2`,
    );
    return edited;
  });
  return withPodfile(android, (edited) => {
    const file = edited.modResults;
    replaceOnce(file, /use_native_modules!\(config_command.*\)/, `use_native_modules!(config_command + ${options})`);
    replaceOnce(file, /use_expo_modules!.*/, `use_expo_modules!(exclude: ${names})`);
    return edited;
  });
};
