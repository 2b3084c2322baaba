/*
 * Checks the classic return from the item picker to the details of a filed return, against one
 * shop that is opened once and shared by the tests. Some tests walk through the pages by tapping,
 * others put the order's keys into app storage and draw a single page. What the app sent, tracked,
 * opened and told is read back from the shop and from heard. The last test calls statusRows
 * directly with a table of cases.
 */
import {cleanup, fireEvent, screen, waitFor} from '@testing-library/react';
import {expect, onTestFinished, test} from 'vitest';
import {heard, quietMoment} from '#/commerce/cart-changes/testing';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {isCovered} from '#/platform/overlays/testing';
import {queryClient} from '#/platform/query';
import {drawPage, pageText} from '../../orders/testing';
import {setSettings} from '../../settings/settings';
import {addPhoto, followTo, isOff, opened, openReturnShop, startReturn, tap, type} from '../testing';
import {statusRows} from './details/timeline';

const {shop, orderOf, sent} = await openReturnShop();

const FILE = 'self-serve/initiate';
const DISLIKE = 'My pet does not like it';

/**
 * Gives the parameters of each event with this name. Matching them against a list of one also
 * proves that the event was tracked once, since the lengths must agree.
 */
const tracked = (name: string) => heard.tracked.filter(({event}) => event === name).map(({params}) => params);

/**
 * The ids are full gid strings, while the stored returns hold bare numbers, so the pages have to
 * convert before they compare.
 */
const lineOf = (variantId: number, productId: number, quantity = 1) => ({
  title: `Item ${variantId}`,
  quantity,
  variant: {
    id: `gid://shopify/ProductVariant/${variantId}`,
    image: {url: 'https://shop.example/a.png'},
    product: {id: `gid://shopify/Product/${productId}`},
  },
});

async function openPicker() {
  setSettings({showNewReturnsUI: '0'});
  await startReturn(999, 'ReturnOrder');
}

test('a reason without issues sends none, though one was chosen before; a failure is told and can be tried again', async () => {
  const {variantId, productId, price, title} = orderOf(999).lines[0]!;
  // Reads the alert that a tap on CONTINUE brings up. The lookup throws unless there is exactly
  // one, so a missing refusal fails the test too.
  const refusal = async () => {
    await tap('CONTINUE');
    return screen.getByRole('alert').textContent;
  };
  await openPicker();
  await tap(title, 1);
  await tap('CONTINUE');
  await followTo('ReturnOrderFlow');
  await tap('The item is damaged');
  // A second quick tap on the reason would choose an issue.
  expect(isCovered(await screen.findByText('A part is missing'))).toBe(true);
  // The three refusals follow the order of the checks: reason, then picture, then description.
  // Each step below supplies just what the last refusal asked for.
  expect(await refusal()).toBe('Please select the reason to proceed');
  await tap('A part is missing');
  expect(await refusal()).toBe('Upload image to proceed');
  await addPhoto('one.png');
  await addPhoto('two.png');
  expect(await refusal()).toBe('Describe the issue to proceed');
  type('Please describe the issue', 'Ignored');
  // By now an issue and a description are set. Switching to a reason without issues must drop the
  // issue from what is sent, while the two pictures stay and are sent along.
  await tap('CHANGE');
  await tap(DISLIKE);
  expect(pageText()).toMatch(/Eligible For Return Till \w.*Upload relevant images/);
  await tap('CONTINUE');
  await followTo('ConfirmReturn');
  expect(pageText()).toContain(`A refund of ₹${2 * price} will be initiated`);
  expect(pageText()).not.toMatch(/undefined|null/);

  // The first attempt gets this answer and must end in a message. The attempt after it succeeds,
  // which shows that the page can send again.
  shop.answer(`POST /svc/backend/${FILE}`, {body: {message: 'Busy'}});
  // The button is off until the condition is ticked, and the tap on it in that state must send
  // nothing. The count of two further down would reveal it.
  expect(isOff('CONFIRM')).toBe(true);
  await tap('CONFIRM');
  await tap(/I confirm/);
  await tap('CONFIRM');
  await waitFor(() => expect(heard.messages.at(-1)).toBe('Something went wrong'));
  // Two taps at once, and one more after the next page was opened, may file only one return. With
  // the failed attempt before them that makes two requests in all.
  await Promise.all([tap('CONFIRM'), tap('CONFIRM')]);
  expect(await opened('ReturnRequestSubmitted')).toMatchObject({replacePage: true});
  await tap('CONFIRM');
  await quietMoment();
  expect(sent(FILE)).toHaveLength(2);
  // Numbers travel as text, and the amount covers both pieces: a price of 500 would be sent as
  // "1000".
  expect(sent(FILE)[1]).toMatchObject({
    ...{awb: 'VELX9991', orderId: '7999', variantId: String(variantId), quantity: '2', refundAmount: String(2 * price)},
    ...{returnReason: DISLIKE, clickpostReasonId: '4', subReason: '', returnReasonId: '', returnable: 'true', phone: ''},
    imageUrls: expect.stringMatching(/^http\S+one\.png,http\S+two\.png$/),
  });

  await followTo('ReturnRequestSubmitted');
  await tap('Track return request');
  await opened('OrderList');
  await quietMoment();
  // Read only now, because the return has to be filed before the order's shipment can carry its
  // id.
  const return_id = orderOf(999).shipments[0]?.returnRequestId;
  expect(tracked('Return Requested')).toMatchObject([{return_id, product_id: String(productId), sub_reason: ''}]);
}, 20_000);

