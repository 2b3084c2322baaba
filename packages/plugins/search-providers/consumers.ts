/**
 * The store's data source asks six filters before it sends a query of its own, and a search provider answers them.
 * No answer lets the store's query run, which is how the shop stays open while the provider is down.
 */
import {answerOf} from '#/commerce/data-source/answers';
import {askShop} from '#/commerce/data-source/ask';
import {shopifyIdHelper} from '#/commerce/shop/ids';
import type {StorefrontResponse} from '#/commerce/types';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {asList} from '#/corvana-core/templates/values';
import {tryTwice} from '#/platform/http/try-twice';
import {A_SESSION, askOnce} from '#/platform/query';
import {getPath} from '#/platform/values';
import {
  chosenSorts,
  convertPostFilters,
  convertShopifyFilters,
  customSorts,
  isForStore,
  isOwnOrder,
  type Selection,
  type Sort,
} from './choices';
import type {
  PredictiveQuerySuggestion,
  SearchProviderCollection,
  SearchProviderFilter,
  SearchProviderFilterParam,
  SearchProviderProduct,
} from './shapes';

export interface ListRequest {
  filters?: SearchProviderFilterParam[];
  page?: number;
  sort?: Sort[];
}

/** Each function makes one request and converts its reply; it rejects when the request fails. */
export interface SearchProvider {
  /** Under which its filters are added. */
  namespace: string;
  /** An equal question of the next seconds is answered without a request, so it can be asked ahead. */
  keepsAnswers?: boolean;
  suggestions(text: string): Promise<PredictiveQuerySuggestion[]>;
  /** For lists that ask with a text that is still being typed. */
  suggestionsAsList(text: string): Promise<StorefrontResponse>;
  search(text: string, wanted: ListRequest): Promise<StorefrontResponse>;
  collection(handle: string, wanted: ListRequest): Promise<StorefrontResponse>;
  searchFilters(text: string, wanted: ListRequest): Promise<SearchProviderFilter[] | undefined>;
  collectionFilters(handle: string, wanted: ListRequest): Promise<SearchProviderFilter[] | undefined>;
  collectionDetails(handle: string): Promise<SearchProviderCollection | undefined>;
  recommendations(wanted: {productIDs: string[]; slot: string; surface?: string}): Promise<{node: SearchProviderProduct}[]>;
}

interface Params {
  search?: unknown;
  searchResult?: unknown;
  collectionId?: string;
  collectionIdNew?: string;
  collectionHandle?: string;
  filters?: Selection;
  appliedFilters?: unknown;
  selectedFilters?: Selection;
  pageData?: Params;
}

interface Context {
  page?: number;
  filterParams?: {filter?: Selection | null; sort?: unknown};
  prevRawResponse?: unknown;
  hasAnswer?: boolean;
}

interface RecommendationParams {
  slot?: string;
  surface?: string;
  productID?: string;
  lineItems?: {edges?: unknown};
}

/** Lists by tag, brand or type are searches in the store's own language. */
const STORE_SEARCH = /^(tag|vendor|product_type):/;

/** Only the store's pages tell where the next one begins. */
const isBegunByStore = ({page = 1, prevRawResponse}: Context) =>
  page > 1 && Boolean(getPath(prevRawResponse, 'data.data.products.pageInfo'));

function productIdsOf({productID, lineItems}: RecommendationParams): string[] {
  const ids = lineItems ? asList(lineItems.edges).map((edge) => getPath(edge, 'node.variant.product.id')) : [productID];
  return ids.flatMap((id) => (id ? [String(shopifyIdHelper(id, true))] : []));
}

