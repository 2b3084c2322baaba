/**
 * How a setting is read. Settings come from several editors, which write a switch as a boolean, a number or a text, so
 * the readings differ on purpose: take the one that the setting's own rule names.
 */

/** A default such as 'en' stands for any text, not for this one only. */
export type Widened<Value> = Value extends string
  ? string
  : Value extends boolean
    ? boolean
    : Value extends number
      ? number
      : Value;

/** Any value but absent, null, false, 0 and the empty text; "0" is set. */
export function isSet(value: unknown): boolean {
  return Boolean(value);
}

export function isLooselyTrue(value: unknown): boolean {
  return value === true || value === 1 || value === '1';
}

export function isExactlyTrue(value: unknown): value is true {
  return value === true;
}

export function isExactlyOne(value: unknown): value is '1' {
  return value === '1';
}

/** 0, false, and the texts that mean no other number, the empty one among them. An absent value does not. */
export function readsAsZero(value: unknown): boolean {
  return value !== null && Number(value) === 0;
}

/** The whole number that the value's text begins with ("12px" is 12), else the default. */
export function wholeNumber(value: unknown, fallback = Number.NaN): number {
  const number = Number.parseInt(String(value), 10);
  return Number.isNaN(number) ? fallback : number;
}

export function textOr<Fallback>(value: unknown, fallback: Fallback): string | Fallback {
  return typeof value === 'string' && value ? value : fallback;
}

/** Absent, or a text, list or record with nothing in it. Numbers and booleans hold nothing, so they are empty too. */
export function isEmpty(value: unknown): boolean {
  if (typeof value === 'string') return value === '';
  return typeof value !== 'object' || value === null || Object.keys(value).length === 0;
}
