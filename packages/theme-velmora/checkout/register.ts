import type {ComponentType} from 'react';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {OrderStatusModal} from './status/order-status-modal';

/** In the app's root: an order can come about on any page, also with an empty cart. */
export function registerOrderStatus(): void {
  addFilter('app-custom-root-components', 'order-status', (roots: ComponentType[]) => [...roots, OrderStatusModal]);
}
