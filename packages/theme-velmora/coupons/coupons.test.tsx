/*
 * Draws the cart lines, the coupon row and the coupon list over a test shop, and compares the
 * codes and products of the stored cart with what the shopper sees. `openPage` or `fillCart` sets
 * up the cart, `applyFromList` chooses a code, and `changed` waits until that change has run its
 * course. An answer meant for the first offers request has to be set before the cart is drawn,
 * since drawing asks for the offers. The last two tests call `SectionCouponList` and `saveLine`
 * directly and need no page.
 */
import {act, fireEvent, screen, waitFor, within} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {getCart} from '#/commerce/cart/stored-cart';
import {variantId} from '#/commerce/cart/testing';
import {heard} from '#/commerce/cart-changes/testing';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {deviceStore} from '#/platform/storage';
import {numberOf} from '../cart/gifts/gift-actions';
import {backend, comeBack, comeBackNextMorning, drawCart, fillCart, openCartShop, settle, storedLines} from '../cart/testing';
import {useAttempt} from '../checkout/attempt/state';
import {tap, tracked} from '../tile/testing';
import {addedBxgyProductDetails, getBxgyProductDetails, storeBxgyRecord} from './bxgy';
import {useCouponChanges} from './change-state';
import {saveLine} from './save-line';
import {SectionCouponList} from './sections';

const shop = await openCartShop();
const OFFERS = backend('/offers/v4/personalize/app');
/**
 * A code that the cart holds but marks as not applicable counts as absent. Without a cart the
 * result is undefined, so an expected empty list also proves that there is a cart.
 */
const codes = () => getCart()?.discountCodes?.flatMap(({code, applicable}) => (applicable ? [code] : []));

/**
 * Waits for the counter to rise before it waits for zero: the zero from before the change would
 * otherwise pass for its end. The counter is read every 2 ms because a short change could fall
 * between two slower looks.
 */
async function changed() {
  await waitFor(() => expect(useCouponChanges.getState().running).toBeGreaterThan(0), {interval: 2});
  await waitFor(() => expect(useCouponChanges.getState().running).toBe(0), {timeout: 5000});
  // Time for a line to be taken out by mistake.
  await settle(200);
}

/**
 * The row reads "Apply Coupon" as long as it has no offer to show, so the text's going tells that
 * the offers have come. Tests in which the offers fail draw the cart themselves, as this wait
 * could time out there.
 */
async function openPage(lines: Record<string, number>, code?: string) {
  await fillCart(shop, lines, code);
  drawCart('shopify/cart-line-items', 'shopify/apply-coupon', 'shopify/apply-coupon-modal');
  await waitFor(() => expect(screen.queryByText('Apply Coupon')).toBeNull());
}

/**
 * Ends with `changed`, so even a code that is refused has to start a change, or the wait fails.
 */
async function applyFromList(code: string, how: 'typed' | 'tile') {
  tap('View all Coupons');
  const field = await screen.findByTestId('coupon-input');
  if (how === 'typed') {
    fireEvent.change(field, {target: {value: code}});
    fireEvent.click(screen.getByTestId('submit-coupon'));
  } else {
    // The pattern takes one digit, so tiles from the eleventh on would not be found.
    const tiles = await screen.findAllByTestId(/^coupon-item-\d$/);
    tap(
      'Apply',
      tiles.find((tile) => within(tile).queryByText(code)),
    );
  }
  await changed();
}

test('the best coupon is applied and removed from the row; row and list share one request', async () => {
  await openPage({'brisko-chicken': 3});
  screen.getByText('Save ₹90 on this order!');
  // The match also demands a list of exactly one request, which is what proves the sharing.
  expect(shop.requests(OFFERS).map(({body}) => body)).toMatchObject([
    {page_name: 'cart', quantity: [3], email: null, brands: ['Brisko'], line_items: [{price: '897.0'}]},
  ]);
  // A fired click does not move the focus as a real press does. It is set here so that the test
  // can see it pass to the remove button, which takes this button's place.
  act(() => screen.getByTestId('apply-coupon-button').focus());
  fireEvent.click(screen.getByTestId('apply-coupon-button'));
  await changed();
  for (const text of ['YOU SAVED ₹90', 'SAVE10 applied', '₹90 saved!']) screen.getByText(text);
  expect(tracked('coupon_applied')).toMatchObject([{amount_saved: 90, coupon_code: 'SAVE10', source: 'Coupon List Page'}]);
  await waitFor(() => expect(screen.queryByText('Yay!')).toBeNull(), {timeout: 4000});
  expect(document.activeElement).toBe(screen.getByTestId('coupon-remove-button'));
  tap('Remove');
  await changed();
  expect([codes(), tracked('coupon_removed')]).toMatchObject([[], [{coupon_code: 'SAVE10'}]]);
});

