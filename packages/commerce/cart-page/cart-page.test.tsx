/*
 * Runs the whole cart page against a local shop that can hold, fail or drop requests and forget
 * carts. Tests fill the cart through the real mutation, open the page, tap its parts by test id
 * and then compare what is shown with the stored cart and the requests that the shop received. The
 * shop, the registered blocks and the list of drawn lines are shared by all tests. The shop and
 * the shopper are reset before each test, so each one has to build its own cart.
 */
import {act, fireEvent, renderHook, screen} from '@testing-library/react';
import {afterAll, beforeAll, beforeEach, expect, onTestFinished, test, vi} from 'vitest';
import {type Shop, startShop} from '#/../local-shop/shop';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {syncBlockStore} from '#/corvana-core/plugins/blocks';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {corvana} from '#/corvana-core/registry/corvana';
import {corvanaFunctions} from '#/corvana-core/remote-code/functions';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {createPageStateStore, PageStateProvider} from '#/corvana-core/state/page-state';
import type {Action} from '#/corvana-core/types';
import {registerCoreBlocks} from '#/corvana-screens/core-blocks/register';
import {openShop, settle} from '#/corvana-screens/page/test-shop';
import {showAlert} from '#/platform/overlays';
import {queryClient} from '#/platform/query';
import {deviceStore} from '#/platform/storage';
import {pause} from '#/platform/time';
import {registerKitBlocks} from '#/uikit/register';
import {rememberCheckout} from '../cart/in-checkout';
import {manageShopifyCartMutation} from '../cart/queue';
import {getCart} from '../cart/stored-cart';
import {adding, forgetShopper, leadAppTo, variantId} from '../cart/testing';
import {forgetSheets, setSettings, sheetMethods} from '../checkout/testing';
import {allPages} from '../pages/table';
import {registerCommerce} from '../register';
import type {LegacyCart} from '../types';
import {useCart} from './use-cart';

// Only the alert is replaced; the rest of the module stays real, as the page draws with it.
vi.mock('#/platform/overlays', async (original) => ({...(await original<object>()), showAlert: vi.fn()}));

/**
 * The adds wait for one another, and the page opens only after the last. Returning once the first
 * line is there lets a test tap without waiting again.
 */
const inCart = async (...handles: string[]) => {
  for (const handle of handles) await manageShopifyCartMutation(adding(variantId(shop, handle)));
  await openShop({pageId: 'cartPageCheckout'});
  await screen.findByTestId('cart-line-items-item-0');
};
const tap = (part: string) => fireEvent.click(screen.getByTestId(`cart-line-items-item-0-${part}`));
/**
 * The number itself means nothing; it only has to differ from the stored one for the page to see a
 * change and read the cart once more.
 */
const readAgain = () => act(async () => appStorageApi().setState({refetchCart: Math.random()}));

let shop: Shop;
/**
 * Ids of lines in the order in which their cards asked for the filter, with repeats. It is not
 * emptied between tests, so a test that reads it must empty it first.
 */
const drawn: string[] = [];

beforeAll(async () => {
  shop = await startShop();
  leadAppTo(shop);
  registerCoreBlocks();
  registerCommerce();
  registerKitBlocks();
  syncBlockStore();
  // As the plugins do that have something to say about the cart.
  allPages.cartPageCheckout!.blocks!.unshift({name: 'shopify/cart-message'});
  // Every card asks this when it is drawn.
  addFilter('max-quantity-cart', 'test', (most: number, {lineItem}: {lineItem: {id: string}}) => {
    drawn.push(lineItem.id);
    return most;
  });
});
afterAll(() => shop.close());
// The calls of the alert are cleared as well, since one test below counts them exactly.
beforeEach(() => {
  shop.reset();
  forgetShopper();
  vi.mocked(showAlert).mockClear();
});

const shown = (mark: string) => screen.getByTestId(mark).textContent;
/**
 * Operation names in the order of the requests. A request without one adds nothing, because
 * flatMap drops the empty array.
 */
