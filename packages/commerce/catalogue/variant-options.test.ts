/*
 * Checks which option values are offered for a product and which products are dropped by a
 * metafield mark, using small hand-made records.
 */
import {expect, test} from 'vitest';
import {getAvailableOptions, removeProductsWithMetafield} from './variant-options';

const variant = (size: string, colour: string, availableForSale: boolean) => ({
  node: {
    id: size + colour,
    availableForSale,
    selectedOptions: [
      {name: 'Size', value: size},
      {name: 'Colour', value: colour},
    ],
  },
});
/**
 * Small comes in two colours, but Blue is sold out; Large exists in Red alone.
 */
const edges = [variant('Small', 'Red', true), variant('Small', 'Blue', false), variant('Large', 'Red', true)];
const productData = {node: {id: 'harness', variants: {edges}}};

test('only what can be bought is offered', () => {
  expect(getAvailableOptions({productData})).toEqual({Size: ['Small', 'Large'], Colour: ['Red']});
  // With Small selected, the Large variant no longer agrees, so its size disappears while Red
  // stays through Small.
  expect(getAvailableOptions({productData, userSelectedOptions: {Size: 'Small'}})).toEqual({Size: ['Small'], Colour: ['Red']});
  expect(getAvailableOptions({productData: null})).toBeUndefined();
});

test('products that are marked as hidden are left out', () => {
  const [hidden, shown, plain] = [{node: {mark: {value: 'true'}}}, {node: {mark: {value: 'false'}}}, {node: {mark: null}}];
  expect(removeProductsWithMetafield([hidden!, shown!, plain!], 'mark')).toEqual([shown, plain]);
  // Without an alias there is no mark to look for, so even the marked product stays.
  expect(removeProductsWithMetafield([hidden!])).toEqual([hidden]);
});
