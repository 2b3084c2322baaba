import {parseUrl} from '#/platform/values';

function textOf(value: unknown): string {
  return typeof value === 'object' ? JSON.stringify(value) : String(value);
}

/** The address with the members of `query` behind those that it has already. */
export function withQuery(url: string, query: Record<string, unknown> = {}): string {
  const pairs = Object.entries(query).flatMap(([name, value]) =>
    value === null || value === undefined ? [] : [`${encodeURIComponent(name)}=${encodeURIComponent(textOf(value))}`],
  );
  if (!pairs.length) return url;
  const [address = '', ...anchor] = url.split('#');
  const joint = !address.includes('?') ? '?' : /[?&]$/.test(address) ? '' : '&';
  return [`${address}${joint}${pairs.join('&')}`, ...anchor].join('#');
}

/** Host and path: all that a log may hold of an address. */
export function loggable(url: string): string {
  return url.replace(/[?#].*$/s, '').replace(/^[a-z]+:\/\/([^/]*@)?/i, '');
}

/** Names without a dot, numbers, and what a house calls its own machines. */
const LOCAL_HOST = /^(\[.*|[\d.]+|[^.]+|.*\.local)$/i;

/** The stores' builds load nothing without encryption: both systems forbid it. A shop on the developer's own machine has none. */
export function isForbidden(url: string): boolean {
  const address = /^http:/i.test(url) ? parseUrl(url) : undefined;
  return !!address && !LOCAL_HOST.test(address.hostname);
}

/** What a phone can load in the place of such an address, as browsers do. */
export const encrypted = (url: string): string => (isForbidden(url) ? url.replace(/^http:/i, 'https:') : url);
