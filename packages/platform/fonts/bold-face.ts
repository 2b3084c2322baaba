import {faces} from './faces';

const plain = (name: string) => name.replace(/[ -]/g, '').toLowerCase();
const names = new Map(Object.keys(faces).map((name) => [plain(name), name]));

/** The bold face beside one of the app's own, if there is one: faces tell their weight by their names, in several spellings. */
export function boldFaceOf(name: string): string {
  const isBold = /(^|[^i])bold|black/i.test(name);
  const family = plain(name).replace(/(light|regular|book|medium|semibold)$/, '');
  return (!isBold && names.get(`${family}bold`)) || name;
}
