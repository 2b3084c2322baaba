import get from 'es-toolkit/compat/get';
import {processColor} from 'react-native';
import {randomBytes} from './random-bytes';

/** By value, also of records that hold themselves; functions are equal only to themselves. */
export {isEqual} from 'es-toolkit/predicate/isEqual';

/** A UUID. Made from random bytes, since browsers refuse `randomUUID` to a page that comes over plain HTTP. */
export function randomId(): string {
  const bytes = randomBytes(16);
  bytes[6] = (bytes[6]! & 0x0f) | 0x40;
  bytes[8] = (bytes[8]! & 0x3f) | 0x80;
  const digits = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
  return digits.replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-');
}

const SIGNS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789';

/** Letters and digits, each as likely as the others. */
export function randomText(length: number): string {
  let text = '';
  while (text.length < length) {
    for (const byte of randomBytes(length)) if (byte < 248 && text.length < length) text += SIGNS[byte % 62];
  }
  return text;
}

export function toBase64(text: string): string {
  return btoa(Array.from(new TextEncoder().encode(text), (byte) => String.fromCharCode(byte)).join(''));
}

/** Throws on what is no Base64 or holds no text. */
export function fromBase64(code: string): string {
  const bytes = Uint8Array.from(atob(code), (sign) => sign.charCodeAt(0));
  return new TextDecoder('utf-8', {fatal: true}).decode(bytes);
}

/** Nothing for a bad address. */
export function parseUrl(text: string): URL | undefined {
  try {
    return new URL(text);
  } catch {
    return undefined;
  }
}

/** Only the parts that exist. */
export const joinParts = (parts: readonly unknown[], separator = ', '): string => parts.filter(Boolean).join(separator);

/** What of a list from outside can be read as text: a service may have a null among its answers. */
export const textsOf = (list: readonly unknown[] | null | undefined): string[] =>
  (list ?? []).filter((entry) => typeof entry === 'string');

/** The value at a path such as `edges.0.node` or `edges[0].node`. */
export function getPath(record: unknown, path: string): unknown {
  return get(record, path);
}

/** By perceived brightness. What is no colour is not dark. */
export function isDarkColor(color: string): boolean {
  const code = processColor(color);
  if (typeof code !== 'number') return false;
  const [red, green, blue] = [16, 8, 0].map((shift) => (code >>> shift) & 255) as [number, number, number];
  return 0.299 * red + 0.587 * green + 0.114 * blue < 128;
}

/** Any colour as "#rrggbb" or "#rrggbbaa", which all who draw with it can read. Nothing for what is no colour. */
export function hexColor(color: unknown): string | undefined {
  const code = typeof color === 'string' ? processColor(color) : undefined;
  if (typeof code !== 'number') return undefined;
  const digits = (code >>> 0).toString(16).padStart(8, '0');
  return `#${digits.slice(2)}${digits.slice(0, 2).replace('ff', '')}`;
}

export function formatNumber(value: number, locale = 'en-IN'): string {
  return new Intl.NumberFormat(locale).format(value);
}
