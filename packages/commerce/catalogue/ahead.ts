import {applyFilters} from '#/corvana-core/hooks/hooks';
import type {ProductListParams} from './list-parameters';

/**
 * Asks for products that a list will soon ask for. Only search services that keep their answers for a while listen: the store,
 * and any other service, would be asked twice.
 */
export const askForProducts = async (params: ProductListParams): Promise<unknown> =>
  applyFilters<unknown>('shopify-products-ahead', undefined, params);
