/*
 * Drives product tiles and the product row against a test shop, from the press on screen to the
 * stored cart, the wishlist and the messages told. The grid tiles take their layout from the
 * shared `layout` variable, which a filter reads, so it has to be set before drawing. Some cases
 * work through the drawn buttons, while the quantity cases render the hook alone and compare its
 * count with the cart. `heard` collects the messages and opened actions that the expectations
 * read.
 */
import {act, fireEvent, renderHook, screen, waitFor} from '@testing-library/react';
import {describe, expect, test, vi} from 'vitest';
import {getCart} from '#/commerce/cart/stored-cart';
import {contents} from '#/commerce/cart/testing';
import {heard} from '#/commerce/cart-changes/testing';
import {getWishlistProductIds} from '#/commerce/wishlist/store';
import {addFilter} from '#/corvana-core/hooks/hooks';
import type {Action} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {BlockItem} from '#/corvana-screens/blocks/block-item';
import {block, text} from '#/corvana-screens/core-blocks/test-page';
import type {ProductTileAttributes, TileProps} from './attributes';
import {ExtraContents} from './parts';
import {ProductGridBlock} from './product-grid-block';
import {ProductListBlock} from './product-row';
import {drawOnPage, openKitShop, productEdge, shownText} from './test-tiles';
import {useProductHook} from './use-product-hook';

/**
 * The top-level await finishes opening the shop before the tests below are registered.
 */
const shop = await openKitShop();
let layout: string | undefined;
// The callback reads `layout` when the filter is applied, so assigning the variable is enough to
// switch layouts without registering again.
addFilter('product-list-type', 'test', () => layout);

const tap = (name: string | RegExp) => fireEvent.click(screen.getByRole('button', {name}));

/**
 * `props` is spread after `onAction`, so a case can put its own handler in place of
 * `handleAction`, as the third layout's does.
 */
function drawTile(type: string | undefined, props: TileProps) {
  layout = type;
  drawOnPage(<ProductGridBlock onAction={handleAction} {...props} />);
}

describe.each(['brisko-chicken', 'plush-duck', 'plain-bowl'])('%s', (handle) => {
  test.each(['type-1', 'type-2', 'type-3', 'row'])('is whole as %s', async (type) => {
    const blockData = await productEdge(handle);
    const {title, availableForSale, priceRange} = blockData.node;
    // `Number` drops trailing zeros, so an amount of '450.0' is expected on the tile as ₹450.
    const salePrice = `₹${Number(priceRange?.minVariantPrice.amount)}`;
    const attributes = {title, salePrice, in_stock: availableForSale, wishList: true, groceryMode: true};
    // 'row' is no value for the layout filter. It selects another component, which takes the bare
    // node, not the edge around it.
    if (type === 'row') drawOnPage(<ProductListBlock attributes={attributes} data={blockData.node} />);
    else drawTile(type, {attributes, blockData});
    // Title and price are joined without a gap, so this also checks that no other text stands
    // between them.
    expect(shownText()).toContain(`${title}${salePrice}`);
    expect(shownText()?.includes('Out of Stock')).toBe(!availableForSale);
    // Searching the markup, not just the text, also catches a bad value in a style or an image
    // address.
    expect(document.body.innerHTML).not.toMatch(/NaN|undefined/);
  });
});

// The string '1' is enough to save in the second layout but not in the first, and a layout name
// without a meaning of its own still has to give a working heart.
test.each([
  ['type-1', '1', false],
  ['any other', true, true],
  ['type-2', '1', true],
])('%s with wishList %j saves: %s', async (type, wishList, saves) => {
  const blockData = await productEdge('tug-rope');
  drawTile(type, {attributes: {wishList}, blockData});
  const heart = screen.queryByRole('button', {name: 'Add to wishlist'});
  // `queryByRole` gives null where `getByRole` would throw, so a tile without a heart goes on to
  // the check that nothing was saved.
  if (heart) await act(async () => fireEvent.click(heart));
  await waitFor(() => expect(getWishlistProductIds()).toEqual(saves ? [blockData.node.id] : []));
  // Pressing the heart must not count as a press on the tile around it.
  expect(heard.opened).toEqual([]);
});

test("the first layout's stepper adds and counts, and opens a product that has variants", async () => {
  drawTile('type-1', {attributes: {groceryMode: true}, blockData: await productEdge('tug-rope')});
  tap('+ ADD');
  fireEvent.click(await screen.findByTestId('quantity-increment'));
  await waitFor(() => expect(screen.getByTestId('quantity-count').textContent).toBe('2'));

  drawTile('type-1', {attributes: {addtocartButton: true}, blockData: await productEdge('brisko-chicken')});
  tap('ADD TO CART');
  await waitFor(() => expect(heard.opened).toHaveLength(1));
  // The cart still holds just the two ropes, so the press on the product with variants opened
  // something and added nothing.
  expect(contents(getCart())).toEqual({'tug-rope': 2});
});

