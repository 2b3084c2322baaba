import {act, fireEvent, screen, waitFor} from '@testing-library/react';
import {expect, test} from 'vitest';
import {getCart} from '#/commerce/cart/stored-cart';
import {heard} from '#/commerce/cart-changes/testing';
import {variantEdges} from '#/commerce/product/product';
import {productNamed} from '#/commerce/product/testing';
import {openListShop} from '#/commerce/product-lists/testing';
import {shopConfig} from '#/commerce/shop/shop-config';
import type {ProductNode} from '#/commerce/types';
import {settle} from '#/corvana-screens/page/test-shop';
import {formatNumber} from '#/platform/values';
import {cartWithAttributes, drawLivePage, tap, tapTwice} from '#/plugins/test-page';
import {startPlugins} from '#/plugins/testing';
import {titleWithTotal} from './button-title';
import {calculateTotalPrice, defaultChoices, linesOf, withSelections} from './choices';

const shop = await openListShop();
await startPlugins({'pdp-bundle': {}});

test.each([
  [undefined, '₹{{amount}}', 'INR', '123456.50', 'Buy all for ₹ 1,23,457'],
  [undefined, 'Rp {{amount_no_decimals_with_comma_separator}}', 'IDR', '123456.20', 'Buy all for Rp 123.456'],
  ['Take all:', '₹{{amount}}', 'INR', '948.50', 'Take all: ₹948.50'],
])('the title %j in the money format %s for %s %s reads "%s"', (own, moneyFormat, currency, total, title) => {
  shopConfig.set({shop: {moneyFormat}});
  expect(titleWithTotal(own, 'Buy all for', total, currency)).toBe(title);
});

/** "width/length" → stock. */
const mat = (stock: Record<string, number>, isMadeToOrder = false): ProductNode => ({
  id: 'mat',
  media: {edges: []},
  options: ['Width', 'Length'].map((name) => ({name, values: ['S', 'L']})),
  variants: {
    edges: Object.entries(stock).map(([id, quantityAvailable]) => ({
      node: {
        id,
        quantityAvailable,
        availableForSale: isMadeToOrder || quantityAvailable > 0,
        price: {amount: '199.5', currencyCode: 'INR'},
        selectedOptions: id.split('/').map((value, place) => ({name: place ? 'Length' : 'Width', value})),
      },
    })),
  },
});

test.each<[string, Record<string, number>, string[], boolean, string[]]>([
  ['the first values in stock', {'S/S': 0, 'L/S': 1}, [], false, ['L/S']],
  ['the last piece, which is in the cart', {'S/S': 1}, ['S/S'], true, []],
  ['values that are in stock only apart', {'S/S': 0, 'S/L': 3, 'L/S': 3}, [], true, []],
  ['nothing in stock', {'S/S': 0}, [], false, []],
])('defaults for %s', (_, stock, inCart, isOutOfStock, added) => {
  const choices = defaultChoices([mat(stock)], inCart);
  expect(choices).toMatchObject([{isOutOfStock, isIncluded: !isOutOfStock}]);
  expect(linesOf(choices).map(({variantId}) => variantId)).toEqual(added);
  expect(calculateTotalPrice(choices)).toBe(added.length ? '199.50' : '0.00');
});

test('a mat that is made to order needs no stock', () => {
  const choices = defaultChoices([mat({'S/S': 0, 'L/S': -2}, true)], ['S/S']);
  expect(linesOf(choices).map(({variantId}) => variantId)).toEqual(['S/S']);
});

test('options that share their values are told apart', () => {
  const choice = withSelections({product: mat({'S/L': 3, 'L/S': 3}), isIncluded: true}, {Width: 'L', Length: 'S'}, []);
  expect(linesOf([choice])).toMatchObject([
    {variantId: 'L/S', quantity: 1, customAttributes: [{key: '_corvana', value: 'true'}], product: {node: {id: 'mat'}}},
  ]);
});

async function drawBlock(variantPlace = 0, handle = 'brisko-chicken') {
  const blockData = await productNamed(handle);
  const variants = variantEdges(blockData.node);
  const {page} = drawLivePage([{name: 'extension-pdp-bundle/pdp-bundle'}], {blockData, variant: variants[variantPlace]});
  return {page, blockData, variants};
}

async function openSheet() {
  const drawn = await drawBlock();
  await tap(/^Buy all for/);
  await waitFor(() => expect(screen.getAllByRole('checkbox')).toHaveLength(3));
  return {...drawn, boxes: screen.getAllByRole('checkbox')};
}

