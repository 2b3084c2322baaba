import {act, renderHook} from '@testing-library/react';
import {expect, test} from 'vitest';
import type {PageVariant, ProductEdge} from '../product';
import {onProductPage} from '../testing';
import {useProductOptions} from './use-product-options';
import {useShopifyProductVariants} from './use-product-variants';
import {useProductVariations} from './use-product-variations';
import {variationConvertor} from './variation-options';

const variant = (id: string, availableForSale = true) => {
  const [Size, Colour] = id.split(' ');
  const selectedOptions = Object.entries({Size: Size!, Colour: Colour!}).map(([name, value]) => ({name, value}));
  return {node: {id, availableForSale, selectedOptions}};
};

const harness = (more: object = {}): ProductEdge => ({
  node: {
    id: 'harness',
    options: [
      {name: 'Size', values: ['S', 'M', 'L']},
      {name: 'Colour', values: ['Red', 'Blue']},
    ],
    variants: {edges: [variant('S Red', false), variant('M Red'), variant('M Blue'), variant('L Blue')]},
    ...more,
  },
});

test.each([
  ['nothing', {}, {}, 'M Red', {Size: 'M', Colour: 'Red'}],
  ['a variant', {variantId: 'L Blue'}, {}, 'L Blue', {Size: 'L', Colour: 'Blue'}],
  ['a variant that is gone', {variantId: 'gone'}, {}, 'M Red', {Size: 'M', Colour: 'Red'}],
  ['one that is sold out', {variantId: 'S Red'}, {}, 'M Red', {Size: 'M', Colour: 'Red'}],
  ['options that no variant has', {selectedOptions: {Size: 'L', Colour: 'Red'}}, {}, 'M Red', {Size: 'L', Colour: 'Red'}],
  [
    "the product's own choice",
    {},
    {defaultSelectedOptions: variant('M Blue').node.selectedOptions},
    'M Blue',
    {Size: 'M', Colour: 'Blue'},
  ],
])('a page opened with %s', (_, params, more, shown, picked) => {
  const {result, page} = onProductPage(useProductOptions, harness(more), {params});
  expect([(page.getState().variant as PageVariant).node.id, result.current.selectedOptions]).toEqual([shown, picked]);
  expect([result.current.isOptionAvailable('Size', 'S'), result.current.isOptionAvilable('Size', 'S')]).toEqual([false, true]);
});

test("a product that is read again keeps the shopper's picks and brings its new stock", () => {
  const {result, page} = onProductPage(useProductOptions, harness(), {params: {variantId: 'L Blue'}});
  act(() => result.current.setOption('Size', 'M'));
  const again = [variant('S Red'), variant('M Blue', false), variant('L Blue', false)];
  act(() => page.setState({blockData: harness({variants: {edges: again}})}));
  expect((page.getState().variant as PageVariant).node).toMatchObject({id: 'M Blue', availableForSale: false});
});

test('a lone option with a lone value is no choice', () => {
  expect(variationConvertor(harness({options: [{name: 'Size', values: ['M']}]}))).toEqual([]);
});

test("a block's chips always name its variant, and start anew for another product", () => {
  const {result, rerender} = renderHook(useProductVariations, {initialProps: {blockData: harness()}});
  const shown = () => [result.current.variant?.node.id, Object.values(result.current.selectedOptions).join(' ')];
  act(() => result.current.setOptions({Size: 'L'}));
  expect(shown()).toEqual(['L Blue', 'L Blue']);
  act(() => result.current.setVariant({variantId: 'gone'}));
  act(() => result.current.setOptions({Size: 'M'}));
  expect(shown()).toEqual(['M Blue', 'M Blue']);
  act(() => result.current.setOptions({Size: 'XL'}));
  expect([...shown(), result.current.salePrice]).toEqual([undefined, 'XL Blue', 0]);
  rerender({blockData: harness({id: 'other', selectedVariantId: 'S Red'})});
  expect(shown()).toEqual(['S Red', 'S Red']);
});

test('a form presets only what has one value, and tells what is missing', () => {
  const {node: product} = harness({options: [harness().node.options![0], {name: 'Colour', values: ['Blue']}]});
  const {result} = renderHook(() => useShopifyProductVariants({product}));
  expect([result.current.selectedVariant, result.current.getUnselectedOptions().map(({name}) => name)]).toEqual([
    undefined,
    ['Size'],
  ]);
  act(() => result.current.setOption('Size', 'L'));
  expect(result.current.selectedVariant?.node.id).toBe('L Blue');
});

test('on a tile that is read again, the chips name the picked variant as the shop calls it by now', () => {
  const {result, rerender} = renderHook(useProductVariations, {initialProps: {blockData: harness()}});
  act(() => result.current.setVariant({variantId: 'M Blue'}));
  const renamed = {node: {...variant('Medium Blue').node, id: 'M Blue'}};
  rerender({blockData: harness({variants: {edges: [variant('M Red'), renamed, variant('Medium Red')]}})});
  expect(result.current.selectedOptions).toEqual({Size: 'Medium', Colour: 'Blue'});
  act(() => result.current.setOptions({Colour: 'Red'}));
  expect(result.current.variant?.node.id).toBe('Medium Red');
});

test.each([
  ['what nobody picked gives way to what can be bought', undefined, [variant('M Red', false), variant('M Blue')], 'M Blue'],
  ['what was picked stays, though it has sold out', 'M Blue', [variant('M Red'), variant('M Blue', false)], 'M Blue'],
  ['what was picked gives way once it is gone', 'M Blue', [variant('M Red')], 'M Red'],
])('on a tile that is read again, %s', (_, variantId, edges, shown) => {
  const {result, rerender} = renderHook(useProductVariations, {initialProps: {blockData: harness()}});
  act(() => result.current.setVariant({variantId}));
  rerender({blockData: harness({variants: {edges}})});
  expect(result.current.variant?.node.id).toBe(shown);
});
