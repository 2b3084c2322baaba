import {cartPage} from '#/commerce/pages/shopping/cart';
import type {InAppPageDefinition} from '#/corvana-core/types';
import {accountPages} from './account';
import {searchPage} from './search';
import {signInPages} from './sign-in';
import {thankYouPage} from './thank-you';

/** Made when the theme registers: the pages read the build's settings and the window's size. */
export const storeThemePages = (): Record<string, InAppPageDefinition> => ({
  ...signInPages(),
  ...accountPages(),
  searchPage: searchPage(),
  cart: cartPage(),
  thankYou: thankYouPage(),
});
