/*
 * Makes the swipe page known as 'product-swipe-navigator', under the page type for swipe
 * navigation, when registerProductSwipePage is called.
 */
import {customPages} from '#/corvana-core/registry/corvana';
import {SWIPE_NAVIGATION_PAGE_TYPE} from '#/corvana-screens/navigation/swipe-store';
import {ProductNavigatorPage} from './page';

export function registerProductSwipePage(): void {
  customPages.registerPage({name: 'product-swipe-navigator', page: ProductNavigatorPage, type: SWIPE_NAVIGATION_PAGE_TYPE});
}
