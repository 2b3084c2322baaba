/*
 * Draws the cart's lines against one test shop that the whole file shares, and checks what a card
 * says and what its buttons do to the stored cart. A test fills the cart, draws it, acts, and then
 * compares the card's text, the stored lines, the messages heard or the requests that reached the
 * shop. The later tests are about the record of a coupon's free product, which useBxgyUpkeep keeps
 * in step with the line it names.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react';
import {expect, test} from 'vitest';
import {syncCartById} from '#/commerce/cart/buyer';
import {cartMethods} from '#/commerce/cart/data-source-methods';
import {getCart} from '#/commerce/cart/stored-cart';
import {variantId} from '#/commerce/cart/testing';
import {heard} from '#/commerce/cart-changes/testing';
import {getBxgyProductDetails, storeBxgyRecord} from '../../coupons/bxgy';
import {useCouponChanges} from '../../coupons/change-state';
import {numberOf} from '../gifts/gift-actions';
import {drawCart, fillCart, openCartShop, settle, storedLines} from '../testing';

const shop = await openCartShop();
const has = (part: string) => screen.queryByTestId(`cart-item-${part}`) !== null;

// The columns are the product, the card's whole text, whether it has a stepper and whether its
// title opens a page. Texts run together, so the "1" after "left!" is the stepper's count, and the
// gift mouse has none. The rupee treat reads both FREE and ₹1, because its price counts as free
// but is not below one.
test.each([
  ['brisko-chicken/15 kg', /^Only 1 left!1Brisko Chicken KibbleSize - 15 kg₹.* Saved$/, true, true],
  ['rupee-treat', /^Free gift.*One Rupee TreatFREE₹1/, true, true],
  ['gift-mouse', /^Free giftGift MouseFREE$/, false, false],
  ['cedar-bed/M', /^1Cedar BedSize - M/, true, true],
  ['reward-mug', /^1Reward Mug₹399(\.00)?$/, true, false],
])('the card of %s', async (name, text, hasStepper, opensPage) => {
  await fillCart(shop, {[name]: 1});
  expect(drawCart('shopify/cart-line-items').container.textContent).toMatch(text);
  expect([has('add-button'), !screen.getByTestId('cart-item-title').hasAttribute('disabled')]).toEqual([hasStepper, opensPage]);
});

test('a line that has sold out since says so', async () => {
  await fillCart(shop, {'tug-rope': 1});
  // The stock ends only after the line is in, and the sync brings that into the stored cart before
  // the card is drawn.
  shop.setStock('tug-rope', 0);
  await syncCartById(getCart()!.id);
  expect(drawCart('shopify/cart-line-items').container.textContent).toMatch(/^Out of stock1Tug Rope/);
});

test('a quantity that the store refuses is told, and minus takes the last piece out', async () => {
  await fillCart(shop, {'brisko-chicken/15 kg': 1});
  drawCart('shopify/cart-line-items');
  // This variant has one piece left, so the plus asks for a second one that the shop refuses.
  fireEvent.click(screen.getByTestId('cart-item-add-button'));
  await waitFor(() => expect(heard.messages).toHaveLength(1));
  expect((await screen.findByTestId('cart-item-quantity')).textContent).toBe('1');
  // At a quantity of one, minus removes the line instead of lowering the number.
  fireEvent.click(screen.getByTestId('cart-item-minus-button'));
  await waitFor(() => expect([storedLines(), has('title')]).toEqual([{}, false]));
});

test('plus does nothing while the line is being removed', async () => {
  await fillCart(shop, {'tug-rope': 1});
  drawCart('shopify/cart-line-items');
  const plus = screen.getByTestId('cart-item-add-button');
  fireEvent.click(screen.getByTestId('cart-item-remove-button'));
  // One press falls right after the removal has begun and another 10 ms later, so that both the
  // first moment and the wait for the store are tried.
  fireEvent.click(plus);
  await settle(10);
  fireEvent.click(plus);
  await waitFor(() => expect(storedLines()).toEqual({}));
  // A refusal could still arrive after the line has gone, so the test waits before it says that no
  // message came.
  await settle(200);
  expect(heard.messages).toEqual([]);
});

test("what the store says of its records' ids is not read out", async () => {
  await fillCart(shop, {'tug-rope': 1});
  drawCart('shopify/cart-line-items');
  const userErrors = [
    {code: 'INVALID', field: ['lines'], message: 'The merchandise line with id gid://shopify/CartLine/1?cart=a1 does not exist.'},
  ];
  // The refusal comes inside a normal answer, with the unchanged cart beside it, and not as a
  // failed status.
  shop.answer('CartManage', {body: {data: {cartLinesUpdate: {cart: getCart(), userErrors}}}});
  fireEvent.click(screen.getByTestId('cart-item-add-button'));
  await waitFor(() => expect(heard.messages).toEqual(['Something went wrong']));
});

test.each([
  ['leaves with its record', false, {'tug-rope': 1}, false],
  ['keeps its record while the store refuses to remove it', true, {'tug-rope': 1, 'bxgy-biscuit': 1}, true],
])("a coupon's product that is not free %s", async (_, isRefused, lines, isRecorded) => {
  await fillCart(shop, {'tug-rope': 1, 'bxgy-biscuit': 1});
  // The upkeep compares this `vid` with the number of the line's variant, and without a match it
  // would leave the line alone.
  await storeBxgyRecord({pid: '1', vid: numberOf(variantId(shop, 'bxgy-biscuit')), banner: 'Free'});
  // Only what is sent from the drawing on is to be counted, not what filling the cart has sent.
  const before = shop.requests('CartManage').length;
  if (isRefused) shop.answer('CartManage', {status: 400}, 9);
  drawCart('shopify/cart-line-items');
  await waitFor(() => expect([heard.messages.length, storedLines()]).toEqual([Number(isRefused), lines]));
  // The wait leaves room for a second try. The count of exactly one request then shows that a
  // refused removal is not repeated during the same visit.
  await settle(200);
  expect([Boolean(await getBxgyProductDetails()), shop.requests('CartManage').length - before]).toEqual([isRecorded, 1]);
});

test("a page that does not know of the coupon yet leaves the coupon's free product in the cart", async () => {
  await fillCart(shop, {'tug-rope': 1, 'bxgy-biscuit': 1});
  const {page} = drawCart('shopify/cart-line-items');
  // The page was drawn before the coupon came in, so its own cart has no code while the stored
  // cart gets one below.
  const before = getCart();
  await storeBxgyRecord({pid: '1', vid: numberOf(variantId(shop, 'bxgy-biscuit')), banner: 'Free'});
  await fillCart(shop, {}, 'TREATFREE');
  // Raising and lowering `running` makes the upkeep run its check again, this time with a record
  // to find.
  act(() => useCouponChanges.setState({running: 1}));
  act(() => useCouponChanges.setState({running: 0}));
  await settle(200);
  expect([storedLines(), page.getState().blockData]).toEqual([{'tug-rope': 1, 'bxgy-biscuit': 1}, before]);
});

test("a coupon's free product leaves when the page has read that the shop has ended the coupon", async () => {
  await fillCart(shop, {'tug-rope': 1, 'bxgy-biscuit': 1}, 'TREATFREE');
  await storeBxgyRecord({pid: '1', vid: numberOf(variantId(shop, 'bxgy-biscuit')), banner: 'Free'});
  const {page} = drawCart('shopify/cart-line-items');
  // While the page's cart holds the code, the free product has to stay, so this first half guards
  // against a removal that comes too early.
  await settle(200);
  expect(storedLines()).toEqual({'tug-rope': 1, 'bxgy-biscuit': 1});
  shop.endCoupon('TREATFREE');
  const {data} = await cartMethods.cartById(getCart()!.id);
  // Ending the coupon in the shop changes nothing on the page by itself. Only the cart set here
  // lets the upkeep see that the code is gone.
  act(() => page.getState().setBlockData(data.cart));
  await waitFor(() => expect(storedLines()).toEqual({'tug-rope': 1}));
  expect(await getBxgyProductDetails()).toBeUndefined();
});
