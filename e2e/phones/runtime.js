const path = require('node:path');
const Runtime = require('jest-runtime').default;

const own = ['packages', 'settings'].map((folder) => path.resolve(__dirname, '../..', folder) + path.sep);

/** `jest.resetModules()` restarts the app only: loading React Native and its libraries anew would take seconds each time. */
module.exports = class PhoneRuntime extends Runtime {
  resetModules() {
    for (const file of this._moduleRegistry.keys()) {
      if (own.some((folder) => file.startsWith(folder))) this._moduleRegistry.delete(file);
    }
    // Each start gets a device of its own, or what the closed app still writes would reach the new one.
    for (const mock of this._mockRegistry.keys()) if (mock.includes('expo-sqlite')) this._mockRegistry.delete(mock);
  }
};
