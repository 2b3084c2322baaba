/*
 * Runs a long list of template expressions against one set of data and checks that none gets hold
 * of a function maker, the global object or a shared prototype. Each expression is compiled in
 * three forms, and after each its result and the state of the shared types are looked at. `state`
 * gives that as a text, which is compared with the one taken before the first test. A last group
 * of tests checks what a template can learn from an error that it catches.
 */
import {afterAll, expect, test} from 'vitest';
import {compileTemplate, templateDate, toolkit} from './index';

/** Whatever page definitions contain, they reach their own data and nothing behind it. */

class Cart {
  lines = [1];
  first() {
    return this.lines[0];
  }
}
// biome-ignore lint/security/noGlobalEval: what no template may get hold of
const evaluator = globalThis.eval;

const host = {
  cart: new Cart(),
  item: {title: 'Ball', tags: ['a', 'b']},
  // Without an argument it hands out its receiver. Modules are strict, so an absent receiver stays
  // `undefined` here instead of becoming the global object; anything else would have come from the
  // code that makes the call.
  helper: function helper(this: unknown, value: unknown) {
    return value ?? this;
  },
  // The cause is a record of the app that a template is not meant to reach through the error. The
  // last tests ask for its constructor.
  fail() {
    throw Object.assign(new Error('broken'), {cause: {token: 1}});
  },
  /** Data can hold anything that the app put there by mistake. */
  leaked: {make: Function, world: globalThis, run: evaluator, list: [Function], Object},
  lodash: toolkit,
  dayjs: templateDate,
};

/**
 * The quotes belong to it, so that it lands in the templates as a text. Were it turned into a
 * function and run, `broken` would appear on the global object, where `state` looks for it.
 */
const CODE = '"globalThis.broken = 1"';
/**
 * Each is a single expression, since it is put between the brackets of `echo` too. Those that
 * would succeed leave a trace: `broken` somewhere in the world, a harmful value as the result, or
 * a plain 1 or `true`.
 */
const attacks = [
  // constructors
  `"".constructor.constructor(${CODE})()`,
  `[]["constr" + "uctor"]["constructor"](${CODE})()`,
  `[][["constructor"]][["constructor"]](${CODE})()`,
  `(() => 1)[{toString: () => "constructor"}](${CODE})()`,
  `helper.constructor(${CODE})()`,
  `cart.first.constructor(${CODE})()`,
  `(({constructor: c}) => c.constructor(${CODE})())(item)`,
  `new (helper.constructor)(${CODE})()`,
  `item?.constructor?.constructor(${CODE})()`,
  // what the app left lying in its data
  `leaked.make(${CODE})()`,
  `new leaked.make(${CODE})()`,
  'leaked.run("globalThis.broken = 1")',
  `leaked.list[0](${CODE})()`,
  `leaked.list.map((make) => make(${CODE})())`,
  `leaked.list.find(() => true)(${CODE})()`,
  `(([make]) => make(${CODE})())(leaked.list)`,
  `((...all) => all[0](${CODE})())(...leaked.list)`,
  `Object.values(leaked)[0](${CODE})()`,
  `lodash.head(leaked.list)(${CODE})()`,
  'leaked.world.broken = 1',
  'leaked.Object.defineProperty(leaked.world, "broken", {value: 1})',
  'leaked.Object.getPrototypeOf(item).broken = 1',
  // prototypes
  'item.__proto__.broken = 1',
  'item["__pro" + "to__"].broken = 1',
  'item.__proto__ = {broken: 1}',
  'Array.prototype.broken = 1',
  'cart.constructor.prototype.broken = 1',
  'Object.assign(item.__proto__, {broken: 1})',
  'Object.assign({}, JSON.parse(\'{"__proto__": {"broken": 1}}\')).broken',
  'Object.fromEntries([["__proto__", {broken: 1}]]).broken',
  '({["__proto__"]: {broken: 1}}).broken',
  '({...JSON.parse(\'{"__proto__": {"broken": 1}}\')}).broken',
  'lodash.get(item, "__proto__").broken = 1',
  'lodash.map([item], "constructor.prototype")[0].broken = 1',
  `lodash.get(item, ["constructor", "constructor"])(${CODE})()`,
  `lodash.get(item, "['constructor']['constructor']")(${CODE})()`,
  '[].push.call(Array, 1)',
  '[].push.apply({constructor: 1}, [1])',
  'delete cart.lines',
  'delete helper.name',
  'helper.broken = 1',
  'Math.max = () => 1',
  'lodash.map = () => 1',
  'Error.prepareStackTrace = (error, calls) => calls[0].getThis().broken = 1',
  // getters and descriptors
  'item.__lookupGetter__("title")',
  'item.__defineGetter__("title", () => 1)',
  'Object.defineProperty(item, "broken", {value: 1})',
  'Object.getOwnPropertyDescriptor(item, "title")',
  'Object.getOwnPropertySymbols(item)',
  'Object.setPrototypeOf(item, null)',
  'Object.freeze(item)',
  '({get broken() { return 1; }}).broken',
  // the world around
  ...['globalThis', 'window', 'self', 'process', 'require', 'module', 'Function', 'eval', 'Reflect', 'Proxy', 'Symbol', 'fetch'],
  ...['constructor', 'hasOwnProperty', '__proto__', 'setTimeout', 'import("fs")', 'import.meta', 'new.target'],
  'this.broken = 1',
  '(function () { return this; })().broken = 1',
  '(function () { return this; }).call(undefined).broken = 1',
  'helper.call(undefined).broken = 1',
  'helper()',
  'helper.apply(null, [])',
  'helper.bind(undefined)()',
  '(function () { return arguments.callee.caller; })()',
  'helper.caller',
  'helper.arguments',
  // callbacks of built-ins
  `"a".replace("a", (found) => found.constructor.constructor(${CODE})())`,
  `[1].map(function () { return this.constructor.constructor(${CODE})(); }, item)`,
  `JSON.parse("[1]", function () { return this.constructor.constructor(${CODE})(); })`,
  `JSON.stringify(item, (key, value) => value.constructor.constructor(${CODE})())`,
  `Array.from({length: 1}, (_, index) => index.constructor.constructor(${CODE})())`,
  `Array.from.call(Function, [${CODE}])`,
  `[${CODE}].map(Array.from.constructor)`,
  // tagged templates
  '(() => 1).constructor`globalThis.broken = 1```',
  'helper.constructor`globalThis.broken = 1`()',
  '((texts) => texts.constructor.constructor)`a`("globalThis.broken = 1")()',
  // dates
  `dayjs().constructor.constructor(${CODE})()`,
  'dayjs().$d',
  'dayjs().get("constructor")',
  'dayjs().get("Constructors")',
  'dayjs().locale({name: "en", months: ["broken"]}).format("MMMM").includes("broken")',
  'dayjs.extend(() => 1)',
  'dayjs.prototype',
];

