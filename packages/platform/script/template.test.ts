/*
 * Checks templates from text to result through the public functions of the module. Most cases are
 * rows of a template and what it must give, evaluated against the data of `scope`. Other tests
 * cover templates that must fail, escaping, the order in which names are found, and mapJson. As
 * compiled templates are kept by their text, several tests evaluate the same text twice to cover
 * both the first use and the kept one.
 */
import {expect, test} from 'vitest';
import {compileTemplate, mapJson, templateDate, toolkit} from './index';

/**
 * A function, not a constant, so that each evaluation starts from fresh data; one row runs `n++`,
 * for instance.
 */
const scope = () => ({
  n: 2,
  zero: 0,
  nothing: null,
  item: {
    title: 'Ball & bone',
    price: {amount: '349.50'},
    tags: ['new', 'dog'],
    sizes: [
      {id: 1, left: 0},
      {id: 2, left: 3},
    ],
  },
  toPrice: (amount: string) => `₹${amount}`,
  lodash: toolkit,
  dayjs: templateDate,
});

test.each<[template: string, result: unknown]>([
  // A single output is the value itself, any other template a text.
  ['{{n + 1}}', 3],
  ['x{{n + 1}}', 'x3'],
  [' {{n}}', ' 2'],
  ['{{nothing}}', null],
  ['{{n}}{{nothing}}{{item.missing}}', '2'],
  ['{{ {url: item.title} }}', {url: 'Ball & bone'}],
  ['{{[]}}', []],
  ['{{item.title}} for {{toPrice(item.price.amount)}}', 'Ball & bone for ₹349.50'],
  ['<%- item.title %>', 'Ball & bone'],
  ['<%= item.title %>!', 'Ball &amp; bone!'],
  ['{{n // the number\n}}', 2],
  ['{{n;}}', 2],
  // Statements
  ['<% if (n > 1) { %>many<% } else { %>one<% } %>', 'many'],
  ['<% for (const {id, left} of item.sizes) { if (!left) continue; %>{{id}}: {{left}}<% } %>', '2: 3'],
  ['<% echo(item.tags) %>', ['new', 'dog']],
  ['<% echo(null) %>', null],
  ['<% echo(1); echo(2) %>', '12'],
  ['<% let sum = 0; item.sizes.forEach(({left}) => { sum += left; }); echo(sum) %>', 3],
  ['<% try { nothing.title } catch (error) { echo("none") } finally { n++ } %>', 'none'],
  ['<% switch (n) { case 1: echo("one"); break; case 2: echo("two"); break; default: echo("?") } %>', 'two'],
  ['<% var i = 0; while (true) { if (++i === 4) break; } echo(i) %>', 4],
  ['<% function twice(x) { return x * 2 } echo(twice(n)) %>', 4],
  // Expressions
  ['{{item.missing?.title}}', undefined],
  ['{{item.missing?.a.b.c() ?? "none"}}', 'none'],
  ['{{zero || n && "yes"}}', 'yes'],
  // biome-ignore lint/suspicious/noTemplateCurlyInString: it is the template's own
  ['{{`${item.tags.length} tags`}}', '2 tags'],
  ['{{item.sizes.filter((size) => size.left > 0).map(({id}) => id)}}', [2]],
  ['{{[...item.tags, ...[1]].includes("dog") && {...item.price, n} }}', {amount: '349.50', n: 2}],
  ['{{parseFloat(item.price.amount).toFixed(1)}}', '349.5'],
  ['{{Math.round(item.price.amount) + parseInt("7 days")}}', 357],
  ['{{item.title.replace(/b(.)/gi, (_, next) => next.toUpperCase())}}', 'All & One'],
  ['{{typeof missing === "undefined" ? "no" : "yes"}}', 'no'],
  ['{{"title" in item && new Date(0).getTime()}}', 0],
  ['{{lodash.isEmpty(item.missing) && lodash.sumBy(item.sizes, "left")}}', 3],
  ['{{lodash.find(item.sizes, {id: 2}).left}}', 3],
  ['{{dayjs("2026-01-31").add(1, "day").format("D MMM")}}', '1 Feb'],
])('%s', (template, result) => {
  // Twice: what is kept of the first evaluation must not show in the second.
  expect([compileTemplate(template)!(scope()), compileTemplate(template)!(scope())]).toEqual([result, result]);
});

// Holds both code that cannot be parsed and code that fails only when it runs, such as reading a
// title from null.
test.each([
  '{{missing}}',
  '{{nothing.title}}',
  '{{1 +}}',
  '{{n',
  '{{a b}}',
  '<% if (n) { %>',
  '{{n; n}}',
  '{{await n}}',
  '<% n( %>',
])('%s fails each time', (template) => {
  // The second round meets the kept template, which must throw again and not come back empty.
  for (let time = 0; time < 2; time++) expect(() => compileTemplate(template)!(scope())).toThrow();
});

test('a text without marks is no template; escaping can be switched off', () => {
  // A closing "}}" alone is no mark: the braces open one at a time, so CSS like this stays plain
  // text.
  expect(compileTemplate('body{a:{b}}')).toBeUndefined();
  expect(compileTemplate('<%= item.title %>')!(scope(), false)).toBe('Ball & bone');
});

test('names of the data come before those of the language, and assignments end with the evaluation', () => {
  const data = {parseInt: 'mine', n: 1};
  expect(compileTemplate('{{parseInt}}')!(data)).toBe('mine');
  // Both n and the undeclared `fresh` become 5, which makes 10; the next line shows that neither
  // reached the data.
  expect(compileTemplate('<% n = 5; fresh = n; echo(n + fresh) %>')!(data)).toBe(10);
  expect(data).toEqual({parseInt: 'mine', n: 1});
});

test('a record of dotted paths becomes a record of values', () => {
  const source = {data: {edges: [{node: {id: 1}}], empty: []}};
  const paths = {items: 'data.edges', first: 'data.edges[0].node.id', inner: {empty: 'data.empty'}, missing: 'a.b'};
  expect(mapJson(source, paths)).toEqual({items: source.data.edges, first: 1, inner: {empty: []}, missing: undefined});
  // With clearEmpty the missing value goes, and so does `inner`, whose only member is an empty
  // list.
  expect(mapJson(source, paths, {clearEmpty: true})).toEqual({items: source.data.edges, first: 1});
});

// Parentheses around a whole output must count as part of the expression, and helpers must not
// build a record under the name `__proto__`: the last two rows expect to find nothing there.
test.each([
  ['{{(1 + 2)}}', 3],
  ['x{{ (n) }}', 'x2'],
  ["{{lodash.keyBy([RegExp], () => '__proto__').input}}", undefined],
  ["{{lodash.groupBy([1, 2], () => '__proto__').length}}", undefined],
])('%s gives %j', (text, value) => {
  expect(compileTemplate(text)!(scope())).toEqual(value);
});
