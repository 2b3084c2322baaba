/*
 * Walks the newer return pages against a simulated shop, from picking items through reason, photo
 * and review to the filed request. Most checks read what a shopper would see, what the shop was
 * sent, or which pages were opened. The helpers at the top bring a test to a given page, and
 * single functions such as `joinChosenItems` and `returnRequest` are also called directly.
 */
import {renderHook, screen, waitFor} from '@testing-library/react';
import {expect, test} from 'vitest';
import {heard, quietMoment, trackedEvents} from '#/commerce/cart-changes/testing';
import {adoptKeys} from '#/corvana-core/settings/keys';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {isCovered} from '#/platform/overlays/testing';
import {useOrderChanges} from '../../orders/changes';
import {drawPage, drawShipment, pageText} from '../../orders/testing';
import {returnRequest} from '../review/request';
import {addPhoto, followTo, isOff, opened, openReturnShop, pickFrom, sheetCloses, startReturn, tap, type} from '../testing';
import {joinChosenItems} from './answers';

const {shop, orderOf, sent} = await openReturnShop();

const FILE = 'self-serve/initiate/v2';
const METAFIELDS = 'GET */metafields.json';
const DISLIKE = 'My pet does not like it';

/**
 * Builds a parcel line with global ids. Lines with the same `id` are of one variant; `product`
 * defaults to 1, so variants share a product unless a test says otherwise.
 */
const line = (id: number, quantity: number, product = 1) => ({
  title: `Item ${id}`,
  quantity,
  variant: {id: `gid://shopify/ProductVariant/${id}`, product: {id: `gid://shopify/Product/${product}`}},
});

async function chooseAllOf(number: number) {
  await startReturn(number, 'ReturnOrderV2');
  await tap('Select all Items');
  await tap('CONTINUE');
  await followTo('ReturnOrderFlowV2');
}

/**
 * Starts from the rejected return of order 1006. "Try again" leads straight to the reasons,
 * without the picker, and the helper ends on the review page with the condition confirmed but
 * nothing sent.
 */
async function reviewTheRetry() {
  await drawShipment(1006);
  await tap('Try again');
  await followTo('ReturnOrderFlowV2');
  await tap(DISLIKE);
  // CHANGE appears only once a reason is tapped, and must be covered at first so that a quick
  // second tap does not undo the choice.
  expect(isCovered(screen.getAllByText('CHANGE')[0]!)).toBe(true);
  await addPhoto('bone.png');
  await tap('CONTINUE');
  await followTo('ReturnReviewV2');
  await tap(/I confirm/);
}

test('one glow ball goes back with its picture, and is filed once however often CONTINUE is pressed', async () => {
  const {variantId, productId, price, title} = orderOf(1009).lines[1]!;
  await startReturn(1009, 'ReturnOrderV2');
  await tap(title);
  await tap('Return fewer', 1);
  await tap('CONTINUE');
  await followTo('ReturnOrderFlowV2');
  await tap(DISLIKE);
  expect(pageText()).toMatch(/Return eligibility till \w+day/);
  await addPhoto('ball.png');
  type('Comments (optional)', 'Too bright');
  await tap('CONTINUE');
  await followTo('ReturnReviewV2');
  expect([pageText(), isOff('CONTINUE')]).toEqual([expect.stringContaining('Lotus Court'), true]);
  // Pressed before the condition is confirmed; the single request expected below shows that this
  // press files nothing.
  await tap('CONTINUE');
  await tap(/I confirm/);
  expect(isOff('CONTINUE')).toBe(false);
  // Two presses at once must give one request. The press after the done page has opened files
  // nothing either, but opens that page again, hence the two openings counted below.
  await Promise.all([tap('CONTINUE'), tap('CONTINUE')]);
  await opened('ReturnDoneV2');
  await tap('CONTINUE');
  // Gives a late second request time to show up before the requests are compared.
  await quietMoment();

  const item = {variantId, productId, quantity: 1, price, clickpostReasonId: 4, returnReason: DISLIKE, comment: 'Too bright'};
  expect(sent(FILE)).toMatchObject([{return_request_id: null, orderId: '8009', trackingId: 'VELX10091', items: [item]}]);
  const {returns, lines} = orderOf(1009).shipments[0]!;
  expect(await (await fetch(returns![0]!.items[0]!.imageUrls[0]!)).text()).toBe('picture ball.png');
  // Only the second line was ticked, and its stepper was lowered once, so the shop records 0 and 1
  // units.
  expect(lines.map(({returnedQuantity}) => returnedQuantity)).toEqual([0, 1]);
  expect(heard.opened.filter(({pageId}) => pageId === 'ReturnDoneV2')).toHaveLength(2);
  await followTo('ReturnDoneV2');
  expect(pageText()).toMatch(new RegExp(`RETURN ID: VELX10091.*A ₹${price} refund will`));
});

