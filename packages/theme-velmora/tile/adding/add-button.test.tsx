/*
 * Checks the cart control of a tile, and the sheets that follow it, against one simulated shop
 * that all tests here share. A test draws tiles, taps controls by their labels, and then waits for
 * the quantity, the cart lines, the messages or the requests that should result. Stock, failing
 * answers and held requests have to be set up before the tap that runs into them. Several tests
 * let the recommendation route fail, so that no sheet lies beside the stepper under test.
 */
import {act, screen, waitFor, within} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {heard, quietMoment} from '#/commerce/cart-changes/testing';
import {cartLines, productNamed} from '#/commerce/product/testing';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {isCovered} from '#/platform/overlays/testing';
import {pause} from '#/platform/time';
import {setSettings} from '../../settings/settings';
import {useLastAppliedFilterStore} from '../../stores/stores';
import {drawTiles, GRID, HOME, openTileShop, savePincode, tap, tileOf, tracked} from '../testing';

const shop = await openTileShop();

const POST_ATC = '/svc/backend/recommendation/post-atc';
/**
 * Lets the time pass inside act, so that updates arriving meanwhile are applied before the next
 * check.
 */
const settle = (ms: number) => act(() => pause(ms));
/**
 * The lookup fails on two matches as well as on none, so a test with several steppers on the page
 * has to name the tile in `inside`.
 */
const shows = (quantity: number, inside: HTMLElement = document.body) =>
  waitFor(() => expect(within(inside).getByTestId('tile-quantity').textContent).toBe(String(quantity)));
const gone = (testId: string) => waitFor(() => expect(screen.queryByTestId(testId)).toBeNull());
/**
 * A missing plus stands for a missing stepper. It is looked for on the whole page, so one other
 * tile with a stepper would keep this waiting.
 */
const emptied = () => waitFor(() => expect(screen.queryByLabelText('Increase quantity')).toBeNull());

test('an add draws its own tile and no other, and the stepper leads back to the button', async () => {
  const products = await Promise.all(['brisko-lamb', 'tug-rope', 'glow-ball'].map(productNamed));
  useLastAppliedFilterStore.getState().setLastAppliedFilter('Ropes');
  const {drawn} = drawTiles(products, GRID);
  await settle(50);
  // Forgets the first draws, for which the pause above leaves time. What is left at the end comes
  // from the taps alone: [1], the index of the rope.
  drawn.clear();
  tap('Add to cart', tileOf(products[1]!));
  await shows(1);
  // The press copies the last applied filter into the app storage before it adds anything.
  expect(appStorageApi().getState().appliedCategoryFilter).toBe('Ropes');
  tap('Increase quantity');
  await shows(2);
  tap('Decrease quantity');
  await shows(1);
  tap('Decrease quantity');
  await emptied();
  expect([cartLines(), [...drawn]]).toEqual([[], [1]]);
});

// Both rows stop at 2. For the rope the stepper itself refuses: a stock of 2 is not above a
// quantity of 2, so it tells the shopper and sends no change. The pattern for the other row
// accepts any message with 2 as a number of its own, so 12 would not pass.
test.each([
  ['the stock', 'tug-rope', 'Only 2 quantity left of this item'],
  ["the store's limit", 'limited-kennel', expect.stringMatching(/\b2\b/)],
])('plus stops at %s and says so', async (_, handle, told) => {
  shop.setStock('tug-rope', 2);
  shop.answer(POST_ATC, {status: 500});
  drawTiles([await productNamed(handle)], GRID);
  tap('Add to cart');
  await shows(1);
  tap('Increase quantity');
  await shows(2);
  tap('Increase quantity');
  await waitFor(() => expect(heard.messages).toEqual(['Added to cart', 'Cart updated', told]));
  await shows(2);
});

test('the keyboard goes on at the control that takes the place of the other', async () => {
  shop.answer(POST_ATC, {status: 500});
  drawTiles([await productNamed('tug-rope')], GRID);
  const hasFocus = (name: string) => waitFor(() => expect(document.activeElement).toBe(screen.getByLabelText(name)));
  // The second pair needs the unit that the first one has added: minus takes it out, and the
  // button returns.
  for (const [pressed, next] of [
    ['Add to cart', 'Increase quantity'],
    ['Decrease quantity', 'Add to cart'],
  ] as const) {
    act(() => screen.getByLabelText(pressed).focus());
    tap(pressed);
    await hasFocus(next);
  }
});

test('the second of two quick taps presses nothing of the control that has come, and the first one counts at once', async () => {
  shop.answer(POST_ATC, {status: 500}, 2);
  drawTiles([await productNamed('brisko-chicken')], GRID);
  const covers = (name: string) => isCovered(screen.getByLabelText(name));
  for (const [pressed, next] of [
    ['Add to cart', 'Decrease quantity'],
    ['Decrease quantity', 'Add to cart'],
  ] as const) {
    expect(covers(pressed)).toBe(false);
    tap(pressed);
    await screen.findByLabelText(next);
    // The cover has to lie there as soon as the new control is found, or a second tap would reach
    // it. The next check sees it go by itself.
    expect(covers(next)).toBe(true);
    await waitFor(() => expect(covers(next)).toBe(false));
  }
  tap('Add to cart');
  await shows(1);
  // The shopper's next tap on the control of another size is no second one.
  tap('3 kg');
  // The cover is keyed by the variant, so another size mounts a new one that has seen no swap.
  expect(covers('Add to cart')).toBe(false);
});