// The cart starts with FLAT50, so the first check also shows that the new code replaces the old
// one.
test.each(['typed', 'tile'] as const)('a free product comes with its code (%s), and goes with it', async (how) => {
  await openPage({'brisko-chicken': 1}, 'FLAT50');
  await applyFromList('TREATFREE', how);
  expect([codes(), storedLines()]).toEqual([['TREATFREE'], {'brisko-chicken': 1, 'bxgy-biscuit': 1}]);
  // Parsed twice, because the stored text is a JSON string that itself holds JSON.
  const record = JSON.parse(JSON.parse((await deviceStore.get(addedBxgyProductDetails))!));
  screen.getAllByText(record.banner);
  tap('Remove');
  await changed();
  expect([codes(), storedLines(), await getBxgyProductDetails()]).toEqual([[], {'brisko-chicken': 1}, undefined]);
  // The stored cart was checked above; this makes sure that the line has left the screen too.
  expect(screen.getAllByTestId('cart-item-title')).toHaveLength(1);
});

// Each case ends with the lines it began with and without a record; only the code differs. With
// two biscuits in the cart the code holds, yet the quantity stays 2 and does not become 3.
test.each([
  ['takes out the product that it has put in', {'gift-mouse': 1}, []],
  ["leaves the shopper's own line of that product", {'bxgy-biscuit': 1}, []],
  ["leaves the shopper's own line when only a part of it is free", {'brisko-chicken': 1, 'bxgy-biscuit': 2}, ['TREATFREE']],
])('a buy-x-get-y code %s', async (_, lines, applied) => {
  await fillCart(shop, lines);
  drawCart('shopify/cart-line-items', 'shopify/apply-coupon', 'shopify/apply-coupon-modal')
    .page.getState()
    .setPageStateVar('applyCouponModalVisible', true);
  fireEvent.change(await screen.findByTestId('coupon-input'), {target: {value: 'TREATFREE'}});
  fireEvent.click(screen.getByTestId('submit-coupon'));
  await changed();
  expect([codes(), storedLines(), await getBxgyProductDetails()]).toEqual([applied, lines, undefined]);
});

test('a free product whose code got lost with the network leaves the cart when the page is back in front, unless it is being paid', async () => {
  await openPage({'brisko-chicken': 1});
  const online = fetch;
  // The network fails from the moment the biscuit is in the stored cart. The product therefore
  // gets in, and the request for its code is lost.
  const isIn = () => storedLines()['bxgy-biscuit'] === 1;
  vi.stubGlobal('fetch', (...sent: Parameters<typeof fetch>) =>
    isIn() ? Promise.reject(new TypeError('offline')) : online(...sent),
  );
  await applyFromList('TREATFREE', 'typed');
  await waitFor(() => expect(heard.messages).toContainEqual(expect.stringContaining('try again')));
  vi.stubGlobal('fetch', online);
  // A running payment attempt has to hold back the removal, and the pause below gives a wrong
  // removal time to show. Once the attempt ends, the line goes without another return to the page.
  useAttempt.setState({isRunning: true});
  await comeBack();
  await settle(200);
  expect([codes(), isIn()]).toEqual([[], true]);
  act(() => useAttempt.setState({isRunning: false}));
  await waitFor(() => expect(storedLines()).toEqual({'brisko-chicken': 1}));
});

test.each([
  ['unknown', 'NOPE', true, []],
  ['known, and not for this cart', 'WELCOME', false, ['Coupon is not valid for this cart']],
])('a code that is %s is refused once, and the list stays open with an empty field', async (_, code, isWrong, messages) => {
  await openPage({'brisko-chicken': 1});
  await applyFromList(code, 'typed');
  expect(Boolean(screen.queryByText('Wrong coupon code'))).toBe(isWrong);
  expect([screen.getByTestId<HTMLInputElement>('coupon-input').value, heard.messages]).toEqual(['', messages]);
  // The empty list proves that no applied coupon was tracked. The counts 4 and 3 come from the one
  // opening of the list, and the refusal does not track a second.
  expect([tracked('coupon_applied'), tracked('view_coupon_list')]).toMatchObject([
    [],
    [{enabled_coupon_count: 4, disabled_coupon_count: 3}],
  ]);
});

test.each([
  ['unknown', 'NOPE', {'brisko-chicken': 1}, 'FLAT50'],
  ['unknown', 'NOPE', {'brisko-chicken': 1, 'bxgy-biscuit': 1}, 'TREATFREE'],
  ['known, and not for this cart', 'TREATFREE', {'bxgy-biscuit': 1}, 'FLAT50'],
])('a code that is %s leaves the coupon that the cart has (%s, %j, %s)', async (_, code, lines, standing) => {
  await fillCart(shop, lines, standing);
  const biscuit = numberOf(variantId(shop, 'bxgy-biscuit'));
  // `fillCart` puts the biscuit in like any other line. The record marks it as the product that
  // came with the code, and it must be stored before the cart is drawn.
  if (standing === 'TREATFREE') await storeBxgyRecord({pid: '1', vid: biscuit, banner: 'Free'});
  drawCart('shopify/cart-line-items', 'shopify/apply-coupon', 'shopify/apply-coupon-modal');
  await applyFromList(code, 'typed');
  expect([codes(), storedLines()]).toEqual([[standing], lines]);
});

