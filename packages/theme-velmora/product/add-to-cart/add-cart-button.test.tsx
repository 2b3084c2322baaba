/*
 * Drives the add-to-cart bar of a product page as a shopper would and compares what is shown with
 * what the cart, the messages and the tracked events hold. One shop is opened for the whole run; a
 * test changes its stock, prices or answers in place, opens a page, taps, and waits for the
 * outcome. The expectations start from an empty cart and no messages, while requests are counted
 * as a difference. Where something must not happen, the test first lets things settle, since an
 * early look would pass for the wrong reason.
 */
import {act, screen, waitFor, within} from '@testing-library/react';
import {expect, test} from 'vitest';
import {getCart} from '#/commerce/cart/stored-cart';
import {heard, listed, quietMoment, send, trackedEvents} from '#/commerce/cart-changes/testing';
import {isCovered} from '#/platform/overlays/testing';
import {queryClient} from '#/platform/query';
import {listen} from '#/platform/reader/testing';
import {setSettings} from '../../settings/settings';
import {useProductRecommendationStore} from '../../stores/stores';
import {tap, tracked} from '../../tile/testing';
import {PRESCRIPTION_KEY, prescriptionOf} from '../prescription-attribute';
import {bought, openBuyingShop, openProduct, tapId, textOf} from '../test-page';

const shop = await openBuyingShop();

/**
 * Gives the shop's own variant records, looked up at the time of the call, so an assignment to one
 * changes what the shop sells. An unknown handle throws here.
 */
const variantsOf = (handle: string) => shop.context().world.products.find((one) => one.handle === handle)!.variants;
/**
 * Null when there is no sheet, so a test can assert its absence without a throw.
 */
const sheet = () => screen.queryByTestId('added-sheet');
const press = () => tapId('add-to-cart-button');
const settled = () => act(quietMoment);
const attach = (value: string) => send('UPDATE_CART_CUSTOM_ATTRIBUTES', {cartCustomAttributes: [{key: PRESCRIPTION_KEY, value}]});

/** With its recommendation at hand. */
async function openReady(handle: string) {
  // The tap must not come before the recommendations have been answered, or a missing sheet could
  // just mean a late answer. Idle queries alone are not enough: the quiet moment lets their
  // results reach the page.
  const opened = await openProduct(handle);
  await waitFor(() => expect(queryClient.isFetching()).toBe(0));
  await settled();
  return opened;
}

// 450 of 500 saves 50, which is 10%. An equal earlier price is shown without a saving, and one
// below the price, 199 against 249, is not shown at all.
test.each([
  [{}, 450, 500, '₹450MRP ₹50010% OFF'],
  [{showDiscountInRupees: '1'}, 450, 500, '₹450MRP ₹500₹50 OFF'],
  [{doNotShowAnyDiscount: '1'}, 450, 500, '₹450MRP ₹500'],
  [{}, 499.5, undefined, '₹499.5'],
  [{}, 249, 249, '₹249MRP ₹249'],
  [{}, 249, 199, '₹249'],
])('with %j, %d of %s reads %s', async (settings, price, compareAtPrice, text) => {
  setSettings(settings);
  Object.assign(variantsOf('tug-rope')[0]!, {price, compareAtPrice});
  await openProduct('tug-rope');
  expect(textOf('price-section')).toBe(text);
});

test('the first add of a kind opens the recommendations; then the counter shows, has the focus, and the choice stands', async () => {
  await openReady('brisko-chicken');
  tapId('variant-card-3 kg');
  // The button goes away once the product is in the cart. It is given the focus first, so that the
  // test can see the focus move to the counter instead of getting lost.
  act(() => screen.getByTestId('add-to-cart-button').focus());
  press();
  tap('Close', await screen.findByTestId('added-sheet'));
  expect(document.activeElement).toBe(screen.getByLabelText('Increase quantity'));
  expect([textOf('add-to-cart-counter'), textOf('price-section')]).toEqual(['1', expect.stringMatching(/^3 kg/)]);

  // The count belongs to the chosen variant: 1 kg is not in the cart yet, so the button is back
  // and can be pressed again.
  tapId('variant-card-1 kg');
  press();
  await screen.findByTestId('add-to-cart-counter');
  await settled();
  expect([bought().sort(), sheet()]).toEqual([['1 × brisko-chicken/1 kg', '1 × brisko-chicken/3 kg'], null]);
  // A list must match in length too, so this also proves that the second add tracked no further
  // view.
  expect(tracked('view_post_atc_recommendations')).toMatchObject([{item_sku: variantsOf('brisko-chicken')[1]!.sku}]);
});

