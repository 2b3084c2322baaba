import * as React from 'react';
// biome-ignore lint/style/noRestrictedImports: bundles are written for the UI runtime itself, not for our layer over it
import * as ReactNative from 'react-native';
import * as http from '#/platform/http';
import * as core from '../index';
import {registerModule} from './bundles';

/** What remote bundles may require of this package and below; the screens put themselves beside it. */
export function registerCoreModules(): void {
  registerModule('react', () => React);
  registerModule('react-native', () => ReactNative);
  registerModule('@corvana/core', () => core);
  registerModule('@corvana/http', () => http);
  // Older bundles ask for it and use nothing of it.
  registerModule('@corvana/shopify', () => ({}));
}
