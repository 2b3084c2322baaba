/*
 * Draws the cart's card, checkout bar and order note in a test page and checks what a shopper
 * reads and how many actions the taps send. Handlers are mocks: some never settle, which holds a
 * control in its busy state, and one rejects, to show what a failure leaves behind. `drawLine`
 * serves the card's tests; the others render their component directly.
 */
import {act, fireEvent, render, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {testPage} from '#/commerce/product-lists/testing';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import type {AnyRecord, BlockViewProps} from '#/corvana-core/types';
import {CartCard} from './cart-card';
import {CheckoutButton} from './checkout-button';
import {OrderNotes} from './order-notes';

const money = (amount: string) => ({amount, currencyCode: 'INR'});

/**
 * Unit price, subtotal and total are the same amount, for one piece without discounts, so `amount`
 * alone decides whether the line is free. The mock comes back for counting calls.
 */
function drawLine(amount: string, attributes: {key: string; value: string}[], settings: AnyRecord = {}) {
  // The settings go in before the render, because the card reads them while it draws. Both plugins
  // get the same ones, so a test need not say which of them holds a setting.
  appPluginStoreApi().setPlugins({shopify: {id: 'shopify', settings}, 'corvana-free-gift': {id: 'corvana-free-gift', settings}});
  const merchandise = {
    id: 'variant',
    title: 'Default Title',
    price: money(amount),
    product: {id: 'product', title: 'Rope', handle: 'rope'},
  };
  const estimatedCost = {totalAmount: money(amount), subtotalAmount: money(amount), amount: money(amount)};
  const line = {id: 'line', quantity: 1, attributes, merchandise, estimatedCost, discountAllocations: []};
  const onAction = vi.fn(async () => {});
  const props = {clientId: 'line', blockData: line, attributes: {blockItem: line}, onAction} as unknown as BlockViewProps;
  render(<CartCard {...props} />, testPage());
  return onAction;
}

/**
 * One attribute for the shopper and one whose underscore keeps it off the card; neither is a gift
 * mark.
 */
const engraved = [
  {key: 'Name', value: 'Max'},
  {key: '_source', value: 'app'},
];

// At 0 without attributes the line is a gift, and its picture opens nothing. The engraved line at
// 0 is free but no gift, so its picture still opens one page, as does the line of 199.
test.each([
  ['0', [], 'FREE GIFT', 0],
  ['0', engraved, 'FREE', 1],
  ['199', [], '', 1],
])('a line of %s with %j wears "%s"; where gifts are locked its picture opens %i pages', (amount, attributes, ribbon, pages) => {
  const onAction = drawLine(amount, attributes, {disable_go_to_pdp: true});
  const picture = screen.getByRole('button', {name: ribbon ? `Rope, ${ribbon}` : 'Rope'});
  expect(picture.textContent).toBe(ribbon);
  fireEvent.click(picture);
  expect(onAction).toHaveBeenCalledTimes(pages);
});

test.each([
  [true, ['Name: Max']],
  [false, []],
])('attributes of a line, asked for: %s', (isOn, shown) => {
  drawLine('199', engraved, {show_custom_attributes_in_cart: isOn});
  expect(screen.queryAllByText(/: /).map((text) => text.textContent)).toEqual(shown);
});

// The first tap starts work that never ends, so the second finds the bar busy and one call
// remains. The page's own loading flag blocks only "type-1"; "type-2" looks at its own tap alone.
test.each([
  ['type-1', false, 1],
  ['type-2', false, 1],
  ['type-1', true, 0],
  ['type-2', true, 1],
])('a double tap on the checkout bar of %s, with the page busy: %s, acts %i times', (type, isCheckoutButtonLoading, times) => {
  const onAction = vi.fn(() => new Promise(() => {}));
  render(
    <CheckoutButton clientId="bar" attributes={{type, corvanaAction: {action: 'OPEN_CHECKOUT'}}} onAction={onAction} />,
    testPage({isCheckoutButtonLoading}),
  );
  fireEvent.click(screen.getByTestId('bar'));
  fireEvent.click(screen.getByTestId('bar'));
  expect(onAction).toHaveBeenCalledTimes(times);
});

// Idle, the bar has no label and takes its name from its contents, starting with the item count.
// Once tapped, its text gives way to a spinner and the label supplies the name.
test('the checkout bar is read out as it is seen, and by its purpose while it works', () => {
  const attributes = {type: 'type-1', viewCartText: 'Checkout', onPress: () => new Promise(() => {})};
  render(<CheckoutButton attributes={attributes} onAction={async () => {}} />, testPage());
  fireEvent.click(screen.getByRole('button', {name: /^0 Items.*Checkout$/}));
  screen.getByRole('button', {name: 'Checkout'});
});

test('a double tap saves the note once, and a failure leaves the text in its sheet', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const onAction = vi.fn(() => Promise.reject(new Error('offline')));
  render(<OrderNotes {...({attributes: {}, onAction} as unknown as BlockViewProps<{orderNote?: string}>)} />, testPage());
  fireEvent.click(screen.getByText('Add Note'));
  fireEvent.change(await screen.findByTestId('note-field'), {target: {value: 'Ring twice'}});
  const save = screen.getByTestId('save-note-button');
  // Both clicks run before the rejection can be handled, so the second meets a save still under
  // way.
  await act(async () => {
    fireEvent.click(save);
    fireEvent.click(save);
  });
  expect(onAction.mock.calls).toEqual([[{action: 'ADD_ORDER_NOTE', params: {orderNote: 'Ring twice'}}]]);
  expect(screen.getByTestId<HTMLTextAreaElement>('note-field').value).toBe('Ring twice');
});
