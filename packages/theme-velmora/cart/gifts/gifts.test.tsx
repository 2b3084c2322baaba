/*
 * Plays the surprise gifts and the older free-gift widget against a shop whose requests can be
 * held, answered otherwise and counted. A test fills the cart, draws one or more blocks, and then
 * compares the stored lines with what the service should have brought about. Holding a route keeps
 * an answer on its way, which is how the tests get in between the question, the answer and the
 * change to the cart. Counting requests shows that nothing was asked twice or asked in vain.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react';
import {expect, onTestFinished, test, vi} from 'vitest';
import {getCart} from '#/commerce/cart/stored-cart';
import {heard, send} from '#/commerce/cart-changes/testing';
import {signInAs} from '#/commerce/customer/test-account';
import {isCovered} from '#/platform/overlays/testing';
import {setSettings} from '../../settings/settings';
import {savePincode, tap} from '../../tile/testing';
import {backend, comeBack, drawCart, fillCart, openCartShop, settle, storedLines} from '../testing';

const shop = await openCartShop();
const SURPRISE = backend('/app/cart-suprise-gift/v2');
const OLDER = backend('/app/free-gift');

/**
 * Meets the conditions under which useSurpriseGifts asks at all, the setting and a known email,
 * and fills a cart that earns the gift. It draws nothing, so a test can still hold or replace
 * answers before the first question goes out.
 */
async function earnSurprise() {
  setSettings({newenableSupriseGiftInCart: '1'});
  await signInAs('asha');
  await fillCart(shop, {'brisko-chicken': 7});
}

test('one surprise gift, also when the page is opened again while it is on its way in; it leaves with the worth', async () => {
  await earnSurprise();
  // Filling the cart may have sent such requests already, so the gift's own request is counted
  // from here.
  const before = shop.requests('CartManage').length;
  const release = shop.hold('CartManage');
  const first = drawCart('corvana/cart-savings');
  await waitFor(() => expect(shop.requests('CartManage')).toHaveLength(before + 1));
  // The first page goes while its gift is held on the way in. The second page has to wait for that
  // change, because the promise for it belongs to the module and not to the page.
  first.unmount();
  const {page} = drawCart('shopify/cart-line-items', 'corvana/cart-savings');
  // A new pincode makes the effect run again while the earlier question still waits. Only the
  // newest of them may ask, so there are two requests in all: one from the first page and one from
  // the second.
  act(() => savePincode('110001'));
  await settle(200);
  release();
  await waitFor(() => expect(shop.requests(SURPRISE)).toHaveLength(2));
  await settle(300);
  expect(storedLines()).toEqual({'brisko-chicken': 7, 'gift-bandana': 1});

  act(() => page.getState().setBlockData(getCart()));
  // Going from 7 to 6 takes the cart below the worth that earns the bandana, so the next answer
  // has it removed.
  fireEvent.click(screen.getByTestId('cart-item-minus-button'));
  await waitFor(() => expect(storedLines()).toEqual({'brisko-chicken': 6}), {timeout: 3000});
});

test.each([
  ['before it asks', 'has put the gift in', {'gift-bandana': 1}],
  ['while it asks', 'has put the gift in', {'gift-bandana': 1}],
  ['before it asks', 'has shown no cart', {}],
])(
  'a sign-in brings one surprise gift, also to a tab that is left %s, and seen again when another one %s',
  async (moment, _, gift) => {
    setSettings({newenableSupriseGiftInCart: '1'});
    await fillCart(shop, {'brisko-chicken': 7});
    const release = shop.hold(SURPRISE);
    const visibility = vi.spyOn(document, 'visibilityState', 'get');
    onTestFinished(() => visibility.mockRestore());
    // A tab that is hidden from the start sends no question, as untilSeen comes before the
    // request. One that is hidden later has sent its single question, and holds back only the
    // change.
    const asked = moment === 'while it asks' ? 1 : 0;
    if (!asked) visibility.mockReturnValue('hidden');
    drawCart('corvana/cart-savings');
    await act(() => signInAs('asha'));
    await waitFor(() => expect(shop.requests(SURPRISE)).toHaveLength(asked));
    visibility.mockReturnValue('hidden');
    release();
    await settle(300);
    expect([shop.requests(SURPRISE).length, storedLines()]).toEqual([asked, {'brisko-chicken': 7}]);
    // This stands for the other tab's work. With the bandana already stored, the answer held here
    // no longer fits the cart, so the service is asked again instead of a second gift being added.
    await fillCart(shop, gift);
    visibility.mockReturnValue('visible');
    await comeBack();
    await settle(400);
    await waitFor(() => expect(storedLines()).toEqual({'brisko-chicken': 7, 'gift-bandana': 1}));
  },
);

test.each<Record<string, number>>([{}, {'tug-rope': 1}])(
  'what a cart has earned that has ended meanwhile is not put into the next one: %j',
  async (next) => {
    await earnSurprise();
    const release = shop.hold(SURPRISE);
    const {unmount} = drawCart('corvana/thanks-note');
    await waitFor(() => expect(shop.requests(SURPRISE)).toHaveLength(1));
    // An open page would ask about the next cart, and drop the answer for that alone.
    unmount();
    // The answer was given for the cart that ends here. isStillUnpaid compares cart ids once the
    // answer is in, so neither an empty successor nor one with a rope receives the bandana.
    await act(() => send('CLEAR_CART'));
    await fillCart(shop, next);
    release();
    await settle(400);
    expect(storedLines()).toEqual(next);
  },
);

