/*
 * Checks the colours that texts and their grounds end up with on a dark screen, read from computed
 * styles. The mocked device and the branding setting are put in place once, before the tests, and
 * hold for all of them. The first test opens a whole page through the shop, while the second draws
 * blocks directly inside the theme.
 */
import {render, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import type {Block} from '#/corvana-core/types';
import {openShop, registerPage} from '../page/test-shop';
import {ThemeProvider} from '../styles/theme';
import {block, blocksIn} from './test-page';

// Vitest lifts this call above the imports, so the theme already gets the mocked scheme. The rest
// of the device module stays real.
vi.mock('#/platform/device', async (load) => ({...(await load<object>()), useColorScheme: () => 'dark'}));
appPluginStoreApi().setPlugins({'app-branding': {id: 'app-branding', settings: {isSystemThemeSwitchEnabled: true}}});

/**
 * Computed styles answer in this notation, so a page's "#ff0000" has to be compared as "rgb(255,
 * 0, 0)".
 */
const [dark, white, black, red] = ['rgb(34, 34, 34)', 'rgb(255, 255, 255)', 'rgb(0, 0, 0)', 'rgb(255, 0, 0)'];
const clear = 'rgba(0, 0, 0, 0)';
const heading = (attributes = {}) => block('heading', {text: 'Beds', ...attributes});
const row = (inner: Block, attributes = {}) => block('row', attributes, [inner]);

// The heading has no ground of its own here, so its text must contrast with the page: white on the
// dark screen, black once either style gives the page a white ground.
test.each([
  [{}, white],
  [{backgroundColor: '#ffffff'}, black],
  [{contentContainerStyle: {flex: 1, backgroundColor: '#ffffff'}}, black],
])('on a dark screen, texts on a page with %j can be read', async (attributes, color) => {
  registerPage('beds', '', {attributes, blocks: [heading({bgColor: 'transparent'})]});
  await openShop({action: {pageId: 'beds'}}, ThemeProvider);
  expect(getComputedStyle(screen.getByText('Beds')).color).toBe(color);
});

test.each<[string, Block, ground: string, text: string]>([
  ['follows the screen', heading(), dark, white],
  ['keeps what the page gives', heading({bgColor: '#ff0000'}), red, black],
  ['has a light ground under a colour of its own', heading({color: '#ff0000'}), white, red],
  ['lets the screen through', heading({bgColor: 'transparent'}), clear, white],
  ['stands in a row without a ground', row(heading()), dark, white],
  ['stands on the ground of its row', row(heading({bgColor: 'transparent'}), {bgColor: '#ff0000'}), clear, black],
])('a text on a dark screen %s', (_, drawn, ground, color) => {
  render(<ThemeProvider>{blocksIn([drawn])}</ThemeProvider>);
  const text = screen.getByText('Beds');
  // The ground is looked for on the direct parent of the text; another view between the two would
  // break this check.
  expect(getComputedStyle(text.parentElement as Element).backgroundColor).toBe(ground);
  expect(getComputedStyle(text).color).toBe(color);
});
