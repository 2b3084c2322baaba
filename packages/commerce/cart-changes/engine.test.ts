/*
 * Drives cart changes through page actions and the engine's handlers against a test shop, and
 * checks the stored cart, the requests sent and the events tracked. The functions of plugins and
 * theme are stood in for by one replaceable pair, before and after, which each test sets to
 * rewrite a change or to answer the new cart with a gift. Shop and registrations are shared by all
 * tests, while the pair, the plugins, the build config and the list of concluded changes are reset
 * before each. Several tests depend on timing: they start changes without awaiting them, or skip
 * time by hand.
 */
import {beforeAll, beforeEach, expect, test, vi} from 'vitest';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {corvanaFunctions} from '#/corvana-core/remote-code/functions';
import {adoptBuildConfig} from '#/corvana-core/settings/build-config';
import {pause} from '#/platform/time';
import {mendGoneCart} from '../cart/gone-cart';
import {clearCart, getCart} from '../cart/stored-cart';
import {contents, variantId} from '../cart/testing';
import {ShopifyDataSource} from '../data-source/shopify-data-source';
import type {LegacyCart} from '../types';
import {type CartChange, manageCartHandler, updateCartHandler} from './engine';
import {forgetHeard, heard, letTimeBeSkipped, listed, openTestShop, quietMoment, send, trackedEvents} from './testing';

type CartFunction = (change: CartChange) => CartChange | undefined;
const leaveIt: CartFunction = (change) => change;
/** What plugins and theme do; replaced by the tests that need it. */
const functions = {before: leaveIt, after: leaveIt};
/**
 * Gathers the changes that are reported once their turn is over, one for each that the store has
 * answered.
 */
const concluded: CartChange[] = [];

const shop = await openTestShop();
beforeAll(() => {
  // Registration happens once, so the wrappers look up functions.before and functions.after at
  // each call. Registering the functions themselves would fix them to leaveIt.
  const register = (trigger: string, fn: CartFunction) => corvanaFunctions.registerCorvanaFn({trigger, namespace: 'test', fn});
  register('manage-cart-before-update', (change) => functions.before(change));
  register('manage-cart-after-response', (change) => functions.after(change));
  register('cart-after-response', (change) => void concluded.push(change));
});
beforeEach(() => {
  concluded.length = 0;
  Object.assign(functions, {before: leaveIt, after: leaveIt});
  appPluginStoreApi().setPlugins({});
  adoptBuildConfig({app_version_name: '1.0', sdk_version: '9'});
});

const add = (name: string, quantity = 1) => send('ADD_TO_CART_V2', {...listed(shop, name), quantity});
/**
 * Reads the cart as a screen does on opening, which is also when functions are asked again about a
 * cart they have not judged yet.
 */
const openCart = () => new ShopifyDataSource({baseUrl: shop.address, accessToken: 'app-token'}).cartById(getCart()!.id);
const attributes = () => Object.fromEntries(getCart()!.attributes!.map(({key, value}) => [key, value]));
/**
 * Makes a new object on each call, so that an edit to one change cannot leak into the next.
 */
const gift = () => ({variantId: variantId(shop, 'gift-mouse'), quantity: 1});

test('the cart tells the store where it comes from, and again only when that has changed', async () => {
  await add('tug-rope');
  const known = {corvana_platform: 'web', corvana_checkout_version: 'v3', app_version: '1.0', corvana_sdk_version: '9'};
  expect(attributes()).toEqual(known);
  await add('plain-bowl');
  expect(shop.requests('CartManage').at(-1)?.variables).toMatchObject({shouldUpdateCartAttributes: false});

  adoptBuildConfig({app_version_name: '1.1', sdk_version: '9'});
  appPluginStoreApi().setPlugins({shopify: {id: 'shopify', settings: {enable_native_checkout: '1'}}});
  // Deletion goes by key, so the value 'any' need not match the stored 'web'. The key stays away
  // although it is also among the standard attributes.
  await updateCartHandler({cartCustomAttributes: [{key: 'corvana_platform', value: 'any', delete: true}]});
  const {corvana_platform, ...others} = known;
  expect(attributes()).toEqual({...others, app_version: '1.1', corvana_native_checkout: 'true'});
});