test('the recommendations also open when they come while the store still adds', async () => {
  // Held before the page opens, because the page asks for recommendations on its own and not on
  // the tap.
  const recommend = shop.hold('POST /svc/backend/recommendation/post-atc');
  await openProduct('brisko-chicken');
  const add = shop.hold('POST /api/*');
  press();
  recommend();
  await waitFor(() => expect(queryClient.isFetching({queryKey: ['getOnePostATC']})).toBe(0));
  await settled();
  // The recommendations are there but the add is still unanswered, and the sheet opens only after
  // a successful add.
  expect(sheet()).toBeNull();
  add();
  await screen.findByTestId('added-sheet');
});

test('a bed that is made to order can be bought twice, but not by the second of two quick taps', async () => {
  await openReady('cedar-bed');
  expect(isCovered(screen.getByTestId('add-to-cart-button'))).toBe(false);
  press();
  const counter = await screen.findByTestId('add-to-cart-counter');
  // The counter takes the button's place, so the second of two quick taps would land on it. It is
  // covered at first and takes taps only a little later.
  expect(isCovered(counter)).toBe(true);
  await waitFor(() => expect(isCovered(counter)).toBe(false));
  // Listening begins after the first add, so only the new count, 2, is expected to be read out.
  const said = listen();
  tap('Increase quantity');
  await waitFor(() => expect([bought(), said]).toEqual([['2 × cedar-bed/M'], ['2']]));
});

// The troubles are functions because they must strike after the page has loaded: the page still
// offers the product when the store no longer gives it.
test.each([
  ['refuses', () => (variantsOf('brisko-chicken')[0]!.stock = 0)],
  ['cannot be reached', () => shop.answer('POST /api/*', {drop: 'request'}, 20)],
])(
  'when the store %s, the shopper is told and nothing cheers',
  async (_name, trouble) => {
    await openReady('brisko-chicken');
    trouble();
    press();
    // An unreachable store takes longer to be reported, hence the wider wait, which has to stay
    // below the 10 seconds the test itself may take.
    await waitFor(() => expect(heard.messages).toHaveLength(1), {timeout: 8000});
    await settled();
    expect([bought(), sheet(), trackedEvents().includes('add_to_cart')]).toEqual([[], null, false]);
    expect(heard.messages).not.toContain('Added to cart');
  },
  10_000,
);

test.each(['plush-duck', 'renal-diet', 'vet-visit'])('"OUT OF STOCK" on %s buys nothing', async (handle) => {
  // A cart with a prescription is set up first, so that the diet would take its separate way of
  // adding if stock were not checked before it.
  await send('ADD_TO_CART_V2', listed(shop, 'tug-rope'));
  await attach('https://files.example/rx.png');
  for (const variant of variantsOf(handle)) Object.assign(variant, {stock: 0, backOrder: false});
  await openReady(handle);
  // Counted only once the page is ready, so that the requests of opening it are left out.
  const before = shop.requests().length;
  tap('OUT OF STOCK');
  await settled();
  expect([shop.requests().length - before, sheet()]).toEqual([0, null]);
});

test.each([
  ['https://files.example/rx.png', 'https://files.example/rx.png'],
  ['false', undefined],
])('two taps on a diet add one; with "%s" on the cart its line carries %s', async (onCart, onLine) => {
  await send('ADD_TO_CART_V2', listed(shop, 'tug-rope'));
  await attach(onCart);
  await openProduct('renal-diet', ['corvana/buttons']);
  const button = screen.getByTestId('add-to-cart-button');
  // Both clicks fall into one act, with no render in between, so the button's disabled state
  // cannot be what stops the second one.
  act(() => {
    button.click();
    button.click();
  });
  // Two lines: the rope that was sent first and the diet.
  await waitFor(() => expect(bought()).toHaveLength(2));
  await settled();
  const line = getCart()!.lines.nodes.find(({merchandise}) => merchandise.product.handle === 'renal-diet')!;
  expect([line.quantity, prescriptionOf(line)]).toEqual([1, onLine]);
});

test('a refused add with a prescription is told', async () => {
  await send('ADD_TO_CART_V2', listed(shop, 'tug-rope'));
  await attach('https://files.example/rx.png');
  await openReady('renal-diet');
  // The stock runs out after the page has loaded, so the tap goes through and the refusal comes
  // from the store. Only the rope stays in the cart.
  for (const variant of variantsOf('renal-diet')) variant.stock = 0;
  press();
  await waitFor(() => expect(heard.messages).toHaveLength(1));
  expect(bought()).toHaveLength(1);
});

