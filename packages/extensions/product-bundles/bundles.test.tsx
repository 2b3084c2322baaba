/*
 * Tests the bundle list, the cards and the detail page as a shopper meets them, against a test
 * shop with the plugins started. Both are set up once, before the tests, since draw looks its
 * pages up in the registry. Each test draws a page or block, often with a bundle made by bundleOf,
 * acts on it, and then checks the screen, the pages and messages collected in heard, or the lines
 * of the cart.
 */
import {fireEvent, render, screen, waitFor} from '@testing-library/react';
import type {ReactNode} from 'react';
import {expect, test, vi} from 'vitest';
import {variantId} from '#/commerce/cart/testing';
import {heard} from '#/commerce/cart-changes/testing';
import {registerContentBlocks} from '#/commerce/content/register';
import {productNamed} from '#/commerce/product/testing';
import {openListShop, scrollToEnd} from '#/commerce/product-lists/testing';
import {pages} from '#/corvana-core/registry/pages';
import type {AnyRecord} from '#/corvana-core/types';
import {comeBackAfter} from '#/platform/query/testing';
import {cartWithAttributes, drawLivePage, tap} from '#/plugins/test-page';
import {startPlugins} from '#/plugins/testing';
import {ProductBundleGrid} from './list/bundle-card';

// Vitest hoists these calls above the imports, so the views already load with the replacements.
vi.mock('#/platform/lists', () => import('#/commerce/product-lists/test-lists'));
vi.mock('#/platform/carousel', () => ({Carousel: () => null}));

const shop = await openListShop(registerContentBlocks);
await startPlugins({'product-bundles': {}, qwickcilver: {}});

const draw = (pageId: string, state?: AnyRecord) => drawLivePage(pages.getAllPages()[pageId]!.blocks!, state);

async function bundleOf(...handles: string[]) {
  const nodes = (await Promise.all(handles.map(productNamed))).map(({node}) => node);
  // Has the shape of ProductBundleMetaobject, with null for media as the store answers for an
  // empty field.
  return {id: 'bundle 1', title: {value: 'Walkies'}, bundled_products: {references: {nodes}}, media: null};
}

test('the list comes ten at a time, and a card opens its bundle', async () => {
  draw('productBundleList');
  const buttons = () => screen.getAllByText('EXPLORE BUNDLES');
  await waitFor(() => expect(buttons()).toHaveLength(10));
  scrollToEnd();
  // Ten of the twelve bundles come first; the scroll brings the other two, and index 11 is then
  // the last card.
  await waitFor(() => expect(buttons()).toHaveLength(12));
  fireEvent.click(buttons()[11]!);
  await waitFor(() =>
    expect(heard.opened).toMatchObject([
      {pageId: 'ProductBundleDetail', params: {pageData: {id: expect.stringContaining('6412')}}},
    ]),
  );
});

test('a card that is handed another bundle counts that one', async () => {
  const Card = ProductBundleGrid as unknown as (props: AnyRecord) => ReactNode;
  const {rerender} = render(<Card blockData={await bundleOf('tug-rope', 'glow-ball', 'cedar-bed', 'plain-bowl')} />);
  // Of four products one is counted as more, which leaves three that the count passes over: 4 - 3
  // = 1.
  screen.getByText('+1 ITEMS');
  // Drawn again in place rather than anew, to show that the count follows the new bundle and that
  // null products count as none.
  rerender(<Card blockData={{id: 'empty', bundled_products: null}} />);
  expect(screen.queryByText(/ITEMS/)).toBeNull();
});

const pictureIn = (view: HTMLElement) => /[^/]+(?=\.svg)/.exec(view.querySelector('img')!.src)?.[0];

/** In this bundle the first size is sold out, or not the cheapest, or the only one that never cost more. */
const uneven = () => bundleOf('parrot-mix', 'finch-mix', 'millet-sprays');

test('a card shows the cheapest size that is for sale, with its own earlier price and picture, and opens it', async () => {
  drawLivePage([{name: 'corvana/product-bundle-item'}], {blockData: await uneven()});
  const tiles = screen.getAllByRole('button').slice(0, 3);
  // The discount is rounded: (539 - 439) / 539 is 18.6 %, shown as 19, and (279 - 179) / 279 is
  // 35.8 %, shown as 36. The third product has no earlier price, hence no discount.
  expect(tiles.map((tile) => [tile.textContent, pictureIn(tile)])).toEqual([
    ['Jollo Parrot Mix₹43919 % OFF₹539', 'parrot-mix-2'],
    ['Jollo Finch Mix₹17936 % OFF₹279', 'finch-mix-3'],
    ['Jollo Millet Sprays₹149', 'millet-sprays-1'],
  ]);
  fireEvent.click(tiles[1]!);
  await waitFor(() => expect(heard.opened).toMatchObject([{params: {variantId: variantId(shop, 'finch-mix/500 g')}}]));
});

