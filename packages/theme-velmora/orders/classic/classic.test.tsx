/*
 * Draws the classic order blocks by name against a shop opened for the tests, and checks what they
 * show, store, send and open. A test picks an order by its number, may alter its seeded record,
 * and then fetches the node through the shop's own query; alterations therefore come before the
 * fetch. Opened pages and told messages are read from what the testing helpers have heard.
 */
import {fireEvent, render, screen, waitFor} from '@testing-library/react';
import {beforeEach, expect, test} from 'vitest';
import {getCart} from '#/commerce/cart/stored-cart';
import {contents} from '#/commerce/cart/testing';
import {heard, leavePage} from '#/commerce/cart-changes/testing';
import {askShop} from '#/commerce/data-source/ask';
import type {OrderNode} from '#/commerce/orders/types';
import {testPage} from '#/commerce/product-lists/testing';
import {adoptKeys} from '#/corvana-core/settings/keys';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {BlockItemRender} from '#/corvana-screens/blocks/block-item';
import {OverlayRoot} from '#/platform/overlays';
import {drawPage, openOrderShop, orderIdOf, pageText} from '../testing';
import {addressLine} from './lines';
import {openProductUnlessGift} from './requests';
import {returnsOf} from './shipments/parcels';

const shop = await openOrderShop();
adoptKeys({shopifyAdminAccessToken: 'a-token'});
// A value that no order here has. A test can thus tell whether a block has stored its own id, such
// as 8009 for order 1009, or has left the storage alone.
beforeEach(() => appStorageApi().setState({orderId: 'of another order'}));

/**
 * Looked up at each call, not kept: some tests alter these records, and later ones count on the
 * first state again, as with 1014, which is cancelled in one test and confirmed in another.
 */
const seeded = (number: number) => shop.context().world.orders.find((order) => order.number === number)!;

/**
 * The order's key travels inside the id, after "?key=". A missing answer makes the last line
 * throw, so the test stops here and not at a puzzling empty page.
 */
async function orderOf(number: number): Promise<OrderNode> {
  const answer = await askShop<{node: OrderNode}>('orderById', {orderId: `${orderIdOf(number)}?key=${seeded(number).key}`});
  return answer!.node;
}

/**
 * The same tree serves the first drawing and a rerender with another order, so that React keeps
 * the block mounted between the two.
 */
const view = (name: string, node?: OrderNode) => (
  <OverlayRoot>
    <BlockItemRender block={{name, attributes: {}}} blockData={{node}} onAction={handleAction} />
  </OverlayRoot>
);

const draw = (name: string, node?: OrderNode) => render(view(name, node), {wrapper: testPage().wrapper});

/**
 * The heading of the bill appears only after the record has been read or has failed, since
 * placeholders stand there until then. Tests may look at the page text straight after this.
 */
async function drawOrder(number: number) {
  draw('theme-velmora/order-detail', await orderOf(number));
  await screen.findByText('Total bill details');
}

const press = async (name: string) => fireEvent.click(await screen.findByRole('button', {name}));

// Each row holds an order number, the texts that it must show and those that it must not. Together
// they cover an order paid on delivery that can still be cancelled, one in two shipments, one past
// its return window and a consultation without shipments.
test.each([
  [1014, ['Order confirmed', 'via COD', 'COD fee', 'Cancel order'], ['VIEW POLICY', 'Add all items']],
  [1013, ['Shipment 1/2', 'Shipment 2/2', 'Track shipment', 'VIEW POLICY', 'via online'], ['Cancel order', 'COD fee']],
  [1008, ['Return window is closed', 'Add all items to cart'], ['RETURN', 'Expected by']],
  [1001, ['Instant consultation', 'MRP', 'Order Total:'], ['Shipment 1/1', 'Shipping fee', 'Cancel order']],
])('#%i shows %j', async (number, shown, hidden) => {
  await drawOrder(number);
  // The wanted texts are waited for before the unwanted ones are sought; on a half-filled page
  // their absence would prove nothing. Filtering to the missing texts makes a failure name them.
  await waitFor(() => expect(shown.filter((text) => !pageText().includes(text))).toEqual([]));
  // Searched for in every order, to catch a missing value that was put into a text as it is.
  expect([...hidden, 'undefined', 'null'].filter((text) => pageText().includes(text))).toEqual([]);
});

