/*
 * Replaces the tracking address of an order with one from the settings, whose placeholders are
 * filled in from that order.
 */
import {addFilter} from '#/corvana-core/hooks/hooks';
import type {PluginDefinition} from '#/corvana-core/types';
import {renderText} from '../setting-text';

/** Leads to the shop's own tracking page in place of the carrier's. */
export const orderCustomizePlugin: PluginDefinition = {
  id: 'shopify-order-customize',
  name: 'Shopify-order-customize',
  activate({settings: {track_url} = {}}) {
    addFilter(
      'shopify-order-track-url',
      'shopify-order-track-url-order-customize',
      (url: unknown, {order}: {order?: unknown} = {}) => {
        // A text is rendered for each order; any other value is taken as it is. When the result is
        // empty or the setting is missing, the address that came in stays.
        return (typeof track_url === 'string' ? renderText(track_url, {order}) : track_url) || url;
      },
    );
  },
};
