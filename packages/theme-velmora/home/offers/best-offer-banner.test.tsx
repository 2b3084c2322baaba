/*
 * Follows an offer from its first drawing through opening, adding, stepping and removing, and then
 * through failed and outdated answers. `drawOffer` and `tapUntilTold` carry the steps, the latter
 * waiting for the message that each tap brings. The shop answers the requests and can be told to
 * fail, while `heard` collects messages and opened pages.
 */
import {act, screen, waitFor} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {heard, send} from '#/commerce/cart-changes/testing';
import {isCovered} from '#/platform/overlays/testing';
import {comeBackAfter} from '#/platform/query/testing';
import {listen} from '#/platform/reader/testing';
import {pause} from '#/platform/time';
import {draw, openHomeShop, settle} from '../testing';

const shop = await openHomeShop();

/**
 * The variant's id is the product's with 01 behind it, so 1011 offers 101101.
 */
async function drawOffer(prodId: number) {
  const offer = {attributes: {prodId: String(prodId), variantId: `${prodId}01`}};
  const view = await draw('theme-velmora/best-seller-banner', {}, [offer]);
  await screen.findByLabelText(/^View product/);
  // The carousel draws its slides anew when it starts to move.
  await import('#/platform/carousel/pages.later');
  await settle();
  return view;
}

async function tapUntilTold(name: string, times = 1) {
  // Counted before the tap, so an older message cannot end the wait.
  const before = heard.messages.length;
  const button = await screen.findByRole('button', {name});
  act(() => {
    // All taps fall within one `act` and hit the same button, before the stepper can take its
    // place.
    for (let tap = 0; tap < times; tap++) button.click();
  });
  await waitFor(() => expect(heard.messages.length).toBeGreaterThan(before));
  await settle();
}

// 100 off 349 is 28.65%, shown as 28%, and 160 off 509 is 31.4%, shown as 31%. The product 9999
// still gets a card, since `drawOffer` waits for its label, but one without words.
test.each([
  ['its discount rounded down', 1011, '28%\nOff₹249MRP ₹349Add to cart'],
  ['no discount without an earlier price', 1018, '₹149Add to cart'],
  ['no discount when the price has risen', 1009, '₹249Add to cart'],
  ['no button when sold out', 1012, '31%\nOff₹349MRP ₹509'],
  ['nothing to buy when the product is gone', 9999, ''],
])('an offer shows %s', async (_, prodId, words) => {
  expect((await drawOffer(prodId)).container.textContent).toBe(words);
});

test('who listens hears which product an offer opens, and it opens at the size on offer', async () => {
  await drawOffer(1011);
  const {title} = shop.context().world.products.find(({id}) => id === 1011)!;
  screen.getByRole('button', {name: `View product: ${title}`}).click();
  // The offer holds the bare number 101101, while the opened page gets the full id.
  const variantId = 'gid://shopify/ProductVariant/101101';
  await waitFor(() => expect(heard.opened).toMatchObject([{pageId: 'productDetail', params: {variantId}}]));
});

test('adding with a double tap, stepping, a refusal and removing are each told as they came about', async () => {
  await drawOffer(1016);
  const said = listen();
  await tapUntilTold('Add to cart', 2);
  // The first step makes the count 2 and the second is refused, which the next line confirms.
  for (const name of ['Increase quantity', 'Increase quantity']) await tapUntilTold(name);
  screen.getByText('2');
  for (const name of ['Decrease quantity', 'Decrease quantity']) await tapUntilTold(name);
  screen.getByText('Add to cart');
  const refusal = expect.not.stringMatching(/Cart Updated/);
  // Six taps give five messages, because the double tap adds once. The third only has to be
  // something other than a confirmation.
  expect(heard.messages).toEqual(['Added to cart', 'Cart Updated', refusal, 'Cart Updated', 'Cart Updated']);
  // Only counts reached by a step are read out: not the first add, the refusal or the removal.
  expect(said).toEqual(['2', '1']);
});

test('the stepper takes the keyboard over from the button, and no second quick tap', async () => {
  await drawOffer(1016);
  const button = screen.getByRole('button', {name: 'Add to cart'});
  expect(isCovered(button)).toBe(false);
  // Focus goes to the button before the click, as it would with a keyboard, so there is a focus to
  // take over.
  act(() => {
    button.focus();
    button.click();
  });
  // By its label: on a busy machine a search by role takes longer than the cover lies there.
  expect(isCovered(await screen.findByLabelText('Increase quantity'))).toBe(true);
  // The button leaves the page with the first add, and focus would be lost with it.
  await waitFor(() => expect(document.activeElement).toBe(screen.getByRole('button', {name: 'Increase quantity'})));
});

test('a removal that the store has not made is not confirmed', async () => {
  await drawOffer(1011);
  await tapUntilTold('Add to cart');
  shop.answer('CartManage', {status: 400}, 5);
  await tapUntilTold('Decrease quantity');
  expect(heard.messages.at(-1)).toBe('Something went wrong');
  // "Added to cart" may stand in the list from before, but a confirmed removal may not.
  expect(heard.messages).not.toContain('Cart Updated');
});

test('offers that could not be read at first come by themselves', async () => {
  shop.answer('OfferedVariants', {status: 500});
  await draw('theme-velmora/best-seller-banner', {}, [{attributes: {prodId: '1011', variantId: '101101'}}]);
  // Testing Library gives up after one second by default, and the repeated request may take
  // longer.
  await screen.findByText('₹249', {}, {timeout: 3000});
});

test('in a hidden tab they are not asked for again until somebody looks', async () => {
  shop.answer('OfferedVariants', {status: 500});
  // Must be in place before drawing, so that the page counts as hidden when the first request
  // fails.
  const visibility = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  await draw('theme-velmora/best-seller-banner', {}, [{attributes: {prodId: '1011', variantId: '101101'}}]);
  await act(() => pause(1200));
  // Still the one request that failed, after a pause of 1.2 seconds.
  expect(shop.requests('OfferedVariants')).toHaveLength(1);
  // Restored before the event, so that listeners find the page visible. Restoring alone fires no
  // event, hence the one sent by hand.
  visibility.mockRestore();
  act(() => void document.dispatchEvent(new Event('visibilitychange')));
  await screen.findByText('₹249');
});

test('a banner whose query fails is left out at first, and later keeps what it had', async () => {
  shop.answer('OfferedVariants', {status: 500});
  await draw('theme-velmora/best-seller-banner', {}, [{attributes: {prodId: '1011', variantId: '101101'}}]);
  await waitFor(() => expect(shop.requests('OfferedVariants')).toHaveLength(1));
  await settle();
  expect(screen.queryByLabelText(/^View product/)).toBeNull();

  // Adds 101801, another product than the offered 101101, so the offer's own count in the cart
  // stays as it was.
  const addBowl = () =>
    act(() => send('MANAGE_CART', {lineItemsToAdd: [{variantId: 'gid://shopify/ProductVariant/101801', quantity: 1}]}));
  await addBowl();
  await screen.findByText('₹249');
  shop.answer('OfferedVariants', {status: 500}, 5);
  await addBowl();
  await settle();
  // Looks without waiting: the price must have stayed through the failure, not come back after it.
  screen.getByText('₹249');
});

test("after a night an offer has today's price", async () => {
  const {container} = await drawOffer(1018);
  const {handle} = shop.context().world.products.find(({id}) => id === 1018)!;
  // The offer was first drawn at ₹149, so ₹901 can only come from a newer answer.
  shop.setPrice(handle, 901);
  await comeBackAfter(10);
  await waitFor(() => expect(container.textContent).toContain('₹901'));
});