const asked = () => shop.requests().flatMap(({operation}) => operation ?? []);

test('one of 40 lines changes: one request, one write, and only this line and the amounts are drawn again', async () => {
  // Each line brings all 60 variants and 40 pictures of this product along.
  const {variants} = shop.context().world.products.find(({handle}) => handle === 'puppy-bundle')!;
  // Forty different variants give forty lines; the same variant twice could end up as one line
  // with a higher quantity.
  const lineItemsToAdd = variants.slice(0, 40).map(({id}) => ({variantId: `gid://shopify/ProductVariant/${id}`, quantity: 1}));
  await manageShopifyCartMutation({lineItemsToAdd});
  expect(getCart()?.lines.nodes).toHaveLength(40);
  // Counted after the add, so that the slices below hold only what the page itself asks for.
  const before = asked().length;

  await openShop({pageId: 'cartPageCheckout'});
  await screen.findByTestId('cart-line-items-item-39', {}, {timeout: 40_000});
  expect(asked().slice(before)).toEqual(['CurrentCart']);
  const total = shown('cart-amount');

  // Emptied once the page stands, so what it holds afterwards was drawn because of the tap.
  drawn.length = 0;
  const written = vi.spyOn(deviceStore, 'set');
  fireEvent.click(screen.getByTestId('cart-line-items-item-7-quantity-increment'));
  await vi.waitFor(() => expect(shown('cart-line-items-item-7-quantity')).toBe('2'), {timeout: 40_000});
  await settle();
  expect(asked().slice(before)).toEqual(['CurrentCart', 'CartManage']);
  // Compared as sets, since one card may be drawn more than once for a change; what matters is
  // that no other line is among them.
  expect(new Set(drawn)).toEqual(new Set([getCart()!.lines.nodes[7]!.id]));
  expect(written.mock.calls.map(([key]) => key)).toEqual(['app-Storage']);
  expect(shown('cart-amount')).not.toBe(total);
  // 39 lines with one piece and one line with two make 41.
  expect(shown('checkout-button-items-count')).toBe('41 Items');
}, 90_000);

interface Verdict {
  valid: boolean;
  message?: string;
}

test('a function of a plugin says why the cart cannot be ordered, until it can', async () => {
  corvanaFunctions.registerCorvanaFn({
    trigger: 'corvana-checkout-messages',
    functionName: 'test',
    // The verdict that comes in is the page's default, valid. It is passed on as soon as a line
    // has more than one piece, so raising the quantity from 1 to 2 takes the message away.
    fn: (verdict: Verdict, {checkout}: {checkout: LegacyCart}) =>
      checkout.lineItems?.edges?.some(({node}) => node.quantity > 1) ? verdict : {valid: false, message: 'Two or more, please'},
  });
  await manageShopifyCartMutation(adding(variantId(shop, 'cedar-bed')));
  await openShop({pageId: 'cartPageCheckout'});
  expect(await screen.findByText('Two or more, please')).toBeTruthy();
  fireEvent.click(screen.getByTestId('cart-line-items-item-0-quantity-increment'));
  await vi.waitFor(() => expect(screen.queryByText('Two or more, please')).toBeNull());
});

test('a line that has come to the place of another takes no tap for a moment; one that stands still does', async () => {
  await inCart('cedar-bed', 'tug-rope', 'plain-bowl');
  // The cover is drawn right after the block in the same row, so a next sibling means that the row
  // is covered.
  const isCovered = (place: number) => screen.getByTestId(`cart-line-items-item-${place}`).nextElementSibling !== null;
  // Rows may be covered just after the page opens. Waiting for that to end makes sure that a cover
  // seen later comes from the removal.
  await vi.waitFor(() => expect([0, 1, 2].map(isCovered)).toEqual([false, false, false]));
  fireEvent.click(screen.getByTestId('cart-line-items-item-1-remove'));
  await vi.waitFor(() => expect(screen.queryByTestId('cart-line-items-item-2')).toBeNull());
  // Row 0 kept its line. Row 1 now holds the line that stood in row 2, so a second tap meant for
  // the removed line would hit it.
  expect([0, 1].map(isCovered)).toEqual([false, true]);
  await vi.waitFor(() => expect(isCovered(1)).toBe(false));
});

