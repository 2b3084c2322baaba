import {pages} from '../registry/pages';
import type {AnyRecord, ThemeDefinition} from '../types';
import {registerBlockTypes} from './blocks';

const themes = new Map<string, ThemeDefinition>();
let settingsInForce: AnyRecord = {};

export function registerTheme(definition: ThemeDefinition): void {
  themes.set(definition.id, definition);
}

/** The same for a theme that came in a remote bundle. */
export const registerRemoteTheme = registerTheme;

/** The settings given to the active theme; an empty record until one is activated. */
export function themeSettings(): AnyRecord {
  return settingsInForce;
}

export async function activateTheme(tag: string | undefined, settings: AnyRecord = {}): Promise<void> {
  if (!tag) return;
  console.log(`activating theme ${tag}`);
  const theme = themes.get(tag);
  if (!theme) return;
  try {
    settingsInForce = settings;
    await theme.activate({settings});
    if (theme.pages) pages.registerPages(theme.pages);
    if (theme.blocks) registerBlockTypes(theme.blocks);
  } catch (error) {
    console.error('error activating theme', error);
  }
}
