module.exports = (api) => {
  const isWeb = api.caller((caller) => caller?.platform === 'web');
  return {
    presets: [['babel-preset-expo', {web: {worklets: false, reanimated: false}}]],
    // Phones get each animation a second time, as text for their other thread; browsers would load it for nothing.
    plugins: isWeb ? [['react-native-worklets/plugin', {omitNativeOnlyData: true}], './scripts/later-files.js'] : [],
  };
};