test('the note for the order is kept with the cart', async () => {
  setSettings({show_order_notes: '1'});
  await manageShopifyCartMutation(adding(variantId(shop, 'cedar-bed')));
  await openShop({pageId: 'cartPageCheckout'});
  fireEvent.click(await screen.findByTestId('add-note-button'));
  fireEvent.change(await screen.findByTestId('note-field'), {target: {value: 'Ring twice'}});
  fireEvent.click(screen.getByTestId('save-note-button'));
  await vi.waitFor(() => expect(shown('order-note')).toBe('Ring twice'));
  expect(getCart()?.note).toBe('Ring twice');
});

test('taking out the last line leaves an empty cart', async () => {
  await manageShopifyCartMutation(adding(variantId(shop, 'cedar-bed')));
  await openShop({pageId: 'cartPageCheckout'});
  fireEvent.click(await screen.findByTestId('cart-line-items-item-0-remove'));
  expect(await screen.findByText('Your Cart is Empty')).toBeTruthy();
});

test.each([
  ['the first add of a new cart', () => {}],
  [
    'an add to a cart that stands empty',
    async () => {
      await manageShopifyCartMutation(adding(variantId(shop, 'cedar-bed')));
      await manageShopifyCartMutation({lineItemsToRemove: [getCart()!.lines.nodes[0]!.id]});
    },
  ],
])('%s is shown by a page that was opened before its answer', async (_, begin) => {
  await begin();
  // A first add and an add to an existing cart need not send the same operation, so every name
  // that could carry the change is held.
  const releases = ['CartManage', 'cartCreate', 'CartCreate'].map((change) => shop.hold(change));
  const added = manageShopifyCartMutation(adding(variantId(shop, 'tug-rope')));
  await openShop({pageId: 'cartPageCheckout'});
  // The page has to be seen empty while the answer is still held; otherwise the line at the end
  // would not prove that an open page takes it over.
  expect(await screen.findByText('Your Cart is Empty')).toBeTruthy();
  await settle();
  for (const release of releases) release();
  // Awaited only after the release: the add cannot finish while its request is held.
  await act(() => added);
  expect(await screen.findByTestId('cart-line-items-item-0')).toBeTruthy();
  expect(screen.queryByText('Your Cart is Empty')).toBeNull();
});

test('a cart that cannot be read is not called empty, and can be read again', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  await manageShopifyCartMutation(adding(variantId(shop, 'cedar-bed')));
  // No count is given here, and the read that RETRY starts gets through.
  shop.answer('CurrentCart', {status: 500});
  await openShop({pageId: 'cartPageCheckout'});
  expect(await screen.findByText(/^Your cart could not be loaded/)).toBeTruthy();
  fireEvent.click(screen.getByText('RETRY'));
  expect(await screen.findByTestId('cart-line-items-item-0')).toBeTruthy();
});

test.each([
  ['at once', 0],
  ['at "RETRY"', 1],
])('a cart that a checkout has ordered without a word ends %s, and the shopper reads that it was placed', async (_, failures) => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  await manageShopifyCartMutation(adding(variantId(shop, 'cedar-bed')));
  // This is what sets the case apart from the next test: a forgotten cart that had been taken to a
  // checkout counts as ordered, while one that had not is made again.
  rememberCheckout(getCart());
  shop.forgetCart(getCart()!.id);
  // With 0 no read fails, and the first one finds the cart gone. With 1 the first read fails, and
  // only the one after RETRY can find that out.
  shop.answer('CurrentCart', {status: 500}, failures);
  await openShop({pageId: 'cartPageCheckout'});
  if (failures) fireEvent.click(await screen.findByText('RETRY'));
  expect(await screen.findByText('Your Cart is Empty')).toBeTruthy();
  expect(showAlert).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('Your order was placed'));
});

