import {isRecord} from '#/platform/values/is-record';

const copyOf = (record: object) => (Array.isArray(record) ? record.slice() : {...record}) as Record<string, unknown>;

/** The first name of a path such as `user.accessToken`. */
export const memberOf = (path: string): string => path.split('.')[0]!;

/** A copy with the member at the path; the same record where what should hold the member is missing. */
export function withMember(record: object, [name, ...rest]: string[], value: unknown): object {
  if (name === undefined) return record;
  const inner = (record as Record<string, unknown>)[name];
  if (rest.length && !isRecord(inner)) return record;
  const copy = copyOf(record);
  copy[name] = rest.length ? withMember(inner as object, rest, value) : value;
  return copy;
}

/** A copy without the member at the path; the same record where there is none. */
export function withoutMember(record: object, [name, ...rest]: string[]): object {
  if (name === undefined || !(name in record)) return record;
  const copy = copyOf(record);
  const inner = copy[name];
  if (!rest.length) delete copy[name];
  else if (isRecord(inner)) copy[name] = withoutMember(inner, rest);
  return copy;
}