test('the third layout draws the first container of each slot, and empties a heart that could not be saved', async () => {
  const slot = (slotId: string, words: string) => block('slot', {slotId}, [text(words)]);
  // 'loose' sits in no slot and the second 'top-left' comes too late, so neither is drawn. The
  // template is filled from `blockData`, giving 'Soft'.
  const innerBlocks = [text('loose'), slot('below-title', '{{blockItem.note}}'), slot('top-left', 'A'), slot('top-left', 'B')];
  const attributes = {title: 'Bed', salePrice: '₹9', regularPrice: '₹12', in_stock: 'true', wishList: 1};
  const onAction = vi.fn().mockRejectedValue(new Error('Nothing keeps saved products'));
  drawTile('type-3', {attributes, innerBlocks, BlockItem, blockData: {note: 'Soft'}, onAction});
  // The parts are 'A', 'Out of Stock', 'Bed', '₹9' and 'Soft': the string 'true' does not count as
  // in stock here, and the regular price is not shown.
  expect(shownText()).toBe('AOut of StockBed₹9Soft');
  tap('Add to wishlist');
  // This lookup does not wait, so the heart must be filled at once. The next one waits for the
  // rejected save to empty it.
  screen.getByRole('button', {name: 'Remove from wishlist'});
  await screen.findByRole('button', {name: 'Add to wishlist'});
});

describe('the quantity of a tile that draws from attributes', () => {
  async function tileOf(handle: string, attributes: ProductTileAttributes = {}, onAction = handleAction) {
    const blockData = await productEdge(handle);
    const pageDispatch = vi.fn();
    const {result} = renderHook(() => useProductHook({attributes, blockData, onAction, pageDispatch}));
    // `result.current` is read at the time of the call. A function kept from an earlier render
    // would still start from the old quantity.
    return {result, pageDispatch, askFor: (quantity: number) => act(() => result.current.onQuantityChange(quantity))};
  }

  test("is the cart's after a raise by three, and after going down", async () => {
    const {result, askFor} = await tileOf('tug-rope');
    // From 0 to 1 takes one add. From 1 to 4 adds a piece and then sets 4, and from 4 to 2 just
    // sets 2.
    for (const quantity of [1, 4, 2]) {
      await askFor(quantity);
      expect([result.current.currentQuantity, contents(getCart())]).toEqual([quantity, {'tug-rope': quantity}]);
    }
    // The raise by three sends two actions but tells one message, hence three messages for three
    // requests.
    expect(heard.messages).toEqual(Array(3).fill('Cart updated'));
  });

  test("is the cart's when the store has fewer", async () => {
    const {result, askFor, pageDispatch} = await tileOf('limited-kennel');
    // Going from 0 to 9 adds one piece first, and the refusal comes from a later step, so the
    // count has to be read back from the cart.
    await askFor(9);
    expect(result.current.currentQuantity).toBe(contents(getCart())['limited-kennel']);
    expect(heard.messages).toEqual([expect.not.stringMatching('Cart updated')]);
    expect(pageDispatch).not.toHaveBeenCalled();
  });

  test('stays, and the spinner stops, when the action throws', async () => {
    // With no count map, `cartQuantity` gives the starting 3. The throw skips the update of the
    // count, and the `finally` steps clear both flags.
    const {result, askFor} = await tileOf('tug-rope', {cartQuantity: 3}, vi.fn().mockRejectedValue(new Error('Lost')));
    await askFor(4);
    expect(result.current).toMatchObject({currentQuantity: 3, addingTocartLoading: false, quantityLoading: false});
  });

  test('a product with variants runs the action of its tile instead', async () => {
    const corvanaAction: Action = {action: 'OPEN_INAPP_PAGE', pageId: 'variants'};
    // A 'variable' product returns before the cart is asked, so no cart comes into being.
    await (await tileOf('brisko-chicken', {productType: 'variable', corvanaAction})).askFor(1);
    expect([heard.messages, heard.opened, getCart()]).toMatchObject([['Please select a product variant'], [corvanaAction], null]);
  });
});

test('the row counts what the cart holds, and tells a refusal in place of "Cart updated"', async () => {
  shop.setStock('tug-rope', 2);
  const {node} = await productEdge('tug-rope');
  drawOnPage(<ProductListBlock attributes={{in_stock: true, groceryMode: true}} data={node} onAction={handleAction} />);
  tap('+ ADD');
  // The first add tells message one, the raise to 2 tells message two, and the third piece is
  // refused with message three. Waiting for each message keeps the next press from starting at an
  // old count.
  for (const told of [2, 3]) {
    fireEvent.click(await screen.findByTestId('quantity-increment'));
    await waitFor(() => expect(heard.messages).toHaveLength(told));
  }
  expect((await screen.findByTestId('quantity-count')).textContent).toBe('2');
  expect(heard.messages).toEqual(['Cart updated', 'Cart updated', expect.not.stringMatching('Cart updated')]);
});

test.each([
  [true, 'NewCustomisable'],
  [false, 'New'],
])('the extra labels of a product that is customisable: %s', (customisable, shown) => {
  drawOnPage(<ExtraContents new_product={{value: 'New'}} customisable={customisable} />);
  expect(document.body.textContent).toBe(shown);
});
