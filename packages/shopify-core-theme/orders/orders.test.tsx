/*
 * Runs the order, profile and thank-you blocks against a test shop and checks the text they show
 * and the actions they send. The set-up registers both packages' blocks once for all tests. Each
 * test then picks block names and data, draws them as one page, and compares the page's text as a
 * single run, so the order of the blocks is checked along with their words. Presses are checked
 * through the recorded actions.
 */
import {fireEvent, screen, waitFor, within} from '@testing-library/react';
import {beforeEach, expect, test} from 'vitest';
import {openTestShop} from '#/commerce/cart-changes/testing';
import {signIn} from '#/commerce/customer/testing';
import {askShop} from '#/commerce/data-source/ask';
import {registerOrderBlocks as registerOrderList} from '#/commerce/orders/register';
import type {OrderEdge} from '#/commerce/orders/types';
import {drawBlocks} from '#/commerce/product-lists/testing';
import {shopConfig} from '#/commerce/shop/shop-config';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {syncBlockStore} from '#/corvana-core/plugins/blocks';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {BlocksView} from '#/corvana-screens/blocks/blocks-view';
import {haveLaterViews} from '#/corvana-screens/blocks/later-views';
import {block, drawPage, happened} from '#/corvana-screens/core-blocks/test-page';
import {setLayoutBlocksView} from '#/corvana-screens/layout/layout';
import {comeBackAfter} from '#/platform/query/testing';
import {Text} from '#/platform/views';
import {registerThankYouBlocks} from '../thank-you/register';
import {registerOrderBlocks} from './register';

/**
 * The order of these steps matters: blocks are registered before the store is synced, and the
 * views that load later are awaited, because several tests below read the page straight after
 * drawing it.
 */
const shop = await openTestShop();
registerOrderList();
registerOrderBlocks();
registerThankYouBlocks();
syncBlockStore();
await haveLaterViews();
setLayoutBlocksView(BlocksView);
// Amounts are written with this format, which is why the tests look for texts such as ₹500.
beforeEach(() => shopConfig.set({shop: {moneyFormat: '₹{{amount}}'}}));

const shown = () => document.body.textContent;
/**
 * Keeps the entries recorded as actions and strips their label, so a test can compare the bare
 * action objects in the order in which they were sent.
 */
const actions = () => happened.filter(([what]) => what === 'action').map(([, action]) => action);
const money = (amount: string) => ({amount, currencyCode: 'INR'});

/**
 * Fetches a real order from the test shop and lays the changes over it. Number 1009 asks for id
 * 8009 with the key that ends in 1009. The overlay is shallow: a given lineItems replaces the
 * order's whole list. An order that the shop does not find makes this throw.
 */
async function order(number: number, changes: object = {}): Promise<OrderEdge> {
  const orderId = `gid://shopify/Order/${7000 + number}?key=order-key-${number}`;
  const found = await askShop<OrderEdge>('orderById', {orderId});
  return {node: {...found!.node, ...changes}};
}

/**
 * Takes several block names in one string, separated by single spaces, and gives all these blocks
 * the same data.
 */
const draw = (names: string, blockData: unknown) =>
  drawPage(
    names.split(' ').map((name) => block(name)),
    {blockData, attributes: {renderType: 'normal'}},
  );

// The press lands on the status text inside the card of 1013, so it also shows that the whole card
// reacts. The action carries the order's node along, and toMatchObject lets it hold more than is
// listed here.
test('each card shows its own order, and opens it with what it knows', async () => {
  appStorageApi().setState({user: {accessToken: await signIn(shop.address)}});
  draw('shopify/order-list', undefined);
  expect((await screen.findByTestId('order-card-1014')).textContent).toMatch(/^ORDER ID: 1014UNFULFILLED.*Tug Rope1 x ₹/);
  fireEvent.click(within(screen.getByTestId('order-card-1013')).getByText('PARTIALLY_FULFILLED'));
  expect(actions()).toMatchObject([{pageId: 'orderDetail', params: {pageData: {node: {name: '#1013'}}}}]);
});

test('a customer without orders is told so', async () => {
  const accessToken = await signIn(shop.address, {email: 'new@velmora.example', password: 'paws-and-claws'});
  appStorageApi().setState({user: {accessToken}});
  draw('shopify/order-list', undefined);
  await screen.findByText('No Items');
});

// Four blocks share one order here. The filter stands in for a plugin, and its text has to appear
// directly after the status. The date is matched by its shape alone.
test("an order's page shows its parcel, whose number can be copied, and leads to its products", async () => {
  addFilter('corvana-order-detail-footer', 'test', (parts: unknown[]) => [...parts, () => <Text>Order again</Text>]);
  const blockData = await order(1009);
  draw('shopify/order-detail-header shopify/fulfillment-status shopify/order-line-items shopify/shipping-address', blockData);
  expect((await screen.findByTestId('order-status')).textContent).toBe('FULFILLED');
  await screen.findByText('Tracking Id: VELX10091');
  expect(shown()).toMatch(/^ORDER ID: 1009\w{3} \d+\w\w \d\dFULFILLEDOrder again.*2 x ₹.*Asha Rao.*BengaluruIndia - 560001$/);

  // The second line is used, so that opening always the first product would not pass. Its title is
  // the label of the picture's button, and pressing that sends OPEN_PRODUCT.
  const {title, variant} = blockData.node.lineItems!.edges[1]!.node;
  for (const name of ['Copy VELX10091', title]) fireEvent.click(screen.getByRole('button', {name}));
  expect(actions()).toEqual([
    {action: 'COPY_TO_CLIPBOARD', text: 'VELX10091'},
    {action: 'OPEN_PRODUCT', productId: variant?.product?.id, variantId: variant?.id, params: {id: variant?.product?.id}},
  ]);
});

