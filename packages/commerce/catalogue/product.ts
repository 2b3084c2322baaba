/** One product, those that go with it, and some by their handles. */
import {currentLanguage} from '#/corvana-core/state/language';
import {asList} from '#/corvana-core/templates/values';
import type {AnyRecord, DataSourceContext} from '#/corvana-core/types';
import {askOnce} from '#/platform/query';
import {answerOf, rootOf} from '../data-source/answers';
import {getFragmentsFor, productFields} from '../data-source/fragments';
import type {ShopifySource} from '../data-source/frame';
import {replacementFor} from '../data-source/replacements';
import type {ProductNode, StorefrontResponse} from '../types';
import {withLegacyDependencies} from './list-parameters';

function productQuery(source: ShopifySource): string {
  return `${source.queryInContext('product', ['$id: ID', '$handle: String'])} {
  product(id: $id, handle: $handle) {${productFields()}}
}${getFragmentsFor('product')}`;
}

function withNode(response: StorefrontResponse): StorefrontResponse {
  const root = rootOf(response);
  root.node = root.product;
  return response;
}

/** A product's page and the report of its view ask at the same moment, and share one request. */
function product(this: ShopifySource, {productId, productHandle}: {productId?: string; productHandle?: string}) {
  const variables = {...this.contextVariables, ...(productId ? {id: productId} : {handle: productHandle})};
  return askOnce(['product', this.apiURL, currentLanguage(), variables], () =>
    this.gqlQuery({query: productQuery(this), variables}, {transformFn: withNode}),
  );
}

interface RecommendationParams {
  productId?: string;
  /** A strip of a search provider, which may be about no single product. */
  slot?: string;
  limit?: number;
  filterFn?(products: ProductNode[]): ProductNode[];
  hasPages?: boolean;
  legacyDependencies?: AnyRecord;
}

async function productRecommendations(
  this: ShopifySource,
  params: RecommendationParams,
  given?: DataSourceContext,
): Promise<StorefrontResponse> {
  const context = withLegacyDependencies(given, params);
  const replacement = await replacementFor('shopify-custom-products-recommendation-response', params, context);
  if (replacement) return replacement;
  // The store gives all at once: a second page would show the same products again.
  if ((context.page ?? 1) > 1 || (params.slot && !params.productId)) return answerOf({productRecommendations: []});

  const {productId, limit, filterFn} = params;
  const query = `${this.queryInContext('productRecommendations', ['$productId: ID!'])} {
  productRecommendations(productId: $productId) {${productFields()}}
}${getFragmentsFor('product')}`;
  return this.gqlQuery(
    {query, variables: {...this.contextVariables, productId}},
    {
      transformFn(response) {
        const root = rootOf(response);
        const found = ((root.productRecommendations ?? []) as (ProductNode | null)[]).filter((node) => node !== null);
        const kept = typeof filterFn === 'function' ? filterFn(found) : found;
        const shown = typeof limit === 'number' ? kept.slice(0, limit) : kept;
        root.productRecommendations = shown.map((node) => ({node}));
        return response;
      },
    },
  );
}

type Handles = string[] | Record<string, string>;

/** Asks for each handle under a name of its own: "product_0", "product_1", …. */
export function handlesToQuery(handles: Handles): string {
  return asList(handles)
    .map((_, place) => `product_${place}: product(handle: $handle_${place}) {...productFields}`)
    .join('\n  ');
}

/** The same answer with the products that were found as a list. */
export function convertResponse(response: StorefrontResponse): StorefrontResponse {
  const root = rootOf(response);
  const edges = Object.values(root).flatMap((node) => (node ? [{node}] : []));
  root.products = {edges};
  return response;
}

async function productsByHandles(
  this: ShopifySource,
  {handles}: {handles: Handles},
  context?: DataSourceContext,
): Promise<StorefrontResponse> {
  const list = asList<string>(handles);
  // They are one page, and the store refuses a query without any field.
  if (!list.length || (context?.page ?? 1) > 1) return answerOf({products: {edges: []}});
  const variables = list.map((_, place) => `$handle_${place}: String`);
  const query = `${this.queryInContext('getProductsByHandles', variables)} {
  ${handlesToQuery(list)}
}
fragment productFields on Product {${productFields()}}${getFragmentsFor('product')}`;
  const values = Object.fromEntries(list.map((handle, place) => [`handle_${place}`, handle]));
  return this.gqlQuery({query, variables: {...this.contextVariables, ...values}}, {transformFn: convertResponse});
}

export const productMethods = {
  product,
  productByHandle(this: ShopifySource, {handle}: {handle: string}) {
    return this.gqlQuery({query: productQuery(this), variables: {...this.contextVariables, handle}});
  },
  productRecommendations,
  productsByHandles,
};
