/*
 * Runs the shop's actions by name against a test shop and checks what the shopper would notice:
 * pages opened, messages shown, reports sent, requests made and the state left in the app storage.
 * Most tests send an action and then read the shared record `heard`, the stored state or the
 * shop's list of requests. The expectations on `heard` count from the start of a test, so they
 * need it empty by then. Work that goes on after an action has returned is awaited with
 * quietMoment or vi.waitFor before anything is said to be absent.
 */
import {beforeAll, beforeEach, describe, expect, test, vi} from 'vitest';
import {onEvent} from '#/corvana-core/hooks/events';
import {corvana} from '#/corvana-core/registry/corvana';
import {dataSourceConfig} from '#/corvana-core/registry/data-sources';
import {adoptBuildConfig} from '#/corvana-core/settings/build-config';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {Action, AnyRecord, OnAction} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {registerDataSources} from '#/corvana-screens/local-data/register';
import {followAppLink} from '#/corvana-screens/web-view/app-links';
import {webViewHandleOnMessage} from '#/corvana-screens/web-view/messages';
import {showAlert} from '#/platform/overlays';
import {handToSystem, setAppLinks} from '#/platform/web-view/to-system';
import {localSettings} from '../../../settings/local';
import {getCart} from '../cart/stored-cart';
import {variantId} from '../cart/testing';
import {heard, listed, openScreen, openTestShop, quietMoment, send, trackedEvents} from '../cart-changes/testing';
import {enter, fill, setSettings} from '../checkout/testing';
import {asha} from '../customer/testing';
import {ShopifyNavigation} from '../navigation/shopify-navigation';
import {shopifyIdHelper} from '../shop/ids';
import {getWishlistProductIds, wishlistStoreApi} from '../wishlist/store';
import {ShopifyActions} from './table';

// Only showAlert is replaced; the rest of the overlays module stays real. A test can then press a
// button of the alert through the mock.
vi.mock('#/platform/overlays', async (original) => ({...(await original<object>()), showAlert: vi.fn()}));

const shop = await openTestShop();
const stored = () => appStorageApi().getState();
/**
 * An action that opens no page is listed under its own name, so GO_BACK and GO_TO_HOME appear in
 * order among the page ids.
 */
const pages = () => heard.opened.map(({action, pageId}) => pageId ?? action);

beforeAll(() => {
  adoptBuildConfig({...localSettings(shop.address), app_scheme: 'velmora', package_name: 'com.velmora.app'});
  registerDataSources();
  dataSourceConfig.registerDataSource('savedProducts', {source: 'LocalStorage', config: {key: 'saved'}});
  const {OPEN_LOGIN_PAGE, OPEN_THANK_YOU_PAGE} = ShopifyActions;
  // Notes the action beside the opened pages. `void` drops the new length that push returns, so
  // the handler gives back nothing.
  const note = (action: Action) => void heard.opened.push(action);
  corvana.actions.registerActions({
    OPEN_LOGIN_PAGE: OPEN_LOGIN_PAGE!,
    OPEN_THANK_YOU_PAGE: OPEN_THANK_YOU_PAGE!,
    GO_BACK: note,
    GO_TO_HOME: note,
    OPEN_GAME: note,
    SPEND_COINS: note,
  });
});
beforeEach(() => {
  // Some tests switch settings on, such as the forced login, and would otherwise pass them on to
  // the next test. mockReset also drops a prepared alert answer that was not used.
  setSettings({});
  vi.mocked(showAlert).mockReset();
});

/**
 * Tags come as a record, and their labels are turned into the search. 'Dry Food' becomes
 * 'dry-food', and 'Puppy Treats Pack' becomes 'puppy-treats pack', as only the first space is
 * replaced.
 */
const tags = {a: {label: 'Dry Food'}, b: {label: 'Puppy Treats Pack'}};
const picture = {uri: 'a.png', thumbnail: 'a.png'};

