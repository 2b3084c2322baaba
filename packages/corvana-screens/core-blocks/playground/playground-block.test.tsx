/*
 * Draws the playground block against a data source with two pages and checks the products, the
 * block among them, the filters and a change of layout. The spans of the layouts are tested apart
 * from the drawing, as plain numbers.
 */
import {fireEvent, screen, waitFor} from '@testing-library/react';
import {beforeAll, expect, test} from 'vitest';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {corvana} from '#/corvana-core/registry/corvana';
import type {BlockViewProps} from '#/corvana-core/types';
import {Text} from '#/platform/views';
import {block, drawPage, text} from '../test-page';
import {gridLayouts, spanOf} from './layouts';
// Loaded here, so that no test waits for it.
import '#/platform/input/range-slider.later';

const edge = (title: string) => ({cursor: title, node: {title}});
/**
 * The first page says that another follows, which lets the list ask for the second; that one ends
 * it. The edge with the custom block has an empty title because that block is drawn in place of a
 * product tile.
 */
const pages = [
  {
    edges: [edge('Bed'), {...edge(''), ___corvanacustomblock: {block: text('Today only'), blockSpan: 'full'}}],
    pageInfo: {hasNextPage: true},
  },
  {edges: [edge('Ball')], pageInfo: {hasNextPage: false}},
];

const Tile = ({attributes, blockData}: BlockViewProps<{numColumns: number}>) => (
  <Text>{`${(blockData as ReturnType<typeof edge>).node.title} in ${attributes.numColumns}`}</Text>
);
const Filters = ({blockData}: BlockViewProps) => <Text>{`Filters: ${blockData}`}</Text>;

beforeAll(() => {
  class Products {
    isAsync = true;
    /**
     * Pages count from 1 and the array from 0; a call without a page gets the first. The nesting
     * data.data.products is the path from which the block reads edges, page info and filters.
     */
    products(_: unknown, {page = 1}: {page?: number}) {
      return {data: {data: {products: {...pages[page - 1], filters: ['Price']}}}};
    }
  }
  corvana.dataStore.registerDataSourceClass('Products', Products);
  corvana.dataSourceConfig.registerDataSource('shopify', {source: 'Products', config: {}});
  registerBlockTypes([
    {name: 'corvana/product-grid-item', View: Tile},
    {name: 'shopify/collection-filter', View: Filters},
  ]);
  syncBlockStore();
});

test('shows all products page by page, in the layout that the slider chooses', async () => {
  drawPage([block('sal-play')]);
  await screen.findByText('Bed in 2');
  await screen.findByText('Ball in 2');
  screen.getByText('Today only');
  screen.getByText('Filters: Price');
  const slider = await screen.findByRole('slider');
  // Starting at 1, four presses reach the last of the five layouts, and the fifth must not go
  // beyond it. That layout has four columns, hence 'Bed in 4'.
  for (const _ of gridLayouts) fireEvent.keyDown(slider, {key: 'ArrowRight'});
  await waitFor(() => screen.getByText('Bed in 4'));
  expect(slider.getAttribute('aria-valuenow')).toBe('5');
});

test('items that take the whole width', () => {
  // One digit for each index from 0 to 5. With two columns and every third item full, indexes 0
  // and 3 take both columns: 211211. With every fifth, it is 0 and 5: 211112.
  const spans = gridLayouts.map((layout) => [0, 1, 2, 3, 4, 5].map((index) => spanOf(layout, index)).join(''));
  expect(spans).toEqual(['211211', '111111', '211112', '111111', '111111']);
  // A block that asks for the full width gets all four columns, even in a layout without
  // full-width items.
  expect(spanOf(gridLayouts[4]!, 1, 'full')).toBe(4);
});
