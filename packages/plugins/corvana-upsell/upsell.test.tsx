/*
 * Tests the cart offers from the plugin's page edit to the finished cards, against a test shop
 * that is opened once for all cases. Most cases fill the cart through real cart actions, let the
 * plugin edit a cart page and draw the resulting blocks with that cart. The checks then look at
 * the tiles or cards, at what the shop was asked and at which actions were dispatched.
 */
import {fireEvent, render, screen, waitFor} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {getCart} from '#/commerce/cart/stored-cart';
import {variantId} from '#/commerce/cart/testing';
import {listed, send} from '#/commerce/cart-changes/testing';
import {asked, dispatched, drawBlocks, openListShop, tiles, told} from '#/commerce/product-lists/testing';
import type {Action, AnyRecord, InAppPageDefinition} from '#/corvana-core/types';
import {blocksWithIds, edited, idsOf, startPlugins} from '../testing';
import {CardItem} from './card-item';

const shop = await openListShop();
/** The plugin keeps this very record: each test fills it anew. */
const settings: AnyRecord = {display_corvana_upsell_cart: true};
// The display setting has to be on at this point, because the plugin reads it once, at activation,
// to decide whether to edit the page.
await startPlugins({'corvana-upsell': settings});

function cartPage(given: AnyRecord, ...ids: string[]): InAppPageDefinition {
  // Emptied and refilled in place: a new object would never reach the plugin, which holds on to
  // this one. The other settings are read at each edit, so they take effect without a restart.
  for (const key of Object.keys(settings)) delete settings[key];
  Object.assign(settings, given);
  return edited('cartPageCheckout', {blocks: blocksWithIds(...ids)});
}

const at = (corvana_upsell_position_cart: string) => ({
  override_corvana_upsell_position_cart: true,
  corvana_upsell_position_cart,
});

// Without a setting the offers go before the summary or, in the second row, before the last block.
// Position "0" means behind block 0, so 0 + 1 gives place 1. "top" is no number, so the sum is NaN
// and falls back to place 0.
test.each<[AnyRecord, string, number]>([
  [{}, 'notice lines cart-summary-table more', 2],
  [{}, 'notice lines more', 2],
  [at('0'), 'notice lines cart-summary-table', 1],
  [at('top'), 'notice lines', 0],
])('with %j the offers stand in "%s" once, at %i', (given, ids, place) => {
  const expected = ids.split(' ');
  expected.splice(place, 0, 'upsell-cart');
  // Comparing the whole list also shows that the offers were added once and that no other block
  // moved.
  expect(idsOf(cartPage(given, ...ids.split(' ')))).toEqual(expected);
});

async function drawCart(given: AnyRecord, ...handles: string[]) {
  // One after another, since the order counts: the product added last stands first in the cart.
  for (const handle of handles) await send('ADD_TO_CART_V2', listed(shop, handle));
  drawBlocks(cartPage(given).blocks!, {blockData: getCart()});
}

test("the row holds the store's recommendations as tiles that add to this cart", async () => {
  // A number and not a text, because the row ignores a limit of any other type.
  await drawCart({num_of_product_cart: 3}, 'tug-rope');
  await waitFor(() => expect(tiles()).toHaveLength(3));
  screen.getByText('Frequently bought together');
  expect(told[tiles()[0]!]).toMatchObject({isInsideCartPage: true, cartActionParams: {fromCart: true}});
});

const mark = (key: string, value: string) => [{key, value}];

// The first two carry a mark in their line attributes; the other three have to be recognised
// without one.
test.each([
  ['a free gift', 'wand-film', mark('corvana_free_gift', 'Free Gift')],
  ['a reward for a purchase', 'bxgy-biscuit', mark('corvana_buy_x_get_y', 'Buy X Get Y')],
  ['a gift without a mark', 'gift-mouse'],
  ['a one-rupee gift', 'rupee-treat'],
  ['a sample', 'sample-kibble'],
])('%s leaves the offers to the first product that the shopper has chosen', async (_, handle, customAttributes?) => {
  // The chosen product goes in first, so that the later gift stands above it.
  await send('ADD_TO_CART_V2', listed(shop, 'parrot-mix/1 kg'));
  await send('ADD_TO_CART_V2', {...listed(shop, handle), customAttributes});
  // Makes sure that the gift really heads the cart. Otherwise taking the first line blindly would
  // pass, too.
  expect(getCart()?.lines.nodes[0]?.merchandise.product.handle).toBe(handle);
  // "0" draws the small cards and "1" the row of tiles; each look picks its product by itself.
  for (const upsell_ui of ['0', '1']) drawBlocks(cartPage({upsell_ui}).blocks!, {blockData: getCart()});
  await waitFor(() => expect(tiles().length).toBeGreaterThan(1));
  const chosen = listed(shop, 'parrot-mix').product.node.id;
  // No recommendations may have been asked for any product but the chosen one.
  expect(asked(shop, 'productRecommendations').filter(({productId}) => productId !== chosen)).toEqual([]);
});

