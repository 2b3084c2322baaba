/*
 * Checks that the requests made by `prepareFirstPage` serve the home page when it is drawn
 * afterwards. Two kinds of shelves are taken from the stored page, and the shop's record of
 * requests tells what was asked and when. The tests share one `queryClient`, so what it holds
 * decides whether a drawing has to ask at all. Each test ends the preparation only after the
 * requests have gone quiet.
 */
import {cleanup, render, screen, waitFor} from '@testing-library/react';
import {beforeEach, expect, test, vi} from 'vitest';
import configuration from '#/../local-shop/project/configuration.json';
import {home} from '#/../local-shop/project/pages/velmora/home';
import {homeAll} from '#/../local-shop/project/pages/velmora/home-all';
import {heard, quietMoment} from '#/commerce/cart-changes/testing';
import {registerProductLists} from '#/commerce/product-lists/register';
import {testPage} from '#/commerce/product-lists/testing';
import {templateStoreApi} from '#/corvana-core/pages/stored-pages';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import type {Block, InAppPageDefinition} from '#/corvana-core/types';
import {BlocksView} from '#/corvana-screens/blocks/blocks-view';
import {prepareFirstPage} from '#/corvana-screens/gates/first-page';
import {unboxdPlugin} from '#/extensions/unboxd/plugin';
import {queryClient} from '#/platform/query';
import {themeBlocks} from '../blocks';
import {openTileShop, savePincode} from '../tile/testing';

vi.mock('#/platform/lists', () => import('#/commerce/product-lists/test-lists'));

const shop = await openTileShop();
registerProductLists();
registerBlockTypes(themeBlocks);
unboxdPlugin.activate(configuration.plugins.find(({id}) => id === 'plugin-unboxd')!);
syncBlockStore();
// `home` and `home-all` are stored under their names before any test prepares the first page.
templateStoreApi()
  .getState()
  .setTemplatePages({home, 'home-all': homeAll} as Record<string, InAppPageDefinition>);

beforeEach(() => savePincode('560001'));

const SEARCH = 'GET /svc/search/*';
const DELIVERY = 'GET /svc/promise/edd';
const names = ['velmora/custom-product-slider', 'theme-velmora/best-seller-banner'];
/**
 * Kept in the order of the page, with all other sections left out so that their requests do not
 * count.
 */
const shelves = (homeAll.blocks as Block[]).filter(({name}) => names.includes(name));

function openShelves() {
  const inAppPage = {blocks: shelves, attributes: {renderType: 'normal'}};
  render(<BlocksView inAppPage={inAppPage} onAction={async () => {}} />, testPage());
}

/** Until products of both shelves and their days of delivery are there. Answers what has been asked meanwhile. */
async function drawShelves() {
  // Marks where the record stands, so that only requests made by this drawing are returned.
  const before = shop.requests().length;
  openShelves();
  await screen.findAllByTestId(/^tile-/);
  await screen.findAllByLabelText(/^View product/);
  // Delivery days come after the products, so waiting for tiles alone would miss their requests.
  await waitFor(() => expect(screen.getAllByTestId('delivery-drawing').length).toBeGreaterThan(2));
  await quietMoment();
  const asked = shop.requests().slice(before);
  // Takes the page down, so that the next drawing starts from nothing.
  cleanup();
  return asked.map(({path, operation}) => operation ?? path);
}

test('what the home page asks first is asked once, ahead of it, and nothing is reported before it is seen', async () => {
  const end = prepareFirstPage();
  await waitFor(() => expect(shop.requests(DELIVERY).length).toBeGreaterThan(0));
  await quietMoment();
  end();
  // Checked before anything is drawn, when no shelf can have been seen.
  expect(heard.tracked).toEqual([]);
  // An empty list means that every answer was already held.
  expect(await drawShelves()).toEqual([]);
  const ahead = shop.requests().length;

  // Without the splash's help it asks no less.
  queryClient.clear();
  // With the held answers gone, the page must make the requests itself, at least as many as were
  // recorded before.
  expect((await drawShelves()).length).toBeGreaterThanOrEqual(ahead);
});

test('the first frame of the home page shows the offers that were asked for ahead', async () => {
  // Answers left from an earlier test would let this one pass without any preparation.
  queryClient.clear();
  const end = prepareFirstPage();
  await waitFor(() => expect(shop.requests(DELIVERY).length).toBeGreaterThan(0));
  await quietMoment();
  end();
  openShelves();
  // Looks at once instead of waiting, so offers that come only after the first frame fail the
  // test.
  screen.getAllByLabelText(/^View product/);
  cleanup();
});

test('what failed ahead is asked for again by the page', async () => {
  shop.answer(SEARCH, {status: 500});
  const end = prepareFirstPage();
  // Makes sure that the failing request was really sent before the page is drawn.
  await waitFor(() => expect(shop.requests(SEARCH)).toHaveLength(1));
  await quietMoment();
  end();
  // The search must be among what the page asks, which shows that the failure was not kept as an
  // answer.
  expect(await drawShelves()).toContainEqual(expect.stringMatching(/^\/svc\/search/));
});