function consumersOf(provider: SearchProvider) {
  const failed = (error: unknown) => void console.warn(`The search provider "${provider.namespace}" failed:`, error);

  async function getCollectionHandle({collectionHandle, collectionId}: Params): Promise<string | undefined> {
    if (collectionHandle || !collectionId) return collectionHandle;
    async function ask(): Promise<string> {
      const answer = await askShop<{collection?: {handle?: string} | null}>('collectionIdHandle', {collectionId});
      // A store that is too busy answers without data. A failure is not kept for the next who ask.
      if (!answer?.collection?.handle) throw new Error('The answer holds no handle');
      return answer.collection.handle;
    }
    try {
      return await askOnce(['collection-handle', collectionId], ask, {reuseFor: A_SESSION});
    } catch (error) {
      return void console.warn('The handle of a collection could not be read:', error);
    }
  }

  async function productResponse(_: unknown, params: Params, context: Context = {}) {
    if (isBegunByStore(context) || isForStore(params)) return undefined;
    const text = params.search ? String(params.search) : '';
    if (text && !params.searchResult) return STORE_SEARCH.test(text) ? undefined : provider.suggestionsAsList(text);

    const {page, filterParams, hasAnswer} = context;
    const chosen = convertPostFilters(filterParams?.filter);
    const sort = chosenSorts(filterParams?.sort);
    const wanted = {filters: [...chosen, ...convertShopifyFilters(params.filters)], page, sort};
    try {
      if (text) return await provider.search(text, wanted);
      const handle = await getCollectionHandle(params);
      if (!handle && params.collectionId && hasAnswer) throw new Error('The handle of the collection is not known');
      return handle ? await provider.collection(handle, wanted) : undefined;
    } catch (error) {
      // The store knows neither the provider's filters nor its orders, and could not go on where the provider stopped. In the place
      // of what is shown its answer would bring other tiles under the shopper's eyes.
      if (hasAnswer || (page ?? 1) > 1 || chosen.some(({values}) => values.length > 0) || !sort.every(isOwnOrder)) throw error;
      return failed(error);
    }
  }

  async function customFilters(_: unknown, params: Params, {hasAnswer}: Context = {}) {
    if (isForStore(params)) return undefined;
    const wanted = {filters: [...convertPostFilters(params.selectedFilters), ...convertShopifyFilters(params.filters)]};
    // Without filters the list loses the bar from which the shopper could take back their filter or order.
    const offer = async (ask: () => Promise<SearchProviderFilter[] | undefined>) => {
      const asked = tryTwice(ask);
      return answerOf({collection: {products: {filters: (await (hasAnswer ? asked : asked.catch(failed))) ?? []}}});
    };
    const {search, searchResult} = params.pageData ?? {};
    if (search && searchResult) return offer(() => provider.searchFilters(String(search), wanted));
    const handle = await getCollectionHandle(params);
    return handle ? offer(() => provider.collectionFilters(handle, wanted)) : undefined;
  }

  /** The store's own product lists pass here too, and go on as they are. */
  async function collectionDetails(value: unknown, params: Params) {
    const present = await value;
    if (present) return present;
    const handle = await getCollectionHandle(params);
    const collection = handle && (await provider.collectionDetails(handle).catch(failed));
    return collection ? answerOf({collection}) : undefined;
  }

  async function productRecommendations(_: unknown, params: RecommendationParams, {hasAnswer}: Context = {}) {
    const {slot, surface} = params;
    if (!slot) return undefined;
    const asked = provider.recommendations({productIDs: productIdsOf(params), slot, surface});
    const products = await (hasAnswer ? asked : asked.catch(failed));
    return answerOf({productRecommendations: products ?? []});
  }

  async function searchSuggestion(_: unknown, {query}: {query: string}) {
    return answerOf({predictiveSearch: {queries: await provider.suggestions(query)}});
  }

  return {productResponse, customFilters, collectionDetails, productRecommendations, searchSuggestion};
}

export function applyAllFilters(provider: SearchProvider): void {
  const {namespace} = provider;
  const consumers = consumersOf(provider);
  addFilter('shopify-predictive-search-response', 'namespace', consumers.searchSuggestion);
  addFilter('shopify-custom-products-response', namespace, consumers.productResponse);
  if (provider.keepsAnswers) addFilter('shopify-products-ahead', namespace, consumers.productResponse);
  addFilter('shopify-custom-filters-response', namespace, consumers.customFilters);
  addFilter('shopify-custom-sort-options', `${namespace}-sort-data`, customSorts);
  addFilter('shopify-custom-products-recommendation-response', `${namespace}-recommendation`, consumers.productRecommendations);
  addFilter('shopify-custom-collection-response', `${namespace}-collection-details`, consumers.collectionDetails);
}
