import * as React from 'react';
import {registerLaterModule, registerModule} from './bundles';

const fetchModules = () => import('./for-bundles.later');

/** What remote bundles may require of this package and below; the screens put themselves beside it. */
export function registerCoreModules(): void {
  registerModule('react', () => React);
  registerLaterModule('react-native', async () => ({default: (await fetchModules()).ReactNative}));
  registerLaterModule('@corvana/core', async () => ({default: (await fetchModules()).core}));
  registerLaterModule('@corvana/http', async () => ({default: (await fetchModules()).http}));
  // Older bundles ask for it and use nothing of it.
  registerModule('@corvana/shopify', () => ({}));
}
