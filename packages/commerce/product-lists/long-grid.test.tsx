/*
 * Draws one collection twice, through the component and through its block, and expects eight tiles
 * from either.
 */
import {render, waitFor} from '@testing-library/react';
import {expect, test} from 'vitest';
import {ProductList} from './product-list';
import {registerProductLists} from './register';
import {drawBlocks, openListShop, testPage, tiles} from './testing';

// Awaited at the top level, so the shop is open before the first case draws.
await openListShop(registerProductLists);

test.each([
  ['list', () => render(<ProductList collectionQuery={{handle: 'dog-food'}} useFlatlist />, testPage())],
  [
    'block',
    () =>
      drawBlocks([{name: 'corvana/shopify-product-list'}], {
        currentAction: {params: {collectionHandle: 'dog-food'}},
        blockData: {collection: {title: 'Dog food'}},
      }),
  ],
])('the grid of a %s first draws what can be seen, not its whole first page', async (_, draw) => {
  draw();
  await waitFor(() => expect(tiles().length).toBeGreaterThan(0));
  // The wait ends with the first tile, so this counts the opening batch.
  expect(tiles()).toHaveLength(8);
});