// Each row gives an action, the page it opens and that page's exact params. Some rows settle which
// source wins: the blog id 'b2' in params.value beats 'b1' on the action itself. The two image
// rows show that a list of edges and a record of plain pictures end in the same form, with index 0
// unless indexImage names another.
test.each<[Action, string, AnyRecord]>([
  [{action: 'OPEN_PRODUCT_LIST'}, 'productList', {collectionHandle: 'all'}],
  [
    {action: 'LIST_PRODUCT', params: {search: 'rope', replacePage: 'true'}},
    'productList',
    {pageData: {search: 'rope', replacePage: 'true'}},
  ],
  [
    {action: 'OPEN_BY_TAG', tags, title: 'Dry'},
    'productByTags',
    {title: 'Dry', search: 'tag:dry-food AND tag:puppy-treats pack'},
  ],
  [{action: 'OPEN_PAGE', pageId: 'p1', params: {label: 'About'}}, 'pageDetail', {id: 'p1', title: 'About'}],
  [{action: 'OPEN_BLOG_LIST', blogId: 'b1', title: 'News', params: {value: 'b2'}}, 'postList', {id: 'b2', title: 'News'}],
  [
    {action: 'OPEN_ZOOMABLE_IMAGE_SWIPER', params: {imageList: [{node: {src: 'a.png'}}]}},
    'ZoomableImage',
    {imageList: ['a.png'], images: [picture], index: 0},
  ],
  [
    {action: 'OPEN_ZOOMABLE_IMAGE_SWIPER', params: {imageList: {0: {uri: 'a.png'}}, directList: true, indexImage: 2}},
    'ZoomableImage',
    {imageList: ['a.png'], images: [picture], index: 2},
  ],
])('%j opens %s', async (action, pageId, params) => {
  await handleAction(action);
  expect(heard.opened).toEqual([{action: 'OPEN_INAPP_PAGE', pageId, params}]);
});

// The record is already in the params, so nothing has to be loaded. The surface and the screen's
// pageId must reach the report of the detail page, while the quick-add page opens as a modal.
test('a product in hand opens with its record, is reported, and the store is asked for nothing', async () => {
  const {product: pageData} = listed(shop, 'tug-rope');
  await send('OPEN_PRODUCT_DETAIL', {pageData, surface: 'list'}, openScreen({pageId: 'home'}));
  await send('OPEN_PRODUCT_DETAIL_QUICK_ADD', {pageData});
  // Without this pause a late request or report would be missed, and the check for no requests
  // would pass too early.
  await quietMoment();
  expect(heard.opened).toMatchObject([{params: {pageData}}, {pageId: 'QuickAddProductDetail', openInModal: true}]);
  expect(heard.tracked).toMatchObject([
    {params: {item_variant: 'Standard'}, context: {surface: 'list', pageId: {pageId: 'home'}}},
    {},
  ]);
  // The empty object above matches any report, so the missing variant of the quick-add report has
  // to be checked separately.
  expect(heard.tracked[1]!.params).not.toHaveProperty('item_variant');
  expect(shop.requests()).toEqual([]);
});

// Only the id is known here, so the page is told through runDataSourceByDefault to load the order
// itself.
test('an order that is opened by its id is read by its page', async () => {
  await ShopifyNavigation.openOrderDetail({id: 'o1'});
  expect(heard.opened).toMatchObject([{pageId: 'orderDetail', params: {orderId: 'o1', runDataSourceByDefault: true}}]);
});

