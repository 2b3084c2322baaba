/*
 * Checks the analytics records built from one product with one variant, without any shop running.
 * The three amounts differ, 350 for the product, 400 for the variant and 500 before the reduction,
 * so a wrong source for a price shows up at once. `item` is what the product alone yields, and the
 * variant's fields are expected on top of it.
 */
import {expect, test} from 'vitest';
import type {ProductNode, VariantNode} from '../types';
import {getCartParams, multipleProductParams, singleProductContext, singleProductParams} from './product-analytics';

const money = (amount: string) => ({amount, currencyCode: 'INR'});
const variant: VariantNode = {
  id: 'gid://shopify/ProductVariant/7',
  title: 'Red',
  price: money('400.0'),
  compareAtPrice: money('500.0'),
};
const product: ProductNode = {
  id: 'gid://shopify/Product/42',
  title: 'Ball',
  vendor: 'Brisko',
  productType: 'Toys',
  priceRange: {minVariantPrice: money('350.0'), maxVariantPrice: money('400.0')},
  variants: {edges: [{node: variant}]},
};
const item = {item_name: 'Ball', currency: 'INR', item_id: '42', price: 350, item_brand: 'Brisko', item_category: 'Toys'};

test('a product with its variant, as nodes or edges', () => {
  expect(singleProductParams({node: product})).toEqual(item);
  // The currency `X` is overwritten by the variant's INR, because the variant's fields are spread
  // after the extra ones; `quantity` has no rival and stays.
  const params = singleProductParams(product, {node: variant}, {quantity: 2, currency: 'X'});
  expect(params).toEqual({
    ...item,
    quantity: 2,
    item_variant: 'Red',
    variant_price: '400.0',
    value: 400,
    variant_currency: 'INR',
    variant_id: '7',
    variant_discounted_price: 100,
    variant_discounted_percentage: 20,
  });
  // With equal prices nothing is saved, and the discount keys are left out rather than set to 0.
  const full = singleProductParams(product, {...variant, compareAtPrice: variant.price});
  expect(full).not.toHaveProperty('variant_discounted_price');
  expect(singleProductParams(null)).toMatchObject({item_name: undefined});
});

test('the records beside it', () => {
  const image = {url: 'full', thumbnail: 'small'};
  // The address of the full image gives way to that of the thumbnail.
  expect(singleProductContext({node: product}, {...variant, image}, 'home', {surface: 'list'})).toEqual({
    product,
    variant: {...variant, image: {thumbnail: 'small', url: 'small'}},
    pageId: 'home',
    surface: 'list',
  });
  expect(singleProductContext(product)).toEqual({product, variant: {}, pageId: false});
});

test('lists and carts', () => {
  // Each product is listed with its first variant, which is where the 7 comes from.
  expect(multipleProductParams([{node: product}], {list_query: 'ball'})).toMatchObject({
    item_list_id: 'product_list',
    list_query: 'ball',
    items: [{item_id: '42', variant_id: '7'}],
  });
  const cart = {id: 'gid://shopify/Cart/abc?key=1', lines: {nodes: []}, estimatedCost: {totalAmount: money('12.5')}};
  // Both the path before the cart's id and the query after it are cut off.
  expect(getCartParams(cart)).toEqual({checkoutId: 'abc', value: 12.5, currency: 'INR'});
  expect(getCartParams({totalPrice: money('3.0')})).toMatchObject({value: 3});
});
