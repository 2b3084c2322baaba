import type {AnyRecord} from '#/corvana-core/types';

/** A record or list of data. View elements, dates and instances of classes are values of their own. */
export function isPlainData(value: unknown): value is AnyRecord | unknown[] {
  if (Array.isArray(value)) return true;
  if (!value || typeof value !== 'object' || '$$typeof' in value) return false;
  const prototype = Object.getPrototypeOf(value);
  return prototype === Object.prototype || prototype === null;
}

/**
 * Plugins edit pages in place, so they get their own records and lists and never those that are kept. Toolbar items
 * stay the same records: plugins recognise them by identity.
 */
export function workingCopy<Value>(value: Value): Value {
  if (!isPlainData(value)) return value;
  if (Array.isArray(value)) return value.map(workingCopy) as Value;
  const copy: AnyRecord = {};
  for (const [name, member] of Object.entries(value)) {
    copy[name] = name === 'toolBarItems' && Array.isArray(member) ? [...member] : workingCopy(member);
  }
  return copy as Value;
}
