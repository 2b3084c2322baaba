/*
 * Wires the currency choice into the app: two actions, a page with the chooser block, a row on the
 * settings page and a filter on price data. Activation takes the stored selection once, and the
 * filter converts with that same value for the whole run, while SET_CURRENCY writes a new one to
 * storage for the next start.
 */
import {anchored, openPage} from '#/commerce/pages/parts';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {insertBlock} from '#/corvana-core/pages/edit-blocks';
import {blockType, registerBlockType} from '#/corvana-core/plugins/blocks';
import {corvana} from '#/corvana-core/registry/corvana';
import type {Action, ActionContext, PluginDefinition} from '#/corvana-core/types';
import {editPage} from '../edit-page';
import {later} from '../later-views';
import {converted, initCurrency, type OfferedCurrencies, setCurrency, storedSelection} from './selection';

const ID = 'corvana-currency-switcher';
const PAGE = 'ShopifyCurrencySwitcher';
const CHOOSER = 'corvana/currency-chooser';

function registerChooser(): void {
  corvana.actions.registerActions({
    OPEN_CURRENCY_SWITCHER: (_: Action, {handleAction}: ActionContext) => handleAction(openPage(PAGE)),
    SET_CURRENCY: setCurrency,
  });
  corvana.pages.registerPage(PAGE, {
    title: 'Change Currency',
    attributes: {renderType: 'normal', rootContainerStyle: {backgroundColor: '#ffffff'}},
    blocks: [anchored('curency-switcher-items', CHOOSER, {items: `{{plugins['${ID}'].settings.currency.currency_list}}`})],
  });
  registerBlockType(blockType(CHOOSER, later('CurrencyChooser')));
}

const settingsRow = () =>
  anchored('currency-switcher', 'corvana/actionbar', {
    corvanaAction: {action: 'OPEN_CURRENCY_SWITCHER'},
    title: 'Change App Currency',
    leftIcon: 'dollar-sign',
  });

/** Shows every price in a currency of the shopper's choice. */
export const currencySwitcherPlugin: PluginDefinition = {
  id: ID,
  name: 'Currency Switcher',
  activate({settings}) {
    const offered: OfferedCurrencies = settings?.currency ?? {};
    // Read before initCurrency, so it is empty on a first run; prices then stay as they are, as
    // they would for the default currency.
    const selection = storedSelection();
    registerChooser();
    initCurrency(offered);
    addFilter('corvana-shopify-price-data', 'currency-switcher', (price: {amount?: unknown}) => {
      // Returns at once while a selection is stored, and puts the default back if it has gone
      // missing since activation.
      initCurrency(offered);
      return converted(price, selection);
    });
    // Position 1 makes it the second row, after the first one of the page's first block.
    editPage('AppSettings', 'bold-sub', ({blocks}) => insertBlock(blocks?.[0]?.innerBlocks ?? [], {at: 1}, settingsRow()));
  },
};
