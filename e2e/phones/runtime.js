const path = require('node:path');
const Runtime = require('jest-runtime').default;

// Firebase keeps the app's listeners, and CleverTap speaks to the phone when it is loaded.
const own = ['packages', 'settings', 'node_modules/@react-native-firebase', 'node_modules/clevertap-react-native'].map(
  (folder) => path.resolve(__dirname, '../..', folder) + path.sep,
);

/** `jest.resetModules()` restarts the app only: loading React Native and its libraries anew would take seconds each time. */
module.exports = class PhoneRuntime extends Runtime {
  resetModules() {
    for (const registry of [this._moduleRegistry, this._mockRegistry]) {
      for (const name of registry.keys()) {
        if (own.some((folder) => name.includes(folder))) registry.delete(name);
      }
    }
    // Each start gets a device of its own, or what the closed app still writes would reach the new one.
    for (const mock of this._mockRegistry.keys()) if (mock.includes('expo-sqlite')) this._mockRegistry.delete(mock);
  }
};