describe("the shopper's own pages", () => {
  // The two settings make the wishlist and the cart ask for a sign-in as well. The order of the
  // names fixes the order of the expected pages and messages.
  const openAll = async () => {
    setSettings({enable_wishlist_force_login: true, enable_cart_force_login: true});
    for (const name of ['OPEN_MY_ACCOUNT', 'LIST_ORDER', 'OPEN_WISHLIST', 'OPEN_CART']) await send(name);
  };

  // An empty user, no user and a user with just an e-mail address all count as signed out. All
  // four actions end at the sign-in, but only the wishlist and the cart explain why, hence two
  // messages for four pages.
  test.each([[{}], [null], [{email: 'asha@velmora.example'}]])('lead the user %j to the sign-in', async (user) => {
    appStorageApi().setState({user});
    await openAll();
    expect(pages()).toEqual(Array(4).fill('LoginOptions'));
    expect(heard.messages).toEqual(['Please login to use Wishlist', 'Please login to Continue']);
  });

  test('open for a customer, also from a link', async () => {
    await enter(shop);
    await openAll();
    expect(pages()).toEqual(['MyAccount', 'OrderList', 'WishList', 'cartPageCheckout']);
  });

  // Three actions lead to two dispatched values: the redirect that was named, then null. The last
  // value is therefore not the OPEN_CART of the earlier visit.
  test('what is to follow the sign-in is named by the screen that asks for it', async () => {
    const coreDispatch = vi.fn();
    await send('OPEN_LOGIN_PAGE', {redirectAction: {action: 'OPEN_CART'}}, {coreDispatch});
    await send('OPEN_MY_ACCOUNT', {}, {coreDispatch});
    await send('OPEN_LOGIN_PAGE', undefined, {coreDispatch});
    expect(coreDispatch.mock.calls.map(([{value}]) => value)).toEqual([{action: 'OPEN_CART'}, null]);
  });

  // The prepared 403 serves the first deletion only. After it the user and the cart are still
  // there and no page has changed; the second deletion is accepted, clears both, and goes back
  // before it goes home.
  test('an account is forgotten only when its deletion was taken', async () => {
    await enter(shop);
    await fill(shop, 'tug-rope');
    shop.answer('/svc/store/account-delete', {status: 403});
    await send('DELETE_ACCOUNT', {isConfirmed: true});
    expect([Boolean(stored().user), Boolean(getCart()), pages()]).toEqual([true, true, []]);
    await send('DELETE_ACCOUNT', {isConfirmed: true});
    expect([stored().user, getCart(), pages()]).toEqual([null, null, ['GO_BACK', 'GO_TO_HOME']]);
    expect(heard.messages).toEqual(['Something went wrong', 'Account data will be permanently deleted in a week']);
  });

  // Without isConfirmed the action has to ask through the alert. The mock looks up the button by
  // its text and presses it, so 'Cancel' must lead to no deletion request and the other button to
  // exactly one.
  test.each([
    ['Cancel', 0],
    ['Delete account anyway', 1],
  ])('a deletion that no screen has asked about asks once: %s', async (answer, deletions) => {
    await enter(shop);
    vi.mocked(showAlert).mockImplementationOnce((_title, _text, buttons) =>
      buttons?.find(({text}) => text === answer)?.onPress?.(),
    );
    await send('DELETE_ACCOUNT');
    expect(showAlert).toHaveBeenCalledTimes(1);
    expect(shop.requests('/svc/store/account-delete')).toHaveLength(deletions);
  });
});

