import {addFilter} from '#/corvana-core/hooks/hooks';
import type {PluginDefinition} from '#/corvana-core/types';
import {CancelOrder, Reorder} from './rows';

/** Two rows on an order's page: to order the same again, and to cancel it. */
export const orderEasePlugin: PluginDefinition = {
  id: 'order-ease',
  name: 'Order Ease',
  activate: () => addFilter('corvana-order-detail-footer', 'order-ease', (parts: unknown[]) => [...parts, Reorder, CancelOrder]),
};
