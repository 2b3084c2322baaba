import {registerModule} from './bundles';
import {core, http, React, ReactNative} from './for-bundles';

/** What remote bundles may require of this package and below; the screens put themselves beside it. */
export function registerCoreModules(): void {
  registerModule('react', () => React);
  registerModule('react-native', () => ReactNative);
  registerModule('@corvana/core', () => core);
  registerModule('@corvana/http', () => http);
  // Older bundles ask for it and use nothing of it.
  registerModule('@corvana/shopify', () => ({}));
}
