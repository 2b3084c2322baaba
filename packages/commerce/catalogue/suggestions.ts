/*
 * Answers search text with matching queries, collections and products. Two kinds of replacement
 * are asked in turn, first one for the whole suggestion answer, then one for a product search. The
 * store is asked when neither answers, and its result alone passes through the closing filter.
 */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {answerOf} from '../data-source/answers';
import type {ShopifySource} from '../data-source/frame';
import {replacementFor} from '../data-source/replacements';
import type {Edges, ProductNode, StorefrontResponse} from '../types';

const picture = '{url(transform: {maxHeight: 100}) altText}';

const suggestions = (source: ShopifySource) => `${source.queryInContext('predictiveSearch', ['$query: String!'])} {
  predictiveSearch(query: $query) {
    queries {text styledText trackingParameters}
    collections {title handle trackingParameters image ${picture}}
    products {id title handle tags trackingParameters images(first: 1) {edges {node ${picture}}}}
  }
}`;

export const suggestionMethods = {
  /** What a shopper may mean, while the search text is being typed. */
  async predictiveSearch(this: ShopifySource, {query}: {query: string}): Promise<StorefrontResponse> {
    const replacement = await replacementFor('shopify-predictive-search-response', {query});
    if (replacement) return replacement;
    const found = await replacementFor('shopify-custom-products-response', {search: query, surface: 'predictive-search'});
    if (found) {
      const list = found.data?.data?.products as Edges<ProductNode> | undefined;
      // A product search answers with edges, while predictiveSearch holds plain products, so the
      // nodes are unwrapped. Queries and collections are absent from this answer, and without a
      // list products is undefined.
      return answerOf({predictiveSearch: {products: list?.edges?.map(({node}) => node)}});
    }
    const answer = this.gqlQuery({query: suggestions(this), variables: {...this.contextVariables, query}});
    return applyFilters('shopify-custom-predictive-search-response', answer, {query});
  },
};
