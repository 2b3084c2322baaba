/*
 * Tests the free-gift section as a shopper meets it, with the block drawn on a page, a fake shop
 * answering and time skipped by hand. The tests fill the cart, draw the page and tap by test id,
 * then compare the cart's contents and the requests sent. Holding back an answer opens the gap in
 * which the cart changes or an order starts. The page learns of a changed cart only when
 * setBlockData hands it over, so several tests do that as a step of its own.
 */
import {act, renderHook, screen, waitFor} from '@testing-library/react';
import {beforeEach, expect, test, vi} from 'vitest';
import {clearCart, getCart} from '#/commerce/cart/stored-cart';
import {contents, variantId} from '#/commerce/cart/testing';
import {heard, letTimeBeSkipped, listed, quietMoment, send} from '#/commerce/cart-changes/testing';
import {testPage} from '#/commerce/product-lists/testing';
import {oneRupeeStore} from '../backend/cart';
import {comeBack} from '../cart/testing';
import {useAttempt} from '../checkout/attempt/state';
import {useIsCartChanging} from '../checkout/bar/upkeep';
import {drawPage, openBuyingShop, tapId, textOf} from '../product/test-page';
import {setSettings} from '../settings/settings';
import {tap, tracked} from '../tile/testing';

/**
 * Opened once and shared by the whole file, so a changed product price stays in place for later
 * tests.
 */
const shop = await openBuyingShop();

const [GIFTS, RUPEE] = ['*/app/IPA/v2', '*/app/one-ruppee-store'];
const productOf = (handle: string) => shop.context().world.products.find((one) => one.handle === handle)!;
const add = (name: string, quantity = 1) => send('ADD_TO_CART_V2', {...listed(shop, name), quantity});
const skip = (milliseconds: number) => act(() => vi.advanceTimersByTimeAsync(milliseconds));
const giftLine = () => getCart()?.lines.nodes.find(({merchandise}) => merchandise.product.handle === 'gift-mouse');

// Vitest runs the returned function after each test.
beforeEach(() => {
  setSettings({showNewIPAWidget: '1'});
  letTimeBeSkipped();
  // The one-rupee store's pause must not reach into the next test.
  return () => void vi.advanceTimersByTime(6000);
});

/** Ropes of ₹500: two earn the mouse, three the bandana too. */
async function fillCart(ropes: number) {
  // Two ropes make ₹1000, just over the mouse's threshold of 999; one rope leaves ₹499 missing.
  productOf('tug-rope').variants[0]!.price = 500;
  await add('tug-rope', ropes);
}

/**
 * Takes the cart as it is at this moment, so it has to be filled before.
 */
const drawCart = () => drawPage(['theme-velmora/free-gift-v2'], getCart());

async function openCart(ropes: number) {
  await fillCart(ropes);
  const drawn = drawCart();
  // The first title appears only once the gifts have been answered, so a test can tap right after
  // this.
  await screen.findByTestId('ipa-product-title-0');
  return drawn;
}

test('a gift is claimed once, whatever is tapped meanwhile, and no loader is left behind', async () => {
  await openCart(2);
  expect([textOf('ipa-unlock-count'), textOf('ipa-animated-button-1')]).toEqual(['1/2 Unlocked', 'Locked']);
  // The locked button swallows its tap, and the second tap on the other is ignored because it was
  // pressed already. Neither may reach the tile, which would open the sheet.
  tapId('ipa-animated-button-1');
  tapId('ipa-animated-button-0');
  tapId('ipa-animated-button-0');
  expect(screen.queryByRole('dialog')).toBeNull();
  tapId('ipa-product-title-0');
  // The sheet's button is mounted during the claim and finds the variant among the running claims,
  // so it reads 'Claimed' from the start and its tap adds nothing.
  tap('Claimed', await screen.findByTestId('ipa-modal-claim-button-0'));
  // The tile's claim needs 1000 ms for the turn and 1200 ms for the fade before it adds, 2200 ms
  // in all.
  await skip(2300);
  await waitFor(() => expect(textOf('ipa-unlock-count')).toBe('0/1 Unlocked'));
  // Long enough for the loader's 1200 ms timer to have fired, had the answer not come before it.
  await skip(3000);
  expect([textOf('ipa-unlock-count'), giftLine()?.quantity]).toEqual(['0/1 Unlocked', 1]);
  expect(giftLine()?.attributes?.slice(0, 2)).toEqual([
    {key: 'freeGiftApp', value: 'IPA'},
    {key: 'freeGiftAOV', value: '999'},
  ]);
});