test('attributes that are being stored survive what else is tapped meanwhile', async () => {
  await add('tug-rope');
  const {id} = getCart()!.lines.nodes[0]!;
  // All three start at once. The later two must take the attributes from the cart as it is when
  // their turn comes, or they would write the prescription away.
  await Promise.all([
    updateCartHandler({cartCustomAttributes: [{key: 'prescription', value: 'a.pdf'}]}),
    send('UPDATE_CART_V2', {lineItemId: id, quantity: 4}),
    send('MANAGE_CART', {cartNoteToUpdate: 'Ring twice'}),
  ]);
  expect([attributes().prescription, contents(getCart()), getCart()?.note]).toEqual(['a.pdf', {'tug-rope': 4}, 'Ring twice']);
});

test('a change that waits while its cart ends takes none of its attributes into the next cart', async () => {
  await add('tug-rope');
  const standard = attributes();
  await updateCartHandler({cartCustomAttributes: [{key: 'prescription', value: 'a.pdf'}]});
  // Taking out the only line ends the cart while the add still waits. The add must therefore read
  // the stored attributes in its own turn, not when it is tapped.
  await Promise.all([send('UPDATE_CART_V2', {lineItemId: getCart()!.lines.nodes[0]!.id, quantity: 0}), add('plain-bowl')]);
  expect([contents(getCart()), attributes()]).toEqual([{'plain-bowl': 1}, standard]);
});

test('a function that cuts a change tells the shopper why; one that takes out everything keeps it from being sent', async () => {
  // The same text twice, to show that the shopper reads it once.
  const messages = [{message: 'Only 2 each'}, {message: 'Only 2 each'}];
  functions.before = ({currentCart, ...change}) => {
    const had = (currentCart as LegacyCart | undefined)?.lineItems?.edges?.[0]?.node.quantity ?? 0;
    // On the first add had is 0, so 5 becomes 2 and is sent. On the second had is 2, so 0 is left,
    // the line is filtered out and nothing is sent.
    const lineItemsToAdd = change.lineItemsToAdd?.map((line) => ({...line, quantity: 2 - had}));
    return {...change, lineItemsToAdd: lineItemsToAdd?.filter(({quantity}) => quantity > 0), messages};
  };
  expect(await add('tug-rope', 5)).toEqual({status: 'fail', message: 'Only 2 each'});
  expect(contents(getCart())).toEqual({'tug-rope': 2});

  const sent = shop.requests().length;
  expect(await add('tug-rope', 5)).toEqual({status: 'fail', message: 'Only 2 each'});
  // The same rule for the other handler: manageCart must also hold back a change whose lines are
  // all gone, and still pass on the messages.
  functions.before = (change) => ({...change, lineItemsToAdd: [], messages});
  const lineItemsToAdd = [{variantId: variantId(shop, 'tug-rope'), quantity: 5}];
  expect(await send('MANAGE_CART', {lineItemsToAdd})).toEqual({status: 'fail', message: 'Only 2 each'});
  expect(shop.requests()).toHaveLength(sent);
});

test('a gift that the new cart has earned follows once, and cannot spoil the change that earned it', async () => {
  // Offers the gift every time it is asked. It still comes once per change, since only a follow-up
  // that updates lines leads to a second round.
  functions.after = (change) => ({...change, lineItemsToAdd: [gift()]});
  expect(await updateCartHandler({lineItemsToAdd: [{variantId: variantId(shop, 'tug-rope'), quantity: 1}]})).toMatchObject({
    cart: {totalQuantity: 2},
    userErrors: [],
  });
  await quietMoment();
  // The change and its gift are two requests: the first creates the cart, the second updates it,
  // and both are reported as concluded.
  expect([trackedEvents(), concluded.length]).toEqual([['cart_created', 'cart_updated'], 2]);

  shop.setStock('gift-mouse', 0);
  expect(await add('plain-bowl')).toEqual({status: 'success', message: 'Added to cart'});
  functions.after = (change) => {
    // Set inside the function, when the bowl has already been stored, so the dropped request is
    // the gift's and not the bowl's.
    shop.answer('CartManage', {drop: 'request'});
    return {...change, lineItemsToAdd: [gift()]};
  };
  expect(await add('plain-bowl')).toEqual({status: 'success', message: 'Added to cart'});
  expect(contents(getCart())).toMatchObject({'tug-rope': 1, 'plain-bowl': 2});
});

test('an earned gift comes although its request fails, at the latest when the cart is opened', async () => {
  const isThere = ({currentCart}: CartChange) => JSON.stringify(currentCart).includes(variantId(shop, 'gift-mouse'));
  // A gift's request is tried twice. One failure is made good by the second try; with two the gift
  // stays due until the cart is opened.
  let failures = 1;
  functions.after = (change) => {
    // Leaves a cart that has its gift alone; otherwise each further round would add another.
    if (isThere(change)) return change;
    if (failures > 0) shop.answer('CartManage', {drop: 'request'}, failures);
    return {...change, lineItemsToAdd: [gift()]};
  };
  await add('tug-rope');
  expect(contents(getCart())).toEqual({'tug-rope': 1, 'gift-mouse': 1});

  clearCart();
  failures = 2;
  await add('tug-rope');
  expect(contents(getCart())).toEqual({'tug-rope': 1});
  failures = 0;
  expect(contents((await openCart()).data.cart)).toEqual({'tug-rope': 1, 'gift-mouse': 1});
});

