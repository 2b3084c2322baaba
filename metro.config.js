const {readdirSync} = require('node:fs');
const path = require('node:path');
const {getDefaultConfig} = require('expo/metro-config');
const {keepApart} = require('./scripts/bundler-cache');
const {withPageScripts} = require('./scripts/page-scripts');
const {fingerprint, isLive} = require('./store-build/settings');

const config = getDefaultConfig(__dirname);
const folderOf = (name) => path.dirname(require.resolve(`${name}/package.json`));

// The live build takes `name.live.ts` in the place of `name.ts`: so it gets the vendors' SDKs, and nothing of the local shop.
if (isLive(process.env)) config.resolver.sourceExts.unshift('live.ts');
config.cacheStores = config.cacheStores.map((store) => keepApart(store, fingerprint(process.env)));

// Templates are evaluated at each draw of a block: looking a module up for each call in them costs half of their time.
// They are read only once, so what reads them waits for the first one.
const busyFolders = ['packages/platform/script', 'packages/corvana-core/templates'];
const busyFiles = busyFolders
  .flatMap((folder) => readdirSync(path.join(__dirname, folder)).map((file) => path.resolve(__dirname, folder, file)))
  .filter((file) => !['index.ts', 'template.ts'].includes(path.basename(file)));

// Any other module runs when its first export is used, so the first screen does not wait for the others.
config.transformer.getTransformOptions = async () => ({
  transform: {
    experimentalImportSupport: false,
    inlineRequires: {blockList: Object.fromEntries(busyFiles.map((file) => [file, true]))},
  },
});

// Built, the carousel holds its animations twice as well, and the HTML renderer takes the whole UI runtime for its few views.
// Phones take the sources by themselves.
const fromSource = new Map([
  ['react-native-reanimated-carousel', 'src/index.tsx'],
  ['@native-html/render', 'src/index.ts'],
]);

// Files of the browser's bundle, and those that take their places.
const replacements = new Map([
  [
    path.join(folderOf('@react-navigation/elements'), 'lib/module/useFrameSize.js'),
    'packages/platform/navigation/frame-size.web.ts',
  ],
  [
    path.join(folderOf('@react-navigation/stack'), 'lib/module/views/InteractionManager.js'),
    'packages/platform/navigation/interactions.web.ts',
  ],
  // The benchmark's bundles start with files of their own.
  [path.join(__dirname, 'index.web.ts'), process.env.VELMORA_ENTRY],
]);

config.resolver.resolveRequest = (context, name, platform) => {
  const source = fromSource.get(name);
  if (source) return {type: 'sourceFile', filePath: path.join(folderOf(name), source)};
  // Firebase's list of exports leads phones to the browser's file, and with it to the whole SDK for the web.
  if (name === '@react-native-firebase/app/dist/module/internal/nativeModule')
    return context.resolveRequest(context, `${name}.${platform}`, platform);
  const found = context.resolveRequest(context, name, platform);
  const replacement = platform === 'web' && replacements.get(found.filePath);
  return replacement ? {...found, filePath: path.resolve(__dirname, replacement)} : found;
};

config.serializer.customSerializer = withPageScripts(config.serializer.customSerializer);

module.exports = config;
