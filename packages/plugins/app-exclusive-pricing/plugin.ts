import {addFilter} from '#/corvana-core/hooks/hooks';
import type {PluginDefinition} from '#/corvana-core/types';

/** How lists and the product page word a price that holds in the app alone. */
export const exclusivePricingPlugin: PluginDefinition = {
  id: 'app-exclusive-pricing',
  name: 'App-exclusive-pricing',
  activate({settings: {enabled, plpText, pdpText, priceType} = {}}) {
    addFilter('app-exclusive-pricing-config', 'app-settings', () => ({enabled, plpText, pdpText, priceType}));
  },
};
