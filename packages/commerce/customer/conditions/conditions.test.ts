/*
 * Checks the display rules twice: as a plain function over a table of conditions and shoppers, and
 * through `useCondition` on an open page while somebody signs in. The small builders below make
 * the attributes, so that a table row shows just what differs.
 */
import {waitFor} from '@testing-library/react';
import {expect, test} from 'vitest';
import {onScreen, openAccountShop, signInAs} from '../test-account';
import {useCondition} from './condition-blocks';
import {type ConditionAttributes, conditionHolds, type Shopper} from './rules';

const shop = await openAccountShop();
/**
 * `has_all_tags` is left untyped because the table passes text and booleans: 'true' and true ask
 * for all tags, while '1' or nothing is satisfied by one.
 */
const having = (user_tags: string, has_all_tags?: unknown) => ({
  condition_type: 'use_user_tags_contain',
  user_tags,
  has_all_tags,
});
const lacking = (user_tags: string, all?: unknown) => ({...having(user_tags, all), condition_type: 'user_tags_not_contain'});
/**
 * The name `first` has no meaning to the rule, which reads the values of the record.
 */
const points = (compare: string, value: unknown) => ({
  condition_type: 'use_metafields',
  metafields: {first: {namespace: 'loyalty', key: 'points', compare, value}},
});
/**
 * The null in front stands for a metafield the customer lacks; the search has to step over it.
 */
const withPoints = (value: string) => ({metafields: [null, {namespace: 'loyalty', key: 'points', value}]});
const tags = ['dog', 'cat'];

// ' dog ,, cat' becomes dog and cat, both owned. An empty tag list fails before `every` could pass
// on nothing. '10 paws' counts as 10 and passes 9, though as text it would sort before '9'. An
// empty text passes both `eq` and `neq` against 0, because the first compares loosely and the
// second strictly. A missing metafield fails even `neq`, and an unknown operator fails too.
test.each<[ConditionAttributes, Partial<Shopper>, boolean]>([
  [having(' dog ,, cat', 'true'), {tags}, true],
  [having('dog, bird', true), {tags}, false],
  [having('dog, bird', '1'), {tags}, true],
  [having('Dog'), {tags}, false],
  [having('', true), {tags: []}, false],
  [lacking('dog, bird'), {tags}, true],
  [lacking('dog, bird', true), {tags}, false],
  [lacking('dog'), {}, true],
  [points('gteq', '9'), withPoints('10 paws'), true],
  [points('lt', 'abd'), withPoints('abc'), true],
  [points('eq', 0), withPoints(''), true],
  [points('neq', 0), withPoints(''), true],
  [points('neq', 0), {}, false],
  [points('above', 0), withPoints('1'), false],
  [{condition_type: 'use_metafields', metafields: {}}, {}, true],
  [{condition_type: 'light_mode'}, {}, false],
  [{condition_type: 'dark_mode'}, {colorScheme: 'dark'}, true],
  [{raw_condition: true}, {}, true],
  [{raw_condition: 'TRUE'}, {}, false],
])('%j for %j: %s', (condition, shopper, holds) => {
  expect(conditionHolds(condition, {isLoggedin: false, ...shopper})).toBe(holds);
});

test('items follow a sign-in on the open page, and ask nothing for a guest', async () => {
  const shown = onScreen(() => [
    useCondition({attributes: {condition_type: 'guest_user'}}).isBlockVisible,
    useCondition({attributes: points('gt', 500)}).isBlockVisible,
  ]);
  // A guest meets the first condition at once, and the metafield condition fails without a
  // request.
  expect([shown.current, shop.requests()]).toEqual([[true, false], []]);
  await signInAs('asha');
  // The points arrive with a later answer than the sign-in itself, hence the wait.
  await waitFor(() => expect(shown.current).toEqual([false, true]));
});
