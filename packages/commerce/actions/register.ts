import {addFilter} from '#/corvana-core/hooks/hooks';
import {REGISTRY_HOOKS} from '#/corvana-core/registry/registry';
import type {ActionHandler} from '#/corvana-core/types';
import {ShopifyActions} from './table';

/** A name that is there already keeps its handler. */
export function registerCommerceActions(): void {
  addFilter(REGISTRY_HOOKS.ACTION, 'local-config', (table: Record<string, ActionHandler>) => ({...ShopifyActions, ...table}));
}
