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