test('the counter stops at the stock, and its last step brings the button back', async () => {
  variantsOf('tug-rope')[0]!.stock = 2;
  await send('ADD_TO_CART_V2', listed(shop, 'tug-rope'));
  await openProduct('tug-rope');
  tap('Increase quantity');
  await waitFor(() => expect(textOf('add-to-cart-counter')).toBe('2'));
  // The count is 2 and so is the stock: the message comes at once, without asking the store.
  tap('Increase quantity');
  expect(heard.messages).toEqual(['Only 2 quantity left of this item']);
  tap('Decrease quantity');
  await waitFor(() => expect(textOf('add-to-cart-counter')).toBe('1'));
  tap('Decrease quantity');
  await screen.findByText('Add to cart');
  expect(bought()).toEqual([]);
});

test('quick taps on a step of the counter make one change', async () => {
  await send('ADD_TO_CART_V2', listed(shop, 'tug-rope'));
  await openProduct('tug-rope');
  const before = shop.requests('CartManage').length;
  // The count goes from 1 to 2, to 1 and to 0, where the counter is gone and has no text. Nine
  // taps in all, but three requests.
  for (const [step, shown] of [
    ['Increase quantity', '2'],
    ['Decrease quantity', '1'],
    ['Decrease quantity', undefined],
  ] as const) {
    // With the answer held back, the second and third taps surely come while the first change is
    // under way.
    const release = shop.hold('CartManage');
    for (let taps = 0; taps < 3; taps++) tap(step);
    await settled();
    release();
    await waitFor(() => expect(screen.queryByTestId('add-to-cart-counter')?.textContent).toBe(shown));
    await settled();
  }
  expect([shop.requests('CartManage').length - before, heard.messages]).toEqual([3, []]);
});

test("the store's refusal of one more is told", async () => {
  await send('ADD_TO_CART_V2', {...listed(shop, 'limited-kennel'), quantity: 2});
  await openProduct('limited-kennel');
  tap('Increase quantity');
  await waitFor(() => expect(heard.messages).toHaveLength(1));
  // The counter keeps the cart's number and not the 3 that was asked for.
  expect(textOf('add-to-cart-counter')).toBe('2');
});

test('a reward cannot be bought, and a service is booked beside the cart', async () => {
  const {unmount} = await openReady('reward-mug');
  expect(screen.getByTestId('add-to-cart-button').getAttribute('aria-disabled')).toBe('true');
  // The first page has to go, or the next one would be looked up beside it.
  unmount();
  await openReady('vet-visit');
  tap('BOOK NOW');
  await waitFor(() => expect(trackedEvents()).toContain('product_buy_now'));
  expect(bought()).toEqual([]);
});

test('a product with a size chart is added through its sheet, in the size that is confirmed there', async () => {
  await openReady('park-harness');
  press();
  const sizes = await screen.findByTestId('size-sheet');
  // The tap has only opened the sheet: nothing is in the cart yet, and the bar makes way while the
  // size is chosen.
  expect([bought(), screen.queryByTestId('add-to-cart-bar')]).toEqual([[], null]);
  act(() => within(sizes).getByRole('radio', {name: 'L'}).click());
  tap('ADD TO CART');
  await screen.findByTestId('add-to-cart-counter');
  await settled();
  expect([bought(), sheet()]).toEqual([['1 × park-harness/L'], null]);
  // The event is sent as the sheet opens, so it names S, the size chosen until then, although L is
  // bought in the end.
  expect(tracked('view_size_bottom_drawer')).toMatchObject([{variant_count: 3, item_variant: 'S'}]);
});

test('a sheet that was left open shows again on the way back to its page, and on no page that is opened later', async () => {
  const {unmount, comeBack} = await openReady('brisko-chicken');
  press();
  await screen.findByTestId('added-sheet');
  unmount();
  // The same product opened anew counts as a later page too: the mark that brings the sheet back
  // is kept per page, not per product.
  for (const handle of ['brisko-chicken', 'tug-rope']) {
    const later = await openReady(handle);
    expect(sheet()).toBeNull();
    later.unmount();
  }
  comeBack();
  await settled();
  // As a tap on a recommended product does.
  act(() => within(sheet()!).getByText('Nuvvet Dental Chew').click());
  await waitFor(() => expect(sheet()).toBeNull());
  // The sheet is only hidden because its page was left. The store still notes it as open, so that
  // it can show again on the way back.
  expect(useProductRecommendationStore.getState().showProductRecommendationModal).toBe(true);
});
