/*
 * Sends cart actions to a test shop and compares what each one answers with the cart that is
 * stored afterwards and with what the shopper was told or shown. A screen made by `openScreen`
 * stands for the page that an action comes from, and its page state shows what the action changed
 * there. Plugin settings and the filter for added products are put back before each test, so a
 * test that changes them affects no other.
 */
import {beforeAll, beforeEach, expect, test} from 'vitest';
import {onEvent} from '#/corvana-core/hooks/events';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {AnyRecord} from '#/corvana-core/types';
import {getCart} from '../cart/stored-cart';
import {contents} from '../cart/testing';
import {heard, listed, openScreen, openTestShop, quietMoment, send, trackedEvents} from './testing';

const shop = await openTestShop();
/** Replaced by the tests that need it. */
let detailsFilter: (request: AnyRecord) => unknown;
// Registered once for the whole run. It looks up `detailsFilter` at each call, so a test changes
// the behaviour by assigning that variable and leaves no second filter behind.
beforeAll(() => {
  addFilter('shopify-add-to-cart-params', 'test', (request) => detailsFilter(request));
});
beforeEach(() => {
  // The helper is declared further down, which works because hooks run after the whole module has
  // been evaluated.
  setSettings({});
  detailsFilter = (request) => request;
});

const setSettings = (settings: AnyRecord) => appPluginStoreApi().setPlugins({shopify: {id: 'shopify', settings}});
const add = (name: string, params: AnyRecord = {}, screen = openScreen()) =>
  send('ADD_TO_CART_V2', {...listed(shop, name), ...params}, screen);
/**
 * Reads the stored cart anew at each call, so ids and quantities are current. It needs a cart to
 * exist and throws without one.
 */
const line = (handle: string) => getCart()!.lines.nodes.find(({merchandise}) => merchandise.product.handle === handle)!;
const added = {status: 'success', message: 'Added to cart'};
const wentWrong = {status: 'fail', message: 'Something went wrong'};

test('one is added unless told; a first add sends two requests, later changes one', async () => {
  expect(await add('tug-rope')).toEqual(added);
  expect(await add('tug-rope', {quantity: 2, showMessage: true})).toBeUndefined();
  expect(await send('UPDATE_CART_V2', {lineItemId: line('tug-rope').id, quantity: 5})).toEqual({
    status: 'success',
    message: 'Cart Updated',
  });
  // The adds sum up to 1 + 2 = 3, but an update sets the quantity: 5, not 8.
  expect(contents(getCart())).toEqual({'tug-rope': 5});
  expect(shop.requests().map(({operation}) => operation)).toEqual([
    'CartCreate',
    'cartBuyerIdentityUpdate',
    'CartManage',
    'CartManage',
  ]);
  // Of the three actions only the second add had `showMessage`, which is also why that one
  // answered undefined.
  expect(heard.messages).toEqual(['Added to cart']);
  expect(line('tug-rope').attributes).toEqual([{key: '_corvana', value: 'true'}]);
});

test.each([null, '', 0])('a page that names the quantity as %j adds one', async (quantity) => {
  await add('tug-rope', {quantity});
  expect(contents(getCart())).toEqual({'tug-rope': 1});
  // An empty quantity must not be read as 0 here, because 0 takes the line out.
  await send('UPDATE_CART_V2', {lineItemId: line('tug-rope').id, quantity: ''});
  expect(contents(getCart())).toEqual({'tug-rope': 1});
});

test('analytics learn in which list a product was found', async () => {
  const pageData = {searchQuery: 'rope'};
  const screen = openScreen({pageId: 'searchPage', currentAction: {params: {collectionId: 'toys', pageData}}});
  await add('tug-rope', {referrer: 'slider'}, screen);
  await quietMoment();
  expect(trackedEvents()).toEqual(['cart_created', 'product_added_to_cart']);
  // The first event belongs to the cart that this add had to create, so the product's event is at
  // index 1.
  expect(heard.tracked[1]).toMatchObject({
    params: {item_name: expect.any(String), quantity: 1, collectionId: 'toys', searchQuery: 'rope'},
    context: {pageId: {pageId: 'searchPage'}, referrer: 'slider', customAttributes: [{key: '_corvana'}]},
  });
});

const NOT_AVAILABLE = 'This product is not available for purchase';

function endSaleOfBowl() {
  const {world} = shop.context();
  world.products = world.products.filter(({handle}) => handle !== 'plain-bowl');
}

