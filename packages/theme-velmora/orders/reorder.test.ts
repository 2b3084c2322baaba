/*
 * Checks what `reorder` sends, in which order, and what ends up in the cart. The first two tests
 * pass a stub in place of the action handler and compare the list of what it was sent. The last
 * one uses the real `handleAction` against a test shop, and so covers the way through the cart
 * code too.
 */
import {expect, test, vi} from 'vitest';
import {getCart} from '#/commerce/cart/stored-cart';
import {contents, variantId} from '#/commerce/cart/testing';
import {heard, leavePage, openTestShop} from '#/commerce/cart-changes/testing';
import type {Action} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {reorder} from './reorder';

const shop = await openTestShop();

/**
 * The SKU doubles as the variant's id, so the list of what was sent can be read as SKUs.
 */
const line = (sku: string) => ({quantity: 1, variant: {id: sku, sku}});
const added = {status: 'success'};
const refused = {status: 'fail', message: 'Sold out'};

// Each row holds a name, the SKUs, the answers in turn and what must be sent. `SAM-1` and `B-sam`
// stay in, since the filter looks for capitals at the very end. In the third row two refusals with
// the same words and one thrown error make just two lines of message, and D is still tried. In the
// last, a failure without a message ends the run before B.
test.each<[string, string[], unknown[], string[]]>([
  ['all is added', ['A', 'SAM-1', 'B-sam'], [added, added, added], ['A', 'SAM-1', 'B-sam', 'Added to cart', 'OPEN_CART']],
  ['nothing is for sale', ['X-SAM', 'X-REW', 'X-FG', ''], [], ['OPEN_CART']],
  [
    'lines fail',
    ['A', 'B', 'C', 'D'],
    [refused, new Error('No network'), refused, added],
    ['A', 'B', 'C', 'D', 'Sold out\nSomething went wrong', 'OPEN_CART'],
  ],
  ['the shopper must sign in', ['A', 'B'], [{status: 'fail'}], ['A']],
])('when %s', async (_, skus, answers, expected) => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const sent: unknown[] = [];
  async function onAction(action?: Action | null) {
    // Notes the variant's id for an addition, the title for a message and the bare action name for
    // the rest.
    sent.push((action?.params?.variant as {node: {id: string}} | undefined)?.node.id ?? action?.params?.title ?? action?.action);
    const answer = action?.action === 'ADD_TO_CART_V2' ? answers.shift() : undefined;
    if (answer instanceof Error) throw answer;
    return answer;
  }
  await reorder(skus.map(line), onAction, {confirms: true});
  expect(sent).toEqual(expected);
});

test('a shopper who has gone on meanwhile is told, and stays where they are', async () => {
  const sent: unknown[] = [];
  await reorder([line('A'), line('B')], async (action) => {
    // The page is left during the first addition. Both lines are still added, the message comes
    // although `confirms` is off, and the cart is not opened.
    leavePage();
    sent.push(action?.params?.title ?? action?.action);
    return added;
  });
  expect(sent).toEqual(['ADD_TO_CART_V2', 'ADD_TO_CART_V2', 'Added to cart']);
});

const GONE = 'gid://shopify/ProductVariant/999901';
const error = {
  code: 'INVALID',
  field: ['lines', '0', 'merchandiseId'],
  message: `The merchandise with id ${GONE} does not exist.`,
};
const refusal = {cart: null, userErrors: [error]};

test.each([
  ['beside the cart', () => {}],
  [
    'in place of a cart',
    () => {
      shop.answer('CartCreate', {body: {data: {cartCreate: refusal}}});
      shop.answer('CartManage', {body: {data: {cartLinesAdd: refusal}}});
    },
  ],
])('what is no longer sold is named as such, where the store says so %s; the rest is added once', async (_, answer) => {
  answer();
  // The missing variant stands in the list twice but may be reported once. Each line has a
  // quantity of 2, so a line added twice would show as 4.
  const lines = [GONE, variantId(shop, 'tug-rope'), GONE, variantId(shop, 'plain-bowl')];
  await reorder(
    lines.map((id) => ({quantity: 2, variant: {id}})),
    handleAction,
  );
  expect(heard.messages).toEqual(['This product is not available for purchase']);
  expect(contents(getCart())).toEqual({'tug-rope': 2, 'plain-bowl': 2});
});
