/*
 * Lets four gift services answer at awkward moments of a payment, and checks that the cart changes
 * only when it may. openCart draws a service's block and holds its answer, and answerWhilePaying
 * then starts an attempt to order, releases the answer and makes sure that nothing has moved. From
 * there each test ends the attempt in its own way: it has failed, the cart was ordered, the order
 * is in doubt, or the cart has changed meanwhile. The stored lines tell the outcome.
 */
import {act, waitFor} from '@testing-library/react';
import {beforeEach, expect, onTestFinished, test, vi} from 'vitest';
import {shopifyCartToLegacyCart} from '#/commerce/cart/legacy-cart';
import {getCart} from '#/commerce/cart/stored-cart';
import {send} from '#/commerce/cart-changes/testing';
import {signInAs} from '#/commerce/customer/test-account';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {
  doubtfulOrders,
  dropDoubtful,
  dropPending,
  keepDoubtful,
  keepPending,
  newPendingOrder,
} from '../../checkout/attempt/pending';
import {useAttempt} from '../../checkout/attempt/state';
import {giftBlocks} from '../../gifts/blocks';
import {setSettings} from '../../settings/settings';
import {backend, comeBack, drawCart, fillCart, openCartShop, settle, storedLines} from '../testing';
import type {LineToRemove} from './gift-actions';

const shop = await openCartShop();
registerBlockTypes(giftBlocks);
syncBlockStore();

const setAttempt = (isRunning: boolean) => act(async () => useAttempt.setState({isRunning}));

// The attempt and the kept orders live outside the page, so they would pass from one test to the
// next and hold up its changes.
beforeEach(() => {
  useAttempt.setState({isRunning: false});
  dropPending();
  doubtfulOrders().forEach(dropDoubtful);
});

interface Service {
  path: string;
  block: string;
  /** The cart before and after what the service asks for. */
  from: Record<string, number>;
  to: Record<string, number>;
  showNewIPAWidget?: string;
}

const FOOD = {'brisko-chicken': 7};
const ROPE = {'tug-rope': 1};
const SURPRISE: Service = {
  path: '/app/cart-suprise-gift/v2',
  block: 'corvana/thanks-note',
  from: FOOD,
  to: {...FOOD, 'gift-bandana': 1},
};
/**
 * The mouse is a gift that the rope alone does not earn, so the service has it taken out.
 */
const OLDER: Service = {path: '/app/free-gift', block: 'corvana/free-gift', from: {...ROPE, 'gift-mouse': 1}, to: ROPE};
const NEWER: Service = {...OLDER, path: '/app/IPA/v2', block: 'theme-velmora/free-gift-v2', showNewIPAWidget: '1'};
/**
 * Takes its block from NEWER, but sets the widget setting back to 0.
 */
const RUPEE: Service = {...NEWER, path: '/app/one-ruppee-store', from: {...ROPE, 'rupee-treat': 1}, showNewIPAWidget: '0'};

async function openCart({path, block, from, showNewIPAWidget = '0'}: Service, answer?: (lines: LineToRemove[]) => object) {
  setSettings({newenableSupriseGiftInCart: '1', showNewIPAWidget});
  await signInAs('asha');
  await fillCart(shop, from);
  // The answer is built after the cart is filled, because the lines have no ids before. Without
  // one, the shop's backend judges the cart itself.
  if (answer) shop.answer(backend(path), {body: answer(getCart()!.lines.nodes.map(({id}) => ({lineItemId: id})))});
  const release = shop.hold(backend(path));
  const {unmount} = drawCart(block);
  // The question has to be out before a test goes on, so that what follows happens between
  // question and answer.
  await waitFor(() => expect(shop.requests(backend(path))).toHaveLength(1));
  return {release, unmount};
}

/** The service's answer comes when the shopper is about to pay. */
async function answerWhilePaying(service: Service, answer?: () => object) {
  const {release, unmount} = await openCart(service, answer);
  await setAttempt(true);
  release();
  await settle(300);
  expect(storedLines()).toEqual(service.from);
  return unmount;
}

const SERVICES = [SURPRISE, OLDER, NEWER, RUPEE];

test.each(SERVICES)('$path changes no cart that is being paid, but the same one once that has failed', async (service) => {
  await answerWhilePaying(service);
  // The change was put off and not dropped: it is made without a new tap or a new page.
  await setAttempt(false);
  await waitFor(() => expect(storedLines()).toEqual(service.to));
});