describe('a page of another site', () => {
  // These are functions so that ids are looked up while a test runs, not when the tests are
  // collected.
  const rope = () => ({variantId: variantId(shop, 'tug-rope'), quantity: 1});
  const address = {id: 'gid://shopify/MailingAddress/1', address1: '1 Evil Road'};
  const link = () => `${shop.address}/cart/${shopifyIdHelper(rope().variantId, true)}:1`;

  /** As it stands at `from`: what it asks for, and what it asks the sign-in to do afterwards. */
  async function post(corvanaAction: Action, from = 'https://reviews.example/form'): Promise<void> {
    // Takes the place of the screen around the web view. Redirects that the sign-in page would
    // keep arrive here as dispatched values.
    const coreDispatch = vi.fn();
    const asked: unknown[] = [];
    // The message handler is not awaited itself, so the promise of each action is collected and
    // awaited below. Otherwise the checks could run before an action has finished.
    const onAction: OnAction = (action) => {
      const done = handleAction(action, {coreDispatch});
      asked.push(done);
      return done;
    };
    // The view starts on the review site, and the shop's address is listed apart. Whether a
    // message comes from the shop's own page therefore depends on `from`.
    const trust = {startUrl: 'https://reviews.example/', shopOrigins: [shop.address]};
    webViewHandleOnMessage({data: JSON.stringify({corvanaAction}), url: from}, {onAction, url: from, ...trust});
    await Promise.all(asked);
    // Plays the part of a completed sign-in by running what was to follow it. The limits on the
    // page must still hold then, although this call passes an empty context.
    for (const [{value}] of coreDispatch.mock.calls) await handleAction(value, {});
  }

  // Each row ends with the pages that may still open: a harmless part of a request goes through
  // while the change it asks for is left out. OPEN_GAME and SPEND_COINS share one handler, so
  // their different outcomes come from the name alone. An array such as ['LOGOUT'] becomes
  // 'LOGOUT' when used as a property key but is not equal to that string, which is why one row
  // writes the name that way.
  test.each<[string, () => Action, unknown[]]>([
    ['ends no account', () => ({action: 'DELETE_ACCOUNT', params: {isConfirmed: true}}), []],
    ['signs nobody out', () => ({action: '', type: 'LOGOUT'}), []],
    ['signs nobody in', () => ({action: 'LOGIN_USER', params: {username: 'ravi@velmora.example', password: asha.password}}), []],
    ['changes no address', () => ({action: 'UPDATE_ADDRESS', params: {address}}), []],
    ['ends no order', () => ({action: 'SET_ORDER_COMPLETE'}), []],
    ['fills no cart', () => ({action: 'ADD_TO_CART_V2', params: listed(shop, 'tug-rope')}), []],
    ['fills none while opening it', () => ({action: 'OPEN_CART', params: {lineItemsToAdd: [rope()]}}), ['cartPageCheckout']],
    [
      'fills none by a link of the app',
      () => ({action: 'OPEN_URL', params: {url: `velmora://shop/cart/${shopifyIdHelper(rope().variantId, true)}:1`}}),
      ['cartPageCheckout'],
    ],
    [
      'fills none by a link under the name that the stores know the app by',
      () => ({action: 'OPEN_URL', url: `com.velmora.app://shop/cart/${shopifyIdHelper(rope().variantId, true)}:1`}),
      ['cartPageCheckout'],
    ],
    [
      'fills none by a link that is wrapped for Android',
      () => ({
        action: 'OPEN_URL',
        url: `intent://shop/cart/${shopifyIdHelper(rope().variantId, true)}:1#Intent;scheme=velmora;end`,
      }),
      ['cartPageCheckout'],
    ],
    ['fills none by a link', () => ({action: 'HANDLE_DEEPLINK_URL', params: {url: link()}}), ['cartPageCheckout']],
    [
      'does none of it among other things',
      () => ({action: 'MULTIPLE_ACTIONS', params: {actions: [{action: 'LOGOUT'}, {action: 'OPEN_WISHLIST'}]}}),
      ['WishList'],
    ],
    [
      'does none of it after a sign-in',
      () => ({action: 'OPEN_LOGIN_PAGE', params: {redirectAction: {action: 'HANDLE_DEEPLINK_URL', params: {url: link()}}}}),
      ['LoginOptions', 'cartPageCheckout'],
    ],
    [
      'does none of it after a sign-in, however it writes the name',
      () => ({action: 'OPEN_LOGIN_PAGE', params: {redirectAction: {action: ['LOGOUT'] as unknown as string}}}),
      ['LoginOptions'],
    ],
    ['opens what a plugin has brought', () => ({action: 'OPEN_GAME'}), ['OPEN_GAME']],
    ['has a plugin change nothing', () => ({action: 'SPEND_COINS'}), []],
  ])('%s', async (_, action, opened) => {
    await enter(shop);
    // A signed-in customer with a filled cart gives the page something to change; with an empty
    // state most rows would prove little.
    await fill(shop, 'plain-bowl');
    const [before, sent] = [stored(), shop.requests().length];
    await post(action());
    expect([pages(), stored().user, stored().shopifyCart]).toEqual([opened, before.user, before.shopifyCart]);
    // Counting from `sent` leaves out the requests that the sign-in and the filling of the cart
    // made.
    expect(shop.requests().slice(sent)).toEqual([]);
  });

  test('fills no cart by a link that the shopper taps in it', async () => {
    await enter(shop);
    const sent = shop.requests().length;
    // A tapped link takes another way than a posted message: handToSystem passes it to
    // followAppLink. Nothing is returned to await, so the test polls until the cart page is open.
    setAppLinks(followAppLink);
    handToSystem(`velmora://shop/cart/${shopifyIdHelper(rope().variantId, true)}:1`);
    await vi.waitFor(() => expect(pages()).toEqual(['cartPageCheckout']));
    expect(shop.requests().slice(sent)).toEqual([]);
  });

  // The same action that fills nothing from another site fills the cart here, because the message
  // comes from the shop's address.
  test("the shop's own page fills the cart", async () => {
    await post({action: 'OPEN_CART', params: {lineItemsToAdd: [rope()]}}, `${shop.address}/pages/sale`);
    expect(getCart()?.totalQuantity).toBe(1);
  });
});

