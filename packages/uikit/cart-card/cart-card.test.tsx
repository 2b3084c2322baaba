/*
 * Tests the cart card at two levels. The first tests draw lines of a real cart in a test shop and
 * press their controls, with `handleAction` carrying each press to the stored cart. The later ones
 * run only `useCartProduct` on hand-made lines, to check its prices, gift rules and stock limit
 * without any drawing.
 */
import {fireEvent, renderHook, screen, waitFor} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {shopifyCartToLegacyCart} from '#/commerce/cart/legacy-cart';
import {manageShopifyCartMutation} from '#/commerce/cart/queue';
import {getCart} from '#/commerce/cart/stored-cart';
import {adding, contents, variantId} from '#/commerce/cart/testing';
import {heard} from '#/commerce/cart-changes/testing';
import {setSettings} from '#/commerce/checkout/testing';
import type {ShopifyCart} from '#/commerce/types';
import {onEvent} from '#/corvana-core/hooks/events';
import {useAppStorage} from '#/corvana-core/state/app-storage';
import type {OnAction} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {drawOnPage, OnPage, openKitShop, shownText} from '../product-tiles/test-tiles';
import {CartCard} from './cart-card';
import {type CartLineViewModel, useCartProduct} from './use-cart-product';

/**
 * Awaited at the top of the module, so the shop is open before the first test runs, and the tests
 * share it.
 */
const shop = await openKitShop();

/**
 * Subscribes to the stored cart, so a change made by a press comes back as new props, as it would
 * on a page. `count` is therefore the cart's number and not one kept by the card.
 */
function Lines({step}: {step?: number}) {
  const cart = useAppStorage((state) => state.shopifyCart) as ShopifyCart | null;
  return shopifyCartToLegacyCart(cart).lineItems?.edges?.map((line) => (
    <CartCard key={line.node.id} attributes={{count: line.node.quantity, step}} blockData={line} onAction={handleAction} />
  ));
}

const count = async () => (await screen.findByTestId('quantity-count')).textContent;

test('draws the lines of a real cart', async () => {
  for (const handle of ['brisko-chicken', 'plain-bowl']) await manageShopifyCartMutation(adding(variantId(shop, handle), 2));
  drawOnPage(<Lines />);
  // The title has to be followed directly by the price. `Number` drops trailing zeros, so an
  // amount of '180.0' is looked for as ₹180.
  for (const {merchandise, estimatedCost} of getCart()!.lines.nodes) {
    expect(shownText()).toContain(`${merchandise.product.title}₹${Number(estimatedCost?.totalAmount?.amount)}`);
  }
  expect(shownText()).not.toMatch(/NaN|undefined/);
});

test("shows the cart's count after a raise by three and after a refused one, and reports a removal", async () => {
  const removed = vi.fn();
  onEvent('removeFromCart', removed);
  // Four pieces fit the step of three: the first raise goes from 1 to 4, and the second finds
  // nothing left.
  shop.setStock('tug-rope', 4);
  await manageShopifyCartMutation(adding(variantId(shop, 'tug-rope')));
  drawOnPage(<Lines step={3} />);
  fireEvent.click(screen.getByTestId('quantity-increment'));
  await waitFor(async () => expect(await count()).toBe('4'));
  fireEvent.click(screen.getByTestId('quantity-increment'));
  // Waiting for the message matters, because the count is 4 before the second press too; read at
  // once, it would pass before the refusal had happened.
  await waitFor(() => expect(heard.messages).toHaveLength(1));
  expect([await count(), contents(getCart())]).toEqual(['4', {'tug-rope': 4}]);

  // Read before the removal, since the line is gone from the cart afterwards.
  const {id, estimatedCost} = getCart()!.lines.nodes[0]!;
  fireEvent.click(screen.getByRole('button', {name: 'Remove'}));
  await waitFor(() => expect(shownText()).toBe(''));
  // The price is split off to be compared as a number, whatever form the event carries it in.
  // `toMatchObject` lets the event hold further fields.
  const {price, ...event} = removed.mock.calls[0]![0];
  expect([Number(price), event]).toMatchObject([
    Number(estimatedCost?.totalAmount?.amount),
    {id, title: 'Tug Rope', currency: 'INR'},
  ]);
});

const money = (amount: number) => ({amount: String(amount), currencyCode: 'INR'});
/**
 * `variant` overrides fields of the variant and `more` those of the node. A `variant` inside
 * `more` would replace the whole variant, price included.
 */
const line = (price: number, more: object = {}, variant: object = {}) => ({
  node: {id: 'line', title: 'Toy', quantity: 1, variant: {price: money(price), product: {id: 'toy'}, ...variant}, ...more},
});

/**
 * The settings have to be in place first, because the hook reads them while it renders. The result
 * is a snapshot of that render and does not follow later changes.
 */
function modelOf(blockData: unknown, settings: Record<string, unknown>, onAction?: OnAction): CartLineViewModel {
  setSettings(settings);
  return renderHook(() => useCartProduct({blockData, onAction}), {wrapper: OnPage}).result.current;
}

const gift = {customAttributes: [{key: 'corvana_free_gift', value: 'Free Gift'}]};
/**
 * Together they take 7.5 off: a line of 20 comes to 12.5, shown as 13. Against the compare price
 * of 25 the saving is 12.5 as well, while `salePrice` stays at ₹20.
 */
const discountAllocations = [
  {allocatedAmount: money(5), discountApplication: {title: 'Monsoon'}},
  {allocatedAmount: money(2.5), discountApplication: {title: 'Club', code: 'CLUB'}},
];

// A price of zero makes a gift only when the line has no foreign attribute. A marked line may cost
// something and still be a gift, here 4 under a limit of 5.
test.each([
  ['a line for nothing', line(0), {}, {isFreeGift: true, isCorvanaFreeGift: false}],
  [
    'one with another attribute',
    line(0, {customAttributes: [{key: 'a', value: 'b'}]}),
    {},
    {isFreeGift: false, isLineItemFree: true},
  ],
  ['a cheap gift', line(4, gift), {max_price_for_free_gift: '5'}, {isFreeGift: true, isCorvanaFreeGift: true}],
  [
    'a discounted one',
    line(20, {discountAllocations}, {compareAtPrice: money(25)}),
    {},
    {
      salePrice: '₹20',
      lineItemTotalPrice: '13',
      itemSavingsAmount: '13',
      discountTitle: 'Monsoon\nClub',
      lineItemDiscountCodes: ['CLUB'],
    },
  ],
])('%s', (_, blockData, settings, values) => {
  expect(modelOf(blockData, settings)).toMatchObject(values);
});

// The line holds one piece. A stock of 2 leaves room for another and a stock of 1 does not, so
// only a message is sent. Zero pieces of a variant that is still for sale, and an unknown stock,
// set no limit.
test.each([
  [{quantityAvailable: 2}, ['UPDATE_CART_V2']],
  [{quantityAvailable: 1}, ['SHOW_MESSAGE']],
  [{quantityAvailable: 0, availableForSale: true}, ['UPDATE_CART_V2']],
  [{quantityAvailable: null}, ['UPDATE_CART_V2']],
])('one more of a variant with %j', async (stock, sent) => {
  const onAction = vi.fn();
  await modelOf(line(9, {}, stock), {enable_variant_level_quantity_check: true}, onAction).increaseQuantity();
  expect(onAction.mock.calls.map(([{action}]) => action)).toEqual(sent);
});
