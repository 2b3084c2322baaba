/*
 * Runs the older checkout view against small hand-made carts. The first tests call the converters
 * with a cart and look at the result alone. The later ones save to app storage and compare object
 * identities, because the view is shared and redraws depend on unchanged objects staying the same.
 * Storage outlives a test, so those that need an absent cart call clearCart first.
 */
import {expect, test, vi} from 'vitest';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {DiscountAllocation, ShopifyCart, ShopifyCartLine} from '../types';
import {convertCartShippingAddressToLegacy, editableLegacyCart, shopifyCartToLegacyCart} from './legacy-cart';
import {clearCart, getCart, saveCart, saveRestoreCart} from './stored-cart';

const price = {amount: '10.0', currencyCode: 'INR'};

const line = (id: string, quantity = 1): ShopifyCartLine => ({
  id,
  quantity,
  attributes: [],
  merchandise: {
    id: `variant-${id}`,
    price,
    product: {id: `product-${id}`, title: 'Rope', variants: {edges: [{node: {id: `variant-${id}`, sku: 'VEL-1', price}}]}},
  },
});

const cart = (more: Partial<ShopifyCart> = {}): ShopifyCart => ({id: 'cart', lines: {nodes: [line('a')]}, ...more});

test.each([
  [{addresses: []}, {}],
  [undefined, undefined],
  [{addresses: [{address: {city: 'Pune'}}, {address: {city: 'Goa'}}]}, {city: 'Goa'}],
  [{addresses: [{address: {city: 'Pune'}, selected: true}, {address: {city: 'Goa'}}]}, {city: 'Pune'}],
])('%j is delivered to %j', (delivery, expected) => {
  // With no address selected the last one wins, so Pune and Goa give Goa. An empty list gives an
  // empty object, while a missing delivery stays undefined.
  expect(convertCartShippingAddressToLegacy(delivery)).toEqual(expected);
});

test('codes without effect come before what discounts the cart', () => {
  const byCode: DiscountAllocation = {__typename: 'CartCodeDiscountAllocation', code: 'A', discountedAmount: price};
  const automatic: DiscountAllocation = {__typename: 'CartAutomaticDiscountAllocation', title: 'Toys', discountedAmount: price};
  const discountAllocations = [automatic, byCode];
  const discountCodes = [
    {code: 'A', applicable: true},
    {code: 'B', applicable: false},
  ];
  const {discountApplications} = shopifyCartToLegacyCart(cart({discountCodes, discountAllocations}));
  // Code B has no allocation, so it leads with the store's own `applicable`. The allocations
  // follow in their given order, and A is not listed a second time among the codes.
  expect(discountApplications?.edges).toMatchObject([
    {node: {__typename: 'DiscountCodeApplication', applicable: false, code: 'B'}},
    {node: {__typename: 'AutomaticDiscountApplication', applicable: true, title: 'Toys'}},
    {node: {__typename: 'DiscountCodeApplication', applicable: true, code: 'A'}},
  ]);
  expect(shopifyCartToLegacyCart(cart({discountCodes: [], discountAllocations})).discountApplications?.edges).toEqual([]);
});

test("a line's variant brings what the product lists of it", () => {
  const unlisted = line('b');
  unlisted.merchandise.product.variants = {edges: []};
  const [listed, bare] = shopifyCartToLegacyCart(cart({lines: {nodes: [line('a'), unlisted]}})).lineItems!.edges!;
  expect(listed?.node).toMatchObject({title: 'Rope', variant: {id: 'variant-a', sku: 'VEL-1', price}});
  // The product lists no variant with this id, so just the three fields taken from the merchandise
  // remain, without `id` or `sku`.
  expect(Object.keys(bare!.node.variant)).toEqual(['product', 'compareAtPrice', 'price']);
});

test('without a cart the view is empty', () => {
  clearCart();
  expect(shopifyCartToLegacyCart()).toMatchObject({
    id: undefined,
    requiresShipping: true,
    order: null,
    appliedGiftCards: [],
    lineItems: {edges: undefined},
    discountApplications: {edges: []},
  });
});

test('the cart and its view are stored at once; what did not change keeps its identity', async () => {
  saveRestoreCart(cart({id: 'lost'}));
  const first = saveCart(cart({lines: {nodes: [line('a'), line('b')]}}));
  const view = shopifyCartToLegacyCart();
  const seen = vi.fn();
  const stop = appStorageApi().subscribe(({shopifyCart, checkout}) => seen(shopifyCart?.totalQuantity, checkout?.note));
  // Line a only moves from place 0 to place 1, line b changes its quantity from 1 to 2, and line c
  // is new. So a must stay the same object, while b may share no more than its merchandise.
  const second = saveCart(cart({totalQuantity: 4, note: 'Hi', lines: {nodes: [line('c'), line('a'), line('b', 2)]}}));
  stop();
  // One call with both values shows that no subscriber can see the new cart beside the old view.
  expect(seen.mock.calls).toEqual([[4, 'Hi']]);

  expect(second.lines.nodes[1]).toBe(first.lines.nodes[0]);
  expect(second.lines.nodes[2]?.merchandise).toBe(first.lines.nodes[1]?.merchandise);
  expect(appStorageApi().getState().checkout).toBe(shopifyCartToLegacyCart());
  expect(shopifyCartToLegacyCart().lineItems!.edges![1]).toBe(view.lineItems!.edges![0]);

  clearCart();
  // Clearing ends the cart and its view, but the copy kept for restoring stays.
  expect(appStorageApi().getState()).toMatchObject({shopifyCart: null, checkout: null, shopifyCartRestore: {id: 'lost'}});
});

test('a view that is edited changes nobody else', () => {
  saveCart(cart());
  // Quantity and sku are written in place here; the shared view must still show 1 and VEL-1
  // afterwards.
  const own = editableLegacyCart().lineItems!.edges![0]!.node;
  own.quantity = 7;
  own.variant.sku = 'other';
  expect(shopifyCartToLegacyCart().lineItems!.edges![0]!.node).toMatchObject({quantity: 1, variant: {sku: 'VEL-1'}});
});

test('a shopper without a cart has an empty view', () => {
  clearCart();
  expect(shopifyCartToLegacyCart(getCart())).toMatchObject({id: undefined, discountApplications: {edges: []}});
});