/**
 * manageCartHandler never asks the after-response functions, so the cart grows without being
 * judged.
 */
const addWithoutAsking = (name: string) => manageCartHandler({lineItemsToAdd: [{variantId: variantId(shop, name), quantity: 1}]});

// The number is how often three openings together ask the function and send the gift. A refusal
// for lack of stock is an answer of the store, so the cart then counts as judged and later
// openings stay quiet.
test.each<[string, number, () => unknown]>([
  ['that they know', 0, () => {}],
  ['that has grown without them', 1, () => addWithoutAsking('plain-bowl')],
  ['at another price', 1, () => shop.setPrice('tug-rope', 899)],
  [
    'with a product whose own answer was lost',
    1,
    () => {
      // The store takes the bowl but its answer is lost, and reading the cart afterwards fails
      // too, so the app learns of the bowl only on opening.
      shop.answer('CartManage', {drop: 'answer'});
      shop.answer('CurrentCart', {drop: 'request'}, 3);
      return add('plain-bowl');
    },
  ],
])('a cart %s is judged and sent a sold-out gift %i times, however often it is opened', async (_, times, change) => {
  shop.setStock('gift-mouse', 0);
  const judge = vi.fn<CartFunction>((change) => ({...change, lineItemsToAdd: [gift()]}));
  functions.after = judge;
  await add('tug-rope');
  await change();
  // Forgets the calls made by the add and the change, so that only the openings are counted.
  judge.mockClear();
  const sent = shop.requests('CartManage').length;
  for (const _ of [1, 2, 3]) await openCart();
  expect([judge.mock.calls.length, shop.requests('CartManage').length - sent]).toEqual([times, times]);
});

test('a cart that is opened does not wait long for functions that answer late', async () => {
  functions.after = (change) => {
    // Both tries fail, which leaves the gift due; otherwise opening the cart would not ask the
    // functions at all.
    shop.answer('CartManage', {drop: 'request'}, 2);
    return {...change, lineItemsToAdd: [gift()]};
  };
  await add('tug-rope');
  letTimeBeSkipped();
  const late = vi.fn(() => pause(9000));
  functions.after = late as never;
  const opened = openCart();
  // Time may only be skipped once the function is running, as its pause would otherwise start
  // later than the clock assumes.
  await vi.waitUntil(() => late.mock.calls.length > 0);
  // The function needs 9 seconds. After 2 the cart must already be shown, without the gift.
  await vi.advanceTimersByTimeAsync(2000);
  expect(contents((await opened).data.cart)).toEqual({'tug-rope': 1});
  // The next change has its turn after them.
  await vi.advanceTimersByTimeAsync(7000);
});

test('gifts are judged on the cart after its lines have been set back, once', async () => {
  let rounds = 0;
  functions.after = (change) => {
    rounds++;
    const lines = (change.currentCart as LegacyCart).lineItems!.edges!.map(({node}) => node);
    const [rope, mouse] = ['tug-rope', 'gift-mouse'].map((name) =>
      lines.find(({variant}) => variant.id === variantId(shop, name)),
    );
    // With 10 ropes the first round earns 2 mice and sets the ropes back to 2. The second round
    // sees 2 ropes, which earn 0, and takes the mice out again. That is an update too, but no
    // third round follows.
    const wanted = Math.floor(rope!.quantity / 5);
    return {
      ...change,
      lineItemsToAdd: wanted > 0 && !mouse ? [{...gift(), quantity: wanted}] : [],
      lineItemsToUpdate: [
        ...(rope!.quantity > 2 ? [{id: rope!.id, quantity: 2}] : []),
        ...(mouse && mouse.quantity !== wanted ? [{id: mouse.id, quantity: wanted}] : []),
      ],
    };
  };
  await add('tug-rope', 10);
  expect([contents(getCart()), rounds]).toEqual([{'tug-rope': 2}, 2]);
});

