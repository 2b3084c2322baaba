/*
 * Starts the reward rules of the settings by attaching them to one step of a cart change. Without
 * a filled list of rules nothing is attached.
 */
import type {PluginDefinition} from '#/corvana-core/types';
import {attachFunction} from '../attach-function';
import {buyXGetY} from './rewards';

export const buyXGetYPlugin: PluginDefinition = {
  id: 'corvana-buy-x-get-y',
  name: 'Corvana-buy-x-get-y',
  activate({settings}) {
    const rules = settings?.free_gifts;
    if (!Array.isArray(rules) || rules.length === 0) return;
    // Only 'pre-cart-response' lets the rules run before the update; any other value, or none,
    // means after the response.
    const trigger = settings?.trigger === 'pre-cart-response' ? 'manage-cart-before-update' : 'manage-cart-after-response';
    attachFunction(trigger, 'corvana-buy-x-get-y-plugin', buyXGetY(rules));
  },
};
