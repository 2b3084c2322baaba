import {useSyncExternalStore} from 'react';
import {locales} from '#/platform/device';
import type {Remove} from '#/platform/types';

const languageOf = (tag: string) => tag.split(/[-_]/, 1)[0] || 'en';

const tables = new Map([['en', new Map<string, string>()]]);
let currentLanguage = languageOf(locales()[0] ?? 'en');

/** The text in the current language, else in English, else the text itself: product titles pass through here too. */
export function t(text: string): string {
  for (const language of [currentLanguage, languageOf(currentLanguage), 'en']) {
    const translation = tables.get(language)?.get(text);
    if (translation !== undefined) return translation;
  }
  return text;
}

interface Texts {
  t(text: string): string;
  language: string;
}

// A new record at each change, with a new `t`, so that whatever remembers a translation by `t` asks again.
const current = (): Texts => ({t: (text) => t(text), language: currentLanguage});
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
  if (code === currentLanguage) return;
  currentLanguage = code;
  changed();
}

/** Adds to the texts that a language has; the newer one of two equal keys counts. */
export function addTexts(language: string, table: Record<string, string>): void {
  tables.set(language, new Map([...(tables.get(language) ?? []), ...Object.entries(table)]));
  changed();
}

/** The code of the language that the texts are in; views take it from `useTexts`. */
export function language(): string {
  return currentLanguage;
}

export function loadedLanguages(): string[] {
  return [...tables.keys()];
}
