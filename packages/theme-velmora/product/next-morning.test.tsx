/*
 * Runs a product page against a mock shop, changes the shop's products behind the page's back,
 * lets time pass with comeBackAfter, and checks that page and cart follow. The tests share one
 * shop and alter its products in place through shop.context().world. The usual order is to open
 * and choose, change the world, come back, and then wait for the new text or state. Where a
 * purchase is part of the test, the cart line shows that the size on screen is also the one
 * bought.
 */
import {act, cleanup, screen, waitFor} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {quietMoment} from '#/commerce/cart-changes/testing';
import type {ProductEdge} from '#/commerce/product/product';
import {picksNameNoVariant} from '#/commerce/product/purchase/checks';
import {comeBackAfter} from '#/platform/query/testing';
import {tap} from '../tile/testing';
import {BLOCKS, bought, drawPage, openBuyingShop, openProduct, pageDataOf, tapId, textOf} from './test-page';

const shop = await openBuyingShop();

/**
 * Looked up anew at each call, so it finds nothing once a test has taken the product out of the
 * world.
 */
const food = () => shop.context().world.products.find(({handle}) => handle === 'brisko-chicken')!;
/**
 * Variant and product have to agree after the change, so the first option's values are rebuilt
 * from all variant titles. The new title doubles as the one option value, which suits products
 * whose only option is the size. An unknown handle or title throws.
 */
function rename(handle: string, from: string, title: string) {
  const {options, variants} = shop.context().world.products.find((one) => one.handle === handle)!;
  const size = variants.find((variant) => variant.title === from)!;
  Object.assign(size, {title, options: [{name: 'Size', value: title}]});
  options[0]!.values = variants.map((variant) => variant.title);
}
/**
 * The test ids come in document order, so at(-1) is the last checked radio on the page.
 */
const chosen = () => screen.getAllByRole('radio', {checked: true}).map((card) => card.dataset.testid);

async function choose3kg() {
  const opened = await openProduct('brisko-chicken');
  tapId('variant-card-3 kg');
  await act(quietMoment);
  return opened;
}

// The columns are the change, the size that should be chosen afterwards, and the bar's text. The
// changes are functions because they must run after the 3 kg card was tapped, not while the table
// is built. A risen price or a new name keeps the choice; a size that is sold out or gone gives
// way to 1 kg. splice(1, 1) relies on 3 kg being the second variant.
test.each<[string, () => void, string, string]>([
  ['the price of the chosen size has risen', () => shop.setPrice('brisko-chicken/3 kg', 950), '3 kg', '3 kg₹950MRP ₹999'],
  ['the chosen size has sold out', () => shop.setStock('brisko-chicken/3 kg', 0), '1 kg', '1 kg₹299MRP ₹349'],
  ['the chosen size has another name', () => rename('brisko-chicken', '3 kg', 'Large bag'), 'Large bag', 'Large bag₹799MRP ₹999'],
  ['the chosen size is gone', () => food().variants.splice(1, 1), '1 kg', '1 kg₹299MRP ₹349'],
])('after a night in which %s, bar and card say so', async (_, happens, size, bar) => {
  await choose3kg();
  happens();
  await comeBackAfter(10);
  await waitFor(() => expect(textOf('price-section')).toContain(bar));
  expect(chosen().at(-1)).toBe(`variant-card-${size}`);
  tapId('add-to-cart-button');
  await waitFor(() => expect(bought()).toEqual([`1 × brisko-chicken/${size}`]));
});

test('a product that is no longer sold is known to be gone; one that cannot be read stays', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const {page} = await choose3kg();
  // Kept for comparison: after the failed read the bar must still show exactly this text.
  const before = textOf('price-section');
  shop.answer('product', {status: 500});
  await comeBackAfter(10);
  await act(quietMoment);
  expect(textOf('price-section')).toBe(before);
  // Now the shop does answer, but without the product. That is the case in which the page's node
  // becomes null, unlike the error before it.
  shop.context().world.products.splice(shop.context().world.products.indexOf(food()), 1);
  await comeBackAfter(10);
  await waitFor(() => expect(page.getState().blockData).toMatchObject({node: null}));
});

test('another flavour has the new price, too, and so has the opened one when it is chosen again', async () => {
  await openProduct('brisko-chicken');
  await screen.findByText('Lamb');
  tap('Lamb');
  await act(quietMoment);
  // The two prices differ so that the bar's text tells which flavour it belongs to.
  for (const [handle, rupees] of [
    ['brisko-lamb/1 kg', 901],
    ['brisko-chicken/1 kg', 902],
  ] as const)
    shop.setPrice(handle, rupees);
  await comeBackAfter(10);
  await waitFor(() => expect(textOf('price-section')).toContain('₹901'));
  // Nothing is waited for after this tap: the opened product's new price must already be there,
  // not be fetched on the way back.
  tap('Chicken');
  expect(textOf('price-section')).toContain('₹902');
});

test('the size of a flavour that has another name by now stays chosen; the opened product that is gone meanwhile takes nothing away', async () => {
  await openProduct('brisko-chicken');
  await screen.findByText('Lamb');
  tap('Lamb');
  tapId('variant-card-3 kg');
  await act(quietMoment);
  rename('brisko-lamb', '3 kg', 'Large bag');
  // Both changes come before the return, so the one refresh has to carry the lamb's new size name
  // over while the chicken is gone.
  shop.context().world.products.splice(shop.context().world.products.indexOf(food()), 1);
  await comeBackAfter(10);
  await waitFor(() => expect(textOf('price-section')).toContain('Large bag'));
  await act(quietMoment);
  tapId('add-to-cart-button');
  await waitFor(() => expect(bought()).toEqual(['1 × brisko-lamb/Large bag']));
});

test('options that name a variant which is gone by now are given up: the one that stands there instead can be bought', async () => {
  // The list of blocks is empty, so the choice is made and read through the page's state instead
  // of the screen.
  const {page} = await openProduct('trail-harness', []);
  act(() => page.getState().setPageState({filter: {Size: 'L', Colour: 'Green'}}));
  expect(page.getState().variant).toMatchObject({node: {title: 'L / Green'}});
  const {variants} = shop.context().world.products.find(({handle}) => handle === 'trail-harness')!;
  variants.splice(
    variants.findIndex(({title}) => title === 'L / Green'),
    1,
  );
  await comeBackAfter(10);
  await waitFor(() => expect(page.getState().variant).toMatchObject({node: {title: 'S / Blue'}}));
  // A different variant alone is not enough: the purchase check also looks at the picks, which
  // must not go on naming L / Green.
  expect(picksNameNoVariant((page.getState().blockData as ProductEdge).node, page.getState())).toBe(false);
});

test("who comes back and taps a tile at once does not stay with yesterday's price, which its record still holds", async () => {
  // Read before the price changes, so this record keeps ₹299 while the shop moves on to ₹901.
  const yesterday = await pageDataOf('brisko-chicken');
  await openProduct('tug-rope');
  shop.setPrice('brisko-chicken/1 kg', 901);
  await comeBackAfter(10);
  // Takes the rope's page off the screen, so that price-section can only be the new page's.
  cleanup();
  // The old record serves both as page data and as the tile's action. The check right after it
  // sees ₹299 at once, and the next one waits for the refresh to replace it.
  drawPage(['listener', ...BLOCKS], yesterday, {action: 'OPEN_PRODUCT_DETAIL', params: {pageData: yesterday}});
  expect(textOf('price-section')).toContain('₹299');
  await waitFor(() => expect(textOf('price-section')).toContain('₹901'));
});
