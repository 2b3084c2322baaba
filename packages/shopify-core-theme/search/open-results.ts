import {ShopifyNavigation} from '#/commerce/navigation/shopify-navigation';
import {emitEvent} from '#/corvana-core/hooks/events';

/** The results take the place of the search page. */
export function openResults(query: string): void {
  emitEvent('product.search', query);
  ShopifyNavigation.openProductSearchResult({query, pageTitle: query});
}
