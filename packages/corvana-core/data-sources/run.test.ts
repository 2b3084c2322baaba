/*
 * Checks how a data source is found, called and its answer shaped, without any view. `Shelf`
 * stands in for a real source and notes in `calls` its configuration, the parameters and the
 * context of each successful call. The tests then compare that record, or the pair that a run
 * resolves to: the shaped answer first, the raw one second. Further tests cover the failures and
 * the question whether a source may run at all.
 */
import {beforeEach, expect, test, vi} from 'vitest';
import {appConfig} from '#/corvana-core/configuration/app-config';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {corvana} from '#/corvana-core/registry/corvana';
import type {DataSourceContext} from '#/corvana-core/types';
import {canRun, getDataSource, runDataSource, runDataSourceRecord} from './run';

/** What each instance was made with, and what its method was given. */
const calls: unknown[] = [];
class Shelf {
  constructor(readonly config: object) {}
  async products(params: unknown, context: DataSourceContext) {
    calls.push([this.config, params, context]);
    return {data: {edges: [1, 2]}};
  }
  async fail() {
    throw new Error('sold out');
  }
}
corvana.dataStore.registerDataSourceClass('Shelf', Shelf as never);
corvana.dataSourceConfig.registerDataSource('shelf', {source: 'Shelf', config: {shop: 'built in'}});
// The class is left unregistered on purpose, for the row about an unknown class.
corvana.dataSourceConfig.registerDataSource('lost', {source: 'NoClass'});

// The remote configuration outranks the registered one, so a `shelf` left in it by one test would
// change the settings seen by the next.
beforeEach(() => {
  calls.length = 0;
  appConfig.set({});
});

test('"variables" answers its parameters without any configuration', async () => {
  expect(await runDataSource({dataSource: {source: 'variables'}}, {params: {a: 1}})).toEqual([{a: 1}, {a: 1}]);
});

test('a method learns all about its call; its answer is mapped, then transformed', async () => {
  addFilter('response-tranform-count', 'test', (items: unknown[]) => items.length);
  const dataSource = {source: 'shelf', attributes: {mapping: {items: 'data.edges'}, transformKey: 'count'}};
  const answer = await runDataSource(
    {dataSource, page: 2, filterParams: {colour: 'red'}},
    {methodName: 'products', params: 'toys'},
    {blockData: 1},
    'before',
  );
  // The mapping turns the answer into [1, 2] and the filter turns that into its length, 2; the raw
  // answer stays beside it untouched.
  expect(answer).toEqual([2, {data: {edges: [1, 2]}}]);
  const context = {blockData: 1, runDataSource, prevRawResponse: 'before', page: 2, filterParams: {colour: 'red'}};
  expect(calls).toEqual([[{shop: 'built in'}, 'toys', context]]);
});

test('the record form reads method and parameters from the attributes and hands itself on', async () => {
  await runDataSourceRecord({dataSource: {source: 'shelf'}, attributes: {methodName: 'products', params: 1}});
  // A source that runs another one through its context thus stays with the form it was called by.
  expect(calls).toEqual([[expect.anything(), 1, expect.objectContaining({runDataSource: runDataSourceRecord})]]);
});

test('the remote configuration comes first; a lookup that fails finds nothing', async () => {
  appConfig.set({datasources: {shelf: {source: 'Shelf', config: {shop: 'remote'}}}});
  await runDataSource({dataSource: {source: 'shelf'}}, {methodName: 'products'});
  expect(calls).toEqual([[{shop: 'remote'}, undefined, expect.anything()]]);
  // Each plain object inherits a `toString`, so a bare property lookup would find a function here.
  expect(getDataSource({sourceId: 'toString'})).toBeUndefined();
});

test.each<[what: string, dataSource: object | undefined, params: unknown, message: unknown]>([
  ['no descriptor', undefined, 1, 'DataSource is empty'],
  ['an unknown source', {source: 'attic'}, 1, 'DataSource config is not found source:-attic'],
  ['an unknown class', {source: 'lost'}, 1, 'NoClass class not found'],
  [
    'zero where something is required',
    {source: 'variables', paramsValidations: {required: true}},
    0,
    'Required params is missing',
  ],
  [
    '{} where something is required',
    {source: 'variables', attributes: {paramsValidations: {required: true}}},
    {},
    'Required params is missing',
  ],
  [
    'a number for a text',
    {source: 'variables', paramsValidations: {type: 'string'}},
    7,
    'Params type is not valid got number expected string',
  ],
  ['a failing method', {source: 'shelf'}, 1, 'sold out'],
])('%s is a failure', async (_, dataSource, params, message) => {
  // `fail` is asked for in each row, but only the last one gets as far as calling it; the others
  // are refused before, by the lookup or the checks.
  await expect(runDataSource({dataSource: dataSource as never}, {methodName: 'fail', params})).rejects.toThrow(message as string);
});

test('a check of its own refuses with its answer', async () => {
  const fn = vi.fn(() => false);
  // The rejection is the value `false` itself, so a caller can tell it from an error.
  await expect(runDataSource({dataSource: {source: 'variables', paramsValidations: {fn}}}, {params: 1})).rejects.toBe(false);
  expect(fn).toHaveBeenCalledWith(1);
});

test('a filter can be a source', async () => {
  addFilter('coupons', 'test', async (input: number) => input + 1);
  const params = {filterName: 'coupons', input: 1};
  expect((await runDataSource({dataSource: {source: 'corvana-filter-source'}}, {params}))[0]).toBe(2);
});

// With `runDefault` false a source still runs if the path in `runWhen` leads to a value, as
// `pageState.ready` does here. Of a list each path must do so: `other` is not in the state, so the
// answer is false. `canRunFn` gets the state and decides by its result, here `!true`.
test.each([
  [{}, true],
  [{attributes: {runDefault: false}}, false],
  [{runDefault: false, attributes: {runWhen: 'pageState.ready'}}, true],
  [{runDefault: false, attributes: {runWhen: ['pageState', 'other']}}, false],
  [{runDefault: false, canRunFn: ({pageState}: {pageState: {ready: boolean}}) => !pageState.ready}, false],
])('%j may run: %s', (descriptor, allowed) => {
  expect(canRun({dataSource: {source: 'shelf', ...descriptor} as never, stateVars: {pageState: {ready: true}}})).toBe(allowed);
});
