// One by one: the bundle would hold all that the library's index names.
import {chunk} from 'es-toolkit/array/chunk';
import {compact} from 'es-toolkit/array/compact';
import {last} from 'es-toolkit/array/last';
import {sortBy} from 'es-toolkit/array/sortBy';
import {uniqBy} from 'es-toolkit/array/uniqBy';
import isEmpty from 'es-toolkit/compat/isEmpty';
import {range} from 'es-toolkit/math/range';
import {sumBy} from 'es-toolkit/math/sumBy';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {capitalize} from 'es-toolkit/string/capitalize';
import {startCase} from 'es-toolkit/string/startCase';
import {isHidden, isPlain, type Path, readPath} from './members';

/**
 * Lists and records are both accepted, and null or undefined count as empty, so templates need no
 * check for missing data.
 */
type Items = readonly unknown[] | Record<string, unknown> | null | undefined;
/** A function of an item, the path of a member, or a record of wanted members. */
type Choice = ((item: unknown, key?: string | number) => unknown) | Path | Record<string, unknown>;

/**
 * Turns any form of choice into a function; without a choice the item itself is the answer.
 */
function chooser(choice: Choice = (item) => item): (item: unknown, key?: string | number) => unknown {
  if (typeof choice === 'function') return choice;
  if (!isPlain(choice)) return (item) => readPath(item, choice as Path);
  // All wanted members must be deeply equal, so {id: 2} picks {id: 2, left: 3}. An empty record
  // picks every item.
  return (item) => Object.entries(choice).every(([path, wanted]) => isEqual(readPath(item, path), wanted));
}

/**
 * An array comes back as itself, not as a copy, so a helper must not sort or change it in place.
 */
const asItems = (items: Items): unknown[] => (Array.isArray(items) ? items : Object.values(items ?? {}));

/**
 * Runs in the same order as asItems, so the key at an index belongs to the item at that index.
 */
const keysOf = (items: Items): (string | number)[] =>
  Array.isArray(items) ? items.map((_, index) => index) : Object.keys(items ?? {});

/** The items under the names that the choice gives them; a hidden name would set the record's prototype. */
function groupBy(items: Items, choice?: Choice): Record<string, unknown[]> {
  // A map, because a plain object would already answer to inherited names such as `constructor`.
  const groups = new Map<string, unknown[]>();
  for (const item of asItems(items)) {
    // Names are texts, so the items 1 and "1" land in the same group.
    const name = String(chooser(choice)(item));
    // push answers the new length, which is at least 1; only where no group exists yet is the
    // result undefined and a new one set.
    if (!isHidden(name) && !groups.get(name)?.push(item)) groups.set(name, [item]);
  }
  return Object.fromEntries(groups);
}

/** The helpers that templates know as `lodash`. None changes what it is given. */
export const toolkit = Object.freeze({
  isEmpty: (value?: unknown) => isEmpty(value),
  isEqual: (one: unknown, other: unknown) => isEqual(one, other),
  // The standard also replaces a null that was found, not only a missing member.
  get: (source: unknown, path: Path, standard?: unknown) => readPath(source, path) ?? standard,

  map(items: Items, choice?: Choice) {
    const choose = chooser(choice);
    const keys = keysOf(items);
    // Only here does the choice get a key too: the index in a list, the member's name in a record.
    return asItems(items).map((item, index) => choose(item, keys[index]));
  },
  filter: (items: Items, choice?: Choice) => asItems(items).filter((item) => chooser(choice)(item)),
  find: (items: Items, choice?: Choice) => asItems(items).find((item) => chooser(choice)(item)),
  some: (items: Items, choice?: Choice) => asItems(items).some((item) => chooser(choice)(item)),
  every: (items: Items, choice?: Choice) => asItems(items).every((item) => chooser(choice)(item)),
  // In a text the wanted value is searched as text, so 7 is found in "7 days"; in a list its type
  // must match.
  includes: (items: Items | string, wanted: unknown) =>
    typeof items === 'string' ? items.includes(String(wanted)) : asItems(items).includes(wanted),

  head: (items: Items) => asItems(items)[0],
  last: (items: Items) => last(asItems(items)),
  size: (items: Items | string) => (typeof items === 'string' ? items.length : asItems(items).length),
  compact: (items: Items) => compact(asItems(items)),
  chunk: (items: Items, size = 1) => chunk(asItems(items), size),
  uniq: (items: Items) => [...new Set(asItems(items))],
  uniqBy: (items: Items, choice?: Choice) => uniqBy(asItems(items), (item) => chooser(choice)(item)),
  sortBy: (items: Items, choice?: Choice) => sortBy(asItems(items) as object[], [(item) => chooser(choice)(item)]),
  // Texts are converted before adding, so "349.50" counts as 349.5; a missing member makes the sum
  // NaN.
  sumBy: (items: Items, choice?: Choice) => sumBy(asItems(items), (item) => Number(chooser(choice)(item))),
  groupBy,
  // Where several items share a name, the last one stays.
  keyBy: (items: Items, choice?: Choice) =>
    Object.fromEntries(Object.entries(groupBy(items, choice)).map(([name, group]) => [name, last(group)])),
  range: (start: number, end?: number) => (end === undefined ? range(start) : range(start, end)),

  capitalize: (text: unknown) => capitalize(String(text ?? '')),
  startCase: (text: unknown) => startCase(String(text ?? '')),
});
