/** The cart's page in a shop with gifts and rewards: what it shows, and what it asks of the store while nobody touches it. */
import {act, fireEvent, screen} from '@testing-library/react';
import {expect, onTestFinished, test, vi} from 'vitest';
import {syncCartById} from '#/commerce/cart/buyer';
import {getCart} from '#/commerce/cart/stored-cart';
import {contents, variantId} from '#/commerce/cart/testing';
import {manageCartHandler, updateCartHandler} from '#/commerce/cart-changes/engine';
import {openTestShop} from '#/commerce/cart-changes/testing';
import {readCartAgain} from '#/commerce/cart-page/read-again';
import {rememberSheet} from '#/commerce/checkout/ordered-cart';
import {ShopifyDataSource} from '#/commerce/data-source/shopify-data-source';
import {registerCommerce} from '#/commerce/register';
import {syncBlockStore} from '#/corvana-core/plugins/blocks';
import {resourceStore} from '#/corvana-core/state/resource-store';
import {registerCoreBlocks} from '#/corvana-screens/core-blocks/register';
import {openShop} from '#/corvana-screens/page/test-shop';
import {pause} from '#/platform/time';
import {registerKitBlocks} from '#/uikit/register';
import {asConfigured, startPlugins} from '../testing';

/**
 * The shop, its registrations and its plugins are set up once, and every test below works on them.
 * The order matters: the variant ids in the reward are looked up in the shop, so it has to be open
 * first.
 */
const shop = await openTestShop();
for (const register of [registerCoreBlocks, registerCommerce, registerKitBlocks, syncBlockStore]) register();
const variants = (name: string) => [{variant_gid: variantId(shop, name)}];
/**
 * A tug-rope in the cart brings a bxgy-biscuit. This stands beside the configured free gifts, so a
 * cart can earn from two plugins at once.
 */
const reward = {status: true, products_required: variants('tug-rope'), products_to_add: variants('bxgy-biscuit')};
await startPlugins({...asConfigured('corvana-free-gift'), 'corvana-buy-x-get-y': {free_gifts: [reward]}});

const adding = (...names: string[]) => ({
  lineItemsToAdd: names.map((name) => ({variantId: variantId(shop, name), quantity: 1})),
});
const open = () => openShop({pageId: 'cartPageCheckout'});

/** Until the page has long come to rest. */
async function requestsAfter(event: () => unknown) {
  // The log of the shop keeps growing, so its length beforehand marks where the new requests
  // begin. With 7 requests logged before the event, the answer starts at the eighth.
  const before = shop.requests().length;
  await act(async () => void (await event()));
  // A real wait, not a simulated one: requests that follow the event with a delay have to land
  // inside these 600 ms. A later one would be missing from this answer.
  await act(() => pause(600));
  return shop
    .requests()
    .slice(before)
    .map(({operation}) => operation);
}

/**
 * The test ids of the page count the lines from 0 in the order of the stored cart. A product that
 * is not in the cart gives -1, and the tap then fails because no such element exists.
 */
const lineOf = (name: string) => getCart()!.lines.nodes.findIndex(({merchandise}) => merchandise.id === variantId(shop, name));
const tap = (name: string, part: string) => fireEvent.click(screen.getByTestId(`cart-line-items-item-${lineOf(name)}-${part}`));

/**
 * Writes to the store through a data source of its own, past the cart engine, and only then lets
 * the app take over the result. The first line goes to 3, which is why one tap on its increment
 * later gives 4.
 */
async function changeInAnotherTab() {
  const {id, lines} = getCart()!;
  const source = new ShopifyDataSource({baseUrl: shop.address, accessToken: 'app-token'});
  await source.cartLinesUpdate({cartId: id, lines: [{id: lines.nodes[0]!.id, quantity: 3}]});
  await syncCartById(id);
}