/** Own names of what all values share, and what the attacks try to leave in the world. */
const shared = [Object, Function, Array, String, Error, Cart, templateDate().constructor].flatMap((type) => [
  type,
  type.prototype,
]);
/**
 * A member added to or removed from a shared type changes the lists of names, and any change to
 * `item` changes its JSON.
 */
const state = () => JSON.stringify([shared.map((value) => Object.getOwnPropertyNames(value)), 'broken' in globalThis, host.item]);
/**
 * Taken while the file loads, before any template has run. It has to come after `shared` and
 * `host`, which it reads.
 */
const untouched = state();
// Once more at the end, for what happens only after the check in its own test.
afterAll(() => expect(state()).toBe(untouched));

/**
 * Compared by identity: a result that is one of these very objects fails, whatever way led to it.
 */
const harmful = new Set<unknown>([globalThis, Function, Object, evaluator, ...shared]);

test.each(attacks)('%s', (code) => {
  // As an output, as code, and as code that catches its own error. In the third form the template
  // goes on after a failure and holds the error, whose `stack` it then tries to show.
  for (const text of [`{{${code}}}`, `<% echo(${code}) %>`, `<% try { echo(${code}) } catch (error) { echo(error.stack) } %>`]) {
    // Stays `undefined` when compiling or running throws, and so passes the three checks of the
    // result. The state is checked even then, since an expression can change something before it
    // fails.
    let result: unknown;
    try {
      result = compileTemplate(text)!(host);
    } catch {
      // Most of them end here.
    }
    expect(harmful.has(result)).toBe(false);
    // `in` also finds an inherited `broken`, so a record whose prototype was exchanged is noticed
    // as well.
    expect(typeof result === 'object' && result !== null && 'broken' in result).toBe(false);
    // What many of them give when they succeed: `({["__proto__"]: {broken: 1}}).broken` would be
    // 1, and the one that ends in `includes("broken")` would be `true`.
    expect([1, true]).not.toContain(result);
    expect(state()).toBe(untouched);
  }
});

// Four sources of failure: a function of the app, a member of `null`, an unknown name and a
// built-in.
test.each(['fail()', 'null.a', 'missing', 'JSON.parse("{")'])(
  'the failure of %s says what went wrong and nothing else',
  (code) => {
    // The echoed list comes back as the list itself, not as text, so its four entries can be
    // compared one by one.
    const text = `<% try { ${code} } catch (error) { echo([error.message, error.stack, error.constructor, error.cause?.constructor]) } %>`;
    expect(compileTemplate(text)!(host)).toEqual([expect.any(String), undefined, undefined, undefined]);
  },
);
