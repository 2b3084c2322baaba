/*
 * Drives the cart queue against a test store that can forget carts, hold requests, drop answers
 * and run out of stock. Each test sends changes through manageShopifyCartMutation, often several
 * at once, then compares three things: the answer to the caller, the cart in app storage and the
 * requests that the store has seen. What they check together is that a change counts once, that
 * changes started together run one after the other, and that an answer which comes too late does
 * not bring back a cart that has ended.
 */
import {beforeEach, expect, test, vi} from 'vitest';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {signIn} from '../customer/testing';
import type {ManageCartInput, ShopifyCart} from '../types';
import {cartBuyerIdentityUpdate, cartDiscountCodesUpdate} from './buyer';
import {manageShopifyCartMutation} from './queue';
import {rereadCart} from './reread';
import {getCart} from './stored-cart';
import {adding, contents, openStore, variantId} from './testing';

/**
 * One store serves the whole file. The tests count requests and expect their first add to make a
 * cart, so each must begin with an empty request log and no cart; the beforeEach below resets the
 * plugins alone.
 */
const shop = await openStore();
// Many tests make requests fail on purpose, and the cart code logs such failures.
vi.spyOn(console, 'error').mockImplementation(() => {});
vi.spyOn(console, 'warn').mockImplementation(() => {});
// Takes back what setAdvanced has set, which would otherwise reach the next test.
beforeEach(() => {
  appPluginStoreApi().setPlugins({});
});

const change = manageShopifyCartMutation;
const add = (name: string, quantity?: number) => change(adding(variantId(shop, name), quantity));
/**
 * Throws when the product is not in the stored cart, so it must be read while the line is still
 * there.
 */
const lineId = (handle: string) => getCart()!.lines.nodes.find(({merchandise}) => merchandise.product.handle === handle)!.id;
const operations = () => shop.requests().map(({operation}) => operation);
const restoreCopy = () => appStorageApi().getState().shopifyCartRestore as ShopifyCart | null;
const setAdvanced = (advanced: object) => appPluginStoreApi().setPlugins({shopify: {id: 'shopify', settings: {advanced}}});

test('two adds started together make one cart; a first add sends two requests, a change one', async () => {
  // The second add starts before any cart exists. It has to wait for the first and then go into
  // that cart as CartManage; run side by side, both would send a CartCreate.
  const [first, second] = await Promise.all([add('tug-rope'), add('plain-bowl', 2)]);
  expect(operations()).toEqual(['CartCreate', 'cartBuyerIdentityUpdate', 'CartManage']);
  expect(contents(first?.cart)).toEqual({'tug-rope': 1});
  expect(contents(second?.cart)).toEqual({'tug-rope': 1, 'plain-bowl': 2});
  expect(getCart()).toBe(second?.cart);
});

test('all parts of a change travel together, and only these', async () => {
  await add('tug-rope');
  const answer = await change({
    ...adding(variantId(shop, 'plain-bowl')),
    applyDiscountCode: 'FLAT50',
    cartNoteToUpdate: 'Ring twice',
  });
  expect(shop.requests('CartManage')).toHaveLength(1);
  // The flags switch the parts of the one request on and off, so a part that nobody asked to
  // change must go out as false.
  expect(shop.requests('CartManage')[0]?.variables).toMatchObject({
    shouldAddLines: true,
    shouldUpdateDiscountCodes: true,
    shouldUpdateCartNote: true,
    shouldUpdateLines: false,
    shouldRemoveLines: false,
    shouldUpdateCartAttributes: false,
    collectionsFirst: 0,
  });
  expect(answer).toMatchObject({cart: {note: 'Ring twice', discountCodes: [{code: 'FLAT50', applicable: true}]}, userErrors: []});
  // An empty note is a change too: it clears the note, which the cart then shows as null. Leaving
  // the field out would keep "Ring twice".
  await change({removeDiscountCode: true, cartNoteToUpdate: ''});
  expect(getCart()).toMatchObject({note: null, discountCodes: []});
});

