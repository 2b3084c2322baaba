import {parseUrl} from '#/platform/values';

/** The origin of a web address or a bare domain; nothing for anything else. */
export function originOf(address: unknown): string | undefined {
  if (typeof address !== 'string' || !address) return undefined;
  const url = parseUrl(/^[a-z][a-z\d+.-]*:\/\//i.test(address) ? address : `https://${address}`);
  // Behind "https://", "javascript:…@shop.example" would read as a user of the shop's host.
  return url && /^https?:$/.test(url.protocol) && !url.username && !url.password ? url.origin : undefined;
}

export function isOnOrigin(page: string, addresses: readonly unknown[]): boolean {
  const origin = originOf(page);
  return origin !== undefined && addresses.some((address) => originOf(address) === origin);
}
