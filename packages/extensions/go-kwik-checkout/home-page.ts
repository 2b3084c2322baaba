/**
 * Compares addresses by scheme, host and path. An unreadable address gives undefined and fails the
 * path check, so two unreadable ones never match.
 */
function partsOf(address: string | undefined) {
  const [, scheme, host, path] = /^(https?:\/\/)(?:www\.)?([^/]*)([^?#]*)/i.exec(address ?? '') ?? [];
  return scheme ? {origin: `${scheme}${host}`, path: path || '/'} : undefined;
}

/** With or without "www.". */
export function isHomePage(address: string, shopAddress: string | undefined): boolean {
  const page = partsOf(address);
  return page?.path === '/' && page.origin === partsOf(shopAddress)?.origin;
}