test.each<[string, string, () => void]>([
  ['is sold out', NOT_AVAILABLE, () => shop.setStock('plain-bowl', 0)],
  ['is no longer sold', NOT_AVAILABLE, endSaleOfBowl],
  ['cannot be sent', 'Something went wrong', () => shop.answer('CartManage', {drop: 'request'})],
])('a change that %s is never told as done', async (_, message, prepare) => {
  // A cart must exist before the failure is prepared. Later changes go out as CartManage, the
  // operation that the third case drops, while a first add would send CartCreate.
  await add('tug-rope');
  // Looked up while the bowl is still on sale, so every action below can name it after it is gone.
  const {variant} = listed(shop, 'plain-bowl');
  const lineItemsToAdd = [{variantId: variant.node.id, quantity: 1}];
  const {id} = line('tug-rope');
  for (const [action, params, answer] of [
    ['ADD_TO_CART_V2', {variant}, {status: 'fail', message}],
    ['ADD_TO_CART_V2', {variant, showMessage: true}, undefined],
    ['MANAGE_CART', {lineItemsToAdd}, {status: 'error', message}],
    ['UPDATE_CART_V2', {lineItemId: id, variant: variant.node, quantity: 3}, {status: 'fail', message}],
  ] as const) {
    // Prepared again before each action, so that none of them profits from a failure that an
    // earlier one has used up.
    prepare();
    expect(await send(action, params, openScreen()), action).toEqual(answer);
  }
  prepare();
  await send('MANAGE_CART', {lineItemsToAdd, showMessage: true});
  // One message from the add and one from MANAGE_CART, the two that were sent with `showMessage`.
  // The others only answer.
  expect(heard.messages).toEqual([message, message]);
});

test('who must sign in first is asked to, and nothing is added', async () => {
  setSettings({enable_cart_force_login: true});
  expect(await add('tug-rope')).toEqual({status: 'fail'});
  expect([heard.messages, heard.opened.map(({action}) => action)]).toEqual([['Please login to Continue'], ['OPEN_LOGIN_PAGE']]);
  // The sign-in check comes before anything else in the add, so the store hears nothing of it.
  expect(shop.requests()).toEqual([]);
});

test("what was typed on a product's page goes into its line, and into no other", async () => {
  const {product} = listed(shop, 'gift-card');
  const screen = openScreen({blockData: product, productAttributes: {Date: '2026-05-01'}});
  detailsFilter = async (request) => {
    (request.lineItems as {customAttributes: unknown[]}[])[0]?.customAttributes.push({key: '_recipient_name', value: 'Asha'});
    return request;
  };
  // Frozen, so that a push onto the caller's own list would throw. The filter above pushes, and
  // passes only if the request carries a copy.
  const customAttributes = Object.freeze([{key: 'engraving', value: 'Rex'}]);
  await add('gift-card', {customAttributes}, screen);
  await add('tug-rope', {customAttributes}, screen);
  const values = (handle: string) => line(handle).attributes.map(({value}) => value);
  // The order is fixed: what the action gave, what was typed on the page, what the filter added,
  // then the app's own mark. Rope is not the product of this page and gets neither date nor name.
  expect([values('gift-card'), values('tug-rope')]).toEqual([
    ['Rex', '2026-05-01', 'Asha', 'true'],
    ['Rex', 'true'],
  ]);

  // A filter that resolves to nothing stops the add, and the line keeps its quantity of 1.
  detailsFilter = async () => undefined;
  expect(await add('gift-card', {}, screen)).toEqual({status: 'fail', needsDetails: true});
  expect(line('gift-card').quantity).toBe(1);
});

test('a product that is tapped as a whole is added in the variant that its page shows, else in the first', async () => {
  const chicken = listed(shop, 'brisko-chicken');
  const large = listed(shop, 'brisko-chicken/3 kg').variant;
  const variants = [chicken.variant, large];
  // The page has the 3 kg variant chosen, so the first add takes that one although it is second in
  // the list.
  const screen = openScreen({variant: large, addingToCart: true});
  expect(await send('ADD_TO_CART', {product: {...chicken.product, variants}}, screen)).toEqual(added);
  expect(screen.pageState).toMatchObject({addingToCart: false});
  expect(await send('ADD_TO_CART', {product: {...chicken.product.node, variants}, fromList: true})).toEqual(added);
  // The variant chosen on the page is not one of the rope's, so the rope falls back to its first.
  expect(await send('ADD_TO_CART', {product: listed(shop, 'tug-rope').product}, screen)).toEqual(added);
  expect(
    getCart()
      ?.lines.nodes.map(({merchandise}) => merchandise.id)
      .sort(),
  ).toEqual([large.node.id, chicken.variant.node.id, listed(shop, 'tug-rope').variant.node.id].sort());

  // Both are refused before a variant reaches the cart: an empty list has nothing to choose, and
  // this variant is marked as not for sale.
  const soldOut = {node: {...large.node, availableForSale: false}};
  const failures = [[], [soldOut]].map((list) => send('ADD_TO_CART', {product: {variants: list}}));
  expect(await Promise.all(failures)).toEqual([
    {status: 'fail', message: 'Please select a product variant'},
    {status: 'fail', message: 'Product is not available'},
  ]);
});

