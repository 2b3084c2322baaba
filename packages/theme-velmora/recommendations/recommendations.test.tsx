/*
 * Tests the recommendation sheet, the product page scrollers, the cart add-ons and the one-rupee
 * strip against one test shop. Products are added by sending the real cart action, then blocks are
 * drawn and judged by what they show, by the requests the shop received and by what was heard to
 * open.
 */
import {act, render, screen, waitFor} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {heard, listed, send} from '#/commerce/cart-changes/testing';
import {productNamed} from '#/commerce/product/testing';
import {testPage} from '#/commerce/product-lists/testing';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {setSettings} from '../settings/settings';
import {useProductRecommendationStore} from '../stores/stores';
import {drawBlock, openTileShop, tap} from '../tile/testing';
import {ProductRecommendationHelper} from './added-sheet';
import {claimRecommendationSheet} from './after-add';

const shop = await openTileShop();

/**
 * Awaited inside act, so that React has worked off the cart change before a test looks at the
 * screen.
 */
const add = (name: string) => act(() => send('ADD_TO_CART_V2', listed(shop, name)));
/**
 * The handles of the drawn cards in document order: the test id recommendation-tug-rope gives
 * tug-rope.
 */
const cards = () =>
  screen.queryAllByTestId(/^recommendation-/).map((card) => card.dataset.testid?.replace('recommendation-', ''));

// Without a limit, or with 0, a tag opens the sheet once, as with 1. In the fourth row the first
// add uses up both dog and food, so food alone is refused, while cat still has room and carries
// food along. In the last row the blank tag counts under the second argument, so Brisko is already
// used up.
test.each([
  [undefined, [['dog'], ['dog'], ['cat']], [true, false, true]],
  ['0', [['dog'], ['dog']], [true, false]],
  ['2', [['dog'], ['dog'], ['dog']], [true, true, false]],
  ['1', [['dog', 'food'], ['food'], ['cat', 'food']], [true, false, true]],
  ['1', [[''], ['Brisko']], [true, false]],
])('with a limit of %s, the tags %j open %j', (postATCRecMaxDrawerCount, answers, opened) => {
  setSettings({postATCRecMaxDrawerCount});
  expect(answers.map((tags) => claimRecommendationSheet(tags, 'Brisko'))).toEqual(opened);
});

// In each case the owner is told once to close. Tapping a recommended product also opens a page,
// and there the note in the store has to stay true so that the sheet can come back; the other two
// controls clear it.
test.each([
  ['Close', false],
  ['Decrease quantity', false],
  ['Nuvvet Dental Chew', true],
])('"%s" closes the sheet; its page shows it again: %s', async (control, staysNoted) => {
  const productData = await productNamed('brisko-chicken');
  const selectedVariantId = productData.node.variants?.edges[0]?.node.id;
  await add('brisko-chicken');
  useProductRecommendationStore.setState({showProductRecommendationModal: true, productData});
  const setOpen = vi.fn();
  const props = {productData, selectedVariantId, onAction: handleAction, setOpenProductRecommendationsModal: setOpen};
  render(<ProductRecommendationHelper {...props} openProductRecommendationsModal />, testPage());
  await screen.findByText('Nuvvet Dental Chew');
  tap(control);
  await waitFor(() => expect([setOpen.mock.calls, heard.opened.length]).toEqual([[[false]], Number(staysNoted)]));
  expect(useProductRecommendationStore.getState().showProductRecommendationModal).toBe(staysNoted);
});

// The variants are rebuilt with images that have nothing but src, the shape meant for the search
// provider. Picture and title must follow selectedVariantId, not the first variant.
test('the sheet shows the colour that was added, also of a product that a search provider lists', async () => {
  const {node} = await productNamed('trail-harness');
  const edges = node.variants!.edges.map((variant) => ({node: {...variant.node, image: {src: variant.node.image?.src}}}));
  const added = edges.find((variant) => variant.node.title === 'S / Green')!;
  await add('trail-harness');
  const productData = {node: {...node, variants: {edges}}};
  const props = {productData, selectedVariantId: added.node.id, onAction: handleAction};
  render(<ProductRecommendationHelper {...props} openProductRecommendationsModal />, testPage());
  await screen.findByText('S / Green');
  expect(document.querySelector('img')?.src).toContain('trail-harness-green');
});

// Requests are counted from after the product was fetched, so the difference of 1 belongs to the
// three blocks together. Equal sizes of set and list prove that no card occurs twice.
test('the three scrollers of a product share one answer and repeat no product', async () => {
  setSettings({showPDPRecs: '1'});
  const product = await productNamed('brisko-chicken');
  const before = shop.requests().length;
  for (const widget of [0, 1, 2]) drawBlock('theme-velmora/rec-scroller', [product], {widget});
  await waitFor(() => expect(screen.getAllByRole('heading')).toHaveLength(3));
  expect([new Set(cards()).size, shop.requests().length - before]).toEqual([cards().length, 1]);
});

// Both adds come before the block is drawn, so tug-rope counts as held and is left out. The list
// is noted before the tap and must be the same afterwards, though the tapped product is then in
// the cart too.
test('the add-ons leave out what the cart held, and keep what is added from them', async () => {
  setSettings({showCartUnbxdRecs: 1});
  await add('brisko-chicken');
  await add('tug-rope');
  drawBlock('theme-velmora/last-minute-add-ons', [{}]);
  const card = await screen.findByTestId('recommendation-nuvvet-dental-chew');
  const offered = cards();
  tap('Add to cart', card);
  await screen.findByTestId('tile-quantity');
  expect([offered.includes('tug-rope'), cards()]).toEqual([false, offered]);
});

// The first pack brings the distance from 699 to 400, so it counts for 299, and the 3 kg pack
// covers the rest. Only the first text is waited for: later ones are reckoned from the cart, not
// from a new answer.
test('the one-rupee strip counts down with the cart, and then stands on the view-cart bar only', async () => {
  setSettings({isOneRupeeDealsEnabled: '1'});
  const alone = drawBlock('theme-velmora/one-rupee-store', [{}], {pageName: 'home'}).container;
  const onBar = drawBlock('theme-velmora/one-rupee-store', [{}], {isOnViewCart: true}).container;
  await waitFor(() => expect(alone.textContent).toBe('Add ₹699 to get One Rupee Treat at ₹1'));
  await add('brisko-chicken');
  expect([alone.textContent, onBar.textContent]).toEqual(['', 'Add ₹400 to get One Rupee Treat at ₹1']);
  await add('brisko-chicken/3 kg');
  expect(onBar.textContent).toBe('Unlocked: One Rupee Treat at ₹1');
});
