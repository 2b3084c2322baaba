import {corvana} from '#/corvana-core/registry/corvana';
import {getOption} from '#/corvana-core/settings/build-config';
import type {PluginDefinition} from '#/corvana-core/types';
import {request} from '#/platform/http';

/** Asks Ordersify to tell when a product is back. The whole subscription is the shop's setting `alert_request`. */
export const ordersifyProductAlertsPlugin: PluginDefinition = {
  id: 'ordersify-product-alerts',
  name: 'Back in Stock ‑ Out of Stock',
  activate({settings}) {
    corvana.actions.registerActions({
      async SEND_PRODUCT_ALERTS() {
        const address = `${getOption('ordersifyBaseUrl', '')}/proxy/notification`;
        console.log((await request('POST', address, {body: settings?.alert_request})).data);
      },
    });
  },
};
