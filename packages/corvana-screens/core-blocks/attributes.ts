/**
 * Readings of attributes. Page authors leave members out, and templates answer an empty text where a page lacks the data:
 * a block takes what it can use and draws the rest as if it were absent.
 */

/** What can be shown as a text. */
export function textOf(value: unknown): string | undefined {
  if (typeof value === 'number') return String(value);
  return typeof value === 'string' && value ? value : undefined;
}

export function numberOf(value: unknown): number | undefined {
  const number = typeof value === 'string' && value.trim() ? Number(value) : value;
  return typeof number === 'number' && Number.isFinite(number) ? number : undefined;
}

/** A length of a style: phones refuse numbers that are written as text, but take shares such as "50%". */
export function lengthOf(value: unknown, fallback = 0): number | `${number}%` {
  if (typeof value === 'string' && /^-?[\d.]+%$/.test(value)) return value as `${number}%`;
  return numberOf(value) ?? fallback;
}

export function recordOf<Kind extends object = Record<string, unknown>>(value: unknown): Kind | undefined {
  return typeof value === 'object' && value !== null ? (value as Kind) : undefined;
}

/** A picture is given by its address or as a record that holds it. */
export function addressOf(image: unknown): string | undefined {
  return textOf(recordOf<{url?: unknown}>(image)?.url ?? image);
}
