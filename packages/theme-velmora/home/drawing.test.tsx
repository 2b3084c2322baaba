/*
 * Guards against needless drawing on the home page. Each section is drawn under a `Profiler` of
 * its own that notes its block name in `drawn`. Once the page has come to rest, one product is
 * added to the cart, and the names noted after that must be exactly the two expected.
 */
import {act, render, screen, waitFor} from '@testing-library/react';
import {Profiler} from 'react';
import {expect, test, vi} from 'vitest';
import {homeAll} from '#/../local-shop/project/pages/velmora/home-all';
import {registerProductLists} from '#/commerce/product-lists/register';
import {testPage} from '#/commerce/product-lists/testing';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import type {Block} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {BlocksView} from '#/corvana-screens/blocks/blocks-view';
import {pause} from '#/platform/time';
import {themeBlocks} from '../blocks';
import {setSettings} from '../settings/settings';
import {openTileShop, tap} from '../tile/testing';

// Vitest lifts this above the imports, so the blocks already load with the replaced lists.
vi.mock('#/platform/lists', () => import('#/commerce/product-lists/test-lists'));

await openTileShop();
registerProductLists();
registerBlockTypes(themeBlocks);
syncBlockStore();

const settle = (ms: number) => act(() => pause(ms));

test("an add from a home tile draws that tile's row and the view-cart bar, and no other section", async () => {
  setSettings({isViewCartShown: '1'});
  // The banners at the top move by themselves.
  const still = (homeAll.blocks as Block[]).filter(({name}) => name !== 'corvana/slider');
  const sections = [...still, {name: 'theme-velmora/view-cart', attributes: {}}];
  // A set, so sections of the same block type count as one name.
  const drawn = new Set<string>();
  const page = sections.map((block, place) => (
    <Profiler key={place} id={block.name} onRender={(name) => drawn.add(name)}>
      <BlocksView inAppPage={{blocks: [block], attributes: {renderType: 'normal'}}} onAction={handleAction} />
    </Profiler>
  ));
  render(page, testPage());
  const tile = await screen.findByTestId('tile-glow-ball');
  await screen.findAllByLabelText(/^View product/);
  // Repeats until a whole round of 700 ms passes without a draw. The last round leaves `drawn`
  // empty, so what stands in it later comes from the tap.
  do {
    drawn.clear();
    await act(() => vi.dynamicImportSettled());
    await settle(700);
  } while (drawn.size > 0);

  tap('Add to cart', tile);
  await waitFor(() => expect(screen.getByTestId('tile-quantity').textContent).toBe('1'));
  // Gives sections that would draw late the time to be noted too.
  await settle(700);
  expect([...drawn].sort()).toEqual(['theme-velmora/view-cart', 'velmora/custom-product-slider']);
}, 60_000);
