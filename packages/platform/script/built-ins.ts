/*
 * Fills, once at import, the table of names that template code can use without having them in its
 * data. The table has no prototype, so a lookup with `in` finds just what was put there.
 * Constructors go in together with the list of static members that `showMembers` gets for them;
 * `Math`, `JSON` and `Intl` go in as frozen copies, so that a template cannot change those of the
 * app.
 */
import {copyMembers, guard, isHidden, showMembers} from './members';

/** Everything that template code finds beside its scope. */
export const builtIns: Record<string, unknown> = Object.create(null);

/**
 * The members of `Math` and `Intl` are not enumerable: a spread or `Object.entries` would copy
 * none of them.
 */
const ownMembers = (value: object) =>
  Object.fromEntries(Object.getOwnPropertyNames(value).map((name) => [name, (value as Record<string, unknown>)[name]]));

/** `Object` without the functions that hand out prototypes or descriptors, or that lock records. */
function templateObject(value?: unknown): unknown {
  return value === undefined || value === null ? {} : Object(value);
}
const objectMembers = {
  keys: Object.keys,
  values: Object.values,
  entries: Object.entries,
  is: Object.is,
  hasOwn: (target: object, name: string) => !isHidden(String(name)) && Object.hasOwn(target, String(name)),
  fromEntries(entries: Iterable<[string, unknown]>) {
    const record: Record<string, unknown> = {};
    for (const [key, value] of entries) {
      // Made a text once, so that the name that is checked is also the one that is written. A
      // hidden name is left out without an error.
      const name = String(key);
      if (!isHidden(name)) record[name] = guard(value);
    }
    return record;
  },
  assign(target: Record<string, unknown>, ...sources: unknown[]) {
    // An own `constructor` is the mark of a prototype, which all its instances share. Functions
    // fail the first test already.
    if (typeof target !== 'object' || target === null || Object.hasOwn(target, 'constructor')) {
      throw new TypeError('Cannot assign to this value');
    }
    for (const source of sources) copyMembers(target, source);
    return target;
  },
};
Object.assign(templateObject, objectMembers);
// Records do not inherit from `templateObject.prototype`, so `{} instanceof Object` would be false
// in a template. It is defined rather than assigned, since the one inherited from functions is
// read-only.
Object.defineProperty(templateObject, Symbol.hasInstance, {value: (value: unknown) => value instanceof Object});

const constructors: [name: string, fn: unknown, members: string[]][] = [
  ['Object', templateObject, Object.keys(objectMembers)],
  ['Array', Array, ['isArray', 'from', 'of']],
  ['Boolean', Boolean, []],
  ['Date', Date, ['now', 'parse', 'UTC']],
  ['Error', Error, []],
  ['Map', Map, []],
  [
    'Number',
    Number,
    [
      ...['isFinite', 'isInteger', 'isNaN', 'isSafeInteger', 'parseFloat', 'parseInt'],
      ...['EPSILON', 'MAX_SAFE_INTEGER', 'MIN_SAFE_INTEGER', 'MAX_VALUE', 'MIN_VALUE'],
    ],
  ],
  ['RangeError', RangeError, []],
  // Its own members tell the last text that any part of the app has searched.
  ['RegExp', RegExp, []],
  ['Set', Set, []],
  ['String', String, ['fromCharCode', 'fromCodePoint', 'raw']],
  ['TypeError', TypeError, []],
];
for (const [name, fn, members] of constructors) {
  builtIns[name] = fn;
  showMembers(fn, members);
}

Object.assign(builtIns, {
  NaN,
  Infinity,
  parseInt,
  parseFloat,
  isNaN,
  isFinite,
  encodeURI,
  encodeURIComponent,
  decodeURI,
  decodeURIComponent,
  Math: Object.freeze(ownMembers(Math)),
  JSON: Object.freeze({parse: JSON.parse, stringify: JSON.stringify}),
});

// Not every phone's engine has all of it.
if (typeof Intl === 'object') {
  const members = ownMembers(Intl);
  for (const [name, member] of Object.entries(members)) {
    // The capital picks the constructors, such as `NumberFormat`; a plain function such as
    // `getCanonicalLocales` is passed over.
    if (typeof member === 'function' && /^[A-Z]/.test(name)) showMembers(member, ['supportedLocalesOf']);
  }
  builtIns.Intl = Object.freeze(members);
}