test('quick taps on a step of the stepper make one change', async () => {
  shop.answer(POST_ATC, {status: 500});
  drawTiles([await productNamed('tug-rope')], GRID);
  tap('Add to cart');
  await shows(1);
  // The add has sent requests too; only those after this point are counted.
  const before = shop.requests('CartManage').length;
  for (const step of ['Increase quantity', 'Decrease quantity']) {
    // While the answer is held, the first change stays under way and all three taps fall into it.
    const release = shop.hold('CartManage');
    for (let taps = 0; taps < 3; taps++) tap(step);
    await settle(50);
    release();
    await shows(step === 'Increase quantity' ? 2 : 1);
    await act(quietMoment);
  }
  expect(shop.requests('CartManage').length - before).toBe(2);
});

test('plus goes on for a bed that is made to order', async () => {
  // Their sheet would bring a second stepper.
  shop.answer(POST_ATC, {status: 500});
  drawTiles([await productNamed('cedar-bed')], GRID);
  tap('Add to cart');
  await shows(1);
  tap('Increase quantity');
  await shows(2);
  expect(cartLines()).toEqual(['2 × M']);
});

test.each([
  ['the button', 'tug-rope', GRID, 'Add to cart', undefined],
  ['the size sheet', 'park-harness', GRID, 'ADD TO CART', 'size-sheet'],
  ['the sheet of a slow add', 'tug-rope', HOME, 'Add to Cart', 'quick-add-sheet'],
])('two quick taps on %s add one piece', async (_, handle, kind, words, sheet) => {
  drawTiles([await productNamed(handle)], kind);
  // The answer takes 600, longer than the 500 after which a press on a home tile opens the
  // quick-add sheet, and only then fails.
  if (sheet === 'quick-add-sheet') shop.answer('POST /api/*', {status: 400, delay: 600});
  if (sheet) tap('Add to cart');
  const inside = sheet ? await screen.findByTestId(sheet) : document.body;
  tap(words, inside);
  tap(words, inside);
  await waitFor(() => expect(cartLines()).toHaveLength(1));
  // One line is there as soon as the first add is through. A second add would show later, as
  // another line or a higher quantity, so the cart is read again after a pause.
  await settle(400);
  expect(cartLines()).toEqual([expect.stringMatching(/^1 × /)]);
});

test('recommendations follow an add, can be added in turn, and come no more often than the shop has set', async () => {
  // The chicken's sheet uses up the single one allowed, so the lamb's add further down must bring
  // none.
  setSettings({postATCRecMaxDrawerCount: '1'});
  const [chicken, lamb] = [await productNamed('brisko-chicken'), await productNamed('brisko-lamb')];
  drawTiles([chicken, lamb], GRID);
  tap('Add to cart', tileOf(chicken));
  const card = await screen.findByTestId('recommendation-nuvvet-dental-chew');
  tap('Add to cart', card);
  await shows(1, card);
  // The line added last stands first.
  expect(cartLines()).toEqual(['1 × Pack of 7', '1 × 1 kg']);
  // The one request is the chicken's. A card that is itself a recommendation ends its press before
  // asking for more.
  expect(shop.requests(POST_ATC)).toHaveLength(1);
  tap('Close');
  await gone('added-sheet');

  tap('Add to cart', tileOf(lamb));
  await shows(1, tileOf(lamb));
  await quietMoment();
  expect(screen.queryByTestId('added-sheet')).toBeNull();
  // Still one event after two adds, because a refused claim returns before tracking. The item is
  // the product that was added, not the one recommended.
  expect(tracked('view_post_atc_recommendations')).toMatchObject([{item_id: '1001', item_sku: 'VEL-1001-1', value: 299}]);
});

test('recommendations that come after the shopper has chosen another size open no sheet, nor on the way back', async () => {
  drawTiles([await productNamed('brisko-chicken')], GRID);
  const release = shop.hold(POST_ATC);
  tap('Add to cart');
  await shows(1);
  tap('3 kg');
  release();
  // The event is tracked before the press compares the sizes, so it shows that the late answer has
  // been dealt with, even though no sheet opens.
  await waitFor(() => expect(tracked('view_post_atc_recommendations')).toHaveLength(1));
  await settle(50);
  tap('1 kg');
  await shows(1, screen.getByTestId('tile-brisko-chicken'));
  // A sheet whose code is still being loaded must not pass for one that stays away.
  await act(() => vi.dynamicImportSettled());
  await settle(300);
  expect(screen.queryByTestId('added-sheet')).toBeNull();
});

