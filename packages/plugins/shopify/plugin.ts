import {checkShopifyCartValidity, migrateCheckoutToCart} from '#/commerce/cart/app-load';
import type {LegacyCart} from '#/commerce/types';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {PluginDefinition} from '#/corvana-core/types';

/** Kept on the device, so that the next start knows them before the configuration has arrived. */
const KEPT_SETTINGS = ['home_nav_type', 'disable_user_currency_in_cart'];

/** The settings of the shop itself. */
export const shopifyBasePlugin: PluginDefinition = {
  id: 'shopify',
  name: 'Shopify ',
  activate({settings = {}}) {
    const {setSettings, checkout} = appStorageApi().getState();
    for (const name of KEPT_SETTINGS) setSettings(name, settings[name]);
    migrateCheckoutToCart({checkout: checkout as LegacyCart | null, settings});
    checkShopifyCartValidity();
  },
};