test('a cart that the store has forgotten is made again by its page, once for each look at it', async () => {
  for (const method of ['warn', 'error'] as const) vi.spyOn(console, method).mockImplementation(() => {});
  const said: unknown[] = [];
  corvana.actions.registerAction('SHOW_MESSAGE', ({params}: Action) => void said.push(params?.title));
  await manageShopifyCartMutation(adding(variantId(shop, 'cedar-bed')));
  shop.forgetCart(getCart()!.id);
  shop.answer('CartCreate', {status: 500});
  const before = asked().length;
  await openShop({pageId: 'cartPageCheckout'});
  const retry = await screen.findByText('RETRY');
  await settle();
  // One read and one attempt to make the cart, even after the page has settled: a failed attempt
  // is not repeated until the shopper asks, and no message claims a changed cart.
  expect([asked().slice(before), said]).toEqual([['CurrentCart', 'CartCreate'], []]);
  fireEvent.click(retry);
  expect(await screen.findByTestId('cart-line-items-item-0')).toBeTruthy();
  await settle();
  expect(said).toEqual(['Your cart has changed. Please check it before you go on.']);
  // The two requests checked above are skipped. The second look reads, makes the cart, sets its
  // buyer and reads again.
  expect(asked().slice(before + 2)).toEqual(['CurrentCart', 'CartCreate', 'cartBuyerIdentityUpdate', 'CurrentCart']);
});

test('a change is not undone by what was read before it', async () => {
  await inCart('cedar-bed');
  const release = shop.hold('CurrentCart');
  await readAgain();
  // One read came from opening the page and one from reading again. The tap waits until the second
  // has reached the shop, so that this read is truly older than the change.
  await vi.waitFor(() => expect(shop.requests('CurrentCart')).toHaveLength(2));
  tap('quantity-increment');
  await vi.waitFor(() => expect(shown('cart-line-items-item-0-quantity')).toBe('2'));
  release();
  await vi.waitFor(() => expect(queryClient.isFetching()).toBe(0));
  await settle();
  // The held answer is in by now, and the quantity must still be the one from the later change.
  expect(shown('cart-line-items-item-0-quantity')).toBe('2');
  expect(shop.requests('CurrentCart')).toHaveLength(2);
});

test('what other pages put into the cart is seen while the cart is read again', async () => {
  await inCart('cedar-bed');
  await manageShopifyCartMutation(adding(variantId(shop, 'tug-rope')));
  // Held before the new read starts, so the second line cannot come from its answer; it has to
  // come from the stored cart.
  const release = shop.hold('CurrentCart');
  await readAgain();
  expect(await screen.findByTestId('cart-line-items-item-1')).toBeTruthy();
  release();
});

test('a cart that another tab of the browser has put in the place of the shown one is shown at once', async () => {
  await inCart('tug-rope');
  const cart = getCart()!;
  const nodes = cart.lines.nodes.map((line) => ({...line, quantity: 3}));
  act(() => appStorageApi().setState({shopifyCart: {...cart, id: 'gid://shopify/Cart/next', lines: {nodes}}}));
  // There is no waiting here on purpose: the new quantity must be there as soon as the state has
  // been set.
  expect(shown('cart-line-items-item-0-quantity')).toBe('3');
});

test("the next morning an open cart shows the day's price, as soon as the store answers", async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  await inCart('cedar-bed');
  const before = shown('cart-amount');
  shop.setPrice('cedar-bed', 5555);
  // The first read after coming back fails, so the old amount has to stay until the second one
  // brings the new price.
  shop.answer('CurrentCart', {status: 503});
  // The real clock is taken out before it is replaced; a mock that called Date.now would call
  // itself without end. It keeps running, ten hours ahead.
  const {now} = Date;
  vi.spyOn(Date, 'now').mockImplementation(() => now() + 10 * 60 * 60_000);
  onTestFinished(() => {
    vi.mocked(Date.now).mockRestore();
    // What was read "tomorrow" would count as fresh today.
    queryClient.clear();
  });
  const comeBack = () => act(async () => void document.dispatchEvent(new Event('visibilitychange')));
  await comeBack();
  await settle();
  expect(shown('cart-amount')).toBe(before);
  await comeBack();
  // The amount may be written with or without a comma: both 5,555 and 5555 match.
  await vi.waitFor(() => expect(shown('cart-amount')).toMatch(/5,?555/));
});