describe('saving products', () => {
  const told: unknown[] = [];
  // The listeners are added once, while the tests are collected, and hold on to this one array. It
  // is therefore emptied before each test and not replaced.
  for (const event of ['wishlist.add', 'wishlist.remove']) onEvent(event, ({id}: AnyRecord) => told.push([event, id]));
  beforeEach(() => {
    told.length = 0;
    wishlistStoreApi().getState().clearWishlist();
  });

  // After the first two steps the list holds id, 'a' and 'b', with id kept once though it was
  // given twice. REMOVE_WISHLIST without an id does nothing, the batch takes out 'a', and
  // overwriting with the plain string 'c' is ignored, which leaves id and 'b'.
  test('one by one, in batches and all anew', async () => {
    const {product: item} = listed(shop, 'tug-rope');
    const {id} = item.node;
    await send('ADD_WISHLIST', {id, item});
    await send('ADD_WISHLIST_IN_BATCH', {ids: {0: 'a', 1: id, 2: 'b'}, sendEvent: false});
    await send('REMOVE_WISHLIST', {item});
    await send('BATCH_REMOVE_WISHLIST', {ids: ['a']});
    await send('OVERWRITE_WISHLIST', {ids: 'c'});
    await quietMoment();
    expect(getWishlistProductIds()).toEqual([id, 'b']);
    // The batch with sendEvent false tells nobody, so just the single addition and the removal of
    // 'a' are heard. Batches send no analytics either, hence one tracked report.
    expect(told).toEqual([
      ['wishlist.add', id],
      ['wishlist.remove', 'a'],
    ]);
    expect(heard.tracked).toMatchObject([{event: 'product_added_to_wishlist', params: {quantity: 1}, context: {variant: item}}]);
    await send('OVERWRITE_WISHLIST', {ids: {0: 'c', 1: 'd'}});
    expect(getWishlistProductIds()).toEqual(['c', 'd']);
    // An empty list is still a list: unlike the string 'c' it replaces what was saved, and the
    // count falls to 0.
    await send('OVERWRITE_WISHLIST', {ids: []});
    expect(stored().saved_items_count).toBe(0);
  });

  // These two actions go through the savedProducts source that beforeAll registers, not through
  // the wishlist store, yet both lists are counted in saved_items_count.
  test('in the older list', async () => {
    const {product: item} = listed(shop, 'tug-rope');
    await send('SAVE_ITEM', {id: item.node.id, item});
    expect(stored().saved_items_count).toBe(1);
    await send('REMOVE_ITEM', {id: item.node.id, item});
    await quietMoment();
    expect([stored().saved_items_count, trackedEvents()]).toEqual([
      0,
      ['product_added_to_wishlist', 'product_removed_from_wishlist'],
    ]);
  });
});