test('no bundle is offered with a size that is sold out, or with a combination that does not exist', async () => {
  const {page, variants} = await drawBlock(0, 'trail-harness');
  await screen.findByText('Frequently bought together');
  const filter = {Size: 'L', Colour: 'Red'};
  act(() => page.setState({filter, variant: {...variants[0]!, variationSelected: filter}}));
  expect(screen.queryByText('Frequently bought together')).toBeNull();
  act(() => page.setState({variant: variants[0]}));
  screen.getByText('Frequently bought together');
  act(() => page.setState({variant: variants.find(({node}) => !node.availableForSale)}));
  expect(screen.queryByText('Frequently bought together')).toBeNull();
});

test('a sheet whose product sells out does not open by itself when another size is chosen', async () => {
  const {page, variants} = await openSheet();
  for (const place of [2, 0]) act(() => page.setState({variant: variants[place]}));
  expect([screen.queryAllByText(/^Buy all/).length, screen.queryAllByRole('checkbox')]).toEqual([1, []]);
});

test('a new price reaches the open sheet, and leaves the ticks and values alone', async () => {
  const {page, blockData, boxes} = await openSheet();
  for (const box of boxes.slice(0, 2)) fireEvent.click(box);
  fireEvent.click(screen.getAllByText('3 kg').at(-1)!);
  screen.getByText('Buy this bundle for ₹ 799');
  const dearer = structuredClone(blockData);
  variantEdges(dearer.node)[1]!.node.price!.amount = '849.0';
  act(() => page.setState({blockData: dearer}));
  screen.getByText('Buy this bundle for ₹ 849');
});

test('the bundle holds the chosen size, for the one sum that its button, its sheet and the cart name', async () => {
  await drawBlock(2, 'parrot-mix');
  const sum = (await screen.findByText(/^Buy all for ₹ [\d,]+$/)).textContent!.slice('Buy all for '.length);
  await tap(/^Buy all for/);
  const button = await screen.findByText(`Buy this bundle for ${sum}`);
  const pictures = [...document.querySelectorAll('img')].map(({src}) => /[^/]+(?=\.svg)/.exec(src)?.[0]);
  const [seed, finch, parrot] = ['bird-seed-1', 'finch-mix-1', 'parrot-mix-3'];
  expect(pictures).toEqual([parrot, seed, finch, seed, finch, parrot]);
  fireEvent.click(button);
  await waitFor(() => expect(heard.messages).toEqual(['Added to cart']));
  const lines = getCart()!.lines.nodes;
  expect(lines.map(({merchandise: {product, title}}) => `${product.title} ${title}`)).toContain('Jollo Parrot Mix 3 kg');
  expect(`₹ ${formatNumber(Number(getCart()!.estimatedCost!.subtotalAmount!.amount))}`).toBe(sum);
});

test.each([
  ['fail', {status: 500}],
  ['are none', {body: {data: {productRecommendations: []}}}],
])('there is no bundle when the recommendations %s', async (_, answer) => {
  shop.answer('productRecommendations', answer);
  await drawBlock();
  await waitFor(() => expect(shop.requests('productRecommendations')).toHaveLength(1));
  await settle();
  expect(screen.queryByText('Frequently bought together')).toBeNull();
});

test('a picture in the sheet opens the size that is chosen beside it', async () => {
  await openSheet();
  fireEvent.click(screen.getAllByText('3 kg').at(-1)!);
  fireEvent.click(screen.getAllByRole('button', {name: 'Brisko Chicken Kibble'}).at(-1)!);
  const variantId = 'gid://shopify/ProductVariant/100102';
  await waitFor(() => expect(heard.opened).toMatchObject([{pageId: 'productDetail', params: {variantId}}]));
});

test('with nothing ticked the sheet asks for a choice', async () => {
  for (const box of (await openSheet()).boxes) if (box.getAttribute('aria-checked') === 'true') fireEvent.click(box);
  await tap('Choose products');
  await waitFor(() => expect(heard.messages).toEqual(['Please choose products to add to cart']));
});

test('a failed add is told and keeps the choice; the next one, a double tap, adds it once and closes the sheet', async () => {
  for (const box of (await openSheet()).boxes.slice(0, 2)) if (box.getAttribute('aria-checked') === 'true') fireEvent.click(box);
  fireEvent.click(screen.getAllByText('3 kg').at(-1)!);
  shop.answer('POST /api/*', {status: 400});
  await tap('Buy this bundle for ₹ 799');
  await waitFor(() => expect(heard.messages).toHaveLength(1));
  expect([heard.messages.includes('Added to cart'), cartWithAttributes()]).toEqual([false, []]);

  await tapTwice('Buy this bundle for ₹ 799');
  await waitFor(() => expect(heard.messages[1]).toBe('Added to cart'));
  await waitFor(() => expect(screen.queryByText('Frequently Bought Together')).toBeNull(), {timeout: 4000});
  expect(cartWithAttributes()).toEqual([['1 × Brisko Chicken Kibble']]);
}, 10_000);