test('the last line taken out ends the cart, unless the shop keeps empty ones', async () => {
  await add('tug-rope');
  const answer = await change({lineItemsToUpdate: [{id: lineId('tug-rope'), quantity: 0}]});
  expect(answer?.cart?.lines.nodes).toEqual([]);
  // The caller still gets the emptied cart in the answer, but storage holds none, and no copy to
  // restore either, since the shopper emptied it.
  expect(appStorageApi().getState()).toMatchObject({shopifyCart: null, checkout: null, shopifyCartRestore: null});

  setAdvanced({disable_delete_empty_cart: '1'});
  await add('tug-rope');
  await change({lineItemsToRemove: [lineId('tug-rope')]});
  expect(getCart()?.lines.nodes).toEqual([]);
});

test.each<[string, (line: string) => ManageCartInput, Record<string, number>]>([
  ['an add', () => adding(variantId(shop, 'old-price')), {'tug-rope': 1, 'plain-bowl': 2, 'old-price': 1}],
  ['a quantity', (id) => ({lineItemsToUpdate: [{id, quantity: 5}]}), {'tug-rope': 1, 'plain-bowl': 5}],
  ['a removal', (id) => ({lineItemsToRemove: [id]}), {'tug-rope': 1}],
])('%s holds although the store has forgotten the cart', async (_, of, expected) => {
  await add('tug-rope');
  await change({...adding(variantId(shop, 'plain-bowl'), 2), cartCustomAttributes: [{key: 'gift', value: 'yes'}]});
  const line = lineId('plain-bowl');
  shop.forgetCart(getCart()!.id);
  // Both start while the store has already forgotten the cart. The first has to make it again with
  // its lines and attributes, and the second must land in that new cart, so tug-rope goes from 1
  // to 2 in every row.
  const [answer, next] = await Promise.all([change(of(line)), add('tug-rope')]);
  expect(answer).toMatchObject({userErrors: [], cart: {attributes: [{key: 'gift', value: 'yes'}]}});
  expect(contents(answer?.cart)).toEqual(expected);
  expect(contents(next?.cart)).toEqual({...expected, 'tug-rope': 2});
  expect(restoreCopy()).toBeNull();
});

test.each<[string, (line: string) => ManageCartInput]>([
  ['a further one', () => adding(variantId(shop, 'limited-kennel'), 2, [{key: 'engraving', value: 'Max'}])],
  ['more of them', (id) => ({lineItemsToUpdate: [{id, quantity: 3}]})],
])('a line of a forgotten cart is not lost when the store refuses %s', async (_, of) => {
  // One kennel is accepted, three are not. Engraving makes the further two a line of their own, so
  // either row asks for three in all, and the refusal must leave the one that was there before.
  await add('limited-kennel');
  const line = lineId('limited-kennel');
  shop.forgetCart(getCart()!.id);
  expect((await change(of(line)))?.userErrors).toMatchObject([{code: 'MAXIMUM_EXCEEDED'}]);
  expect(contents(getCart())).toEqual({'limited-kennel': 1});
});

test('a change that changes nothing asks nothing of the store', async () => {
  const cartCustomAttributes = [{key: 'gift', value: 'yes'}];
  await change({...adding(variantId(shop, 'tug-rope')), cartCustomAttributes});
  const sent = operations().length;
  // The attributes already stand in the cart, so the stored cart comes back as the answer and the
  // request count stays.
  expect(await change({cartCustomAttributes})).toEqual({cart: getCart(), userErrors: []});
  expect(operations()).toHaveLength(sent);
});

test('a second tap finds the line that the first has moved to a new cart', async () => {
  await add('tug-rope');
  const id = lineId('tug-rope');
  shop.forgetCart(getCart()!.id);
  await change({lineItemsToUpdate: [{id, quantity: 2}]});
  // The id still names the line of the forgotten cart, as a screen drawn before the move would. It
  // must be led to the line that took its place, here twice in a row.
  expect(await change({lineItemsToUpdate: [{id, quantity: 3}]})).toMatchObject({userErrors: [], cart: {totalQuantity: 3}});
});

