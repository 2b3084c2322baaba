// Settings are written into the compiled files that name them, and the bundler would take those of another build from its
// cache. So these files are kept apart for each build; all others are compiled once for every build of a platform.
const {createHash} = require('node:crypto');
const {readdirSync, readFileSync} = require('node:fs');
const path = require('node:path');

const root = path.resolve(__dirname, '..');
const SOURCE = /\.[jt]sx?$/;
/** The last gets what `app.config.js` says. */
const folders = ['packages', 'settings', 'node_modules/expo-constants/build'];

/** The bundler names a compiled file by what it was told to do, followed by this hash of the source. */
const hashOf = (source) => createHash('sha1').update(source).digest('hex');
const HASH_BYTES = 20;

function sources() {
  const inFolders = folders.flatMap((folder) =>
    readdirSync(path.join(root, folder), {recursive: true}).map((file) => path.join(folder, file)),
  );
  return [...readdirSync(root), ...inFolders]
    .filter((file) => SOURCE.test(file))
    .map((file) => readFileSync(path.join(root, file)));
}

/** `build` tells one build's settings from another's; without any it is empty. */
exports.keepApart = function keepApart(store, build) {
  if (!build) return store;
  const withSettings = new Set(
    sources()
      .filter((source) => source.includes('process.env'))
      .map(hashOf),
  );
  const nameFor = (key) =>
    withSettings.has(key.subarray(-HASH_BYTES).toString('hex')) ? Buffer.concat([key, Buffer.from(build, 'hex')]) : key;
  return {
    get: (key) => store.get(nameFor(key)),
    set: (key, compiled) => store.set(nameFor(key), compiled),
    clear: () => store.clear(),
  };
};
