/*
 * Runs gift rules against small test carts and compares the outcome as short texts. Each case
 * passes its rules through reformatGiftConfig and getAllFreeGifts, then getFreeGiftsToRemove, just
 * as the plugin chains them, and verdict folds the three results into one list. Products are put
 * in the store beforehand, so that only the last test needs the network.
 */
import {beforeEach, expect, test} from 'vitest';
import {productsStore} from '#/commerce/caches/products';
import {openTestShop} from '#/commerce/cart-changes/testing';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {linesOf} from '../cart-rules/lines';
import {cartOf, type TestLine} from '../cart-rules/testing';
import {getAllFreeGifts, getFreeGiftsToRemove} from './evaluate';
import {type FreeGiftRule, reformatGiftConfig} from './rules';

const shop = await openTestShop();
beforeEach(() => {
  for (const id of ['A', 'B', 'sold out']) {
    // The product "sold out" is itself for sale and only its variant is not, so the variant check
    // is what rejects it.
    productsStore.addProduct({
      id,
      availableForSale: true,
      variants: {edges: [{node: {id, availableForSale: id !== 'sold out'}}]},
    });
  }
});

/**
 * Product and variant share one id, so a letter in an expected text stands for both.
 */
const gift = (id: string, ...backups: string[]): object => ({
  product_gid: id,
  variant_gid: id,
  backup_products: backups.map((one) => gift(one)),
});
const rule = (more: FreeGiftRule = {}): FreeGiftRule => ({
  name: 'Spend 500',
  status: true,
  type: 'cart_value',
  cart_value_amount: '500',
  products: [gift('A')],
  ...more,
});
/**
 * The price of 900 lies above the usual threshold of 500, so a gift line that was counted towards
 * it would show in the result. The default gift_id is what cleanString makes of "Spend 500".
 */
const giftLine = (variant: string, gift_id = 'spend500'): TestLine => ({
  variant,
  price: 900,
  attributes: {corvana_free_gift: 'any', gift_id},
});
const bought = (price: number, more: Partial<TestLine> = {}): TestLine => ({variant: 'X', price, ...more});

/** "+A spend500" for a gift to add, "-A" for one to take out, "50 to A" for one within reach. */
async function verdict(rules: FreeGiftRule[], lines: TestLine[], codes?: string[]) {
  const currentCart = cartOf(lines, codes);
  // Undefined would mean that the evaluation failed; the next line then throws and the test fails
  // with it.
  const gifts = (await getAllFreeGifts({input: {currentCart}, freeGiftConfig: reformatGiftConfig({freeGiftConfig: rules})}))!;
  const lost = getFreeGiftsToRemove({currentCartItems: linesOf(currentCart), existingGift: gifts.existingFreeGifts});
  // The order is fixed: additions, removals, then gifts within reach. Index 2 of the attributes is
  // the gift_id, after the two marks that lineFor puts first.
  return [
    ...gifts.freeGiftsToAdd.map(({variantId, customAttributes}) => `+${variantId} ${customAttributes?.[2]?.value}`),
    ...lost.map((id) => `-${id}`),
    ...gifts.nextFreeGifts.map(({difference, product}) => `${difference} to ${product.id}`),
  ];
}

const given = ['+A spend500'];
const window = {cart_value_amount_upper_limit: '1000'};
const toys = [{collection_id: 'toys'}];
const automatic = {cart_value_include_discount_code_types: [{value: 'AutomaticDiscountApplication'}]};
const byCode = {type: 'coupon_code', coupon_codes: [{value: 'GIFT'}]};

