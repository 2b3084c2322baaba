/*
 * Pins down what the cart helpers answer, using one cart that holds a single bowl and totals 500.
 * The sum and lookup tables hand everything in as arguments and never touch the app storage. The
 * last test does go through the storage, and its steps build on one another: each expectation
 * relies on what the lines before it have stored.
 */
import {expect, test, vi} from 'vitest';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {LegacyCart, ProductNode} from '../types';
import {type CartFunctionValue, cartHelpers} from './helpers';

const bowl = 'gid://shopify/ProductVariant/11';
const leash = 'gid://shopify/ProductVariant/22';
const price = (amount: string) => ({price: {amount, currencyCode: 'INR'}});
const product = {id: 'p', title: 'Bowl', tags: ['new'], collections: {edges: []}} as ProductNode;
const line = {node: {id: 'line', quantity: 1, unitPrice: null, discountAllocations: [], variant: {id: bowl, product}}};
const currentCart: LegacyCart = {id: 'c', totalPrice: {amount: '500', currencyCode: 'INR'}, lineItems: {edges: [line]}};

/**
 * An added line wraps its variant in a node while an updated one carries it bare, since getCartSum
 * reads the price from these two different places.
 */
const add = {variantId: leash, quantity: 2, variant: {node: {id: leash, ...price('100')}}};
const update = (quantity: number, id = 'line') => ({id, variantId: bowl, quantity, variant: {id: bowl, ...price('50')}});

// With both kinds of change the sum is 500 + 2 × 100 + (3 − 1) × 50 = 800, as an update counts by
// its difference to the line in the cart. A line that isn't found has no old quantity, which gives
// NaN, whereas a missing total or variant throws inside the helper and ends as undefined.
test.each<[string, CartFunctionValue, number | undefined]>([
  ['nothing yet', {lineItemsToAdd: [add]}, 200],
  ['both kinds of change', {currentCart, lineItemsToAdd: [add], lineItemsToUpdate: [update(3)]}, 800],
  ['a line that is not there', {currentCart, lineItemsToUpdate: [update(3, 'other')]}, Number.NaN],
  ['a cart without a total', {currentCart: {}}, undefined],
  ['an added line without its variant', {currentCart, lineItemsToAdd: [{variantId: leash, quantity: 1}]}, undefined],
])('the total with %s', (_, value, sum) => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  expect(cartHelpers.getCartSum(value)).toEqual(sum);
});

// The comparison is by identity, so the helper has to hand back the very line it was given and not
// a copy. The base64 form of the id must find the same line as the plain one.
test.each<[string, CartFunctionValue, string, unknown]>([
  ['in the cart, asked in the older form', {currentCart}, btoa(bowl), line],
  ['about to be added', {currentCart, lineItemsToAdd: [add]}, leash, add],
  ['about to be taken out', {currentCart, lineItemsToUpdate: [update(0)]}, bowl, false],
  ['nowhere', {currentCart}, leash, undefined],
])('a variant %s', (_, value, variantId, found) => {
  expect(cartHelpers.hasVariantInCart(value, variantId)).toBe(found);
});

test("a cart of one's own is stored without what only fills the device", async () => {
  appStorageApi().setState({checkout: {}});
  // Without an id the cart is not stored, so the empty checkout from the line before stays.
  await cartHelpers.saveCart({...currentCart, id: undefined});
  expect(appStorageApi().getState().checkout).toEqual({});

  await cartHelpers.saveCart({...currentCart, lineItems: {edges: [line, {node: {...line.node, quantity: 4}}]}});
  const {checkout, checkout_items_count, shopifyCart} = appStorageApi().getState();
  expect((checkout as LegacyCart).lineItems?.edges?.[1]?.node.variant.product).toEqual({id: 'p', title: 'Bowl'});
  // 1 + 4 items make 5, and the store's own cart is left unset.
  expect([checkout_items_count, shopifyCart]).toEqual([5, undefined]);
  // Tags are dropped from the stored copy alone; the line that was passed in keeps them.
  expect(line.node.variant.product.tags).toEqual(['new']);

  // The passed cart holds an item, yet the answer is 0, because the count comes from the stored
  // cart.
  expect(cartHelpers.getCartTotalItemsCount(currentCart)).toBe(0);
  appStorageApi().setState({shopifyCart: {id: 'c', totalQuantity: 7}});
  expect(cartHelpers.getCartTotalItemsCount()).toBe(7);
});
