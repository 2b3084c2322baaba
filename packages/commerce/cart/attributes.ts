/** Attributes of the whole cart. The store replaces the list at once, and of a repeated key the last value stays. */
import type {Attribute} from '../types';

const valuesOf = (list: Attribute[]) => new Map(list.map(({key, value}) => [key, value]));

/** As the store takes them: it refuses a list with an unknown member or without a value. */
export function plainAttributes(list: Attribute[] | null | undefined): Attribute[] {
  return (list ?? []).map(({key, value}) => ({key, value: value ?? ''}));
}

/** What a change itself does to the list that it was merged against. */
function ownDifferences(wanted: Attribute[], mergedAgainst: Attribute[]) {
  const before = valuesOf(mergedAgainst);
  const after = valuesOf(wanted);
  return {
    set: [...after].filter(([key, value]) => before.get(key) !== value).map(([key, value]) => ({key, value})),
    removed: new Set([...before.keys()].filter((key) => !after.has(key))),
  };
}

/** The list after a change whose author did not know the present one. */
export function mergeAgain(wanted: Attribute[], mergedAgainst: Attribute[], present: Attribute[]): Attribute[] {
  if (isSameList(mergedAgainst, present)) return wanted;
  const {set, removed} = ownDifferences(wanted, mergedAgainst);
  const values = valuesOf(present);
  return [...present.filter(({key}) => !removed.has(key)), ...set.filter(({key, value}) => values.get(key) !== value)];
}

/**
 * The list of a new cart that takes the place of a forgotten one. The forgotten cart's values come last and so would win:
 * what this change has set itself is said again, what it has removed is left out.
 */
export function joinRestored(wanted: Attribute[], mergedAgainst: Attribute[] | undefined, restored: Attribute[]): Attribute[] {
  if (!mergedAgainst) return [...wanted, ...restored];
  const {set, removed} = ownDifferences(wanted, mergedAgainst);
  const lost = set.filter(({key, value}) => restored.some((old) => old.key === key && old.value !== value));
  return [...wanted, ...restored.filter(({key}) => !removed.has(key)), ...lost];
}

export function isSameList(one: Attribute[], other: Attribute[]): boolean {
  const values = valuesOf(other);
  return one.length === other.length && one.every(({key, value}) => values.has(key) && values.get(key) === value);
}

/** Whether the store has to be told. The order does not matter. */
export function hasNewAttributes(wanted: Attribute[], stored: Attribute[] | null | undefined): boolean {
  if (!stored) return true;
  const isNew = ({key, value}: Attribute) => stored.find((attribute) => attribute.key === key)?.value !== value;
  return wanted.length !== stored.length || wanted.some(isNew);
}