test('the quantity buttons of older blocks change the line in the cart, and show it only on the cart page', async () => {
  const updated: unknown[] = [];
  onEvent('cart.update', (cart: {id: string}) => updated.push(cart.id));
  await add('tug-rope');
  const {product} = listed(shop, 'tug-rope');
  const list = openScreen({blockData: {products: []}});
  const cartPage = openScreen({blockData: getCart()});
  // The line can be found through the product, as here, or through its own id, as in the next
  // change.
  expect(await send('UPDATE_CART_QUANTITY', {product, quantity: 3}, list)).toBeUndefined();
  expect([line('tug-rope').quantity, list.pageState.blockData]).toEqual([3, {products: []}]);
  await send('UPDATE_CART_QUANTITY', {product: {id: line('tug-rope').id}, quantity: '2'}, cartPage);
  expect(cartPage.pageState.blockData).toMatchObject({totalQuantity: 2});
  // One event for each of the two quantity changes; the add before them raised none.
  expect(updated).toEqual([getCart()!.id, getCart()!.id]);

  // The bowl has no line in the cart, and the product after it has no usable variant. Neither can
  // be matched to a line.
  expect(await send('UPDATE_CART_QUANTITY', {product: listed(shop, 'plain-bowl').product, quantity: 1}, list)).toEqual(wentWrong);
  expect(await send('UPDATE_CART_QUANTITY', {product: {variants: [null]}, quantity: 1}, list)).toEqual(wentWrong);
  setSettings({limit_number_of_unique_products_in_cart: '1'});
  expect(await send('UPDATE_CART_QUANTITY', {product, quantity: 5}, list)).toEqual({
    status: 'fail',
    message: 'Max limit reached',
  });
  // With the limit still set, taking the line out goes through. The stored cart becomes null,
  // while the page gets a cart without lines to draw.
  await send('UPDATE_CART_QUANTITY', {product, quantity: 0}, cartPage);
  expect([getCart(), cartPage.pageState.blockData]).toMatchObject([null, {lines: {nodes: []}}]);
});

test('quantity 0 takes the line out and answers nothing', async () => {
  await add('tug-rope');
  await add('plain-bowl');
  const screen = openScreen();
  // The message is asked for, yet a removal tells the shopper nothing.
  const params = {lineItemId: line('tug-rope').id, quantity: 0, showMessage: true};
  expect(await send('UPDATE_CART_V2', params, screen)).toBeUndefined();
  expect(contents(getCart())).toEqual({'plain-bowl': 1});
  // The page holds the very object that is stored, not a copy of it.
  expect(screen.pageState.blockData).toBe(getCart());
  expect(heard.messages).toEqual([]);
});

test('an empty note clears the note', async () => {
  await add('tug-rope');
  await send('MANAGE_CART', {cartNoteToUpdate: 'Ring twice'});
  expect(getCart()?.note).toBe('Ring twice');
  // The empty string has to reach the store as a value, distinct from undefined, which means that
  // the note was not mentioned.
  expect(await send('MANAGE_CART', {cartNoteToUpdate: ''})).toEqual({...added, cartResponse: getCart()});
  expect(getCart()?.note).toBeNull();
});

test('the cart is shared as a link, and cleared', async () => {
  const empty = {status: 'fail', message: 'Cart is empty'};
  expect(await send('SHARE_CART')).toEqual(empty);
  await add('tug-rope', {quantity: 2});
  const shared = await send('SHARE_CART', {message: 'Look'});
  // The 2 after the colon is the quantity that was added above.
  expect(shared?.permalink).toMatch(/\/cart\/\d+:2\?storefront=true$/);
  expect(heard.opened).toEqual([{action: 'SHARE_ITEM', params: {message: 'Look', url: shared?.permalink}}]);
  // Clearing empties the cart and the checkout but must leave this entry alone.
  appStorageApi().setState({shopifyCartRestore: {id: 'kept'}});
  await send('CLEAR_CART');
  expect(appStorageApi().getState()).toMatchObject({shopifyCart: null, checkout: null, shopifyCartRestore: {id: 'kept'}});
});
