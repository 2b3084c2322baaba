/*
 * Runs the cart methods of the data source against a local shop that is started once for all
 * tests. The first test takes a plugin's own cart through each kind of change and never touches
 * the stored one. The later ones put the shopper's cart in the store through the queue, then hold
 * or prepare answers of the shop so that reads and changes overlap in a fixed order. They share
 * the shop and the app's stored cart, which is why each of them forgets the shopper first.
 */
import {afterAll, beforeAll, expect, test, vi} from 'vitest';
import {type Shop, startShop} from '#/../local-shop/shop';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {queryClient} from '#/platform/query';
import {signIn} from '../customer/testing';
import {ShopifyDataSource} from '../data-source/shopify-data-source';
import type {StorefrontResponse} from '../types';
import {manageShopifyCartMutation} from './queue';
import {rereadCart} from './reread';
import {getCart} from './stored-cart';
import {adding, contents, forgetShopper, leadAppTo, variantId} from './testing';

let shop: Shop;
beforeAll(async () => {
  shop = await startShop();
  leadAppTo(shop);
});
afterAll(() => shop.close());

/**
 * A new source for each call is enough: reads under way are kept by cart id outside the instance,
 * so two sources still share one.
 */
const open = () => new ShopifyDataSource({baseUrl: shop.address, accessToken: 'app-token'});

interface Cart {
  id: string;
  note?: string;
  attributes: object[];
  discountCodes: object[];
  lines: {edges: {node: {id: string; quantity: number}}[]};
}

/** The cart after a change; the store must have accepted document and change. */
async function cartOf(answer: Promise<StorefrontResponse>): Promise<Cart> {
  const {data} = await answer;
  expect(data.errors).toBeUndefined();
  // Each change asks for a single root field, so the first value is its payload whatever the field
  // is called.
  const [payload] = Object.values(data.data ?? {}) as {cart: Cart; userErrors: unknown[]}[];
  expect(payload?.userErrors).toEqual([]);
  return payload!.cart;
}

const quantities = ({lines}: Cart) => lines.edges.map(({node}) => node.quantity);

test('a cart of a plugin is made and changed step by step', async () => {
  const [first, second] = [variantId(shop, 'tug-rope'), variantId(shop, 'brisko-chicken')];
  const created = await cartOf(open().cartCreate({lines: [{merchandiseId: first, quantity: 1}]}));
  const cartId = created.id;
  const added = await cartOf(open().cartLinesAdd({cartId, lines: [{merchandiseId: second, quantity: 2}]}));
  // The order of the lines is not part of the promise, hence the sort.
  expect(quantities(added).sort()).toEqual([1, 2]);

  // Whichever line comes first is kept and set to 4 and the other one goes, so the result is [4]
  // in either order.
  const [line, other] = added.lines.edges.map(({node}) => node.id);
  await cartOf(open().cartLinesRemove({cartId, lineIds: [other]}));
  expect(quantities(await cartOf(open().cartLinesUpdate({cartId, lines: [{id: line, quantity: 4}]})))).toEqual([4]);

  const attributes = [{key: 'gift', value: 'yes'}];
  expect((await cartOf(open().cartSetAttributes({cartId, attributes}))).attributes).toEqual(attributes);
  expect((await cartOf(open().cartSetAttributes({cartId, attributes: []}))).attributes).toEqual([]);
  expect((await cartOf(open().cartNoteUpdate({cartId, note: 'Ring twice'}))).note).toBe('Ring twice');
  // Undefined and null are both left out of the request, where the declared default of an empty
  // list steps in; [] is sent as it is. The code is applied anew in each round, or there would be
  // nothing to take away.
  for (const none of [undefined, null, []]) {
    expect((await cartOf(open().cartDiscountCodesUpdate({cartId, discountCodes: ['PAWS']}))).discountCodes).toHaveLength(1);
    expect((await cartOf(open().cartDiscountCodesUpdate({cartId, discountCodes: none}))).discountCodes).toEqual([]);
  }

  const customerAccessToken = await signIn(shop.address);
  await cartOf(open().cartBuyerIdentityUpdate({cartId, customerAccessToken}));
  expect(shop.requests('cartBuyerIdentityUpdate')[0]?.variables).toEqual({cartId, buyerIdentity: {customerAccessToken}});

  const {cart} = (await open().cartById(cartId)).data;
  expect(cart).toMatchObject({id: cartId, totalQuantity: 4});
  // No filter has set a limit yet, so collectionsFirst is not sent and the edges stay empty.
  expect(cart?.lines.nodes[0]?.merchandise.product.collections?.edges).toEqual([]);

  addFilter('shopify-cart-product-collections-query-limit', 'test', () => 40);
  const withCollections = (await open().cartById(cartId)).data.cart;
  expect(withCollections?.lines.nodes[0]?.merchandise.product.collections?.edges).not.toEqual([]);

  shop.forgetCart(cartId);
  expect(await open().cartById(cartId)).toEqual({data: {cart: null}});
});