test('only the toy is valid for return, though the food has the text "false"', async () => {
  await openPicker();
  // Both products must have been asked about, and the page must have settled, before the marks are
  // counted. Counting earlier could pass while the second answer was still on its way.
  await waitFor(() => expect(shop.requests('GET */product/metafields')).toHaveLength(2));
  await screen.findByText(/valid for return/);
  await quietMoment();
  expect(screen.getAllByText(/valid for return/)).toHaveLength(1);
});

test('each row keeps its count; gifts and what is being returned cannot be chosen', async () => {
  appStorageApi().setState({freeGifts: {4: true}, refundedItems: [{variantId: '3'}, {variantId: '4'}]});
  // Variants 3 and 4 are being returned and 4 is also a gift, so only 13 and 2 keep a radio
  // button, and the gift shows no "Return Initiated". Variant 13 ends in 3, which would lock it if
  // ids were compared by their endings.
  const lineItem = [lineOf(13, 1, 3), lineOf(2, 2, 4), lineOf(3, 3), lineOf(4, 4)].map((line) => ({lineItem: line}));
  drawPage('return-order', {lineItem});
  expect([screen.getAllByRole('radio').length, screen.getAllByText('Return Initiated').length]).toEqual([2, 1]);
  expect(isOff('CONTINUE')).toBe(true);
  await tap('CONTINUE');
  await tap('Item 13', 1);
  // Takes Item 13 from 3 to 2. Item 2 is chosen next and must still have its own 4, and Item 13
  // must come back with 2.
  await tap('Return fewer');
  for (const name of ['Item 2', 'Item 13']) {
    await tap(name, 1);
    await tap('CONTINUE');
  }
  await quietMoment();
  expect(heard.opened).toMatchObject([
    {params: {variant: {itemName: 'Item 2'}, count: 4}},
    {params: {variant: {itemName: 'Item 13'}, count: 2}},
  ]);
});

test('a confirmation without the keys of its order shows no made-up amount', () => {
  appStorageApi().setState({priceMap: undefined});
  drawPage('confirm-return', {variant: lineOf(1, 1).variant, count: 1});
  expect(pageText()).toContain('A refund will be initiated');
});

/**
 * Stores an order with two returns, of which only one belongs to a line of the parcel, and draws
 * its details. Number 1007 becomes order id "8007" and name "#1007".
 */
function drawDetails(number: number, returnStatus: string) {
  const {variantId, productId} = orderOf(number).lines[0]!;
  const line = lineOf(variantId, productId);
  const entry = {variantId: String(variantId), productId: String(productId), returnStatus};
  // Its id is only a part of the other one.
  const stranger = {...entry, variantId: entry.variantId.slice(1)};
  const order = {orderId: String(7000 + number), orderName: `#${number}`, allItems: [{node: line}]};
  appStorageApi().setState({...order, refundedItems: [stranger, entry]});
  drawPage('return-details', {lineItems: [stranger, entry], lineItem: [{lineItem: line}]});
}

