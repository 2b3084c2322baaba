/*
 * Checks two things the package offers to the rest of the app: its toolbar icons after
 * registration, and its hooks as exports.
 */
import {expect, test} from 'vitest';
import {corvana} from '#/corvana-core/registry/corvana';
import {adoptBuildConfig} from '#/corvana-core/settings/build-config';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {parse} from '#/corvana-core/templates/parse';
import * as commerce from './index';
import {registerCommerce} from './register';

test('the menu offers search, wishlist and the cart with its count; a built-in setting takes one out', () => {
  // Both values show up below: the colour in the icon's attributes, and '1' as the reason why
  // search is not displayed.
  adoptBuildConfig({toolbar_text_color: '#123456', hide_search: '1'});
  registerCommerce();
  const icons = corvana.toolBarIcons.getToolbarIcons().DrawerMenu?.icons ?? [];
  const {SEARCH, WISHLIST, CART} = commerce.ToolBarIcons;
  expect(icons).toEqual([SEARCH, WISHLIST, CART]);

  // The counts come by different ways: the cart's from the app storage, the wishlist's from the
  // data given to the template.
  const shown = (saved: object) => {
    appStorageApi().setState({shopifyCart: {totalQuantity: 3}});
    return icons.map(({attributes}) => parse({template: attributes, data: {appStorageState: saved}}));
  };
  expect(shown({saved_items_count: 0})).toMatchObject([
    {__display: false, iconColor: '#123456'},
    {__display: true, itemCount: '0'},
    {__display: true, itemCount: 3},
  ]);
});

test('the hooks stand under their own names and together', () => {
  // toBe asks for the very same function, so a wrapper would fail.
  expect(commerce.hooks.useShopifyCart).toBe(commerce.useShopifyCart);
});