// Both orders have cancelled shipments, so the financial status alone makes the difference between
// the two words. The second pattern allows one character between the number and the word.
test.each([
  [1014, 'VOIDED', /Shipment 1\/1Cancelled/],
  [1012, 'REFUNDED', /Shipment 1\/1.?Refunded/],
])('#%i, cancelled and %s, reads %s', async (number, financialStatus, words) => {
  Object.assign(seeded(number), {cancelledAt: new Date(), financialStatus});
  for (const shipment of seeded(number).shipments) shipment.status = 'Cancelled';
  await drawOrder(number);
  expect(pageText()).toMatch(words);
  expect(pageText()).toMatch(/Add all items to cart/);
  expect(pageText()).not.toMatch(/Cancel order|Track shipment/);
});

test('without an order nothing is asked or stored', () => {
  draw('theme-velmora/order-detail');
  expect(pageText()).toBe('Something went wrong');
  expect(appStorageApi().getState().orderId).toBe('of another order');
});

// The order is split into two parcels first. splice(1) takes all lines but the first out of the
// old parcel and puts them into the new one, so no line is in both.
test('RETURN hands over its own parcel, whatever was stored last', async () => {
  const {shipments} = seeded(1009);
  const [first] = shipments;
  shipments.push({...first!, awb: 'VELX10092', lines: first!.lines.splice(1)});
  await drawOrder(1009);
  await waitFor(() => expect(screen.getAllByText('RETURN')).toHaveLength(2));
  // Overwritten after the drawing, so the values expected below can only come from the press
  // itself.
  appStorageApi().setState({orderId: 'of another order', modeOfPayment: 'COD'});
  fireEvent.click(screen.getAllByText('RETURN')[0]!);
  expect(appStorageApi().getState()).toMatchObject({awbNumber: 'VELX10091', orderId: '8009', modeOfPayment: 'Online'});
  // The list [{}] matches exactly one entry of any content: the first parcel hands over its single
  // line, not the lines of the whole order.
  await waitFor(() => expect(heard.opened).toMatchObject([{pageId: 'ReturnOrder', params: {lineItem: [{}], replacePage: true}}]));
});

// Both sizes belong to product 7. A comparison by product alone would count 72 as returned, too.
test('of two sizes of a product only the returned one counts', () => {
  const size = (id: number) => ({
    lineItem: {variant: {id: `gid://shopify/ProductVariant/${id}`, product: {id: 'gid://shopify/Product/7'}}},
  });
  const entries = [{variantId: '71', productId: '7'}];
  expect(returnsOf({nodes: [size(71), size(72)]}, entries)).toHaveLength(1);
  expect(returnsOf({nodes: [size(72)]}, entries)).toHaveLength(0);
});

test('an address leaves out the parts that it lacks', () => {
  expect(addressLine({address1: '14 Lotus Court', address2: null, city: 'Pune', country: 'India'})).toBe(
    '14 Lotus Court Pune, India',
  );
});

// The second press comes while the first is still at work. Had both gone through, the cart would
// hold 2 and 4 pieces and the message would have been told twice.
test('a double tap buys each line again once', async () => {
  await drawOrder(1009);
  const button = screen.getByRole('button', {name: 'Add all items to cart'});
  fireEvent.click(button);
  fireEvent.click(button);
  await waitFor(() => expect(heard.opened).toMatchObject([{action: 'OPEN_CART'}]));
  expect(contents(getCart())).toEqual({'trail-harness': 1, 'glow-ball': 2});
  expect(getCart()?.lines.nodes[0]?.attributes).toContainEqual({key: 'ATCSource', value: 'MyOrderBuyAgain'});
  expect(heard.messages).toEqual(['Added to cart']);
});

// The picture is a button named after the line's title. The variant id in the params is what picks
// the ordered size on the product page.
test('a picture opens the size that was ordered', async () => {
  const [line] = seeded(1009).lines;
  await drawOrder(1009);
  await press(line!.title);
  const variantId = `gid://shopify/ProductVariant/${line!.variantId}`;
  await waitFor(() => expect(heard.opened).toMatchObject([{pageId: 'productDetail', params: {variantId}}]));
});

