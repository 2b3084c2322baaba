/** Velmora's own look. The shop's configuration switches it on; its pages and blocks then replace those of the same names. */
import {addFilter} from '#/corvana-core/hooks/hooks';
import {registerTheme} from '#/corvana-core/plugins/themes';
import type {ThemeDefinition} from '#/corvana-core/types';
import {activatePlugin} from './activation/filters';
import {addMetaFields, addProducFieldstToCartLineItems} from './activation/product-fields';
import {registerToolBarIcons} from './activation/toolbar-icons';
import {themeBlocks} from './blocks';
import {injectPincode, injectStickyFooter} from './pages/injections';
import {themePages} from './pages/table';
import {setSettings, type ThemeSettings} from './settings/settings';

const THEME = 'theme-velmora';

function activate(entry: {settings?: ThemeSettings}): void {
  addProducFieldstToCartLineItems();
  setSettings(entry.settings);
  activatePlugin(entry);
  addMetaFields();
  registerToolBarIcons();
  addFilter('inapp-page-data-response', THEME, injectStickyFooter);
  addFilter('inapp-page-data-response', THEME, injectPincode);
}

export const velmoraTheme: ThemeDefinition = {
  id: THEME,
  activate,
  blocks: themeBlocks,
  get pages() {
    return themePages();
  },
};

export function registerVelmoraTheme(): void {
  registerTheme(velmoraTheme);
}