test('the sheet of a slow add opens the size that is chosen in it', async () => {
  drawTiles([await productNamed('brisko-chicken')], HOME);
  // With the add held, the timer finds nothing in the cart and opens the sheet.
  const release = shop.hold('POST /api/*');
  tap('Add to cart');
  const sheet = await screen.findByTestId('quick-add-sheet');
  tap('3 kg', sheet);
  tap('Brisko Chicken Kibble', sheet);
  const variantId = 'gid://shopify/ProductVariant/100102';
  await waitFor(() => expect(heard.opened).toMatchObject([{params: {variantId}}]));
  release();
  await waitFor(() => expect(cartLines()).toHaveLength(1));
});

test('an add whose answer is lost ends with one unit', async () => {
  drawTiles([await productNamed('brisko-lamb'), await productNamed('tug-rope')], HOME);
  tap('Add to cart', screen.getByTestId('tile-brisko-lamb'));
  await shows(1);
  shop.answer('CartManage', {drop: 'answer'});
  // The lamb shows its stepper by now, so the rope's button is the only one with this label.
  tap('Add to cart');
  await shows(1, screen.getByTestId('tile-tug-rope'));
  await waitFor(() => expect(heard.messages).toEqual(['Added to cart', 'Added to cart']));
  // The first character of a line is its quantity, as in "1 × M".
  expect(cartLines().map((line) => line[0])).toEqual(['1', '1']);
});

test.each([
  ['fail', (route: string) => void shop.answer(route, {status: 500}, 100)],
  ['never answer', (route: string) => shop.hold(route)],
])('while the backend and the delivery service %s, a tile still sells', async (_, spoil) => {
  const releases = ['/svc/backend/*', '/svc/promise/*'].map(spoil);
  setSettings({showEDDonCollection: '1'});
  savePincode('110001');
  drawTiles([await productNamed('brisko-chicken')], GRID);
  tap('Add to cart');
  await shows(1);
  tap('Increase quantity');
  await shows(2);
  // Each service is asked once: the tap on plus asks for no recommendations, and the failure is
  // not followed by another try.
  expect([shop.requests(POST_ATC).length, shop.requests('/svc/promise/edd').length]).toEqual([1, 1]);
  expect([screen.queryByTestId('added-sheet'), screen.queryByText(/Superfast/)]).toEqual([null, null]);
  // Only the held routes hand back a release; the failing ones give undefined.
  for (const release of releases) release?.();
});

test('a failed add opens no sheet', async () => {
  // Read before the stock drops to 0, so the tile still offers its button and the add is refused
  // only after the tap.
  const chicken = await productNamed('brisko-chicken');
  shop.setStock('brisko-chicken/1 kg', 0);
  drawTiles([chicken], GRID);
  tap('Add to cart');
  await waitFor(() => expect(heard.messages).toHaveLength(1));
  await settle(100);
  expect([heard.messages[0] === 'Added to cart', screen.queryByTestId('added-sheet')]).toEqual([false, null]);
});

test.each([
  ['quick', false],
  ['slow', true],
])('emptying a home tile after a %s add opens no sheet', async (_, isSlow) => {
  drawTiles([await productNamed('tug-rope')], HOME);
  const release = shop.hold('POST /api/*');
  tap('Add to cart');
  if (isSlow) await screen.findByTestId('quick-add-sheet');
  release();
  await shows(1);
  // Longer than the 500 of the quick-add timer, so in the quick row it has run out and found the
  // variant in the cart.
  await settle(600);
  tap('Decrease quantity');
  await emptied();
  await settle(100);
  // With the button back, a quick-add sheet would belong to the shown control again. It stays away
  // because it was closed when the stepper came, not merely hidden.
  expect(screen.queryByTestId('quick-add-sheet')).toBeNull();
});

test("a product with a size chart is added from its sheet, and the page's own variant stays", async () => {
  vi.spyOn(HTMLMediaElement.prototype, 'play').mockResolvedValue();
  const variant = {node: {id: 'of the page'}};
  const {page} = drawTiles([await productNamed('park-harness')], GRID, {variant});
  tap('Add to cart');
  const sheet = await screen.findByTestId('size-sheet');
  expect(sheet.textContent).toContain('* We recommend a size larger than');
  const priceOfS = within(sheet).getAllByText(/^₹\d+/)[0]!.textContent;
  tap('M', sheet);
  expect(within(sheet).getAllByText(/^₹\d+/)[0]!.textContent).not.toBe(priceOfS);

  tap('Size chart', sheet);
  await within(sheet).findByText('How to Measure');
  for (const words of ['How to Measure', 'Size Chart', 'Close']) tap(words, sheet);
  // Looking through the size chart must add nothing.
  expect(cartLines()).toEqual([]);
  tap('ADD TO CART', sheet);
  await gone('size-sheet');
  // The sheet chose M for itself: the page keeps the very variant it was given, and no product was
  // opened.
  expect([cartLines(), page.getState().variant, heard.opened]).toEqual([['1 × M'], variant, []]);
  await quietMoment();
  // Only the first four events are compared, whatever the add tracks after them.
  expect(heard.tracked.map(({event}) => event).slice(0, 4)).toEqual([
    'view_size_bottom_drawer',
    'view_size_chart',
    'view_video_highlight',
    'view_size_chart',
  ]);
});
