/*
 * Opens whole product pages against a test shop and checks how metafields reach the page state and
 * what they do to the layout. Routes are held, delayed or made to fail, so that answers come in a
 * chosen order. The tests then look at the skeleton, at the stored values, at the messages told,
 * and at whether a late change covers the controls it moves. The shop is shared by the whole file,
 * and several tests edit its products before they open a page.
 */
import {act, screen, waitFor} from '@testing-library/react';
import {beforeEach, expect, onTestFinished, test, vi} from 'vitest';
import {localKeys} from '#/../settings/keys';
import {heard, quietMoment} from '#/commerce/cart-changes/testing';
import {adoptKeys} from '#/corvana-core/settings/keys';
import {isCovered} from '#/platform/overlays/testing';
import {pause} from '#/platform/time';
import {tap} from '../tile/testing';
import {askForOpenedProduct} from './ask-ahead';
import {BLOCKS, bought, openBuyingShop, openProduct, pageDataOf, tapId, textOf} from './test-page';

const shop = await openBuyingShop();

test("the variant's metafields are those of the last choice, whichever answer comes last", async () => {
  // The variants get texts that differ by title, so the stored value tells whose answer it was.
  for (const variant of shop.context().world.products.find(({handle}) => handle === 'park-harness')!.variants) {
    variant.metafields = [{namespace: 'custom', key: 'variant_info', value: `Fits ${variant.title}`}];
  }
  const {page} = await openProduct('park-harness');
  await waitFor(() => expect(page.getState().variantMetafields).toEqual({variant_info: 'Fits S'}));
  // The answer for M is made to take 200 ms, which leaves time to choose L while it is still on
  // its way.
  shop.answer('*/product/variant-metafields', {delay: 200});
  tapId('variant-card-M');
  await waitFor(() => expect(shop.requests('*/product/variant-metafields')).toHaveLength(2));
  // The second request is out but unanswered, so the value of S must still stand.
  expect(page.getState().variantMetafields).toEqual({variant_info: 'Fits S'});
  tapId('variant-card-L');
  // 300 ms outlast the delay of 200 ms. Had the late answer for M been stored over that of L, it
  // would show by now.
  await act(() => pause(300));
  expect(page.getState().variantMetafields).toEqual({variant_info: 'Fits L'});
});

const isHeld = () => screen.queryAllByTestId('product-skeleton').length > 0;

/** On a busy machine the second is over before the test looks. */
let wasHeld = false;
// Vitest runs the function returned here after the test, so no observer outlives its own test.
beforeEach(() => {
  wasHeld = false;
  const watch = new MutationObserver(() => {
    // Once true it stays true for the test, even after the skeleton has gone.
    wasHeld ||= isHeld();
  });
  watch.observe(document.body, {childList: true, subtree: true});
  return () => watch.disconnect();
});

test('what the metafields will move is held until they have come, while the bar sells what it shows', async () => {
  const release = shop.hold('*/product/metafields');
  const {page} = await openProduct('brisko-chicken');
  // The variant's metafields are in by now, so the held product route is what keeps the skeleton
  // up.
  await waitFor(() => expect(page.getState()).toHaveProperty('variantMetafields'));
  expect([wasHeld, textOf('price-section')]).toEqual([true, expect.stringMatching(/^1 kg/)]);
  tapId('add-to-cart-button');
  await waitFor(() => expect(bought()).toEqual(['1 × brisko-chicken/1 kg']));
  // Everything else is held before the metafields are let go. The three selections must therefore
  // appear while the requests that follow are still open.
  const releaseSiblings = shop.hold('*');
  release();
  await waitFor(() => expect(isHeld()).toBe(false));
  expect(screen.getAllByTestId(/^multivariant-selection-\d/)).toHaveLength(3);
  releaseSiblings();
  await screen.findByText('Lamb');

  // Held again, to see what the page shows between the tap on a sibling and the sibling's answer.
  const releaseLamb = shop.hold('*/product/metafields');
  const before = page.getState().metafields;
  tap('Lamb');
  await waitFor(() => expect(shop.requests('*/product/metafields')).toHaveLength(2));
  // The earlier metafields stay in place and no skeleton comes back while the new ones load.
  expect([page.getState().metafields, isHeld()]).toEqual([before, false]);
  releaseLamb();
  await waitFor(() => expect(page.getState().metafields).not.toEqual(before));
});

test('a page finds the answers that were asked for as it opened', async () => {
  const {node} = await pageDataOf('tug-rope');
  // Asks before any page is drawn; the wait below makes sure the request is out before the page
  // opens.
  askForOpenedProduct({action: 'OPEN_INAPP_PAGE', pageId: 'productDetail', params: {productId: node.id}});
  await waitFor(() => expect(shop.requests('*/product/metafields')).toHaveLength(1));
  const {page} = await openProduct('tug-rope');
  await waitFor(() => expect(isHeld()).toBe(false));
  expect(page.getState().metafields).toHaveProperty('primary_label');
  // One request on each route in total means that the page used the earlier answers and sent none
  // of its own.
  expect([shop.requests('*/product/metafields'), shop.requests('VariantMetafields')].map(({length}) => length)).toEqual([1, 1]);
});

