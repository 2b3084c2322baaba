/*
 * Checks looking up texts, falling back between languages, and telling right-to-left languages by
 * their code.
 */
import {expect, test} from 'vitest';
import {addTexts, loadedLanguages} from '#/platform/i18n';
import {isRtlLanguage, loadLanguage, t} from './translations';

// Colons, full stops, braces and `$t(…)` come out as written when a text has no translation, and
// spaces at its ends are kept.
test.each([
  ['Price high to low', 'Price: High to Low'],
  ['Tax included', 'Tax included.'],
  ['Toys: dogs. 50% off', 'Toys: dogs. 50% off'],
  ['Treats {{new}} $t(Cart)', 'Treats {{new}} $t(Cart)'],
  [' and the ', ' and the '],
])('%j reads %j', (key, text) => expect(t(key)).toBe(text));

test('a further language falls back to English', async () => {
  expect(loadedLanguages()).toEqual(['en']);
  addTexts('ar', {Cart: 'عربة'});
  await loadLanguage('ar');
  // Found in Arabic, found only in English, and found in neither, where the key itself is shown.
  expect([t('Cart'), t('Tax included'), t('Brisko 3 kg')]).toEqual(['عربة', 'Tax included.', 'Brisko 3 kg']);
});

test('writing direction', () => {
  expect(['ar', 'ar-EG', 'he_IL', 'UR', 'fa-IR'].every(isRtlLanguage)).toBe(true);
  // Only the language part counts: in "es-AR" the AR is a region, not Arabic.
  expect(['en', 'zh-Hant', 'es-AR', 'ha-NG', '', null, undefined].some(isRtlLanguage)).toBe(false);
});