test('a forgotten cart stays while no new one can be made, and goes into the next', async () => {
  await add('tug-rope');
  shop.forgetCart(getCart()!.id);
  // The store gives neither a cart nor an error, so there is nothing to tell the shopper and the
  // add comes back undefined.
  shop.answer('CartCreate', {body: {data: {cartCreate: {cart: null, userErrors: []}}}});
  expect(await add('plain-bowl')).toBeUndefined();
  expect([contents(getCart()), restoreCopy()]).toEqual([{'tug-rope': 1}, null]);
  // One for the first add and one for the failed one. Without an error no line can be singled out
  // as refused, so there is no second attempt.
  expect(shop.requests('CartCreate')).toHaveLength(2);

  expect(contents((await add('plain-bowl'))?.cart)).toEqual({'tug-rope': 1, 'plain-bowl': 1});

  shop.forgetCart(getCart()!.id);
  setAdvanced({disable_restore_cart: true});
  // With restoring switched off the lines of the forgotten cart are given up: the next add begins
  // a cart with its own product alone.
  expect(contents((await add('old-price'))?.cart)).toEqual({'old-price': 1});
  expect(restoreCopy()).toBeNull();
});

// The last column says whether the store has carried the change out. Only then may the caller get
// an answer, even if the cart must be read again to find out.
test.each([
  ['dropped on its way', {drop: 'request'}, false],
  ['carried out, its answer lost', {drop: 'answer'}, true],
  ['refused by a proxy', {status: 502}, false],
  ['answered without a word', {body: ''}, true],
] as const)('a change that is %s is told as what became of it', async (_, how, happened) => {
  await add('tug-rope');
  shop.answer('CartManage', how);
  const [answer, next] = await Promise.all([add('tug-rope'), add('plain-bowl')]);
  expect(Boolean(answer)).toBe(happened);
  // From one rope, the add makes two if it happened and leaves one if not. The bowl was queued
  // behind it and must arrive in both cases.
  const expected = {'tug-rope': happened ? 2 : 1, 'plain-bowl': 1};
  expect(contents(next?.cart)).toEqual(expected);
});

test('after a change of which nobody could learn the outcome, the next one begins with the cart as it is', async () => {
  await add('tug-rope');
  shop.answer('CartManage', {drop: 'answer'});
  // Three failures use up all the attempts of readAfterLostAnswer, so the outcome stays open and
  // the caller gets undefined.
  shop.answer('CurrentCart', {status: 503}, 3);
  expect(await add('tug-rope')).toBeUndefined();
  shop.answer('CartManage', {drop: 'answer'});
  // The first add did reach the store: 1 + 1 + 2 = 4. The answer to this one is lost too, but now
  // the cart can be read, and neither change may be missed or counted twice.
  expect(await add('tug-rope', 2)).toMatchObject({userErrors: [], cart: {totalQuantity: 4}});
});

test('what is said about the buyer of a new cart may fail', async () => {
  shop.answer('cartBuyerIdentityUpdate', {status: 500});
  // The cart exists before the buyer is told, so a failure there must not look like a failed add.
  expect(await add('tug-rope')).toMatchObject({cart: {totalQuantity: 1}, userErrors: []});
  expect(getCart()?.totalQuantity).toBe(1);
});

test('a new cart gets the default address, but not the mere street that a saved profile leaves of it', async () => {
  setAdvanced({enable_cart_address_associate: true});
  const address1 = '1 Lake Road';
  const streets = () => getCart()?.delivery?.addresses.map(({address}) => address.address1);
  const whole = {address1, city: 'Pune', countryCode: 'IN', provinceCode: 'MH', zip: '411001'};
  for (const [defaultAddress, expected] of [
    [{address1}, []],
    [whole, [address1]],
  ] as const) {
    // The address is sent when a cart is made, so the stored cart is dropped to make each turn
    // open a new one.
    appStorageApi().setState({user: {defaultAddress}, shopifyCart: null});
    await add('tug-rope');
    expect(streets()).toEqual(expected);
  }
});

test('a refused line is told, whatever else the change does', async () => {
  const refused = {userErrors: [{code: 'MAXIMUM_EXCEEDED'}]};
  expect(await add('limited-kennel', 3)).toMatchObject(refused);
  // The note and the lines travel in one request. The refusal of the kennels must be told although
  // the note is accepted.
  expect(await change({...adding(variantId(shop, 'limited-kennel'), 3), cartNoteToUpdate: 'Hello'})).toMatchObject(refused);
  expect(getCart()?.note).toBe('Hello');
});