test.each([
  ['never come', () => shop.hold('*metafields')],
  ['fail', () => shop.answer('*metafields', {status: 500}, 2)],
])('metafields that %s hold a page for a second at most', async (_, prepare) => {
  prepare();
  await openProduct('tug-rope');
  // Shows that the skeleton was there at all; without this, the wait below would also pass on a
  // page that never held anything.
  expect(wasHeld).toBe(true);
  await waitFor(() => expect(isHeld()).toBe(false));
});

test('metafields that a gap in the network has kept away come by themselves, and what they move takes no quick tap', async () => {
  // Only the interval functions are faked, so the 8 seconds below pass at once while other timers
  // run in real time.
  vi.useFakeTimers({toFake: ['setInterval', 'clearInterval']});
  onTestFinished(() => void vi.useRealTimers());
  shop.answer('*/product/metafields', {status: 503, delay: 1200});
  await openProduct('brisko-chicken');
  const size = await screen.findByTestId('variant-card-3 kg');
  // Waits past the 1200 ms of the failing answer. The page has then settled without metafields: no
  // flavour is shown and the size takes taps.
  await act(() => pause(2000));
  expect([isCovered(size), screen.queryByText('Chicken')]).toEqual([false, null]);
  act(() => void vi.advanceTimersByTime(8000));
  await screen.findAllByText('Chicken');
  // The flavours have just arrived and moved the size, so it must be covered for the moment.
  expect(isCovered(size)).toBe(true);
});

test.each([
  ['dots', 'horizontal', false],
  ['image', 'horizontal', true],
  ['dots', 'middle', true],
])(
  'a size takes taps at once; late metafields with "%s" below the gallery and cards that are "%s" keep them away: %s',
  async (scroller, alignment_of_variant, isKept) => {
    // Added to the shop's product before the page opens, so that the metafields route can answer
    // with them.
    const {metafields} = shop.context().world.products.find(({handle}) => handle === 'park-harness')!;
    for (const [key, value] of Object.entries({scroller, alignment_of_variant}))
      metafields.push({namespace: 'custom', key, value});
    // Two separate holds, so that the effect of each answer can be seen alone.
    const [releaseProduct, releaseVariant] = ['*/product/metafields', '*/product/variant-metafields'].map((route) =>
      shop.hold(route),
    );
    await openProduct('park-harness', ['theme-velmora/product-header', ...BLOCKS]);
    const size = screen.getByTestId('variant-card-M');
    await waitFor(() => expect(isHeld()).toBe(false));
    expect(isCovered(size)).toBe(false);
    releaseVariant!();
    await screen.findByText(/^Fits/);
    // The variant's text has been drawn by now, and it must not cover the size.
    expect(isCovered(size)).toBe(false);
    releaseProduct!();
    await screen.findByText('Velmora Assured');
    // The offers are covered in all three cases; the size only where the scroller or the alignment
    // of the cards moves it.
    expect([size, screen.getByText('Check offers')].map(isCovered)).toEqual([isKept, true]);
  },
);

test('flavours that come late to a food with one size take no tap that was meant for what stood there', async () => {
  const food = shop.context().world.products.find(({handle}) => handle === 'brisko-chicken')!;
  // Leaves the food with a single default variant, so it has no sizes to choose from.
  food.options = [{name: 'Title', values: ['Default Title']}];
  food.variants = [{...food.variants[0]!, title: 'Default Title', options: [{name: 'Title', value: 'Default Title'}]}];
  const release = shop.hold('*/product/metafields');
  await openProduct('brisko-chicken');
  // The answer is let go only after the skeleton has gone, so the flavours come into a page
  // already in use.
  await waitFor(() => expect(isHeld()).toBe(false));
  release();
  expect(isCovered(await screen.findByText('Lamb'))).toBe(true);
});

// The second case is an answer without an error status whose response is empty; it must be told as
// a failure too.
test.each([
  ['metafields', {status: 500}, 'product'],
  ['variant-metafields', {body: {response: {}}}, 'variant'],
])('a failure of %s is told once, however often the page is drawn', async (path, how, whose) => {
  shop.answer(`*/product/${path}`, how);
  const {page} = await openProduct('tug-rope');
  await waitFor(() => expect(heard.messages).toHaveLength(1));
  // A new object with the same content forces another draw without changing the product.
  act(() => page.getState().setBlockData({...(page.getState().blockData as object)}));
  await act(quietMoment);
  expect(heard.messages).toEqual([`Something went wrong ${whose} details`]);
});

test('a build without the Admin key asks for no metafields, and says nothing of it', async () => {
  adoptKeys({});
  await openProduct('tug-rope');
  await act(quietMoment);
  // Put back before the expectation, so that a failed one does not leave the keys empty.
  adoptKeys(localKeys);
  expect([heard.messages, shop.requests('*/product/*metafields')]).toEqual([[], []]);
});