test('a row shows the price and picture of the size that is chosen in it', async () => {
  drawLivePage([{name: 'corvana/product-detail-item'}], {blockData: await uneven()});
  fireEvent.click(screen.getAllByRole('button', {name: 'Select Size'})[1]!);
  await tap('1 kg');
  expect(pictureIn(screen.getByRole('button', {name: 'Jollo Finch Mix'}))).toBe('finch-mix-2');
  // The total equals the finch price alone: picking a size has made that row count, and the other
  // two are left out.
  const [parrot, finch, millet, total] = [['₹439', '₹539'], ['₹339', '₹439'], ['₹149'], ['₹339']];
  expect(screen.getAllByText(/^₹/).map(({textContent}) => textContent)).toEqual([parrot, finch, millet, total].flat());
});

/**
 * With hidden set, a box is also found when it lies outside the accessibility tree.
 */
const box = (name: string) => screen.getByRole('checkbox', {name, hidden: true});

test('a tick leads through the open options; the ticked rows join the cart as one bundle', async () => {
  draw('ProductBundleDetail', {blockData: await bundleOf('trail-harness', 'tug-rope', 'glow-ball')});
  fireEvent.click(box('Trail Harness'));
  await tap('S');
  await tap('Red');
  await screen.findByText('(1/3)');
  fireEvent.click(box('Tug Rope'));
  fireEvent.click(screen.getAllByLabelText('Increase quantity')[1]!);
  fireEvent.click(box('Glow Ball'));
  // This takes Glow Ball from one to none. It stays ticked and counts in (3/3), yet it gets no
  // line in the cart.
  fireEvent.click(screen.getAllByLabelText('Decrease quantity')[2]!);
  for (const text of ['(3/3)', '₹1397']) screen.getByText(text);
  await tap('Add items to cart');
  await waitFor(() => expect(heard.opened).toMatchObject([{pageId: 'cartPageCheckout'}]));
  const marks = ['_bundle_id: bundle 1', 'bundle_name: Walkies'];
  expect(cartWithAttributes().sort()).toEqual([
    ['1 × Trail Harness', ...marks],
    ['2 × Tug Rope', ...marks],
  ]);
});

test('on the next morning a bundle that stayed open has the prices of the day, and what was chosen in it', async () => {
  draw('ProductBundleDetail', {blockData: await bundleOf('tug-rope', 'finch-mix')});
  await tap('Select Size');
  await tap('1 kg');
  shop.context().world.products.find(({handle}) => handle === 'finch-mix')!.variants[1]!.price = 359;
  await comeBackAfter(10);
  // Once as the price in the row and once as the total, as only this row is chosen.
  await waitFor(() => expect(screen.getAllByText('₹359')).toHaveLength(2));
  screen.getByText('(1/2)');
});

test('a gift card in a bundle does not join the cart without its recipient', async () => {
  const bundle = await bundleOf('tug-rope', 'glow-ball');
  bundle.bundled_products.references.nodes[0]!.productType = 'qwikcilver_gift_card';
  draw('ProductBundleDetail', {blockData: bundle});
  for (const name of ['Tug Rope', 'Glow Ball']) fireEvent.click(box(name));
  await tap('Add items to cart');
  await waitFor(() => expect(heard.messages).toContain('Please fill all the fields'));
  // The other ticked product is still added; only the gift card is held back.
  expect(cartWithAttributes().map(([line]) => line)).toEqual(['1 × Glow Ball']);
});

test('nothing is added without a tick, with none of the ticked product, or with values that name no variant', async () => {
  draw('ProductBundleDetail', {blockData: await bundleOf('tug-rope', 'trail-harness')});
  await tap('Choose Items to add');
  fireEvent.click(box('Tug Rope'));
  fireEvent.click(screen.getByLabelText('Decrease quantity'));
  await tap('Add items to cart');
  for (const text of ['Select Size', 'L', 'Red', 'Add items to cart']) await tap(text);
  const [any, all] = ['Please select any product to continue', 'Please select all variant options to continue'];
  // One message for each failed press: no tick, then a ticked product with quantity 0, then L and
  // Red, which together form no variant.
  await waitFor(() => expect(heard.messages).toEqual([any, any, all]));
  expect(cartWithAttributes()).toEqual([]);
});