test('an open cart asks once for gifts that are sold out, and rests after whatever happens around it', async () => {
  for (const name of ['bxgy-biscuit', 'gift-mouse', 'gift-bandana']) shop.setStock(name, 0);
  await manageCartHandler(adding('tug-rope', 'miolo-purr-bed'));
  const read = ['CurrentCart'];
  const readAndJudged = [...read, 'CartManage'];
  const changedWithGifts = ['CartManage', 'CartManage'];
  // Opening reads the cart and then tries once to add what it has earned. Everything is sold out,
  // so the cart stays as it was, and a second CartManage here would mean that the page keeps
  // asking.
  expect(await requestsAfter(open)).toEqual(readAndJudged);
  expect(await requestsAfter(readCartAgain)).toEqual(read);
  await changeInAnotherTab();
  expect(await requestsAfter(readCartAgain)).toEqual(readAndJudged);
  shop.setStock('bxgy-biscuit', 5);
  // Only a changed cart is judged again. New stock alone leaves the cart the same, so the biscuit
  // has to wait for the shopper's next change.
  expect(await requestsAfter(readCartAgain)).toEqual(read);

  // One request carries the new quantity, the other brings the biscuit that is in stock again.
  expect(await requestsAfter(() => tap('tug-rope', 'quantity-increment'))).toEqual(changedWithGifts);
  expect(contents(getCart())).toEqual({'tug-rope': 4, 'miolo-purr-bed': 1, 'bxgy-biscuit': 1});
  shop.setStock('bxgy-biscuit', 0);
  expect(await requestsAfter(() => tap('bxgy-biscuit', 'remove'))).toEqual(changedWithGifts);
  expect(await requestsAfter(readCartAgain)).toEqual(read);
});

test('a gift whose product could not be read comes when the cart is opened', async () => {
  // Without this the gift's product could still be known from an earlier read, and the failing
  // answer below would never be needed.
  resourceStore.clear();
  shop.answer('productsByIds', {status: 500});
  await updateCartHandler(adding('miolo-purr-bed'));
  expect(contents(getCart())).toEqual({'miolo-purr-bed': 1});
  await requestsAfter(open);
  expect(contents(getCart())).toEqual({'miolo-purr-bed': 1, 'gift-mouse': 1});
});

test('a gift that the cart no longer earns at the price of the next morning leaves it on the return, unless the cart is being paid', async () => {
  await updateCartHandler(adding('miolo-purr-bed'));
  await requestsAfter(open);
  shop.setPrice('miolo-purr-bed', 500);
  // The real clock is taken before the spy replaces it. Calling Date.now inside the replacement
  // would call the replacement itself without end.
  const {now} = Date;
  onTestFinished(() => void vi.mocked(Date.now).mockRestore());
  const comeBackAfter = (nights: number) => {
    // Each night adds ten hours to the real time, not to the previous return: 1 gives ten hours
    // ahead and 2 gives twenty, so the second return is again ten hours after the first.
    vi.spyOn(Date, 'now').mockImplementation(() => now() + nights * 10 * 60 * 60_000);
    return requestsAfter(() => document.dispatchEvent(new Event('visibilitychange')));
  };
  // While the cart is remembered as the one being paid, coming back asks nothing of the store, and
  // the gift stays although the bed now costs 500.
  rememberSheet(getCart());
  expect(await comeBackAfter(1)).toEqual([]);
  expect(contents(getCart())).toEqual({'miolo-purr-bed': 1, 'gift-mouse': 1});
  rememberSheet(null);
  await comeBackAfter(2);
  expect(contents(getCart())).toEqual({'miolo-purr-bed': 1});
  expect(screen.queryByTestId('cart-line-items-item-1')).toBeNull();
});

test('a reward that follows the first answer is seen on a page that was opened before it', async () => {
  // With the answer held back, the page opens while there is no cart yet. It has to pick up both
  // the product and the reward from later changes of the stored cart.
  const release = shop.hold('CartCreate');
  const added = updateCartHandler(adding('tug-rope'));
  await open();
  expect(await screen.findByText('Your Cart is Empty')).toBeTruthy();
  release();
  await act(() => added);
  // Lines count from 0, so item 1 is the second line, the reward.
  expect(await screen.findByTestId('cart-line-items-item-1')).toBeTruthy();
});