// Each row overrides parts of the "Spend 500" rule, and the last column holds the cart's discount
// codes. Three items at 0.7 make 2.0999999999999996 in plain floating point and must still meet
// 2.1. At 449.5 the cart lacks 50.5, told as 51. A compare-at price of 400 plus a price of 100
// reaches 500. A counted discount of 50 leaves 450, hence "50 to A". With two repeats the
// thresholds are 500, 1000 and 1500, so 1200 earns two gifts and is 300 short of the third.
test.each<[string, FreeGiftRule, TestLine[], string[], string[]?]>([
  ['the threshold itself', window, [bought(500)], given],
  ['the upper limit itself', window, [bought(1000), giftLine('A')], ['-A']],
  ['a threshold met in fractions', {cart_value_amount: '2.1'}, [bought(0.7, {quantity: 3})], given],
  ['a little too little', {}, [bought(449.5)], ['51 to A']],
  ['gifts alone', {}, [giftLine('A')], ['-A', '500 to A']],
  ['a threshold that is no number', {cart_value_amount: 'much'}, [bought(900)], []],
  ['the gift being there', {}, [bought(500), giftLine('A')], []],
  ['the gift of another rule', {}, [bought(500), giftLine('A', 'other')], [...given, '-A']],
  [
    'a second gift that was also bought',
    {products: [gift('A'), gift('B')]},
    [giftLine('A'), bought(500, {variant: 'B'})],
    ['+B spend500'],
  ],
  ['a gift that is sold out', {products: [gift('sold out', 'B')]}, [bought(500)], ['+B spend500']],
  ['a gift that is back', {products: [gift('A', 'B')]}, [bought(500), giftLine('B')], [...given, '-B']],
  ['no gift left', {products: [gift('sold out')]}, [bought(500), giftLine('sold out')], ['-sold out']],
  ['a rule that is off', {status: false}, [bought(500), giftLine('A')], ['-A']],
  ['a count of items', {type: 'cart_quantity', cart_value_amount: '3'}, [bought(900, {quantity: 2})], ['1 to A']],
  [
    'lines of a collection',
    {cart_value_condition: 'include_collection', collections: toys},
    [bought(400, {collections: ['toys']}), bought(300)],
    ['100 to A'],
  ],
  [
    'lines outside a collection',
    {cart_value_condition: 'exclude_collection', collections: toys},
    [bought(400, {collections: ['toys']}), bought(300)],
    ['200 to A'],
  ],
  ['compare-at prices', {use_compare_at_price: true}, [bought(100, {compareAt: 400}), bought(100)], given],
  ['a discount that does not count', automatic, [bought(500, {discounts: {AutomaticDiscount: 50}})], given],
  ['a discount that counts', automatic, [bought(500, {discounts: {DiscountCode: 50}})], ['50 to A']],
  ['its code', byCode, [bought(1)], given, ['GIFT']],
  ['its code in other letters', byCode, [bought(1)], [], ['gift']],
  ['a code that withholds it', {excluded_coupon_codes: [{value: 'SALE'}]}, [bought(600), giftLine('A')], ['-A'], ['SALE']],
  ['no condition', {type: 'always'}, [], given],
  ['a rule that repeats', {condition_repeat_count: '2'}, [bought(1200)], [...given, '+A spend500_1', '300 to A']],
])('gifts for %s', async (_, more, lines, expected, codes) => {
  expect(await verdict([rule(more)], lines, codes)).toEqual(expected);
});

test('the nearest gift is named first', async () => {
  // The rules come in with the higher threshold first, so the expected order can only come from
  // sorting.
  expect(await verdict([rule({cart_value_amount: '1000', products: [gift('B')]}), rule()], [])).toEqual([
    '500 to A',
    '1000 to B',
  ]);
});

test.each([
  ['25', 10],
  ['often', 10],
  ['0', 0],
  ['-2', 0],
])('a rule that repeats %s times has %i tiers', (condition_repeat_count, tiers) => {
  // The 1 is the rule itself, which stays in front of its tiers. Counts are capped at 10, text
  // that is no number also gives 10, and a negative count gives none.
  expect(reformatGiftConfig({freeGiftConfig: [rule({condition_repeat_count})]})).toHaveLength(1 + tiers);
});

const tags = (...names: string[]) => names.map((user_tag) => ({user_tag}));

test.each<[FreeGiftRule, string[] | undefined, boolean]>([
  [{enable_login_only: true}, undefined, false],
  [{enable_login_only: true}, [], true],
  [{user_tags_exclude: tags('staff')}, undefined, true],
  [{user_tags_include: tags('vip')}, [], false],
  [{user_tags_include: tags('vip', 'vet')}, ['vet'], true],
  [{user_tags_include: tags('vip'), user_tags_exclude: tags('staff')}, ['vip', 'staff'], false],
])('a rule with %j, for a customer with the tags %j: %s', async (more, own, isGiven) => {
  // Undefined stands for a signed-out shopper, an empty list for a signed-in one without tags.
  appStorageApi().setState({user: own ? {accessToken: 'token', tags: own} : {}});
  // The cart meets the threshold in each case, so only the shopper's filter can empty the result;
  // a rule filtered out does not show as within reach either.
  expect(await verdict([rule(more)], [bought(500)])).toEqual(isGiven ? given : []);
});

test('a product that the store does not know is asked for once', async () => {
  const rules = [rule({products: [gift('gid://shopify/Product/1', 'B')]})];
  // The first round asks for the unknown product and remembers that it is missing; the second
  // skips it and goes straight to the backup.
  for (const _ of [1, 2]) expect(await verdict(rules, [bought(500)])).toEqual(['+B spend500']);
  expect(shop.requests()).toHaveLength(1);
});
