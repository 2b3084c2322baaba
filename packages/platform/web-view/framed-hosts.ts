import {parseUrl} from '#/platform/values';

let hosts: readonly string[] = [];

/** The hosts whose pages allow to be shown in a frame, with their port where they have one. */
export function setFramedHosts(allowed: readonly string[]): void {
  hosts = allowed;
}

export function allowsFrames(url: string): boolean {
  const address = parseUrl(url);
  return !!address && /^https?:$/.test(address.protocol) && hosts.includes(address.host);
}
