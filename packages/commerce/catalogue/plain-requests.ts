/** Reads of the older shop, beside its query interface. */
import type {AnyRecord} from '#/corvana-core/types';
import type {ShopifySource} from '../data-source/frame';

/**
 * The methods read `apiURL`, `baseUrl` and `send` from `this`, so they have to be called on a
 * source.
 */
export const plainRequestMethods = {
  productsByTag(this: ShopifySource, tag: string) {
    return this.send('GET', `${this.apiURL}/products`, {query: {tag}});
  },
  tabbedCategories(this: ShopifySource) {
    return this.send('GET', `${this.apiURL}/products/tabbed/categories`);
  },
  categories(this: ShopifySource) {
    return this.send('GET', `${this.baseUrl}/wp-json/wp/v2/categories`);
  },
  addToCart(this: ShopifySource, fields: AnyRecord) {
    const body = new FormData();
    // Form fields are text: the number 2 is sent as "2", and null or undefined as an empty string.
    for (const [name, value] of Object.entries(fields)) body.append(name, String(value ?? ''));
    return this.send('POST', `${this.apiURL}/cart/add`, {body});
  },
};
