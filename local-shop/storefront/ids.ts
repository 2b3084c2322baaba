/** The Storefront's global ids: `gid://shopify/Product/1001`, some with a key behind. */
export const globalId = (kind: string, id: number | string, key?: string) =>
  `gid://shopify/${kind}/${id}${key ? `?key=${key}` : ''}`;

export function readGlobalId(text: string) {
  const [, kind = '', id = '', query] = /^gid:\/\/shopify\/(\w+)\/([^?]+)(?:\?(.*))?$/.exec(text) ?? [];
  return {kind, id, key: new URLSearchParams(query).get('key') ?? undefined};
}

/** The number in the id of one kind; NaN, which no record has, for ids of other kinds and for other text. */
export function numberOf(kind: string, text: string) {
  const read = readGlobalId(text);
  return read.kind === kind && /^\d+$/.test(read.id) ? Number(read.id) : Number.NaN;
}

/** A steady number for things that are known by their name only. */
export function numberFromName(name: string) {
  let number = 5381;
  for (const letter of name) number = (Math.imul(number, 33) ^ letter.charCodeAt(0)) >>> 0;
  return number;
}
