import {fireEvent, screen, waitFor} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {heard, quietMoment, trackedEvents} from '#/commerce/cart-changes/testing';
import {getWishlistProductIds} from '#/commerce/wishlist/store';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {sizeOf} from '#/corvana-screens/core-blocks/test-page';
import {drawOnPage, openKitShop, productEdge} from '../product-tiles/test-tiles';
import {ProductImage} from './product-image';

// Where pages cannot move, the carousel draws the one that is seen.
vi.mock('#/platform/later', () => ({laterView: (_: unknown, {standIn}: {standIn?: unknown} = {}) => standIn}));
// Awaited at the top level, so the shop is open before the first test asks for a product.
await openKitShop();

const tap = (name: string) => fireEvent.click(screen.getByRole('button', {name}));

test("takes the shape of the product's first picture, and turns to the one that is named", async () => {
  const product = await productEdge('trail-harness');
  const [first, second] = product.node.images!.edges.map(({node}) => node);
  // The index names the first picture and the address the second, so the checks below pass only if
  // the address wins.
  drawOnPage(<ProductImage attributes={{imageList: product, index: 1, indexImage: second?.src}} blockData={product} />);
  expect(Number.parseFloat(screen.getByTestId('product-image').style.aspectRatio)).toBe(first!.width! / first!.height!);
  await waitFor(() => expect(document.querySelector('img')?.src).toBe(second?.src));
  // The full list of buttons also shows that there is no heart unless displayWishlist is set.
  expect(screen.getAllByRole('button').map((button) => button.getAttribute('aria-label'))).toEqual(['Picture', 'Share']);
});

test('saves and shares its product; plain addresses give a fixed height', async () => {
  const product = await productEdge('tug-rope');
  const attributes = {
    imageList: {images: ['https://shop.example/a.png']},
    displayWishlist: true,
    title: 'Look',
    uri: 'https://shop.example/p',
  };
  drawOnPage(<ProductImage attributes={attributes} blockData={product} onAction={handleAction} />);
  // Plain addresses carry no width or height, so the area takes the fixed height.
  expect(sizeOf('product-image')[1]).toBe(450);
  tap('Add to wishlist');
  tap('Share');
  // The presses start work that fireEvent does not wait for, so the checks follow only after this
  // pause.
  await quietMoment();
  expect(getWishlistProductIds()).toEqual([product.node.id]);
  expect(heard.opened).toMatchObject([{action: 'SHARE_ITEM', params: {message: 'Look', url: attributes.uri}}]);
  expect(trackedEvents()).toContain('shareProduct');
});
