import {addTexts, setLanguage, t, useTexts} from '#/platform/i18n';
import {englishTexts} from './english';

/**
 * Texts of the built-in pages and controls go through `t` or `useTexts`: the text of the current language, else the English one,
 * else the text itself. Tables for further languages arrive with the shop's configuration. A theme made for one shop, as
 * Velmora's, writes its texts as they are.
 */

addTexts('en', englishTexts);

export {t, useTexts};

/** Makes a language current; rejects when that fails. */
export const loadLanguage = setLanguage;

const rightToLeft = ['ar', 'arc', 'dv', 'fa', 'he', 'khw', 'ks', 'ku', 'ps', 'ur', 'yi'];

/** "ar", "ar-EG" and "he_IL" are written from right to left; "es-AR" and "zh-Hant" are not. */
export function isRtlLanguage(code: string | null | undefined): boolean {
  return rightToLeft.includes((code ?? '').split(/[-_]/, 1)[0]!.toLowerCase());
}
