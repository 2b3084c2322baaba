const {getDefaultConfig} = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// A module runs when its first export is used, so the first screen does not wait for the others.
config.transformer.getTransformOptions = async () => ({
  transform: {experimentalImportSupport: false, inlineRequires: true},
});

module.exports = config;
