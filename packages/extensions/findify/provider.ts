/*
 * Implements the search provider's contract on top of Findify: a method sends a request, converts
 * the reply and, where a whole answer is expected, wraps it with answerOf. Products and filters of
 * the same search or collection are read from the same kind of reply, but each method asks for its
 * own.
 */
import {answerOf} from '#/commerce/data-source/answers';
import type {SearchProvider} from '#/plugins/search-providers/consumers';
import {convertCollectionDetails, convertFilter, convertPage, convertProducts} from './conversions';
import {getCollectionData, getProductRecommendations, getSearchAutocomplete, getSearchResult} from './requests';

async function suggestions(text: string) {
  const found = (await getSearchAutocomplete(text)).suggestions ?? [];
  return found.map(({value = '', trackingParameters = ''}) => ({text: value, styledText: value, trackingParameters}));
}

export const findify: SearchProvider = {
  namespace: 'findify',
  suggestions,

  // Keeps only the texts, as titles of terms; products and collections are left empty.
  async suggestionsAsList(typed) {
    const items = (await suggestions(typed)).map(({text}) => ({title: text}));
    return answerOf({products: {}, collections: {}, terms: {items}});
  },

  async search(text, wanted) {
    const reply = await getSearchResult(text, wanted);
    return answerOf({products: {edges: convertPage(reply, wanted.page)}, meta: reply.meta ?? {}});
  },

  async collection(handle, wanted) {
    // One reply feeds the details, the filters and the products. Without a banner the details are
    // undefined, which spreads to nothing, so the collection then holds only its filters.
    const reply = await getCollectionData(handle, wanted);
    const collection = {...convertCollectionDetails(reply, handle), products: {filters: convertFilter(reply)}};
    return answerOf({collection, products: {edges: convertPage(reply, wanted.page)}});
  },

  searchFilters: async (text, wanted) => convertFilter(await getSearchResult(text, wanted)),
  collectionFilters: async (handle, wanted) => convertFilter(await getCollectionData(handle, wanted)),
  collectionDetails: async (handle) => convertCollectionDetails(await getCollectionData(handle), handle),
  recommendations: async ({slot, productIDs}) => convertProducts(await getProductRecommendations(slot, productIDs)),
};
