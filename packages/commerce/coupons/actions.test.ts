/*
 * Runs the coupon actions against a test shop and looks at four outcomes: the answer, the codes in
 * the stored cart, the page state, and what was told or tracked. Each test starts by adding an
 * item to the cart, and the lists of applied codes and back steps are emptied before it. Most of
 * the cases turn on the difference between a code that the cart merely holds and one that applies.
 */
import {beforeAll, beforeEach, expect, test, vi} from 'vitest';
import {onEvent} from '#/corvana-core/hooks/events';
import {corvana} from '#/corvana-core/registry/corvana';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {manageShopifyCartMutation} from '../cart/queue';
import {getCart} from '../cart/stored-cart';
import {adding, variantId} from '../cart/testing';
import {forgetHeard, heard, openScreen, openTestShop, quietMoment, send} from '../cart-changes/testing';

const shop = await openTestShop();
const applied: unknown[] = [];
const wentBack = vi.fn();
beforeAll(() => {
  corvana.actions.registerActions({GO_BACK: wentBack});
  onEvent('cart.applycoupon', ({couponCode}: {couponCode: string}) => applied.push(couponCode));
});
beforeEach(async () => {
  applied.length = 0;
  wentBack.mockClear();

  await manageShopifyCartMutation(adding(variantId(shop, 'cedar-bed')));
});

const refused = {error: 'Coupon is not valid for this cart'};
/**
 * Puts a code that the cart holds without effect in brackets, as in (NOSUCH).
 */
const codes = () => getCart()?.discountCodes?.map(({code, applicable}) => (applicable ? code : `(${code})`));
/**
 * Takes the app state at the moment of the call. Its checkout is therefore the cart before the
 * coupon, from which the report takes the former total.
 */
const context = (screen = openScreen()) => ({...screen, appStorageState: appStorageApi().getState()});

test('a code takes the place of the one before, is shown on the page, and reported with what it gives', async () => {
  await send('APPLY_COUPON', {coupon: 'FLAT50'}, context());
  const screen = openScreen();
  // Read while FLAT50 still applies, so the reported value before the coupon already has that
  // discount in it.
  const before = getCart()!.estimatedCost!.totalAmount!.amount;
  const referrer = {name: 'coupon-list-page'};
  const answer = await send('APPLY_COUPON', {coupon: 'SAVE10', referrer, goBackAfterApply: true}, context(screen));
  expect([answer, codes()]).toEqual([{cart: getCart()}, ['SAVE10']]);
  expect(screen.pageState).toMatchObject({blockData: {id: getCart()!.id}, couponApplying: false});
  expect([applied, heard.messages, wentBack.mock.calls.length]).toEqual([['FLAT50', 'SAVE10'], [], 1]);
  await quietMoment();
  const after = getCart()!.estimatedCost!.totalAmount!.amount;
  expect(heard.tracked.filter(({event}) => event === 'cart.applycoupon').at(-1)).toMatchObject({
    params: {category: '', action: 'APPLY_COUPON', couponCode: 'SAVE10', discountValue: expect.any(Number)},
    context: {cartValueBeforeCoupon: before, cartValueAfterCoupon: after, referrer},
  });
});

/**
 * Makes only the putting back fail: the refused code reaches the cart by another operation, which
 * still answers.
 */
const putBackFails = () => shop.answer('cartDiscountCodesUpdate', {drop: 'request'}, 9);

// In the second case nothing applied before, so there is nothing to restore: NOSUCH stays in the
// cart without effect, and the page is not drawn anew. Only the third case, where SAVE10 is really
// lost, has to show the cart again.
test.each<[string, {before: string; left: string; isShownAnew?: boolean; prepare?: () => void}]>([
  ['leaves the discount that the shopper had', {before: 'SAVE10', left: 'SAVE10'}],
  ['stays where nothing applied before', {before: 'OLD2020', left: '(NOSUCH)'}],
  ['is seen when the former one is lost', {before: 'SAVE10', left: '(NOSUCH)', isShownAnew: true, prepare: putBackFails}],
])('a refused code is told, and %s', async (_, {before, left, isShownAnew = false, prepare}) => {
  await send('APPLY_COUPON', {coupon: before}, context());
  forgetHeard();
  const shown = getCart()!;
  const screen = openScreen({blockData: shown});
  prepare?.();
  expect(await send('APPLY_COUPON', {coupon: 'NOSUCH'}, context(screen))).toEqual(refused);
  expect([heard.messages, codes()]).toEqual([[refused.error], [left]]);
  // Compares identity, since an equal copy would still mean that the page was written to.
  expect(screen.pageState.blockData === (isShownAnew ? getCart() : shown)).toBe(true);
});

test('a refused code spares the one that was applied just before it', async () => {
  await send('APPLY_COUPON', {coupon: 'FLAT50'}, context());
  // Sent without waiting in between. The refusal must bring back SAVE10, which came from the call
  // just before, and not FLAT50, which stood when both were sent.
  const answers = ['SAVE10', 'NOSUCH'].map((coupon) => send('APPLY_COUPON', {coupon}, context()));
  expect(await Promise.all(answers)).toMatchObject([{cart: {}}, refused]);
  expect(codes()).toEqual(['SAVE10']);
});

test('without network the code is refused, and without a code nothing is asked', async () => {
  const {length} = shop.requests();
  // Ends before any request, as an empty coupon yields no codes; the shopper is told all the same.
  expect(await send('APPLY_COUPON', {coupon: ''}, context())).toEqual(refused);
  expect(shop.requests()).toHaveLength(length);
  shop.answer('CartManage', {drop: 'request'});
  expect(await send('APPLY_COUPON', {coupon: 'SAVE10'}, context())).toEqual(refused);
  expect(heard.messages).toEqual([refused.error, refused.error]);
});

test('of a list one code is enough, and the last one is reported; other pages keep their data', async () => {
  const screen = openScreen({blockData: {deal: 1}});
  // The list comes as an object with numbered keys, which is read like an array. SAVE10 makes the
  // call succeed, yet NOSUCH is reported as the last one, with a discount of 0.
  const params = {couponList: {0: 'SAVE10', 1: 'NOSUCH'}, updateCartPageStateRequired: false};
  expect(await send('APPLY_COUPON', params, context(screen))).toEqual({cart: getCart()});
  expect([codes(), applied, screen.pageState.blockData]).toEqual([['SAVE10', '(NOSUCH)'], ['NOSUCH'], {deal: 1}]);
  await quietMoment();
  expect(heard.tracked.at(-1)?.params).toMatchObject({couponCode: 'NOSUCH', discountValue: 0});
});

test('removing a code removes all, and the page shows it', async () => {
  await send('APPLY_COUPON', {couponList: ['SAVE10', 'FLAT50']}, context());
  const screen = openScreen();
  // Names only FLAT50, but SAVE10 has to go as well.
  expect(await send('REMOVE_COUPON', {coupon: 'FLAT50'}, context(screen))).toBe(getCart());
  expect([codes(), screen.pageState.blockData]).toEqual([[], getCart()]);
});
