import {createInstance} from 'i18next';
import {useSyncExternalStore} from 'react';
import {locales} from '#/platform/device';
import type {Remove} from '#/platform/types';

const languageOf = (tag: string) => tag.split('-')[0] || 'en';

const texts = createInstance();
texts.init({
  lng: languageOf(locales()[0] ?? 'en'),
  fallbackLng: 'en',
  resources: {en: {translation: {}}},
  initAsync: false,
});

/** Product titles pass through here too: nothing in a text is a separator or a placeholder. */
const asItStands = {keySeparator: false, nsSeparator: false, skipInterpolation: true} as const;

/** The text in the current language, else in English, else the text itself. */
export function t(text: string): string {
  return text ? texts.t(text, asItStands) : text;
}

interface Texts {
  t(text: string): string;
  language: string;
}

// A new record at each change, with a new `t`, so that whatever remembers a translation by `t` asks again.
const current = (): Texts => ({t: (text) => t(text), language: texts.language});
let snapshot = current();
const listeners = new Set<() => void>();

function changed() {
  snapshot = current();
  for (const listener of listeners) listener();
}

function subscribe(listener: () => void): Remove {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/** Draws again when the language or its texts change. */
export function useTexts(): Texts {
  return useSyncExternalStore(subscribe, () => snapshot);
}

/** Rejects when the language cannot be made current; then the one before stays. */
export async function setLanguage(code: string): Promise<void> {
  if (!code) throw new Error('No language given');
  await texts.changeLanguage(code);
  changed();
}

/** Adds to the texts that a language has; the newer one of two equal keys counts. */
export function addTexts(language: string, table: Record<string, string>): void {
  texts.addResourceBundle(language, 'translation', table, true, true);
  changed();
}

/** The code of the language that the texts are in; views take it from `useTexts`. */
export function language(): string {
  return texts.language;
}

export function loadedLanguages(): string[] {
  return Object.keys(texts.store.data);
}