test('a gift does not hide that the change itself was refused', async () => {
  await add('tug-rope');
  // Set only after the rope is in, so that the one gift comes with the refused bowl.
  functions.after = (change) => ({...change, lineItemsToAdd: [gift()]});
  shop.setStock('plain-bowl', 0);
  expect(await add('plain-bowl')).toMatchObject({status: 'fail'});
  expect(contents(getCart())).toEqual({'tug-rope': 1, 'gift-mouse': 1});
});

test('a gift for a cart that has ended meanwhile opens no new one', async () => {
  functions.after = (change) => {
    // Ends the cart between the store's answer and the gift. The gift must then be given up, since
    // sending it would create a new cart.
    clearCart();
    return {...change, lineItemsToAdd: [gift()]};
  };
  await add('tug-rope');
  expect(getCart()).toBeNull();
});

test.each<[string, CartFunction]>([
  ['fails', () => JSON.parse('{')],
  ['answers nothing', () => undefined],
])('a function that %s leaves the change as it is', async (_, fn) => {
  // Both triggers get the faulty function. The app_version checked below shows that the attributes
  // survive as well as the line.
  Object.assign(functions, {before: fn, after: fn});
  expect(await add('tug-rope')).toEqual({status: 'success', message: 'Added to cart'});
  expect([contents(getCart()), attributes().app_version]).toEqual([{'tug-rope': 1}, '1.0']);
});

test('a line that is taken out is reported with the cart as it was', async () => {
  await add('tug-rope');
  const {id} = getCart()!.lines.nodes[0]!;
  const checkout = {id: 'before'};
  // Lets the events of the add arrive before they are forgotten, so that they do not mix with
  // those counted below.
  await quietMoment();
  forgetHeard();
  const params = {...listed(shop, 'tug-rope'), lineItemId: id};
  await send('UPDATE_CART_V2', {...params, quantity: 3});
  await send('UPDATE_CART_V2', {...params, quantity: 0}, {appStorageState: {checkout} as never});
  await quietMoment();
  expect(trackedEvents()).toEqual(['cart_updated', 'update_cart', 'cart_updated', 'remove_from_cart']);
  expect(heard.tracked.at(-1)?.context).toMatchObject({prevCart: checkout, currentLineItemId: id});
});

test('functions see the cart as the change before and its gift have left it; no tap is dropped', async () => {
  const seen: (number | undefined)[] = [];
  const linesIn = ({currentCart}: CartChange) => (currentCart as LegacyCart | undefined)?.lineItems?.edges?.length;
  functions.before = (change) => void seen.push(linesIn(change));
  functions.after = (change) => (linesIn(change) === 1 ? {...change, lineItemsToAdd: [gift()]} : change);
  // The second tap waits for the first change and its gift, and so sees 2 lines. The first sees no
  // cart, hence undefined.
  await Promise.all([add('tug-rope'), add('tug-rope')]);
  expect([seen, contents(getCart())]).toEqual([[undefined, 2], {'tug-rope': 2, 'gift-mouse': 1}]);
});

test('functions see what a cart holds that is just being made again', async () => {
  await add('tug-rope', 2);
  const cart = getCart()!;
  shop.forgetCart(cart.id);
  const release = shop.hold('CartCreate');
  const mended = mendGoneCart(cart);
  // Waits for the gap in which no cart is stored while its replacement is held up. The add has to
  // start in that gap.
  await vi.waitUntil(() => !getCart());
  const seen = vi.fn<CartFunction>(leaveIt);
  functions.before = seen;
  const added = add('plain-bowl');
  setTimeout(release, 50);
  await Promise.all([mended, added]);
  expect(seen.mock.calls[0]![0].currentCart).toMatchObject({lineItems: {edges: [{node: {quantity: 2}}]}});
});

test('a function that waits for a cart action of its own is passed over after ten seconds, with its late edits', async () => {
  letTimeBeSkipped();
  let inner: Promise<unknown> | undefined;
  functions.before = (async (change: CartChange) => {
    // Only the outer change meets this function; the inner add passes through leaveIt.
    functions.before = leaveIt;
    inner = add('plain-bowl');
    await pause(9000);
    change.lineItemsToAdd![0]!.quantity = 7;
    // The inner add waits for the outer turn and the outer for the inner add. Only the limit of
    // ten seconds undoes the knot.
    await inner;
    return change;
  }) as never;
  const outer = add('tug-rope');
  await vi.waitUntil(() => inner !== undefined);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(await Promise.all([outer, inner])).toMatchObject([{status: 'success'}, {status: 'success'}]);
  // The rope stays at 1: the 7 written after nine seconds belongs to a function that was passed
  // over, so it must not reach the store.
  expect(contents(getCart())).toEqual({'tug-rope': 1, 'plain-bowl': 1});
});
