/*
 * Checks which table a text is taken from, and that a mounted view draws again when the language
 * or its texts change. The tables belong to the module, so texts added by one test are still there
 * for the next.
 */
import {act, render, screen} from '@testing-library/react';
import {expect, test} from 'vitest';
import {Text} from '#/platform/views';
import {addTexts, loadedLanguages, setLanguage, t, useTexts} from './index';

test.each(['Price: low to high', 'Dr. Paw. v1.2', 'Save {{amount}} on $t(this)', 'constructor', 'toString', '', '  '])(
  '%j is its own text where no table has it',
  (text) => {
    expect(t(text)).toBe(text);
  },
);

function Label() {
  const {t, language} = useTexts();
  return <Text>{`${language}: ${t('Quantity:')}, ${t('Cart')}`}</Text>;
}

test('the current language comes before English, and views follow both a new language and new texts', async () => {
  addTexts('en', {'Quantity:': 'Pieces:', Cart: 'Basket'});
  render(<Label />);
  screen.getByText('en: Pieces:, Basket');
  await act(() => setLanguage('ar'));
  // No Arabic table exists yet, so both texts fall back to English.
  screen.getByText('ar: Pieces:, Basket');
  act(() => addTexts('ar', {Cart: 'عربة'}));
  screen.getByText('ar: Pieces:, عربة');
  expect(loadedLanguages()).toEqual(['en', 'ar']);
  // A rejected change must leave Arabic current, as the next line shows.
  await expect(setLanguage('')).rejects.toThrow();
  expect(t('Cart')).toBe('عربة');
});
