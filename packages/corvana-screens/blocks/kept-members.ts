import {isPlainData} from '#/corvana-core/pages/working-copy';
import type {AnyRecord} from '#/corvana-core/types';

/** Evaluated attributes are JSON; only a record that holds itself is deeper. */
const MAX_DEPTH = 20;

function isEqual(one: unknown, other: unknown, depth = 0): boolean {
  if (Object.is(one, other)) return true;
  if (depth > MAX_DEPTH || !isPlainData(one) || !isPlainData(other) || Array.isArray(one) !== Array.isArray(other)) return false;
  const [a, b] = [one as AnyRecord, other as AnyRecord];
  const names = Object.keys(a);
  return names.length === Object.keys(b).length && names.every((name) => name in b && isEqual(a[name], b[name], depth + 1));
}

/**
 * The new record with the earlier one's members where they are equal, or the earlier record when all are: views that
 * compare what they get, or have effects that follow it, stay at rest. A block's own item counts by identity.
 */
export function keepEqualMembers(before: AnyRecord | undefined, next: AnyRecord): AnyRecord {
  if (!before) return next;
  const names = Object.keys(next);
  let unchanged = names.length === Object.keys(before).length;
  for (const name of names) {
    if (name !== 'blockItem' && isEqual(before[name], next[name])) next[name] = before[name];
    else if (before[name] !== next[name]) unchanged = false;
  }
  return unchanged ? before : next;
}
