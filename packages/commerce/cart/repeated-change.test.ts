/*
 * Makes the connection repeat requests, lose answers or fail, and checks what is left in the cart.
 * Before each test the shop and the device are reset and the cart is filled with two products. A
 * test then stubs fetch or prepares answers of the local shop, sends a change through the cart's
 * queue, and compares the stored cart and a fresh read with what it expects.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import type {ManageCartInput} from '../types';
import {manageShopifyCartMutation as change} from './queue';
import {readCart} from './requests';
import {getCart, saveCart} from './stored-cart';
import {adding, contents, openStore, variantId} from './testing';

const shop = await openStore();
vi.spyOn(console, 'error').mockImplementation(() => {});
vi.spyOn(console, 'warn').mockImplementation(() => {});
// Runs after the reset that openStore has registered, since hooks run in the order of their
// registration; the other way round the reset would empty this cart. atFirst and idOf stand
// further down, which works because the hook runs only when the module has been evaluated.
beforeEach(async () => {
  await change({lineItemsToAdd: Object.entries(atFirst).map(([name, quantity]) => ({variantId: idOf(name), quantity}))});
});
afterEach(() => vi.unstubAllGlobals());

const atFirst = {'tug-rope': 2, 'limited-kennel': 1};
const idOf = (name: string) => variantId(shop, name);
const lineId = (handle: string) => getCart()!.lines.nodes.find(({merchandise}) => merchandise.product.handle === handle)!.id;

/** As a browser does it: the next request goes out again and again, and only the last answer is handed on. */
function repeatNextRequest(times = 2) {
  const send = fetch;
  vi.stubGlobal('fetch', async (...request: Parameters<typeof fetch>) => {
    // Before sending, so that only this one request is repeated: what the change sends afterwards,
    // such as a correction of quantities, goes out once. With times at 3, two answers are read and
    // dropped and the third is handed on.
    vi.unstubAllGlobals();
    for (let sent = 1; sent < times; sent++) await (await send(...request)).text();
    return send(...request);
  });
}

async function expectCart(expected: Record<string, number | undefined>) {
  // toEqual takes an undefined member for a missing one, so {'tug-rope': undefined} means that the
  // product is gone from the cart.
  expect(contents(getCart())).toEqual({...atFirst, ...expected});
  expect(contents(await readCart(getCart()!.id))).toEqual({...atFirst, ...expected});
}

// The changes are functions because the table is built before any cart exists: lineId can find a
// line only after beforeEach has filled the cart.
test.each<[string, () => ManageCartInput, Record<string, number | undefined>]>([
  ['a new product', () => adding(idOf('plain-bowl')), {'plain-bowl': 1}],
  ['more of a product', () => adding(idOf('tug-rope'), 2), {'tug-rope': 4}],
  ['so many that the shelf cuts the repeat', () => adding(idOf('plain-bowl'), 6), {'plain-bowl': 6}],
  ['so many that the store refuses the repeat', () => adding(idOf('limited-kennel')), {'limited-kennel': 2}],
  ['a removal', () => ({lineItemsToRemove: [lineId('tug-rope')]}), {'tug-rope': undefined}],
  [
    'a line that joins another',
    () => ({lineItemsToUpdate: [{id: lineId('limited-kennel'), variantId: idOf('tug-rope'), quantity: 1}]}),
    {'tug-rope': 3, 'limited-kennel': undefined},
  ],
])('%s counts once, however often the request is sent', async (_, wanted, expected) => {
  repeatNextRequest(3);
  expect(await change(wanted())).toMatchObject({userErrors: []});
  await expectCart(expected);
});

test('what the store refuses each time is told in its words', async () => {
  repeatNextRequest();
  // The cart holds 1 kennel, and the table above shows that 2 are allowed. Adding 2 would make 3,
  // so both sends are refused and the cart stays as it was filled.
  expect(await change(adding(idOf('limited-kennel'), 2))).toMatchObject({userErrors: [{code: 'MAXIMUM_EXCEEDED'}]});
  await expectCart({});
});

test('a repeat whose answer is lost too counts once', async () => {
  repeatNextRequest();
  shop.answer('CartManage', {delay: 1});
  shop.answer('CartManage', {drop: 'answer'});
  expect(await change(adding(idOf('plain-bowl')))).toMatchObject({userErrors: []});
  await expectCart({'plain-bowl': 1});
});

test('a repeat that cannot be taken back now is no success, and is taken back before the next change', async () => {
  repeatNextRequest();
  // Taking back a repeat is itself a CartLinesUpdate, so these failures leave 2 bowls in the store
  // and the change ends as undefined.
  shop.answer('CartLinesUpdate', {status: 503}, 3);
  expect(await change(adding(idOf('plain-bowl')))).toBeUndefined();
  // A note touches no lines: if the bowls go from 2 to 1 here, the repeat has been taken back on
  // the way.
  await change({cartNoteToUpdate: 'Ring twice'});
  await expectCart({'plain-bowl': 1});
});

test('a change that the store has carried out in part, without a word, is not sent again', async () => {
  const send = fetch;
  vi.stubGlobal('fetch', async (...request: Parameters<typeof fetch>) => {
    vi.unstubAllGlobals();
    await (await send(...request)).text();
    // An empty body with status 200 tells neither success nor failure. The bowl is in the cart by
    // then, and sending the change again would make it 2.
    return new Response('');
  });
  const lineItemsToAdd = ['plain-bowl', 'plush-duck'].map((name) => ({variantId: idOf(name), quantity: 1}));
  expect(await change({lineItemsToAdd})).toBeUndefined();
  await expectCart({'plain-bowl': 1});
});

test('the same product, added elsewhere meanwhile, stays', async () => {
  const knownHere = getCart()!;
  await change(adding(idOf('plain-bowl')));
  saveCart(knownHere);
  expect(await change(adding(idOf('plain-bowl')))).toMatchObject({userErrors: []});
  await expectCart({'plain-bowl': 2});
});

test.each([
  ['the same add finds itself done', 'plain-bowl', {'plain-bowl': 1}],
  ['another add joins it', 'tug-rope', {'plain-bowl': 1, 'tug-rope': 3}],
])('after an add that was told as a failure and stands, %s', async (_, next, expected) => {
  shop.answer('CartManage', {drop: 'answer'});
  // The answer is lost and the reads fail too, so the app cannot learn that the bowl is in the
  // cart.
  shop.answer('CurrentCart', {drop: 'request'}, 3);
  expect(await change(adding(idOf('plain-bowl')))).toBeUndefined();
  expect(await change(adding(idOf(next)))).toMatchObject({userErrors: []});
  await expectCart(expected);
});

// Keep this test last: sendMarkedChange remembers the refusal in a module variable that nothing
// resets, so tests after it in this file would run without marks. The last three requests are the
// marked one, the same change without the mark, and the second change, which goes unmarked at
// once.
test('a store that refuses the mark still changes lines, and is not asked for it again', async () => {
  shop.answer('CartManage', {body: {errors: [{message: 'Access denied for cartMetafieldsSet field.'}]}});
  await change(adding(idOf('plain-bowl')));
  await change(adding(idOf('plain-bowl')));
  await expectCart({'plain-bowl': 2});
  const sent = shop.requests('CartManage').slice(-3);
  expect(sent.map(({body}) => /mark|last_change/i.test(JSON.stringify(body)))).toEqual([true, false, false]);
});
