import {decodeHTML} from 'entities/lib/decode.js';

export function decodeEntities(text: string): string {
  return decodeHTML(text);
}