// The three failures differ in kind: an error status, a body that is not JSON, and a request whose
// answer is lost on the way.
test.each([{status: 500, body: {}}, {body: '<html>'}, {drop: 'answer' as const}])(
  'after %j a rejected return can still be tried again',
  async (answer) => {
    shop.answer(`POST /svc/backend/${FILE}`, answer);
    await reviewTheRetry();
    const changes = renderHook(useOrderChanges).result;
    const before = changes.current;
    await tap('CONTINUE');
    await waitFor(() => expect(heard.messages).toEqual(['Image uploaded', 'Something went wrong']));
    expect(heard.opened.at(-1)?.pageId).toBe('ReturnReviewV2');
    // The pages beneath read their orders again: the shop may have filed it all the same.
    expect(changes.current).toBe(before + 1);
    await tap('CONTINUE');
    await opened('ReturnDoneV2');
    // The second request names the earlier return request, where a first return sends null.
    expect(sent(FILE)[1]).toMatchObject({return_request_id: 10061});
    expect(orderOf(1006).shipments[0]?.status).toBe('Return Requested');
    // The failed attempt raised the count by one and the successful one raises it again.
    expect(changes.current).toBe(before + 2);
  },
);

test('the picker joins lines of one variant, keeps the order of ticking, and steps only ticked rows', async () => {
  drawPage('return-order-v2', {lineItem: [line(1, 2), line(2, 3), line(1, 1)].map((lineItem) => ({lineItem}))});
  expect(isOff('CONTINUE')).toBe(true);
  await tap('CONTINUE');
  // Item 1 is not ticked yet, so its stepper must leave the count at 3.
  await tap('Return fewer', 0);
  // Two single ticks choose everything, so "Select all Items" then clears the choice, and the last
  // two ticks leave Item 2 before Item 1.
  for (const words of ['Item 2', 'Item 1', 'Select all Items', 'Item 2', 'Item 1']) await tap(words);
  // Item 1 already stands at its most, 2 + 1 = 3, and stays there. Item 2 goes from 3 to 2 to 1,
  // and the third tap changes nothing.
  await tap('Return more', 0);
  for (let taps = 0; taps < 3; taps++) await tap('Return fewer', 1);
  await tap('CONTINUE');
  await quietMoment();
  expect(heard.opened).toMatchObject([{params: {selectedItems: [line(2, 3), line(1, 3)]}}]);
  expect(Object.values(heard.opened[0]?.params?.itemCount ?? {})).toEqual([3, 1]);
  // Four single ticks or unticks are tracked; the press on "Select all Items" is not.
  expect(trackedEvents()).toEqual(Array(4).fill('Return Product Selected'));
});

test('lines of one variant that are tried again count together; a chosen count stays', () => {
  const [one, other] = [line(1, 2), line(2, 3)];
  const itemCount = {[one.variant.id]: 1, [other.variant.id]: 2};
  // Variant 1 comes twice, with 2 and 1 units, so its count becomes 3 in place of the 1 passed in.
  // Variant 2 comes once and keeps the chosen 2 of its 3.
  expect(Object.values(joinChosenItems({selectedItems: [one, other, line(1, 1)], itemCount}).itemCount)).toEqual([3, 2]);
});

