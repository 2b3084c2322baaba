import {registerResponseFilters} from './catalogue/response-filters';
import {registerShopifyDataSource} from './data-source/register';

/** All that the package adds to the app, in the order in which later entries may replace earlier ones. */
export function registerCommerce(): void {
  registerShopifyDataSource();
  registerResponseFilters();
}