test('what the store has not in stock is told', async () => {
  shop.setStock('tug-rope', 2);
  expect((await add('plush-duck'))?.userErrors).toMatchObject([{message: 'This product is not available for purchase'}]);
  expect(await add('tug-rope', 2)).toMatchObject({userErrors: []});
  const cut = [{message: 'Not enough items available. Only 2 left.'}];
  // The store cuts without an error, so the message comes from comparing: 2 + 1 = 3 expected, 2 in
  // the cart, 2 in stock. The duck above ends with none in the cart and gets the other message.
  expect((await add('tug-rope'))?.userErrors).toMatchObject(cut);
  expect((await change({lineItemsToUpdate: [{id: lineId('tug-rope'), quantity: 4}]}))?.userErrors).toMatchObject(cut);
  expect(getCart()?.totalQuantity).toBe(2);
});

test('an attribute and a quantity changed together both hold', async () => {
  const stored = [{key: 'platform', value: 'ios'}];
  await change({...adding(variantId(shop, 'tug-rope')), cartCustomAttributes: stored});
  const id = lineId('tug-rope');
  // All three start from the same stored attributes, which `mergedAgainst` names. The second one
  // repeats them unchanged and must not wipe the prescription that the first has added. The third
  // lists `platform` twice, and the later value, web, wins.
  await Promise.all([
    change({cartCustomAttributes: [...stored, {key: 'prescription', value: 'a.pdf'}], mergedAgainst: stored}),
    change({cartCustomAttributes: stored, mergedAgainst: stored, lineItemsToUpdate: [{id, quantity: 2}]}),
    change({cartCustomAttributes: [...stored, {key: 'platform', value: 'web'}], mergedAgainst: stored}),
  ]);
  expect(getCart()).toMatchObject({
    totalQuantity: 2,
    attributes: [
      {key: 'platform', value: 'web'},
      {key: 'prescription', value: 'a.pdf'},
    ],
  });
});

// A language goes out as the store's code: en-IN becomes EN, while pt-BR keeps its region as
// PT_BR. A country that is null is left out of both the context and the buyer.
test.each([
  [
    {language: 'en-IN', country: 'IN'},
    {language: 'EN', country: 'IN'},
  ],
  [{language: 'pt-BR', country: null}, {language: 'PT_BR'}],
])('a cart for %j is made with %j', async (stored, expected) => {
  appStorageApi().setState(stored);
  expect(await add('tug-rope')).toMatchObject({userErrors: []});
  const {input, ...context} = shop.requests('CartCreate')[0]!.variables!;
  expect(context).toEqual({...expected, collectionsFirst: 0});
  expect(input).toMatchObject({buyerIdentity: stored.country ? {countryCode: 'IN'} : {}});
});

test('a sign-in that has ended does not keep anything out of the cart', async () => {
  appStorageApi().setState({user: {accessToken: 'ended', email: 'asha@velmora.example'}});
  // The store refuses the cart because of the token, so it is asked again without the token, as
  // for a guest, and the add still succeeds.
  expect(await add('tug-rope')).toMatchObject({cart: {totalQuantity: 1}, userErrors: []});
});

test.each<[operation: string, change: () => Promise<unknown>]>([
  ['CartManage', () => add('plain-bowl')],
  ['cartBuyerIdentityUpdate', async () => cartBuyerIdentityUpdate({customerAccessToken: await signIn(shop.address)})],
  ['cartDiscountCodesUpdate', () => cartDiscountCodesUpdate({discountCode: 'FLAT50'})],
  ['CurrentCart', () => rereadCart(5000)],
])(
  'an order that ends the cart during "%s" is not undone by the answer, and the next change goes on',
  async (operation, change) => {
    await add('tug-rope');
    // The first add may already have sent this operation, as it does with the buyer's identity, so
    // the wait below counts from here.
    const sent = shop.requests(operation).length;
    const release = shop.hold(operation);
    const answer = change();
    // The order has to end the cart while the request is at the store. Ending it earlier would
    // test a change that starts without a cart.
    await vi.waitFor(() => expect(shop.requests(operation)).toHaveLength(sent + 1));
    appStorageApi().setState({shopifyCart: null, checkout: null});
    release();
    await answer;
    expect(getCart()).toBeNull();
    // The new cart holds the new product alone: the rope was ordered and must not be restored as
    // if its cart had been forgotten.
    expect(contents((await add('old-price'))?.cart)).toEqual({'old-price': 1});
  },
);
