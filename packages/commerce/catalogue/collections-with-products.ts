/** Several collections, each with its first products, in one answer. */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {asList} from '#/corvana-core/templates/values';
import type {AnyRecord, DataSourceContext} from '#/corvana-core/types';
import {answerOf} from '../data-source/answers';
import {baseCollectionFragment} from '../data-source/field-trees/collection';
import {type Fragment, getFragmentsFor, PRODUCT_FRAGMENT, productFragment} from '../data-source/fragments';
import type {ShopifySource} from '../data-source/frame';
import type {StorefrontResponse} from '../types';
import {withLegacyDependencies} from './list-parameters';

interface WantedCollection {
  id: string;
  productsCount?: number;
  filters?: unknown[];
}

interface CollectionsParams {
  collections?: WantedCollection[] | Record<string, WantedCollection>;
  /** -1 for all. */
  limit?: number;
  legacyDependencies?: AnyRecord;
}

/**
 * A selected collection is shown alone and has a first page only. Otherwise the limit cuts the
 * list into pages: with limit 2, page 2 starts at 2 and shows the third and fourth. Running past
 * the end throws instead of giving an empty list, from which queryOf would build a query that
 * selects nothing.
 */
function shownOf({collections, limit = -1}: CollectionsParams, {page = 1, filterParams}: DataSourceContext): WantedCollection[] {
  const all = asList<WantedCollection>(collections);
  const selected = filterParams?.selectedCollectionId;
  if (selected && page > 1) throw new Error('No more collections found');
  const start = (page - 1) * limit;
  const shown = selected ? all.filter(({id}) => id === selected) : limit === -1 ? all : all.slice(start, start + limit);
  if (!shown.length) throw new Error('No collections found');
  return shown;
}

/**
 * Asks for the same field once per collection, which GraphQL allows only under different aliases.
 * The place in the list makes them: the second collection is id_1 and takes $id_1, $first_1 and
 * $filters_1.
 */
function queryOf(source: ShopifySource, collections: WantedCollection[]): string {
  // Listeners can add fragments of their own. The name of each is spread into every collection and
  // its text is appended once below the query, so both must match.
  const fragments = applyFilters<Fragment[]>('collection-fragments', [
    {name: 'baseCollectionFragment', fragment: baseCollectionFragment},
  ]);
  const spreads = fragments.map(({name}) => `...${name}`).join(' ');
  const names = collections.map((_, place) => [
    `$id_${place}: ID`,
    `$first_${place}: Int`,
    `$filters_${place}: [ProductFilter!]`,
  ]);
  const selections = collections.map(
    (_, place) => `id_${place}: collection(id: $id_${place}) {
    ${spreads}
    products(first: $first_${place}, filters: $filters_${place}) {edges {node {...${PRODUCT_FRAGMENT}}}}
  }`,
  );
  return `${source.queryInContext('collectionsWithProducts', names.flat())} {
  ${selections.join('\n  ')}
}
${fragments.map(({fragment}) => fragment).join('\n')}
${productFragment()}${getFragmentsFor('product')}`;
}

export const collectionsWithProductsMethods = {
  async collectionsWithProducts(
    this: ShopifySource,
    params: CollectionsParams,
    given?: DataSourceContext,
  ): Promise<StorefrontResponse> {
    const context = withLegacyDependencies(given, params);
    const collections = shownOf(params, context);
    // These names must match the ones declared in queryOf. Places are counted among the
    // collections shown, so the first one on page 2 is id_0 again.
    const values = collections.flatMap(({id, productsCount, filters}, place) => [
      [`id_${place}`, id],
      [`first_${place}`, productsCount],
      [`filters_${place}`, filters],
    ]);
    const variables = {...this.contextVariables, ...Object.fromEntries(values)};
    const answer = await this.gqlQuery({query: queryOf(this, collections), variables});
    // Only the first collection shown is told to the analytics listeners, in the form of an answer
    // about a single collection. What the filter gives back is not used, and the caller gets the
    // store's answer with all collections.
    const first = answer.data.data?.id_0 as {products?: unknown} | null | undefined;
    const told = answerOf({products: first?.products, collection: first});
    applyFilters('shopify-custom-product-response-analytics', told, params, context);
    return answer;
  },
};
