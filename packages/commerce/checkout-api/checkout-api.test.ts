/*
 * Runs the checkout methods against a local test shop and looks at both the answers and the
 * requests that were sent. Answers are queued per operation name, and the judge function stands
 * for a package that reacts to the checkout. Tests change judge and the app storage, so both have
 * to be put back for the next one.
 */
import {beforeEach, expect, test, vi} from 'vitest';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {openStore} from '../cart/testing';
import {ShopifyDataSource} from '../data-source/shopify-data-source';
import type {LegacyCart} from '../types';
import type {ManageCheckoutInput} from './manage-checkout';
import {checkoutMethods} from './methods';

const shop = await openStore();

/** What a package makes of checkouts that come back; nothing unless a test says so. */
let judge = (changes: object, _context: {cart?: LegacyCart}): unknown => changes;
// Registered once for the file. It calls judge through a closure, so a test can swap the behaviour
// without adding another filter.
addFilter('cart-response-validate', 'test', (changes, context) => judge(changes, context));
beforeEach(() => {
  judge = (changes) => changes;
});

const open = () => new ShopifyDataSource({baseUrl: shop.address, accessToken: 'app-token'});
const line = (id: string, variant: object | null) => ({node: {id, quantity: 1, variant}});
/**
 * One line still has its variant and the other has null, which is what validateCart takes as a
 * variant that is gone.
 */
const checkout = {id: 'c1', lineItems: {edges: [line('kept', {id: 'v1'}), line('gone', null)]}};

/** The steps that were sent, and the variables that they declare. */
const sent = () =>
  shop.requests('updateCart').map(({body}) => {
    // Takes the text between the parentheses and the lines up to the closing brace. This relies on
    // the line layout that documentOf writes; with another layout both parts would come out empty.
    const [, declared = '', steps = ''] =
      /^mutation updateCart\((.*?)\) \{\n(.*?)\n\}\n/s.exec((body as {query: string}).query) ?? [];
    // Yields the variable names with their dollar sign, and the first word of each step line,
    // which is the mutation field.
    return {declared: declared.match(/\$\w+/g), steps: steps.match(/^\w+/gm)};
  });

// validateCart is left out because it takes an answer, not an input. The cast to one method name
// lets the call compile for the whole list.
test.each(Object.keys(checkoutMethods).filter((name) => name !== 'validateCart') as 'checkoutCreate'[])(
  'the app survives that the shop refuses %s',
  async (name) => {
    const {data} = await open()[name]({checkoutId: 'c1', email: 'a@b.example'} as object);
    expect(data.errors?.length).toBeGreaterThan(0);
    // The refusal must not come from a document that cannot be parsed.
    expect(data.errors?.filter(({message}) => message.includes('Syntax'))).toEqual([]);
    // This covers shipping rates too: an answer with errors ends the polling after the first
    // request.
    expect(shop.requests()).toHaveLength(1);
  },
);

// Each row holds the input, the expected steps and the declared variables. In the second row the
// id is null, so a checkout is created and the discount code is not sent.
test.each<[ManageCheckoutInput, string[], string[]]>([
  [{lineItemsToAdd: [1, 2]}, ['checkoutCreate'], ['$lineItemsToAdd', '$customAttributes']],
  [{checkoutId: null, applyDiscountCode: 'PAWS'}, ['checkoutCreate'], ['$customAttributes']],
  [
    {checkoutId: 'c1', lineItemsToUpdate: [1], applyDiscountCode: 'PAWS'},
    ['checkoutLineItemsUpdate', 'checkoutDiscountCodeApplyV2'],
    ['$checkoutId', '$lineItemsToUpdate', '$discountCode'],
  ],
])('%j is sent as one change', async (input, steps, declared) => {
  await open().manageCheckout(input);
  expect(sent()).toEqual([{steps, declared}]);
});

test('lines whose variant is gone are taken out once', async () => {
  const answer = {body: {data: {checkoutLineItemsUpdate: {checkout}, checkoutLineItemsRemove: {checkout}}}};
  // Both answers still contain the line without a variant. The second one is not judged again, so
  // no third request follows.
  shop.answer('updateCart', answer, 2);
  await open().manageCheckout({checkoutId: 'c1', lineItemsToUpdate: [1]});
  expect(sent().map(({steps}) => steps)).toEqual([['checkoutLineItemsUpdate'], ['checkoutLineItemsRemove']]);
  expect(shop.requests('updateCart')[1]?.variables?.lineItemsToRemove).toEqual(['gone']);
});

test('a package may edit the checkout that was read', async () => {
  // Edits the checkout in place and returns nothing. That also discards the proposed removal of
  // the line 'gone', so no change is requested.
  judge = (_, {cart}) => {
    cart!.note = 'edited';
  };
  shop.answer('getCheckoutById', {body: {data: {node: checkout}}}, 2);
  appStorageApi().setState({country: 'IN', settings: {}});
  expect((await open().checkoutById('c1')).data).toEqual({data: {node: {...checkout, note: 'edited'}}});
  appStorageApi().setState({settings: {disable_user_currency_in_cart: '1'}});
  await open().checkoutById('c1');
  appStorageApi().setState({country: null, settings: {}});
  // The first read sends the country. The second runs with the currency setting on and sends the
  // id alone.
  expect(shop.requests().map(({variables}) => variables)).toEqual([{id: 'c1', country: 'IN'}, {id: 'c1'}]);
});

test('shipping rates are asked for until they are ready, at most twenty times', async () => {
  const wait = setTimeout;
  // The pauses of 500 milliseconds between rounds run at once, and other timers keep their time.
  // The real function is kept in wait, since the stub would otherwise call itself.
  vi.stubGlobal('setTimeout', (run: () => void, time?: number) => wait(run, time === 500 ? 0 : time));
  const rates = (ready: boolean) => ({body: {data: {node: {availableShippingRates: {ready}}}}});
  shop.answer('getAvailableShippingRates', rates(false));
  shop.answer('getAvailableShippingRates', rates(true));
  expect((await open().availableShippingRates('c1')).data).toEqual(rates(true).body);
  expect(shop.requests()).toHaveLength(2);

  shop.answer('getAvailableShippingRates', rates(false), 30);
  expect((await open().availableShippingRates('c1')).data).toEqual(rates(false).body);
  // Two requests from the first part and twenty from this one, although thirty answers were ready.
  expect(shop.requests()).toHaveLength(22);
  vi.unstubAllGlobals();
});

test('a note alone changes no attributes', async () => {
  await open().checkoutSetAttributes({checkoutId: 'c1', note: 'Ring twice'});
  await open().checkoutSetAttributes({checkoutId: 'c1'});
  // Neither input has customAttributes, and the second call, without a note, sends just the fixed
  // flag.
  expect(shop.requests().map(({variables}) => variables?.input)).toEqual([
    {allowPartialAddresses: true, note: 'Ring twice'},
    {allowPartialAddresses: true},
  ]);
});