// UNFULFILLED is awaited before the shipment moves, so the later FULFILLED can only come from a
// renewed order. The renewal is asynchronous, hence the waitFor.
test('after a night the page of an order shows where its parcel is by now', async () => {
  drawBlocks([block('shopify/order-detail-header')], {blockData: await order(1014)});
  expect((await screen.findByTestId('order-status')).textContent).toBe('UNFULFILLED');
  shop.moveShipment('VELX10141', 'Delivered');
  await comeBackAfter(10);
  await waitFor(() => expect(screen.getByTestId('order-status').textContent).toBe('FULFILLED'));
});

// Five items with two pictures shown leave +3. The items have no variant and still count. The
// company is repeated under each number, while the Track button follows only B2, the entry with a
// url.
test('a large parcel counts the pictures that it leaves out; only numbers with an address can be tracked', () => {
  const nodes = Array(5).fill({lineItem: {variant: null}});
  const trackingInfo = [{number: 'A1'}, {number: 'B2', url: 'https://track.example/B2'}];
  draw('shopify/fulfillment-single-line-item', {trackingCompany: 'Post', trackingInfo, fulfillmentLineItems: {nodes}});
  expect(shown()).toBe('+3Tracking Id: A1Partner: PostTracking Id: B2Partner: PostTrack');
  fireEvent.click(screen.getByText('Track'));
  expect(actions()).toEqual([{action: 'OPEN_IN_WEBVIEW', url: 'https://track.example/B2'}]);
});

// The line's 500 is already the total for both pieces, so the cart total is 500 and not 1000.
// Savings are 500 - 450 = 50, and 450 + 49 for delivery gives the 499 paid. The text begins with
// the price details because the parcels' block draws nothing for this order.
test('an order that has not left shows no parcels, and its amounts add up', async () => {
  const lineItems = {edges: [{node: {quantity: 2, originalTotalPrice: money('500.0')}}]};
  const amounts = {subtotalPrice: money('450.0'), totalShippingPrice: money('49.0'), totalPrice: money('499.0')};
  draw('shopify/fulfillment-status shopify/order-detail-price-summary', await order(1014, {lineItems, ...amounts}));
  expect(shown()).toBe('Price DetailsCart Total₹500Savings₹50Delivery₹49Total Paid₹499');
});

// The initials come first in the text, as in AR before Asha Rao. A missing last name leaves one
// initial, and a user without a name gets an icon, which adds no text.
test.each([
  [{firstName: 'Asha', lastName: 'Rao', email: 'a@b.example', phone: '+91 1'}, 'ARAsha Raoa@b.example+91 1'],
  [{firstName: 'Asha', lastName: null}, 'AAsha'],
  [{email: 'a@b.example'}, 'a@b.example'],
])('the profile card of %j', (user, text) => {
  appStorageApi().setState({user: user as never});
  draw('shopify/profile-card-item', undefined);
  expect(shown()).toBe(text);
});

const THANKS = 'order-success-banner order-success-summary order-success-details home-button';

// Three balls at 100 were discounted to 270, and the line shows that 270 and not 300. A tax of
// null drops its row, whereas a shipping price of zero keeps its row as ₹0 and names the method
// Free Shipping. With no billing address, its heading is followed directly by the next one.
test('the thank-you page tells what was ordered, and leaves out amounts that the order lacks', async () => {
  const line = {
    title: 'Ball',
    quantity: 3,
    currentQuantity: 3,
    discountedTotalPrice: money('270.0'),
    variant: {price: money('100.0')},
  };
  const changes = {
    lineItems: {edges: [{node: line}]},
    ...{subtotalPrice: money('270.0'), totalShippingPrice: money('0.0'), totalTax: null, totalPrice: money('270.0')},
    ...{shippingAddress: {firstName: 'Asha', city: 'Pune'}, billingAddress: null, financialStatus: 'PARTIALLY_REFUNDED'},
  };
  draw(THANKS, await order(1001, changes));
  expect(shown()).toContain('Order #1001Thank You!');
  expect(shown()).toContain('Ballx3₹270Subtotal₹270Shipping₹0TotalIncl Taxes₹270');
  expect(shown()).toContain(
    'Shipping AddressAshaPuneBilling AddressShipping MethodFree ShippingPayment StatusPartially Refunded',
  );
});

// The comparison is exact, so it also proves that the summary and the details add no text when the
// node is null.
test('without its order the thank-you page still thanks, and leads home', () => {
  draw(THANKS, {node: null});
  expect(shown()).toBe('Thank You!Your order is confirmedWe will keep you updated on your order statusContinue Shopping');
  fireEvent.click(screen.getByText('Continue Shopping'));
  expect(actions()).toEqual([{action: 'GO_TO_HOME'}]);
});