test('every item needs a reason and a photo; "CHANGE" forgets nothing', async () => {
  // Checks that look and effect agree: the last opened page stays the reasons page exactly when
  // CONTINUE looks off.
  const isStopped = async () => {
    const isSaid = isOff('CONTINUE');
    await tap('CONTINUE');
    await quietMoment();
    expect(heard.opened.at(-1)?.pageId === 'ReturnOrderFlowV2').toBe(isSaid);
    return isSaid;
  };
  await chooseAllOf(999);
  await tap(DISLIKE);
  await tap('It has expired');
  expect(pageText()).toMatch(/Return eligibility till.*Non - returnable items policy/);
  await addPhoto('rope.png');
  type('Comments (optional)', 'Frayed');
  expect(await isStopped()).toBe(true);

  await addPhoto('bites.png', 1);
  await tap('CHANGE');
  expect(await isStopped()).toBe(true);
  await tap('The item is damaged');
  expect(screen.getByDisplayValue('Frayed')).toBeDefined();
  expect(await isStopped()).toBe(false);

  // The passing check above opened the next page. Its entry is taken away so that `isStopped`
  // again finds the reasons page last.
  heard.opened.pop();
  await tap('Remove photo 1');
  expect(await isStopped()).toBe(true);
});

test('a failed or cancelled upload adds nothing, and five photos are the most', async () => {
  await chooseAllOf(1009);
  await tap(DISLIKE);
  // Set for the first pick only in effect: the photos added further down succeed. The camera pick
  // brings no file and must give no message, so one message is expected for both.
  shop.answer('POST /svc/backend/upload', {status: 413});
  await tap('Add a photo');
  await pickFrom('File Manager', 'huge.png');
  await pickFrom('Camera');
  await sheetCloses();
  expect([heard.messages, screen.queryAllByLabelText(/Remove photo/)]).toEqual([
    ['Failed to upload image, please try again'],
    [],
  ]);

  for (const name of ['1', '2', '3', '4', '5']) await addPhoto(name);
  // Only the first item has a reason, so only its card can offer "Add a photo"; at five photos the
  // button is gone, and it returns once one is removed.
  expect(screen.queryByLabelText('Add a photo')).toBeNull();
  await tap('Remove photo 2');
  // A second quick tap would remove the photo that has come to its place.
  expect(isCovered(screen.getByLabelText('Remove photo 2'))).toBe(true);
  expect([screen.getAllByLabelText(/Remove photo/).length, screen.getAllByLabelText('Add a photo').length]).toEqual([4, 1]);
}, 20_000);

test('variants of one product share its read; a product that fails holds up no other; an unknown day is left out', async () => {
  const {productId} = orderOf(1009).lines[0]!;
  appStorageApi().setState({expiryDate: ''});
  drawPage('return-order-flow-v2', {selectedItems: [line(1, 1, productId), line(2, 1, productId), line(3, 1, 404)]});
  expect(await screen.findAllByText(DISLIKE)).toHaveLength(2);
  // Three items of two products make two reads. The two variants of the found product show their
  // reasons although the other product fails.
  expect([shop.requests(METAFIELDS).length, pageText().includes('till')]).toEqual([2, false]);
});

test('without the Admin token nothing is asked', async () => {
  adoptKeys({shopifyAdminAccessToken: ''});
  drawPage('return-order-flow-v2', {selectedItems: [line(1, 1)]});
  await quietMoment();
  expect(shop.requests()).toEqual([]);
});

// Fractions are cut, not rounded (199.99 gives 199), currency sign and thousands comma are
// dropped, and an amount without digits becomes null.
test.each([
  ['199.99', 199],
  [249.5, 249],
  ['₹1,299.00', 1299],
  ['free', null],
  [undefined, null],
])('the amount %j is sent as %j, and what a customer lacks as empty', (amount, originalTotalPrice) => {
  expect(returnRequest({selectedItems: [{...line(1, 1), originalTotalPrice: {amount}}]}, {firstName: 'Asha'})).toMatchObject({
    name: 'Asha',
    phone: '',
    items: [{originalTotalPrice, clickpostReasonId: 1, comment: '', imageUrls: []}],
  });
});
