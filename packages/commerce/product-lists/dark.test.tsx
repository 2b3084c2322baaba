/*
 * Draws product blocks on a device that reports a dark colour scheme and checks that their texts
 * can be read. The tests compare the computed colour of a text with the ground found by
 * `groundOf`, so they depend on what is painted and not on which element paints it.
 */
import {fireEvent, render, screen} from '@testing-library/react';
import {beforeEach, expect, test, vi} from 'vitest';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {BlocksView} from '#/corvana-screens/blocks/blocks-view';
import {HasOwnGround} from '#/corvana-screens/styles/block-colors';
import {ThemeProvider} from '#/corvana-screens/styles/theme';
import {registerFilterBlocks} from '../filters/register';
import {registerProductBlocks} from '../product/register';
import {registerProductLists} from './register';
import {openListShop, testPage} from './testing';

vi.mock('#/platform/lists', () => import('./test-lists'));
// Keeps the real module and replaces just the colour scheme.
vi.mock('#/platform/device', async (load) => ({...(await load<object>()), useColorScheme: () => 'dark'}));

await openListShop(registerProductLists, registerProductBlocks, registerFilterBlocks);
// Lets the theme follow the device, which the mock above makes dark.
beforeEach(() =>
  appPluginStoreApi().setPlugins({'app-branding': {id: 'app-branding', settings: {isSystemThemeSwitchEnabled: true}}}),
);

/**
 * Written the way `getComputedStyle` reports colours, since they are compared as text.
 */
const [dark, white, black, red] = ['rgb(34, 34, 34)', 'rgb(255, 255, 255)', 'rgb(0, 0, 0)', 'rgb(255, 0, 0)'];
const colorOf = (element: Element) => getComputedStyle(element).color;

/** What lies under a text. */
function groundOf(element: Element): string {
  const {backgroundColor} = getComputedStyle(element);
  // A transparent element shows what lies behind it, so the search climbs to the first painted
  // ancestor. Where none is painted it runs past the root and throws, which fails the test.
  return backgroundColor === 'rgba(0, 0, 0, 0)' ? groundOf(element.parentElement!) : backgroundColor;
}

// The second row has a bright ground of its own, so its title must be black although the screen is
// dark.
test.each([
  ['corvana/shopify-prebuild-product-scroller', {}, dark, white],
  ['corvana/shopify-prebuild-product-scroller', {backgroundColor: '#ff0000'}, red, black],
  ['corvana/productscroller', {}, dark, white],
])('on a dark screen the title of %s with %j can be read', (name, attributes, ground, color) => {
  const {wrapper} = testPage();
  const inAppPage = {blocks: [{name, attributes: {title: 'Toys', ...attributes}}], attributes: {renderType: 'normal'}};
  render(
    <ThemeProvider>
      <BlocksView inAppPage={inAppPage} />
    </ThemeProvider>,
    {wrapper},
  );
  const title = screen.getByText('Toys');
  expect([groundOf(title), colorOf(title)]).toEqual([ground, color]);
});

// `HasOwnGround` marks the page as one with its own ground, which the sheet opened from it must
// not take over.
test('the sheet to sort by is dark also over a light page, and its choices can be read', async () => {
  const {wrapper} = testPage({blockData: {collection: {title: 'Dog food'}}});
  const blocks = [{name: 'corvana/shopify-product-list'}, {name: 'shopify/collection-sort-filter'}];
  const currentAction = {action: '', params: {collectionHandle: 'dog-food'}};
  render(
    <ThemeProvider>
      <HasOwnGround value>
        <BlocksView inAppPage={{blocks, attributes: {renderType: 'normal'}}} currentAction={currentAction} />
      </HasOwnGround>
    </ThemeProvider>,
    {wrapper},
  );
  fireEvent.click(await screen.findByTestId('sort-button'));
  const choice = await screen.findByText('Best Selling');
  expect(colorOf(choice)).toBe(white);
  // White text is expected, so a white ground would make it vanish.
  expect(groundOf(choice)).not.toBe(white);
});
