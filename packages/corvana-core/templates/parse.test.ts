/*
 * Checks the evaluation of template records from preparation to result: nested members, excluded
 * names, records that hold themselves, helpers and failures. Most cases go through `evaluate`,
 * which supplies n = 2 unless a case brings its own data. Filters added in one case stay
 * registered for those after it, since the cleanup restores only spies.
 */
import {createElement} from 'react';
import {afterEach, expect, test, vi} from 'vitest';
import {addFilter} from '#/corvana-core/hooks/hooks';
import type {AnyRecord} from '#/corvana-core/types';
import {parse} from './parse';

afterEach(() => vi.restoreAllMocks());
const evaluate = (template: object, data: AnyRecord = {n: 2}) => parse({template, data});

test('members are evaluated one by one, at any depth; lists become records', () => {
  const made = new Date(0);
  const view = createElement('b');
  const template = {
    sum: '{{n + 1}}',
    broken: '{{missing.name}}',
    style: 'a{b:{c:d}}',
    inner: {list: ['{{n}}', {deep: 'n = {{n}}'}], empty: null, no: false},
    made,
    view,
    html: '<b>{{n}}</b>',
    ___excludeParsing: ['html'],
  };
  const attributes = evaluate(template);
  // A text that is one expression keeps its type, so `sum` is the number 3, while `deep` mixes
  // text and expression and stays a text.
  expect(attributes).toEqual({
    sum: 3,
    broken: '',
    style: 'a{b:{c:d}}',
    inner: {list: {0: 2, 1: {deep: 'n = 2'}}, empty: null, no: false},
    made,
    view,
    html: '<b>{{n}}</b>',
    ___excludeParsing: {0: 'html'},
  });
  expect(attributes.view).toBe(view);
});

test('nothing gives an empty record, and a record that holds itself an end', () => {
  expect(parse({})).toEqual({});
  // JSON.parse makes `__proto__` an own member, and assigning it would replace the prototype of
  // the record being built, so preparation skips it.
  expect(evaluate(JSON.parse('{"__proto__": {"admin": true}}')).admin).toBeUndefined();
  const template: AnyRecord = {name: '{{n}}'};
  template.self = template;
  // Preparation stops descending at a fixed depth and keeps the rest as it is.
  expect(evaluate(template)).toMatchObject({self: {self: {name: 2}}});
});

test('a definition that a plugin edits in place counts from the next time on', () => {
  const inner: AnyRecord = {text: 'plain'};
  const template: AnyRecord = {title: '{{n}}', inner};
  evaluate(template);
  Object.assign(inner, {text: '{{n * 2}}', more: '{{n * 3}}'});
  template.title = 'Toys';
  // Each call prepares the record anew, so edits inside `inner` count too.
  expect(evaluate(template)).toEqual({title: 'Toys', inner: {text: 4, more: 6}});
});

test('the data hides the helpers, and packages have the last word', () => {
  const names = {
    lodash: '{{lodash}}',
    code: '{{base64.decode(base64.encode("ä"))}}',
    os: '{{__platformOS}}',
    price: '{{price(n)}}',
  };
  addFilter('parse-helper-functions', 'shop', (scope) => ({...scope, price: (amount: number) => `₹${amount}`}));
  expect(evaluate(names, {n: 2, lodash: 'mine'})).toEqual({lodash: 'mine', code: 'ä', os: expect.any(String), price: '₹2'});
  // This filter runs on the finished scope, so its n = 5 replaces the data's 2.
  addFilter('parse-helper-functions', 'theme', (scope) => ({...scope, n: 5}));
  expect(evaluate(names).price).toBe('₹5');
});

test('a template that fails is told of only to whoever looks for faults', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  parse({template: {a: '{{missing}}'}});
  expect(log).not.toHaveBeenCalled();
  parse({template: {a: '{{missing}}'}}, true);
  expect(log.mock.lastCall).toContain('{{missing}}');
});