test('a change stays on the page when the cart cannot be read again', async () => {
  const failed = vi.spyOn(console, 'error').mockImplementation(() => {});
  await inCart('cedar-bed');
  tap('quantity-increment');
  await vi.waitFor(() => expect(shown('cart-line-items-item-0-quantity')).toBe('2'));
  // Nine failures leave room for repeated tries. A read that got through would bring the same
  // quantity and prove nothing.
  shop.answer('CurrentCart', {status: 500}, 9);
  await readAgain();
  await vi.waitFor(() => expect(failed).toHaveBeenCalled());
  await settle();
  expect(shown('cart-line-items-item-0-quantity')).toBe('2');
});

test('a quantity that stays as it was is explained', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const said: unknown[] = [];
  corvana.actions.registerAction('SHOW_MESSAGE', ({params}: Action) => void said.push(params?.title));
  await inCart('cedar-bed');
  // Each of the first two taps loses its request, the increment and then the removal. The third
  // tap gets through and empties the cart.
  shop.answer('CartManage', {drop: 'request'}, 2);
  tap('quantity-increment');
  await vi.waitFor(() => expect(said).toEqual(['Something went wrong']));
  tap('remove');
  await vi.waitFor(() => expect(said).toEqual(['Something went wrong', 'Something went wrong, please try again']));
  // The card takes the next tap once it has been drawn again.
  await act(() => pause(50));
  tap('remove');
  expect(await screen.findByText('Your Cart is Empty')).toBeTruthy();
  // Still two messages, so the removal that worked said nothing.
  expect(said).toHaveLength(2);
});

test('a new delivery address ends the checkout that was loaded ahead', async () => {
  await manageShopifyCartMutation(adding(variantId(shop, 'cedar-bed')));
  setSettings({advanced: {enable_shopify_checkout_sheet_kit_preload: true}});
  // Made once outside the wrapper, so that each draw gets the same store creator.
  const createStore = createPageStateStore({pageId: 'cart'});
  const {result} = renderHook(() => useCart(), {wrapper: (props) => <PageStateProvider createStore={createStore} {...props} />});
  // Forgotten after the hook has been drawn, so that calls made while it started do not count
  // below.
  forgetSheets();
  const address = {address1: 'MG Road 1', city: 'Pune', countryCode: 'IN', lastName: 'Rao', provinceCode: 'MH', zip: '411001'};
  await act(() => result.current.addCartDeliveryAddress(address));
  expect(result.current.cart.shippingAddress).toMatchObject({city: 'Pune'});
  expect([...sheetMethods()]).toEqual(['invalidate']);
});

test('a small cart shows what its delivery costs, and the amounts add up', async () => {
  // The order stays far below the minimum of 100000, so the fee of 49 is charged.
  const free_shipping_settings = {minimum_order_amount: '100000', shipping_fee: '49'};
  appPluginStoreApi().setPlugins({shopify: {id: 'shopify', settings: {free_shipping_settings}}});
  await inCart('cedar-bed');
  // Keeps digits and the decimal point, so that "1,049.00" is read as 1049.
  const amount = (row: string) => Number(shown(row)?.replace(/[^\d.]/g, ''));
  expect(amount('cart-delivery')).toBe(49);
  // The price before savings, less the savings, plus the fee must give the total: 1000 - 100 + 49
  // would be 949.
  expect(amount('cart-mrp') - amount('cart-savings') + 49).toBe(amount('cart-amount'));
});
