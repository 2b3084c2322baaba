/*
 * Draws the product page's blocks inside a test page and checks what a shopper's taps lead to:
 * actions sent, cart lines, messages and page state. The kit pages are opened once, before the
 * first test, and the cart tests share a helper that puts a counter and a bar of buttons on one
 * page. Actions are compared by name and in order, since the order in which message and cart
 * appear is part of what the blocks promise.
 */
import {fireEvent, screen, waitFor} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {cartLines} from '#/commerce/product/testing';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {corvana} from '#/corvana-core/registry/corvana';
import {setOption} from '#/corvana-core/settings/build-config';
import {showAlert} from '#/platform/overlays';
import {productEdge} from '../product-tiles/test-tiles';
import {draw, drawPage, fill, heard, lastOf, openKitPages, shownText, tap} from '../test-page';
import * as parts from './components';

// Only `showAlert` is replaced and the rest of the module stays real, so the review test can read
// the alerts as calls. Vitest lifts this call above the imports, so the blocks get the replacement
// too.
vi.mock('#/platform/overlays', async (original) => ({...(await original<object>()), showAlert: vi.fn()}));

const shop = await openKitPages();
const labels = {buyNowText: 'Buy', addCartText: 'Add'};

/**
 * Puts a counter that starts at 3 next to the given bar. The counter writes its 3 into the page by
 * itself, so a bar that reads the page's count adds 3 without a tap on the stepper. The first
 * variant is then set as the page's choice.
 */
async function openBar(View: typeof parts.ActionButtons, attributes = labels) {
  const blockData = await productEdge('cedar-bed');
  const page = await drawPage({View: parts.CounterBlock, attributes: {min_value: '3'}}, {View, attributes, props: {blockData}});
  page.set({variant: blockData.node.variants?.edges[0]});
  return page;
}

// Both clicks are fired without waiting in between, so the second arrives while the first adding
// is still running. A single line starting with "3 ×" shows that it added nothing. The cart is
// offered as the message's button and not opened, hence no OPEN_CART among the actions sent.
test('the count that the shopper sees goes into the cart, once for a double tap', async () => {
  const {sent} = await openBar(parts.ActionButtons);
  const add = screen.getByText('Add');
  fireEvent.click(add);
  fireEvent.click(add);
  await waitFor(() => expect(lastOf(sent, 'SHOW_MESSAGE')?.params).toMatchObject({buttonAction: {action: 'OPEN_CART'}}));
  expect(cartLines()).toEqual([expect.stringMatching(/^3 ×/)]);
  expect(lastOf(sent, 'OPEN_CART')).toBeUndefined();
});

// The same page with its counter at 3 gives two results: the action buttons take the page's count,
// while the customize buttons add 1.
test.each([
  [parts.ActionButtons, /^3 ×/],
  [parts.CustomizeButtons, /^1 ×/],
])('buying tells the outcome and then opens the cart (%#)', async (View, line) => {
  const {sent} = await openBar(View);
  await tap('Buy');
  // The first action sent is left out of the comparison. What counts is that the message precedes
  // the opening of the cart.
  await waitFor(() => expect(sent.slice(1).map(({action}) => action)).toEqual(['SHOW_MESSAGE', 'OPEN_CART']));
  expect(cartLines()).toEqual([expect.stringMatching(line)]);
});

// Neither answer has the status "success", so OPEN_CART must not follow. With a message there are
// two actions, the adding and the message; without one there is just the adding, because a bar
// with no words would tell nothing.
test.each([
  [{status: 'fail', message: 'Sold out'}, ['ADD_TO_CART_V2', 'SHOW_MESSAGE']],
  [{status: 'fail'}, ['ADD_TO_CART_V2']],
])('a buy that ends in %j opens no cart and shows no empty bar', async (answer, actions) => {
  // Stands in for the page's action runner and gives each action the same answer, the message
  // action included.
  const onAction = vi.fn(async (_: {action: string}) => answer);
  await draw(parts.ActionButtons, labels, {onAction});
  await tap('Buy');
  expect(onAction.mock.calls.map(([{action}]) => action)).toEqual(actions);
});

// The attributes arrive as strings, so "false" has to count as out of stock. The button's only
// outcome is the message "Out of Stock", and the Add button is not drawn at all.
test('what is out of stock promises no notice', async () => {
  await draw(parts.ActionButtons, {...labels, in_stock: 'false', enableNotifyMe: '1'});
  await tap('Notify when available');
  expect([heard.messages, screen.queryByText('Add')]).toEqual([['Out of Stock'], null]);
});

// Details open by default and are turned off by the string "false". The sentence looked for is
// built from the saved amount and the percentage: ₹20 and 20% give "₹20 (20%)".
test.each([
  [{}, true],
  [{priceDetailModal: 'false'}, false],
])('the prices of a sale open their details, with %j: %s', async (more, opens) => {
  await draw(parts.ProductData, {
    onSale: true,
    salePrice: '₹80',
    regularPrice: '₹100',
    saved_amount: '₹20',
    salePercentage: '20%',
    ...more,
  });
  await tap('₹80');
  await waitFor(() => expect(shownText()?.includes('Total savings for this product is ₹20 (20%)')).toBe(opens), {timeout: 5000});
});