// A rerender keeps the block's state, so the first order's words could linger. The check right
// after it waits for nothing: the old state must be gone even before the new one has arrived.
test('a card that is handed another order shows the state of that one', async () => {
  const {rerender} = draw('corvana/order-card', await orderOf(1014));
  await screen.findByText('Order confirmed');
  rerender(view('corvana/order-card', await orderOf(1013)));
  expect(pageText()).not.toContain('Order confirmed');
  await screen.findByText('Track order');
});

// "no" is one character short of what "Other" asks for, so the button must still be off.
test('a refused cancellation is told, and can be sent again', async () => {
  drawPage('cancel-order', {order: await orderOf(1014), orderId: '1014'});
  fireEvent.click(screen.getByText('Other'));
  const comment = (value: string) => fireEvent.change(screen.getByPlaceholderText('Additional comments'), {target: {value}});
  comment('no');
  expect(screen.getByRole('button', {name: 'CANCEL'}).getAttribute('aria-disabled')).toBe('true');
  comment('too slow');
  // The last argument limits the refusal to one request; the second press reaches the shop as
  // usual.
  shop.answer('POST /svc/backend/order/cancel', {status: 500, body: {}}, 1);
  await press('CANCEL');
  await waitFor(() => expect(heard.messages).toEqual(['Something went wrong']));
  expect(heard.opened).toEqual([]);
  // A spinner takes the place of this word during the request, so its return shows that the button
  // can be pressed again.
  await screen.findByText('CANCEL');
  await press('CANCEL');
  await waitFor(() => expect(heard.messages).toContain('Order cancelled successfully'));
  expect(heard.opened).toMatchObject([{pageId: 'CancelConfirmed', params: {replacePage: true}}]);
  expect(seeded(1014).cancelledAt).toBeDefined();
});

// The answer is held back until the page has been left. The order is cancelled all the same, so
// the shopper is told, but no confirmation may open over the page that is now in front.
test('a cancellation that is answered after going back opens nothing', async () => {
  drawPage('cancel-order', {order: await orderOf(1014), orderId: '1014'});
  fireEvent.click(screen.getByText('Ordered by mistake'));
  const release = shop.hold('POST /svc/backend/order/cancel');
  await press('CANCEL');
  leavePage();
  release();
  await waitFor(() => expect(heard.messages).toEqual(['Order cancelled successfully']));
  expect(heard.opened).toEqual([]);
});

// Shipments, bill and order id come from the order itself and must survive the failure. The way of
// payment and the returns need the backend's record, so their words must be absent, and the stored
// 'COD' must not be overwritten by a guess.
test('without the backend the order still shows, and the stored way of payment stays', async () => {
  appStorageApi().setState({modeOfPayment: 'COD'});
  shop.answer('GET /svc/backend/order/web-order-page-data/*', {status: 500, body: {}}, 2);
  await drawOrder(1009);
  expect(pageText()).toMatch(/Shipment 1\/1.*Order Total:.*Contact support/);
  expect(pageText()).not.toMatch(/via |RETURN|undefined/);
  expect(appStorageApi().getState()).toMatchObject({modeOfPayment: 'COD', orderId: '8009', expiryDate: ''});
});

// The second row makes sure that a tag which merely begins like the gift's, "free", does not close
// the product. In the third the lookup fails, and the product opens rather than leaving the press
// without effect.
test.each([
  ['a gift stays closed', {body: {product: {tags: 'dog, free_gift_new'}}}, []],
  ['another product opens', {body: {product: {tags: 'dog, free'}}}, ['gid://shopify/Product/7']],
  ['in doubt it opens', {status: 500, body: {}}, ['gid://shopify/Product/7']],
])('%s', async (_, answer, expected) => {
  shop.answer('GET /admin/api/2024-01/products/7.json', answer);
  const opened: string[] = [];
  await openProductUnlessGift({id: 'gid://shopify/Product/7'}, (id) => opened.push(id));
  expect(opened).toEqual(expected);
});
