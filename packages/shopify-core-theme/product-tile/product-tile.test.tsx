import {fireEvent, screen} from '@testing-library/react';
import {beforeAll, expect, test} from 'vitest';
import {shopConfig} from '#/commerce/shop/shop-config';
import {syncBlockStore} from '#/corvana-core/plugins/blocks';
import {block, drawPage, happened} from '#/corvana-screens/core-blocks/test-page';
import {registerStoreTheme} from '../register';

beforeAll(() => {
  registerStoreTheme();
  syncBlockStore();
  shopConfig.set({shop: {moneyFormat: '₹{{amount}}'}});
});

const range = (amount?: string) => ({minVariantPrice: amount && {amount, currencyCode: 'INR'}});
const product = (more: object) => ({node: {id: 'gid://shopify/Product/1', title: 'Bed', priceRange: range('300.0'), ...more}});

test.each([
  ['a plain product', {compareAtPriceRange: range('0.0')}, 'Bed₹300'],
  ['one that has become cheaper', {compareAtPriceRange: range('400.0')}, '25% OFFBed₹300₹400'],
  ['one that has become dearer', {compareAtPriceRange: range('200.0')}, 'Bed₹300'],
  ['a rated one that is sold out', {availableForSale: false, reviews_average_rating: '4.5'}, '4.5Out of StockBed₹300'],
  ['one without a price', {priceRange: undefined}, 'Bed'],
])('%s', (_, more, shown) => {
  drawPage([block('product-grid-item', {numColumns: 2})], {blockData: product(more)});
  expect(document.body.textContent).toBe(shown);
});

test('a tap opens the product; a button that the page adds to the tile does only its own work', () => {
  const blockData = product({});
  const add = block('heading', {text: 'Add', corvanaAction: {action: 'ADD_TO_CART_V2', params: {product: '{{blockItem}}'}}});
  drawPage([block('product-grid-item', {}, [add])], {blockData});
  fireEvent.click(screen.getByText('Bed'));
  fireEvent.click(screen.getByText('Add'));
  expect(happened).toEqual([
    ['action', {action: 'OPEN_PRODUCT', productId: blockData.node.id, params: {pageData: blockData}}],
    ['action', {action: 'ADD_TO_CART_V2', params: {product: blockData}}],
  ]);
});

test('what is no product takes no room', () => {
  const {container} = drawPage([block('product-grid-item')], {blockData: {cards: []}});
  expect(container.textContent).toBe('');
});

test('a picture that cannot be loaded makes room for a sign', () => {
  const images = {edges: [{node: {url: 'https://shop.example/lost.png'}}]};
  drawPage([block('product-grid-item')], {blockData: product({images})});
  fireEvent.error(document.querySelector('img') as Element);
  expect(document.querySelector('img')).toBeNull();
  expect(document.querySelector('svg')).not.toBeNull();
});
