/** Attributes of the whole cart. The store replaces the list at once, and of a repeated key the last value stays. */
import type {Attribute} from '../types';

const valuesOf = (list: Attribute[]) => new Map(list.map(({key, value}) => [key, value]));

/** As the store takes them: it refuses a list with an unknown member or without a value. */
export function plainAttributes(list: Attribute[] | null | undefined): Attribute[] {
  return (list ?? []).map(({key, value}) => ({key, value: value ?? ''}));
}

/** The list after a change whose author did not know the present one: only what the change itself does to its own. */
export function mergeAgain(wanted: Attribute[], mergedAgainst: Attribute[], present: Attribute[]): Attribute[] {
  if (isSameList(mergedAgainst, present)) return wanted;
  const [before, after, values] = [valuesOf(mergedAgainst), valuesOf(wanted), valuesOf(present)];
  const isRemoved = ({key}: Attribute) => before.has(key) && !after.has(key);
  const isSet = ([key, value]: [string, string]) => before.get(key) !== value && values.get(key) !== value;
  const set = [...after].filter(isSet).map(([key, value]) => ({key, value}));
  return [...present.filter((attribute) => !isRemoved(attribute)), ...set];
}

function isSameList(one: Attribute[], other: Attribute[]): boolean {
  const values = valuesOf(other);
  return one.length === other.length && one.every(({key, value}) => values.has(key) && values.get(key) === value);
}

/** Whether the store has to be told. The order does not matter. */
export function hasNewAttributes(wanted: Attribute[], stored: Attribute[] | null | undefined): boolean {
  if (!stored) return true;
  const isNew = ({key, value}: Attribute) => stored.find((attribute) => attribute.key === key)?.value !== value;
  return wanted.length !== stored.length || wanted.some(isNew);
}
