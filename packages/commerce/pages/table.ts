import {addFilter} from '#/corvana-core/hooks/hooks';
import {addressPages} from './account/addresses';
import {accountPages} from './account/my-account';
import {signInPages} from './account/sign-in';
import {contentPages} from './app/content';
import {demonstrationPages} from './app/demonstrations';
import {framePages} from './app/frame';
import type {Pages} from './parts';
import {cartPages} from './shopping/cart';
import {checkoutPages} from './shopping/checkout';
import {collectionsHome, listPages} from './shopping/lists';
import {olderCartPages} from './shopping/older-cart';
import {productPages} from './shopping/product';

/** The pages that every shop has, by id. Filled at start, once the build's settings and the toolbar icons are there. */
export const allPages: Pages = {};

/** Not registered: "home" is the shop's own, and comes from the page service. */
export const initialPages: Pages = {};

/** A page that is there already stays; themes and plugins, which come later, replace these. */
export function registerCommercePages(): void {
  const shopping = [listPages, productPages, cartPages, olderCartPages, checkoutPages];
  const account = [signInPages, accountPages, addressPages];
  for (const pages of [...shopping, ...account, contentPages, framePages, demonstrationPages]) Object.assign(allPages, pages());
  initialPages.home = collectionsHome();
  addFilter('corvana-app-pages', 'local-config', (pages: Pages) => ({...allPages, ...pages}));
}