const add = (name: string) => manageShopifyCartMutation(adding(variantId(shop, name)));
const shownCart = async () => contents((await open().cartById(getCart()!.id)).data.cart);

test('a cart that is opened while a product is on its way into it shows that product', async () => {
  forgetShopper();
  await add('tug-rope');
  const release = shop.hold('CartManage');
  // The prepared answer is the cart before the bowl, so the bowl can only be shown if the read
  // waits for the change.
  shop.answer('CurrentCart', {body: {data: {cart: getCart()}}});
  const added = add('plain-bowl');
  const shown = shownCart();
  // The read must have its answer while the change is still held; released earlier, the change
  // could end first and the wait would go untested.
  await vi.waitFor(() => expect(queryClient.isFetching()).toBe(0));
  release();
  await added;
  expect(await shown).toEqual({'tug-rope': 1, 'plain-bowl': 1});
});

test('a cart that is opened again does not show what a slow read from before a change brings', async () => {
  forgetShopper();
  await add('tug-rope');
  const release = shop.hold('CurrentCart');
  shop.answer('CurrentCart', {body: {data: {cart: getCart()}}});
  const first = shownCart();
  await add('plain-bowl');
  // The first read is still held, so this call joins it by cart id instead of sending its own.
  const second = shownCart();
  release();
  const both = {'tug-rope': 1, 'plain-bowl': 1};
  expect([await first, await second]).toEqual([both, both]);
});

test('before money moves the cart is read anew, whatever an older read is about to bring', async () => {
  forgetShopper();
  await add('tug-rope');
  const {id} = getCart()!;
  shop.answer('CurrentCart', {body: {data: {cart: getCart()}}, delay: 300});
  const sent = shop.requests('CurrentCart').length;
  const older = open().cartById(id);
  // The older request must have reached the shop first, so that it takes the prepared answer with
  // the old price and the reread does not.
  await vi.waitFor(() => expect(shop.requests('CurrentCart')).toHaveLength(sent + 1));
  shop.setPrice('tug-rope', 899);
  expect(Number((await rereadCart(5000))?.estimatedCost?.totalAmount?.amount)).toBe(899);
  await older;
});

// The last column is the total of the stored cart afterwards; undefined stands for no stored cart.
test.each([
  ['that nobody has changed meanwhile is stored', () => {}, 749],
  ['that has ended meanwhile, as at a sign-out, is not', forgetShopper, undefined],
])('what the page reads of a cart %s', async (_, meanwhile, total) => {
  forgetShopper();
  await add('tug-rope');
  shop.setPrice('tug-rope', 749);
  const release = shop.hold('CurrentCart');
  const read = open().cartById(getCart()!.id);
  // The cart must change or end only after the read has begun, because the read notes the stored
  // cart at its start and compares with that later.
  await vi.waitFor(() => expect(queryClient.isFetching()).toBe(1));
  meanwhile();
  release();
  // The page gets what was read in both cases, even when no cart is stored any more.
  expect(Number((await read).data.cart?.estimatedCost?.totalAmount?.amount)).toBe(749);
  // Without a stored cart the left side is the null from getCart itself, so the undefined of the
  // table is turned into null to match.
  expect(getCart() && Number(getCart()?.estimatedCost?.totalAmount?.amount)).toBe(total ?? null);
});