test.each(['tile', 'sheet'])('a refused claim of the %s is told, and can be made again', async (place) => {
  await openCart(2);
  shop.answer('CartManage', {body: {errors: [{message: 'Not today'}]}}, 9);
  if (place === 'sheet') {
    tapId('ipa-product-title-0');
    tap('Claim', await screen.findByTestId('ipa-modal-claim-button-0'));
  }
  // In the sheet's case this is a second button for the same gift. The claim is already running,
  // so one add is sent and one message told.
  tapId('ipa-animated-button-0');
  await skip(2300);
  await waitFor(() => expect(heard.messages).toHaveLength(1));
  await waitFor(() => expect(screen.getByTestId('ipa-animated-button-0').getAttribute('aria-label')).toBe('Claim'));
  // Passes the loader's 1200 ms, to show that the failure has cancelled its timer.
  await skip(2000);
  expect([textOf('ipa-unlock-count'), giftLine()]).toEqual(['1/2 Unlocked', undefined]);
});

test('when the cart changes the gifts stand, but none is claimed until it has been judged', async () => {
  const {page} = await openCart(2);
  tapId('ipa-product-title-0');
  const bar = await screen.findByTestId('ipa-modal-claim-button-0');
  const sent = shop.requests('CartManage').length;
  // With the gift service held, the section is still judging the changed cart, and both buttons
  // must ignore their taps.
  const release = shop.hold(GIFTS);
  await act(() => send('MANAGE_CART', {lineItemsToUpdate: [{id: getCart()?.lines.nodes[0]?.id, quantity: 1}]}));
  act(() => page.getState().setBlockData(getCart()));
  await waitFor(() => expect(shop.requests(GIFTS)).toHaveLength(2));
  tapId('ipa-animated-button-0');
  tap('Claim', bar);
  release();
  await waitFor(() => expect([textOf('ipa-animated-button-0'), bar.textContent]).toEqual(['Locked', 'Add ₹499 moreLocked']));
  // Well past the 2200 ms after which a wrongly accepted claim would have sent its add.
  await skip(4000);
  await act(quietMoment);
  // The service would take a gift out again that is not earned: only the shopper's own change may have been sent.
  expect([shop.requests('CartManage').length, contents(getCart())]).toEqual([sent + 1, {'tug-rope': 1}]);
});

test.each([GIFTS, RUPEE])('%s, which has failed, is asked again behind the page when that is back in front', async (route) => {
  await fillCart(2);
  shop.answer(route, {status: 500});
  const {page, container} = drawCart();
  await waitFor(() => expect(shop.requests(route)).toHaveLength(1));
  await act(quietMoment);
  await skip(2000);
  // Kept to compare with the page while the second request is still under way.
  const shown = container.innerHTML;
  const release = shop.hold(route);
  await comeBack();
  await waitFor(() => expect(shop.requests(route)).toHaveLength(2));
  // Nothing moves, and the shopper can go on to order.
  expect([container.innerHTML, page.getState().freeGiftLoading]).toEqual([shown, false]);
  release();
  await screen.findByTestId('ipa-product-title-0');
  expect(shop.requests(route)).toHaveLength(2);
});

test('an order waits for a gift that is being claimed, and the gift while its cart is being paid all the same', async () => {
  await openCart(2);
  const {result: isCartChanging} = renderHook(useIsCartChanging, {wrapper: testPage().wrapper});
  tapId('ipa-animated-button-0');
  await waitFor(() => expect(isCartChanging.current).toBe(true));
  // The attempt starts after the press, so the claim has begun and stops only just before its add.
  useAttempt.setState({isRunning: true});
  // The 2200 ms are over, so only the running attempt still holds the gift back.
  await skip(2300);
  await act(quietMoment);
  expect(giftLine()).toBeUndefined();
  act(() => useAttempt.setState({isRunning: false}));
  await waitFor(() => expect(giftLine()?.quantity).toBe(1));
});

test('no gift is promised while an order is prepared, which would go without it', async () => {
  await openCart(2);
  const label = () => screen.getByTestId('ipa-animated-button-0').getAttribute('aria-label');
  useAttempt.setState({isRunning: true});
  // A press during an attempt is dropped before it is remembered. That is why the same button
  // still works afterwards.
  tapId('ipa-animated-button-0');
  expect(label()).toBe('Claim');
  act(() => useAttempt.setState({isRunning: false}));
  tapId('ipa-animated-button-0');
  expect(label()).toBe('Claimed');
});

test('a claim opens no new cart after the order', async () => {
  await openCart(2);
  tapId('ipa-animated-button-0');
  // The cart's id no longer matches the one noted at the press, so the claim ends without an add.
  await act(async () => clearCart());
  await skip(2300);
  await act(quietMoment);
  expect(contents(getCart())).toEqual({});
});

