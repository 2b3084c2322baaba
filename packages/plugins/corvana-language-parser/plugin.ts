/*
 * Reads the `language` setting as a list of bundles and hands each bundle's texts to `addTexts`
 * under its language code. The list counts as a whole: one item of the wrong shape keeps out all
 * of them.
 */
import type {PluginDefinition} from '#/corvana-core/types';
import {addTexts} from '#/platform/i18n';

interface LanguageBundleSetting {
  languageCode?: string;
  translation?: {key?: string; value?: string}[];
}

const isBundle = (item: unknown): item is LanguageBundleSetting =>
  typeof item === 'object' && item !== null && ('translation' in item || 'languageCode' in item);

function addBundle({languageCode, translation}: LanguageBundleSetting): void {
  if (!languageCode) return;
  // Caught bundle by bundle, so one failure doesn't stop the next.
  try {
    // Pairs without a key or a value are dropped; of two with the same key the later wins.
    const pairs = (translation ?? []).flatMap(({key, value}) => (key && value ? [[key, value] as const] : []));
    addTexts(languageCode, Object.fromEntries(pairs));
  } catch (error) {
    console.error('Error while adding resource bundle', error);
  }
}

/** Lets the shop add or replace the app's texts, language by language, without a new build. */
export const languageParserPlugin: PluginDefinition = {
  id: 'corvana-language-parser',
  name: 'Corvana Language Parser',
  activate({settings}) {
    const bundles = settings?.language;
    if (Array.isArray(bundles) && bundles.every(isBundle)) bundles.forEach(addBundle);
  },
};