/**
 * Gives the values S, M and L with the ids s, m and l, so that a test can tell a shown name from a
 * stored id.
 */
const sizes = {variationKey: 'Size', variations: ['S', 'M', 'L'].map((name) => ({id: name.toLowerCase(), variationName: name}))};

// The filter renames L to "Large" for display only: the tap goes by the new text, yet the page
// stores the id "l".
test("an option starts at its default, and a choice is the page's, also one that is crossed out", async () => {
  addFilter('product-detail-page-variation-title', 'test', (title: string) => (title === 'L' ? 'Large' : title));
  const {state} = await draw(parts.ProductVariationBlock, {
    ...sizes,
    defaultOptionValue: 'm',
    availableOptions: {Size: ['s', 'm']},
  });
  expect(state().filter).toEqual({Size: 'm'});
  // Values are numbered from 0, so "kit0-value-2" is L. Its id is missing from the available s and
  // m, which is why it carries the line.
  expect(screen.getByTestId('kit0-value-2').contains(screen.getByTestId('option-cross-line'))).toBe(true);
  await tap('Large');
  expect([state().filter, screen.getByRole('radio', {checked: true}).textContent]).toEqual([{Size: 'l'}, 'Large']);
});

// The type "largeText" swaps the chips for a box with a sheet, so the first tap opens the list and
// the second picks from it.
test('long values are chosen from a list', async () => {
  const {state} = await draw(parts.ProductVariationBlock, {...sizes, variationType: 'largeText'});
  await tap('Select a varient');
  await tap('M');
  expect(state().filter).toEqual({Size: 'm'});
});

// Four digits are refused with a message, and the six-digit code brings up the delivery place.
test('a PIN code is checked, and the same one again after "Change Pin"', async () => {
  setOption('otherServicesBaseUrl', shop.settings.otherServicesBaseUrl);
  await draw(parts.PinCheck);
  fill('PIN Code', '5600');
  await tap('Check');
  expect(heard.messages).toEqual(['Please enter a valid pincode']);
  fill('PIN Code', '560001');
  await tap('Check');
  await screen.findByText('Delivery to Bengaluru');
  await tap('Change Pin');
  // From here on the service fails. The error message after the second check therefore shows that
  // the same code is asked for again and not answered from the first result.
  shop.answer('GET /svc/other/*', {status: 500});
  await tap('Check');
  await waitFor(() => expect(heard.messages.at(-1)).toBe('Error checking pincode'));
});

// The three answers follow the three ways a sending can end. Nothing returned leaves the sheet
// open, so Submit can be tapped again at once; a failure closes it but keeps the text; a real
// answer closes it and empties the draft.
test('a review is kept until it has been taken', async () => {
  const submit = vi
    .fn()
    .mockResolvedValueOnce(undefined)
    .mockRejectedValueOnce(new Error('down'))
    .mockResolvedValue({message: 'Thanks'});
  corvana.actions.registerActions({SUBMIT_PRODUCT_REVIEW: ({params}) => submit(params)});
  await draw(parts.ProductReview, {productId: 'p1', productReview: [{name: 'Asha', rating: 4, review: 'Sturdy'}]});
  await tap('Add Review');
  fill('Write Review', 'Soft');
  await tap('Rating 3');
  await tap('Submit Review');
  await tap('Submit Review');
  await tap('Add Review');
  expect(screen.getByPlaceholderText<HTMLInputElement>('Write Review').value).toBe('Soft');
  await tap('Submit Review');
  // All three attempts carry the same content and rating, which proves that neither the empty
  // answer nor the failure touched the draft.
  expect(submit.mock.calls.flat()).toEqual(Array(3).fill({id: 'p1', content: 'Soft', rating: 3}));
  // Two alerts for three attempts: the empty answer shows none.
  expect(vi.mocked(showAlert).mock.calls.flat()).toEqual(['Something went wrong', 'Thanks']);
  await tap('Add Review');
  expect(screen.getByPlaceholderText<HTMLInputElement>('Write Review').value).toBe('');
});

test('summary, payment note and viewer run their actions', async () => {
  const {sent} = await drawPage(
    {
      View: parts.ShopifyReview,
      attributes: {count: 12, corvanaAction: {action: 'READ'}, buttonTitle: 'Write', buttonAction: {action: 'WRITE'}},
    },
    {View: parts.ExtraPaymentInfo, attributes: {text: 'Pay in three', corvanaAction: {action: 'EXPLAIN'}}},
    {View: parts.ZoomableSwiper, props: {currentAction: {params: {imageList: ['https://velmora.example/a.png']}}}},
  );
  // The taps run in the order of the expected actions, one for each, and the viewer's Close ends
  // the list with GO_BACK.
  for (const words of ['12 Reviews', 'Write', 'Pay in three', 'Close']) await tap(words);
  expect(sent.map(({action}) => action)).toEqual(['READ', 'WRITE', 'EXPLAIN', 'GO_BACK']);
});