test.each([OLDER, NEWER])('$path changes the cart only for somebody who looks at it', async (service) => {
  const {release} = await openCart(service);
  // Hidden only after the question has gone out, so it is the change that has to wait and not the
  // request.
  const visibility = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  onTestFinished(() => visibility.mockRestore());
  release();
  await settle(300);
  expect(storedLines()).toEqual(service.from);
  visibility.mockReturnValue('visible');
  await comeBack();
  await waitFor(() => expect(storedLines()).toEqual(service.to));
});

test.each(SERVICES)('$path leaves the next cart alone when the paid one was ordered', async (service) => {
  const closePage = await answerWhilePaying(service);
  closePage();
  await act(() => send('CLEAR_CART'));
  // The next cart holds the same lines as the paid one, so its contents cannot tell them apart and
  // the cart's id has to.
  await fillCart(shop, service.from);
  await setAttempt(false);
  await settle(300);
  expect(storedLines()).toEqual(service.from);
});

// Both kinds of kept order carry a payment's reply here, so the money may be taken and the cart
// has to stay as the order will find it.
test.each([
  ['on its way', keepPending],
  ['not known', keepDoubtful],
])('a cart that is paid stays as it is while its order is %s', async (_, keep) => {
  await answerWhilePaying(SURPRISE);
  keep({...newPendingOrder(shopifyCartToLegacyCart(), 'order_1'), reply: {razorpay_payment_id: 'pay_1'}});
  await setAttempt(false);
  await settle(300);
  expect(storedLines()).toEqual(FOOD);
});

test('a cart whose checkout was only closed gets its gift', async () => {
  await answerWhilePaying(SURPRISE);
  // Kept without a reply, so isPaymentAwaited leaves it out of its list and the gift may go in.
  keepDoubtful(newPendingOrder(shopifyCartToLegacyCart(), 'order_1'));
  await setAttempt(false);
  await waitFor(() => expect(storedLines()).toEqual(SURPRISE.to));
});

test('what was asked for a cart that has changed since is not done to it: the service is asked again', async () => {
  const closePage = await answerWhilePaying(SURPRISE, () => ({supriseGifts: {isClearCart: true}}));
  closePage();
  // The rope makes the cart differ from the one that was judged, so the order to clear it is not
  // followed. The new question gets the shop's own answer, which brings the bandana and leaves
  // food and rope in place.
  await fillCart(shop, ROPE);
  await setAttempt(false);
  await waitFor(() => expect(storedLines()).toEqual({...SURPRISE.to, ...ROPE}));
});

test.each([OLDER, NEWER, RUPEE])('$path leaves alone what has changed since, until the page has caught up', async (service) => {
  // The answer carries both spellings of the order to clear, so that one body suits all three
  // services; useOlderGifts reads ClearCart.
  await answerWhilePaying(service, () => ({response: {ClearCart: true, isClearCart: true}}));
  // The bowl goes into the stored cart while the page still shows the cart without it, so the
  // answer was not given for what would be cleared.
  await fillCart(shop, {'plain-bowl': 1});
  await setAttempt(false);
  await settle(300);
  expect(storedLines()).toEqual({...service.from, 'plain-bowl': 1});
});

const TWO = {...ROPE, 'plain-bowl': 1};

test.each([
  [{...SURPRISE, from: TWO}, (removeItemsFromCart: LineToRemove[]) => ({supriseGifts: {removeItemsFromCart}})],
  [{...OLDER, from: TWO}, (removeTheseFromCart: LineToRemove[]) => ({response: {removeTheseFromCart}})],
])('$path takes two lines out, and the second waits when the shopper sets out to pay in between', async (service, answer) => {
  const {release} = await openCart(service, answer);
  const releaseFirst = shop.hold('CartManage');
  // Filling the cart may have sent such requests before, so the first removal is recognised as one
  // more than these.
  const sent = shop.requests('CartManage').length;
  release();
  await waitFor(() => expect(shop.requests('CartManage')).toHaveLength(sent + 1));
  // The first removal is already on its way and goes through. The second has yet to pass
  // isStillUnpaid, so one of the two lines is left until the attempt ends.
  await setAttempt(true);
  releaseFirst();
  await settle(300);
  expect(getCart()?.lines.nodes).toHaveLength(1);
  await setAttempt(false);
  await waitFor(() => expect(storedLines()).toEqual({}));
});