test('offers that did not come are asked for again when the page is back in front, by row and list together', async () => {
  // Only the first request fails. `offersOf` forgets a rejected answer, so the next one can be
  // asked for.
  shop.answer(OFFERS, {status: 500});
  await fillCart(shop, {'brisko-chicken': 3});
  drawCart('shopify/cart-line-items', 'shopify/apply-coupon', 'shopify/apply-coupon-modal');
  await waitFor(() => expect(shop.requests(OFFERS)).toHaveLength(1));
  await settle(200);
  expect(screen.queryByText('Save ₹90 on this order!')).toBeNull();
  await comeBack();
  await screen.findByText('Save ₹90 on this order!');
  // One failed and one good request: had row and list asked separately, there would be more.
  expect(shop.requests(OFFERS)).toHaveLength(2);
});

test('coupons that have ended overnight leave an open cart, row and list alike, and stay while they cannot be read again', async () => {
  await openPage({'brisko-chicken': 3});
  screen.getByText('Save ₹90 on this order!');
  const {world} = shop.context();
  // SAVE10 ends in the shop while the open page still shows it. The first renewal then fails, so
  // the ₹90 must stay.
  world.discounts = world.discounts.filter(({code}) => code !== 'SAVE10');
  shop.answer(OFFERS, {status: 500});
  await comeBackNextMorning();
  await waitFor(() => expect(shop.requests(OFFERS)).toHaveLength(2));
  await settle(200);
  screen.getByText('Save ₹90 on this order!');

  // The second renewal succeeds. That makes three requests in all: the first list, the failed
  // renewal and this one.
  await comeBack();
  await screen.findByText('Save ₹50 on this order!');
  tap('View all Coupons');
  await screen.findByTestId('coupon-input');
  expect([screen.queryByText('SAVE10'), shop.requests(OFFERS).length]).toEqual([null, 3]);
});

test('without the offers service a code can still be typed', async () => {
  // Nine failures cover the list and the lookup of the typed code. `getBxgyCouponFromText` then
  // gives false, and the code is still tried on the cart, without the spaces around it.
  shop.answer(OFFERS, {status: 503}, 9);
  await fillCart(shop, {'brisko-chicken': 1});
  drawCart('shopify/apply-coupon', 'shopify/apply-coupon-modal');
  tap('Apply Coupon');
  await screen.findByText('No coupons available at the moment');
  fireEvent.change(screen.getByTestId('coupon-input'), {target: {value: ' FLAT50 '}});
  fireEvent.click(screen.getByTestId('submit-coupon'));
  await screen.findByText('FLAT50 applied');
});

test('without the offers service the applied coupon is known by the code that is shown', async () => {
  // The cart has FLAT50, which the filter below shows as FLAT. The listed "flat" matches that
  // shown form with case ignored, though it differs from the cart's own code.
  addFilter('shopify-coupons-list', 'test', () => [{coupon: 'flat', description: '₹50 off'}]);
  addFilter('corvana-coupon-title-display', 'test', (code: string) => code.replace(/50$/, ''));
  shop.answer(OFFERS, {status: 503}, 9);
  await fillCart(shop, {'brisko-chicken': 1}, 'FLAT50');
  drawCart('shopify/apply-coupon', 'shopify/apply-coupon-modal');
  tap('View all Coupons');
  expect((await screen.findByTestId('coupon-item-0')).textContent).toContain('Applied');
});

const one = [{couponCode: 'A'}];

// Titles go by place, so "Other coupons" keeps its name when the enabled list is empty, while a
// single section has none. Without the service, `enabled` is ignored and the default list is split
// by `isValid`, usable coupons first.
test.each([
  [{food_coupons: one}, [], true, [undefined]],
  [{enabled: [], disabled: one, food_coupons: one}, [], true, ['Other coupons', 'Food offers']],
  [{enabled: one}, [{isValid: false}, {isValid: true}], false, ['Exclusive offers for you', 'Other coupons']],
  [{enabled: one}, [{isValid: true}], false, [undefined]],
  [{enabled: one}, null, false, []],
])('%j and the default list %j, from the service: %s, give the sections %j', (lists, defaults, usingAPI, titles) => {
  expect(SectionCouponList(lists, defaults, usingAPI).map(({title}) => title)).toEqual(titles);
});

// The first amount divides the text. "Save ₹5 now, ₹5 later" is split at both ₹5, and only the
// first two pieces are used, so the line ends at "now,". "Rs.20" becomes ₹20 before the search and
// is therefore found ahead of ₹5.
test.each([
  [{saveText: '', saveAppText: 'Save ₹5'}, true, []],
  [{saveText: 'x', saveAppText: 'Save ₹5 now, ₹5 later'}, true, ['Save ', '₹5', ' now,']],
  [{saveText: 'x', saveAppText: 'Add Rs.20 for ₹5'}, false, ['Add ', '₹20', ' for ₹5']],
  [{saveText: 'x', saveAppText: 'Free treats'}, true, ['Free treats']],
])('the save line of %j, usable: %s', (coupon, isUsable, parts) => {
  expect(saveLine(coupon, isUsable, true)).toEqual(parts);
});