test("the details of an order never show another order's ticket", async () => {
  drawDetails(1007, 'return_requested');
  await screen.findByText('#1007_10071');
  await screen.findByText(/^Under Review/);
  // The stranger matches no line of the parcel, so it must not add a second card.
  expect(screen.getAllByText(/^PICKUP/)).toHaveLength(1);
  cleanup();

  // Holding the answer back shows the page in its waiting state. It has to be empty then, not
  // filled with the ticket of order 1007 drawn before.
  const release = shop.hold('GET /svc/backend/self-serve/status');
  drawDetails(1006, 'return_rejected');
  await quietMoment();
  expect(pageText()).toBe('');
  release();
  await screen.findByText('#1006_10061');
  expect(pageText()).toMatch(/Return Rejected.*has been used.*NEED HELP\?/);
  expect(pageText()).not.toContain('source account');
});

test('without a network the details show their cards, though without ticket and reason', async () => {
  // Without retries the 503 counts as final at once, so the test need not sit through repeated
  // attempts.
  queryClient.setQueryDefaults(['fetchReturnReason'], {retry: false});
  // Mounting subscribes the client to the online and offline events, without which the event below
  // would not reach it.
  queryClient.mount();
  fireEvent(window, new Event('offline'));
  // Tells the client that the network is back even when the test fails, so that the tests after it
  // do not run offline.
  onTestFinished(() => void fireEvent(window, new Event('online')));
  shop.answer('GET /svc/backend/self-serve/status', {status: 503});
  drawDetails(1007, 'return_requested');
  await screen.findByText('#1007_');
  // The label runs straight into the first title of the timeline, which proves that the reason
  // between them is empty.
  expect(pageText()).toContain('RETURN REASON:Return Requested');
});

test('an item whose returnable read fails has one status, and a reprocessed one leads to the orders', async () => {
  // The failed read makes the item count as non-returnable, so it gets the mark and a single
  // status instead of a timeline.
  shop.answer('GET */metafields.json', {status: 500});
  drawDetails(1003, 'return_reprocessed');
  await screen.findByText('Order Reprocessed');
  await quietMoment();
  expect(pageText()).toMatch(/Non - returnable item.*further status in here$/);
  await tap('here');
  expect(await opened('OrderList')).toHaveProperty('pageData.id');
});

/**
 * Months count from zero, so 2 is March and on(4) is noon on 4 March 2027.
 */
const on = (day: number) => new Date(2027, 2, day, 12).toISOString();
const did = (action: string, day: number) => ({action, createdAt: on(day)});

// The second case has two approvals, on days 2 and 3, listed out of order, and the later one gives
// the date. In the third only the refund has an activity, so the steps before it are reached
// without a date. An unknown status yields no rows.
test.each([
  ['return_requested', true, [], ['requested Mon, 01 Mar: Under', 'open', 'open', 'open']],
  [
    'return_picked_up',
    true,
    [did('return_approved', 2), did('return_picked_up', 4), did('return_approved', 3)],
    ['requested Mon, 01 Mar', 'approved Wed, 03 Mar', 'pickedUpStep Thu, 04 Mar: Refund', 'open'],
  ],
  [
    'return_reprocessed',
    true,
    [did('refund_initiated_item_picked_up', 5)],
    ['requested Mon, 01 Mar', 'approved ', 'pickedUpStep ', 'refundStep Fri, 05 Mar: Next'],
  ],
  ['return_rejected', false, [], ['requested Mon, 01 Mar', 'rejected ']],
  ['return_picked_up', false, [did('return_picked_up', 4)], ["itemPickedUp Mon, 01 Mar: We've"]],
  ['lost', false, [], []],
])('%s, returnable %s', (status, isReturnable, activity, told) => {
  const rows = statusRows({status, isReturnable, activity, createdAt: on(1)});
  // Shortens a reached row to its kind, date and the first word of its message. A row not reached
  // becomes "open", whatever its kind.
  const texts = rows.map(({kind, isReached, date, message}) =>
    isReached ? `${kind} ${date}${message ? `: ${message.split(' ')[0]}` : ''}` : 'open',
  );
  expect(texts).toEqual(told);
});
