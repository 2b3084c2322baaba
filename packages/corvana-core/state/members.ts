import type {AnyRecord} from '#/corvana-core/types';

/** A copy of a record or list with one member set; a new record when there was none. */
export function withMember(record: unknown, name: string, value: unknown): AnyRecord {
  if (Array.isArray(record)) return Object.assign([...record], {[name]: value}) as unknown as AnyRecord;
  return {...(record as AnyRecord | null | undefined), [name]: value};
}

export function withEntry(list: unknown, entry: unknown): unknown[] {
  return Array.isArray(list) ? [...list, entry] : [entry];
}
