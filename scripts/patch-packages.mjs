// Mends installed packages where they offer no option. `npm ci` runs this at its end. Only Node's own modules here.
import {readFileSync, renameSync, writeFileSync} from 'node:fs';
import path from 'node:path';

const packages = path.resolve(import.meta.dirname, '../node_modules');

const patches = [
  {
    // It would install a new version as soon as it has been fetched, and so end the app in the middle of a payment: also
    // behind a payment app, where Android counts it as unused. A start is the one moment at which nothing is lost.
    file: 'expo-in-app-updates/android/src/main/java/expo/modules/inappupdates/ExpoInAppUpdatesModule.kt',
    from: `            appUpdateManager.registerListener(listener)
`,
    to: `            appUpdateManager.appUpdateInfo.addOnSuccessListener { info ->
                if (info.installStatus() == InstallStatus.DOWNLOADED) appUpdateManager.completeUpdate()
            }
`,
  },
];

for (const {file, from, to} of patches) {
  const place = path.join(packages, file);
  const source = readFileSync(place, 'utf8');
  if (source.includes(to)) continue;
  if (source.split(from).length !== 2) {
    console.error(`${file} has changed: scripts/patch-packages.mjs must follow its new version.`);
    process.exit(1);
  }
  // A new file in the old one's place: the old one can be linked to from the packages of another checkout.
  writeFileSync(
    `${place}.new`,
    source.replace(from, () => to),
  );
  renameSync(`${place}.new`, place);
}