// The last column is the number of requests that one round of failure takes: the surprise gift is
// asked for once, the older service once and then three times more.
test.each([
  [SURPRISE, 'corvana/thanks-note', 1],
  [OLDER, 'corvana/free-gift', 4],
])('%s, which has failed, is asked again for a page back in front, and holds up no order', async (route, block, failures) => {
  await earnSurprise();
  shop.answer(route, {status: 500}, failures);
  const {page} = drawCart(block);
  await waitFor(() => expect(shop.requests(route)).toHaveLength(failures));
  await settle(300);
  const release = shop.hold(route);
  await comeBack();
  await waitFor(() => expect(shop.requests(route)).toHaveLength(failures + 1));
  // A question that is only a repeat after a failure must not hold the checkout, even though its
  // answer is still held here.
  expect(page.getState().freeGiftLoading).not.toBe(true);
  release();
});

test('an answer that clears the cart leaves only its gift, and opens the page anew', async () => {
  await earnSurprise();
  const {id, variants} = shop.context().world.products.find(({handle}) => handle === 'gift-mouse')!;
  const supriseGifts = {isClearCart: true, addItemsToCart: [{productId: id, variantId: variants[0]!.id}]};
  shop.answer(SURPRISE, {body: JSON.stringify({supriseGifts})});
  // The first answer clears the cart and adds the mouse, which changes the cart and leads to new
  // questions. These get an object without instructions, so that nothing is cleared a second time.
  shop.answer(SURPRISE, {body: '{}'}, 9);
  drawCart('corvana/cart-savings');
  await waitFor(() => expect(storedLines()).toEqual({'gift-mouse': 1}));
  expect(heard.opened).toMatchObject([{pageId: 'cartPageCheckout', params: {replacePage: true}}]);
});

// Without an email the effect returns before it asks, although the setting is on and the cart is
// worth a gift.
test('a guest sees the savings, and nothing is asked', async () => {
  setSettings({newenableSupriseGiftInCart: '1'});
  await fillCart(shop, {'brisko-chicken': 7});
  drawCart('corvana/cart-savings');
  await settle(200);
  expect([screen.getByTestId('cart-savings').textContent, shop.requests(SURPRISE)]).toEqual([
    expect.stringMatching(/^You have saved ₹350/),
    [],
  ]);
});

test('the older widget cheers only for a gift that is in the cart, and takes it out when it is no longer earned', async () => {
  await fillCart(shop, {'brisko-chicken': 4});
  drawCart('shopify/cart-line-items', 'corvana/free-gift');
  await screen.findByLabelText('LOCKED Gift Bandana');
  // The claim's request fails, so the shopper must get a message and no cheer.
  shop.answer('CartManage', {status: 400});
  tap('CLAIM');
  await waitFor(() => expect(heard.messages).toHaveLength(1));
  expect(screen.queryByText(/YAY/)).toBeNull();

  await settle(20);
  // Two taps in a row: useClaims lets one change run at a time, so the cart ends up with one mouse
  // and not two.
  tap('CLAIM');
  tap('CLAIM');
  await screen.findByText('YAY! Free gift added to cart!');
  // A tap that was meant for "CLAIM" must not take the gift out again.
  expect(isCovered(await screen.findByText('REMOVE'))).toBe(true);
  expect(storedLines()).toEqual({'brisko-chicken': 4, 'gift-mouse': 1});
  // From 4 pieces to 3 the mouse is no longer earned, and the service names its line among those
  // to remove.
  fireEvent.click(screen.getByTestId('cart-item-minus-button'));
  await waitFor(() => expect(storedLines()).toEqual({'brisko-chicken': 3}), {timeout: 3000});
});

test('a gift is not claimed again while the service has yet to call it claimed', async () => {
  await fillCart(shop, {'brisko-chicken': 4});
  drawCart('corvana/free-gift');
  await screen.findByText('CLAIM');
  // With the service's next answer held, the card goes on saying CLAIM after the gift is in. The
  // second tap then meets the look at the stored lines in claim, which ends it.
  const release = shop.hold(OLDER);
  tap('CLAIM');
  await screen.findByText('YAY! Free gift added to cart!');
  await settle(20);
  tap('CLAIM');
  await settle(400);
  expect(storedLines()).toEqual({'brisko-chicken': 4, 'gift-mouse': 1});
  release();
});

// A status of 500 is tried 4 times, the first request and three more. A body that is no JSON
// arrives as text and is given up after 1.
test.each([
  [{status: 500}, 4],
  [{body: 'no JSON'}, 1],
])('after %j the older widget lets go of spinner and checkout', async (failure, requests) => {
  await fillCart(shop, {'brisko-chicken': 4});
  shop.answer(OLDER, failure, 9);
  const {page} = drawCart('corvana/free-gift');
  expect(page.getState().freeGiftLoading).toBe(true);
  await waitFor(() => expect([page.getState().freeGiftLoading, screen.queryByRole('progressbar')]).toEqual([false, null]));
  expect(shop.requests(OLDER)).toHaveLength(requests);
});
