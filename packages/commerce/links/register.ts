/*
 * Ties the shop's links to three places: the lookup of open-link, the URL rules of web views, and
 * the app's routes. The lookup turns an address into an action, while a route hands the parts of
 * its path straight to a navigation step.
 */
import {addFilter} from '#/corvana-core/hooks/hooks';
import {registerRoute} from '#/corvana-core/routes/routes';
import type {WebViewUrlFilter} from '#/corvana-core/types';
import {setLinkLookup} from '#/corvana-ui/atoms/open-link';
import {navigationSteps} from '../navigation/use-navigation-actions';
import {getActionFromURL} from './url-to-action';
import {shopUrlRules} from './web-view-rules';

/** Each path with the step that it takes. They open pages directly: nothing is reported, and no sign-in is asked for. */
const ROUTES = {
  '/shopify/products/:handle': 'openProduct',
  '/shopify/collection/:handle': 'openCollection',
  '/shopify/account/reset/:id/:token': 'resetPassword',
  '/shopify/search': 'openSearch',
  '/shopify/login': 'openLoginPage',
  '/shopify/register': 'openRegister',
  '/shopify/cart': 'openCart',
  '/shopify/wishlist': 'openWishlist',
  '/shopify/orders': 'openOrderList',
  '/shopify/account': 'openMyAccount',
} as const;

export function registerShopLinks(): void {
  setLinkLookup((address) => getActionFromURL(address));
  // The shop's rules go before those already collected, and are built anew each time the filter
  // runs.
  addFilter('webview-custom-url-filters', 'shopify-filters', (rules: WebViewUrlFilter[]) => [...shopUrlRules(), ...rules]);
  for (const [path, name] of Object.entries(ROUTES)) {
    registerRoute(path, ({params}) => (navigationSteps[name] as (given: object) => Promise<unknown>)(params));
  }
}