// No line counts as chosen here, so the first line is used after all.
test('a cart in which all is free gets offers, too', async () => {
  await drawCart({}, 'gift-mouse');
  await waitFor(() => expect(tiles().length).toBeGreaterThan(1));
});

test('a small card shows the cheapest size that is for sale, with its own earlier price and picture, and opens it', async () => {
  await drawCart({upsell_ui: '0', num_of_product_cart: 9}, 'finch-mix/1 kg');
  await screen.findByText('Jollo Parrot Mix');
  // The nearest button around a title is the part that opens the product, not "Add to cart".
  const cards = ['Jollo Parrot Mix', 'Jollo Millet Sprays'].map((title) => screen.getByText(title).closest('button')!);
  // The texts of a card run together without spaces. From 539 to 439 is 100 / 539, or 18.55
  // percent, shown as 18. The second card is not on sale and ends after its price. The pattern
  // takes the picture's file name without its ending.
  expect(cards.map((card) => [card.textContent, /[^/]+(?=\.svg)/.exec(card.querySelector('img')!.src)?.[0]])).toEqual([
    ['Jollo Parrot MixINR 439.0INR 539.018 % Off', 'parrot-mix-2'],
    ['Jollo Millet SpraysINR 149.0', 'millet-sprays-1'],
  ]);
  fireEvent.click(cards[0]!);
  // The opened variant must be the size whose price the card shows.
  await waitFor(() => expect(dispatched).toMatchObject([{variantId: variantId(shop, 'parrot-mix/1 kg')}]));
});

test('the list leaves out what is in the cart; a product with variants is opened instead of added', async () => {
  // The limit is a text this time, which the small cards do accept.
  await drawCart({upsell_ui: '0', num_of_product_cart: '3'}, 'glow-ball', 'tug-rope');
  await screen.findByText('Plush Duck');
  const buttons = screen.getAllByText('Add to cart');
  // Three cards in spite of the missing Glow Ball: products in the cart are dropped before the
  // limit is applied.
  expect([buttons.length, screen.queryByText('Glow Ball')]).toEqual([3, null]);
  fireEvent.click(buttons[0]!);
  await waitFor(() =>
    expect(dispatched).toEqual([
      {action: 'SHOW_MESSAGE', params: {title: 'Please select a product variant'}},
      {
        action: 'OPEN_PRODUCT',
        productId: listed(shop, 'plush-duck').product.node.id,
        variantId: variantId(shop, 'plush-duck/Small'),
      },
    ]),
  );
  // Cleared so that the next count covers the second tap alone.
  dispatched.length = 0;
  fireEvent.click(buttons[1]!);
  await waitFor(() => expect(dispatched).toHaveLength(1));
  // The card's parameters go to the real cart action, which shows that it accepts them in this
  // form.
  expect(await send('ADD_TO_CART', dispatched[0]!.params)).toMatchObject({status: 'success'});
});

test('a card tells why its product was not added', async () => {
  // One mock answers both the adding and the message, so the message has to be the last call.
  const onAction = vi.fn(async (_?: Action | null) => ({status: 'fail', message: 'Only 2 each'}));
  const Card = CardItem as unknown as (props: AnyRecord) => React.ReactNode;
  // Without a productType the card does not count as variable and goes straight to cartAction.
  render(<Card attributes={{cartAction: {action: 'ADD_TO_CART'}}} onAction={onAction} />);
  fireEvent.click(screen.getByText('Add to cart'));
  await waitFor(() => expect(onAction).toHaveBeenLastCalledWith({action: 'SHOW_MESSAGE', params: {title: 'Only 2 each'}}));
});
