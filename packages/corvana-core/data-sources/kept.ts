import {useRef} from 'react';
import {isPlainData} from '#/corvana-core/pages/working-copy';
import {sameMembers} from '#/platform/state';

/** Functions say nothing about the data beside them. */
const asData = (value: unknown) => (typeof value === 'function' ? undefined : value);

/** Whether two values hold the same data. What did not change is the same record, so little is compared in full. */
export function sameData(one: unknown, other: unknown): boolean {
  const [a, b] = [asData(one), asData(other)];
  if (Object.is(a, b)) return true;
  if (a instanceof Date && b instanceof Date) return a.getTime() === b.getTime();
  if (!isPlainData(a) || !isPlainData(b) || Array.isArray(a) !== Array.isArray(b)) return false;
  const [first, second] = [a as Record<string, unknown>, b as Record<string, unknown>];
  const names = new Set([...Object.keys(first), ...Object.keys(second)]);
  return [...names].every((name) => sameData(first[name], second[name]));
}

/**
 * The value of an earlier draw as long as the data in it is the same, for effects and views that follow it. Its functions are
 * then those of the earlier draw too, and see what that draw has seen. So `uses` holds all that they read beside the kept data,
 * such as the view's properties or its state: the value is new when a member of it is.
 */
export function useKept<Value>(value: Value, uses?: unknown): Value {
  const kept = useRef({value, uses});
  if (!sameMembers(kept.current.uses, uses) || !sameData(kept.current.value, value)) kept.current = {value, uses};
  return kept.current.value;
}
