/*
 * Checks how answers and block data are mapped into records and attributes, and how styles and
 * configuration values are looked up by name. The cases call the functions directly and mostly
 * compare whole results. The last case works on a global and on the shared configuration, so its
 * empty lookups must run before the values are set.
 */
import {expect, test, vi} from 'vitest';
import {appConfig} from '#/corvana-core/configuration/app-config';
import {getCustomStyle, themeHelper} from './lookups';
import {convertToBlockTemplate, flattenObject, getNewAttr, hasDataSupported, mapToItems} from './mapping';

const answer = {data: {products: {edges: [1, 2]}}};

// The fourth row is no JSON, so the text itself becomes the path of `items`.
test.each([
  ['root', {items: answer}],
  [{items: 'data.products.edges'}, {items: [1, 2]}],
  ['{"items": "data.products.edges"}', {items: [1, 2]}],
  ['data.products.edges', {items: [1, 2]}],
  [{items: 'data.missing.edges'}, {items: undefined}],
])('mapped with %j', (mapping, mapped) => {
  expect(mapToItems(answer, mapping)).toEqual(mapped);
});

test('a block template lays the data over the attributes, and gives it to the press', () => {
  const block = {
    name: 'a',
    attributes: {
      title: 'Old',
      size: 1,
      actionValueSource: 'id',
      corvanaAction: {action: 'OPEN'},
      contextValues: {sort: 'sort', none: 'x'},
    },
    template: {attributes: {title: 'node.title', size: '', picture: '{"url": "node.image"}'}},
  };
  const data = {id: 7, node: {title: 'Ball', image: 'a.png'}};
  const contextState = {sort: 'new'};
  // The empty template for `size` is dropped before mapping, so 1 stays. `actionValueSource` names
  // `id`, which puts 7 into the params.
  expect(getNewAttr({block, data, contextState})).toEqual({
    ...block.attributes,
    title: 'Ball',
    picture: {url: 'a.png'},
    sort: 'new',
    corvanaAction: {action: 'OPEN', params: {value: 7}, inlineData: {source: 'inline', attributes: data, contextState}},
  });
  // The action is copied before it gets params and inline data; otherwise the block's own
  // definition would keep this data.
  expect(block.attributes.corvanaAction).toEqual({action: 'OPEN'});
});

test('what a failed mapping has built so far counts', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const data = {
    get title(): string {
      throw new Error('broken');
    },
  };
  const block = {name: 'a', attributes: {size: 1}, template: {attributes: {title: 'title'}}};
  // The getter throws before anything is assigned, so the copied attributes come back unchanged.
  expect(getNewAttr({block, data})).toEqual({size: 1});
  expect(log).toHaveBeenCalled();
});

test('small helpers', () => {
  expect(convertToBlockTemplate({name: 'a', attributes: {mapValues: {title: 'x'}}}).template).toEqual({attributes: {title: 'x'}});
  expect(
    [{attributes: {listAttributes: {}}}, {attributes: {}}, undefined].map((template) => hasDataSupported({name: 'a', template})),
  ).toEqual([true, false, false]);
  expect(flattenObject({a: {b: [1, {c: 2}], d: null}, e: 'x'})).toEqual({'a.b.0': 1, 'a.b.1.c': 2, e: 'x'});
});

test('styles by class name and values of the configuration; anything else is empty', () => {
  expect(getCustomStyle('card')).toEqual({});
  vi.stubGlobal('__corvanaCustomStyles', {card: {padding: 4}});
  // Objects inherit `constructor`, so only the check for own members keeps it out.
  expect([getCustomStyle('card'), getCustomStyle('constructor'), getCustomStyle(undefined)]).toEqual([{padding: 4}, {}, {}]);
  vi.unstubAllGlobals();
  expect(themeHelper('color')).toBe('');
  appConfig.set({config: {color: 'red'}});
  expect([themeHelper('color'), themeHelper('toString')]).toEqual(['red', '']);
});
