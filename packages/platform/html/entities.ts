import {decodeHTML} from 'entities/lib/decode.js';

const plain: Record<string, string> = {amp: '&', lt: '<', gt: '>', quot: '"', nbsp: '\u00a0', '#39': "'"};
const plainEntity = /&(amp|lt|gt|quot|nbsp|#39|#8\d{3});/g;

/** What prices and titles mostly hold is read here: the library's table of all names is large, and waits for a text with another. */
export function decodeEntities(text: string): string {
  if (/&[a-z#]/i.test(text.replace(plainEntity, ''))) return decodeHTML(text);
  return text.replace(plainEntity, (_, name: string) => plain[name] ?? String.fromCodePoint(Number(name.slice(1))));
}
