/*
 * Answers the app's calls for searches, collections, filters, banners and recommendations by
 * sending a request and passing the reply through the converters. Failures are not caught here: a
 * rejected request rejects the method that made it.
 */
import {answerOf} from '#/commerce/data-source/answers';
import type {SearchProvider} from '#/plugins/search-providers/consumers';
import {providerCollection} from '#/plugins/search-providers/shapes';
import {convertFilter} from './facets';
import {convertProducts} from './products';
import type {ListReply} from './replies';
import {getCollectionData, getRecommendations, getSearchAutocomplete, getSearchResult} from './requests';
import {convertSuggestions, sortByText} from './suggestions';

const valueFilters = ({facets}: ListReply) => convertFilter(facets?.text?.list);
/**
 * Ranges follow the text facets. Collections use both kinds, searches only the text facets.
 */
const allFilters = (reply: ListReply) => [...valueFilters(reply), ...convertFilter(reply.facets?.range?.list)];
const suggestionsFor = async (text: string) => convertSuggestions((await getSearchAutocomplete(text)).response?.products);

export const unbxd: SearchProvider = {
  namespace: 'unboxd',
  keepsAnswers: true,
  // The sort by text comes after the choice by kind, so it changes the order but not which
  // suggestions remain. The list variant below keeps the order by kind.
  suggestions: async (text) => sortByText(await suggestionsFor(text)),
  suggestionsAsList: async (text) => answerOf({predictiveSearch: {queries: await suggestionsFor(text)}}),

  async search(text, wanted) {
    const reply = await getSearchResult(text, wanted);
    const totalCount = reply.response?.numberOfProducts;
    const products = {
      edges: convertProducts(reply.response?.products),
      totalCount: totalCount ?? 0,
      filters: valueFilters(reply),
    };
    // Without a `meta` of its own, the reply gets one from the echoed query parameters. The total
    // is spread in last, so it wins over a parameter of the same name.
    const meta = reply.meta ?? {...reply.searchMetaData?.queryParams, total: totalCount};
    const body = {data: {products, totalCount, meta}, totalCount};
    return {data: body};
  },

  async collection(handle, wanted) {
    const reply = await getCollectionData(handle, wanted);
    return answerOf({
      collection: {products: {filters: allFilters(reply)}},
      products: {edges: convertProducts(reply.response?.products)},
    });
  },

  searchFilters: async (text, wanted) => valueFilters(await getSearchResult(text, wanted)),
  collectionFilters: async (handle, wanted) => allFilters(await getCollectionData(handle, wanted)),

  async collectionDetails(handle) {
    // Asked without filters, page or order, this has the same parameters as the plain first page
    // of the list. Without a banner the answer is undefined.
    const banner = (await getCollectionData(handle)).banner?.banners?.[0];
    return banner && providerCollection(handle, banner.products?.name, banner.imageUrl);
  },

  async recommendations({productIDs, surface}) {
    // Other surfaces get an empty list without a request.
    if (surface !== 'CART' && surface !== 'PRODUCT') return [];
    const {response} = await getRecommendations(surface === 'CART' ? 'CART' : 'PDP', productIDs);
    return (response?.widgets ?? []).slice(0, 3).flatMap((widget) => convertProducts(widget?.recommendations));
  },
};