describe('the older checkout', () => {
  test('does not start with an empty cart, and goes on to the payment when the store refuses its steps', async () => {
    await send('OPEN_CHECKOUT');
    expect([heard.messages, pages()]).toEqual([['Cart is empty'], []]);
    await fill(shop, 'tug-rope');
    // Kept to compare by identity later: toBe fails even if a step stores an equal copy of the
    // checkout.
    const {checkout} = stored();
    await send('OPEN_CHECKOUT');
    await send('SET_SHIPPING_ADDRESS', {address: {id: 'a1', city: 'Pune'}});
    await send('SET_SHIPPING_METHOD', {}, openScreen({_formData: {shipping_method: 'fast'}}));
    expect(pages()).toEqual(['migrateCart', 'GO_BACK', 'CheckoutPaymentWebview']);
    expect(heard.opened[2]!.pageData).toEqual({source: {uri: getCart()!.checkoutUrl}});
    expect(stored().checkout).toBe(checkout);
    await quietMoment();
    // The reported cart id must end before any '?', so the query part of a cart id stays out of
    // analytics.
    expect(heard.tracked.find(({event}) => event === 'checkout_started')?.params.id).toMatch(/^gid:[^?]+$/);
    expect(shop.requests('customerDefaultAddressUpdate')).toEqual([]);
  });

  test('is made of an older cart only when the store gives one', async () => {
    // The older cart keeps its lines under edges and nodes. The first attempt gets no checkout
    // from the store and has to end without a message or a page; the second gets 'c1', stores it
    // and moves on to the address.
    appStorageApi().setState({cart: {lines: {edges: [{node: {merchandise: {id: 'v1'}, quantity: 2}}]}}});
    await send('MIGRAGE_CART');
    expect([heard.messages, pages()]).toEqual([[], []]);
    shop.answer('checkoutCreate', {body: {data: {checkoutCreate: {checkout: {id: 'c1'}}}}});
    await send('MIGRAGE_CART');
    expect([stored().checkout, heard.messages, pages()]).toEqual([{id: 'c1'}, ['Cart Mirgrated'], ['pickAddress']]);
  });
});

test("a product that was bought at once leaves the shopper's cart alone; any other order ends it", async () => {
  setSettings({enable_native_thankyou_page: true});
  await fill(shop, 'tug-rope');
  // The order's token is matched with the part of the cart id between 'Cart/' and '?': 'now'
  // belongs to this cart, 'other' does not.
  appStorageApi().setState({buy_now_cart: {id: 'gid://shopify/Cart/now?key=1', lines: {nodes: []}}});
  const id = 'gid://shopify/Order/9';
  await send('SET_ORDER_COMPLETE_V2', {orderDetails: {id, cart: {token: 'now'}}});
  expect(getCart()).not.toBeNull();
  expect(heard.opened).toMatchObject([{pageId: 'thankYou', params: {orderId: id, replacePage: true}}]);
  // The same order told a second time must leave the shopper's cart alone too.
  await send('SET_ORDER_COMPLETE_V2', {orderDetails: {id, cart: {token: 'now'}}});
  expect(getCart()).not.toBeNull();
  await send('SET_ORDER_COMPLETE_V2', {orderDetails: {id: 'gid://shopify/Order/10', cart: {token: 'other'}}});
  expect(getCart()).toBeNull();
});

test('attributes that a page names reach the cart', async () => {
  await fill(shop, 'tug-rope');
  // The attributes come as a record with numbered keys, which has to be read as a list.
  await send('UPDATE_CART_CUSTOM_ATTRIBUTES', {cartCustomAttributes: {0: {key: 'pet', value: 'Max'}}});
  expect(getCart()?.attributes).toContainEqual(expect.objectContaining({key: 'pet', value: 'Max'}));
});