test("the sheet tells about the gift, claims it, and leads to its page; a locked one's says what is missing", async () => {
  await openCart(2);
  tapId('ipa-product-title-1');
  expect((await screen.findByTestId('ipa-modal-claim-button-1')).textContent).toBe('Add ₹499 moreLocked');
  await screen.findByText(/^Product (Details|Description)$/);
  tapId('ipa-modal-know-more-1');
  expect(heard.opened).toMatchObject([{params: {productHandle: 'gift-bandana', variantId: expect.stringMatching(/^\d+$/)}}]);

  tapId('ipa-product-title-0');
  const bar = await screen.findByTestId('ipa-modal-claim-button-0');
  act(() => bar.querySelector('button')?.click());
  // The sheet's claim adds after 1000 and another 1000 ms, a little sooner than the tile's.
  await skip(2100);
  // The sheet passes only freeGiftApp, without the threshold that the tile sends along.
  await waitFor(() => expect(giftLine()?.attributes?.map(({key}) => key)).toEqual(['freeGiftApp', '_corvana']));
  // The views come in the order of opening, the second gift first. A price of 'Free' is no number,
  // so its discount is 0.
  expect(tracked('ipa_view_item')).toMatchObject([{items: [{index: 1, price: 'Free', discount: 0}]}, {items: [{index: 0}]}]);
});

test.each([
  ['1', 'gift-mouse'],
  ['0', 'rupee-treat'],
])('with the section at %s, a %s that the cart no longer earns is taken out', async (showNewIPAWidget, handle) => {
  setSettings({showNewIPAWidget});
  await fillCart(1);
  await add(handle);
  drawCart();
  await waitFor(() => expect(contents(getCart())).toEqual({'tug-rope': 1}));
  // Whether the gift service was asked at all shows which of the two ways took the product out.
  expect(shop.requests(GIFTS).length > 0).toBe(showNewIPAWidget === '1');
});

test.each([GIFTS, RUPEE])('%s can empty the cart that it has judged', async (route) => {
  await fillCart(1);
  shop.answer(route, {body: {response: {isClearCart: true}}});
  drawCart();
  await waitFor(() => expect(heard.opened).toMatchObject([{pageId: 'cartPageCheckout', params: {replacePage: true}}]));
  expect(contents(getCart())).toEqual({});
});

test.each([
  [GIFTS, true],
  [GIFTS, false],
  [RUPEE, true],
  [RUPEE, false],
])('but a late word of %s leaves a changed cart alone (the page has caught up: %s)', async (route, hasCaughtUp) => {
  await fillCart(1);
  shop.answer(route, {body: {response: {isClearCart: true}}});
  const release = shop.hold(route);
  const {page} = drawCart();
  await waitFor(() => expect(shop.requests(route)).toHaveLength(1));
  // The cart changes while the answer about the old one is held. The word to clear it must then
  // not apply, whether or not the page has been given the new cart.
  await act(() => add('plain-bowl'));
  if (hasCaughtUp) act(() => page.getState().setBlockData(getCart()));
  release();
  await act(quietMoment);
  await act(quietMoment);
  expect(contents(getCart())).toEqual({'tug-rope': 1, 'plain-bowl': 1});
});

test("the one-rupee store's answer about another cart is not used: it is asked again after its pause", async () => {
  await fillCart(1);
  await add('rupee-treat');
  shop.answer(RUPEE, {body: {response: {isClearCart: true}}});
  // Leaves an answer about a different cart behind before the page is drawn.
  await oneRupeeStore.getOneRupeeStoreIPA({id: 'an earlier cart'}, undefined);
  drawCart();
  await act(quietMoment);
  // Had that answer been used, the cart would be empty by now. After the pause only the treat
  // goes, which comes from a new answer about this cart.
  expect(contents(getCart())).toEqual({'tug-rope': 1, 'rupee-treat': 1});
  await skip(2000);
  await waitFor(() => expect(contents(getCart())).toEqual({'tug-rope': 1}));
});

test('the checkout waits for the newest answer only, and for five seconds at most', async () => {
  await fillCart(1);
  const releaseFirst = shop.hold(GIFTS);
  const {page} = drawCart();
  await waitFor(() => expect(shop.requests(GIFTS)).toHaveLength(1));
  // An equal copy of the cart must not cause a request of its own, which is why only two are
  // counted below.
  act(() => page.getState().setBlockData(structuredClone(getCart())));
  shop.hold(GIFTS);
  await act(() => send('MANAGE_CART', {lineItemsToAdd: [{variantId: variantId(shop, 'plain-bowl'), quantity: 1}]}));
  act(() => page.getState().setBlockData(getCart()));
  releaseFirst();
  await act(quietMoment);
  // The first answer has arrived but belongs to the older cart, so loading goes on.
  expect([page.getState().freeGiftLoading, shop.requests(GIFTS).length]).toEqual([true, 2]);
  // The second answer is never released, so only the time limit can end the loading.
  await skip(5000);
  expect(page.getState().freeGiftLoading).toBe(false);
});
