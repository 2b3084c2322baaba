/*
 * Asks SearchTap for products that match a text, in pages of fifteen. searchProduct returns
 * SearchTap's own records, each with a small picture added, which suits quick rows under a search
 * field. searchProductList builds on it: it keeps only the ids and has the store answer with the
 * full products, so lists receive the store's usual shape.
 */
import {answerOf} from '#/commerce/data-source/answers';
import {shopResponse} from '#/commerce/data-source/ask';
import {productGid} from '#/commerce/shop/ids';
import type {DataSourceInstance} from '#/corvana-core/types';
import {request} from '#/platform/http';

interface SearchTapSettings {
  url?: string;
  auth_token?: string;
  filter_param?: string;
  sort_param?: string[];
  collection?: string;
}

interface Result {
  id: number | string;
  title?: string;
  images?: {src?: string}[];
}

const PAGE_SIZE = 15;

const FIELDS =
  'id discount collections size color shape discounted_price images handle product_type hasMultiplePrice price tags title variants isActive';

/**
 * The discount ranges overlap, from [10,100] to [90,100], each meaning "at least". The price
 * ranges do not: step 0 gives [0,1000], step 1 gives [1001,2000] and step 9 gives [9001,10000],
 * where the last, open-ended one takes over.
 */
const numericFacets = {
  discount: Array.from({length: 9}, (_, step) => `[${step * 10 + 10},100]`),
  discounted_price: [
    ...Array.from({length: 10}, (_, step) => `[${step === 0 ? 0 : step * 1000 + 1},${step * 1000 + 1000}]`),
    '[10001,9999999]',
  ],
};

/**
 * Only the last dot is replaced: "a.b.jpg" becomes "a.b_x500.jpg". A result without pictures gets
 * undefined.
 */
const withSmallImage = (result: Result) => ({...result, smallImage: result.images?.[0]?.src?.replace(/\.(?=[^.]*$)/, '_x500.')});

export class SearchTapDataSource implements DataSourceInstance {
  readonly isAsync = true;

  constructor(private readonly config: SearchTapSettings) {}

  async searchProduct(query: string | undefined, {page = 1}: {page?: number} = {}) {
    // A cleared search field ends here, without a request.
    if (!query) return undefined;
    const {url = '', auth_token, filter_param, sort_param, collection} = this.config;
    const body = {
      query,
      fields: FIELDS.split(' '),
      highlightFields: [],
      searchFields: ['*'],
      filter: filter_param || 'isSearchable = 1 AND discounted_price > 0',
      sort: sort_param || ['-isActive', '-_rank'],
      skip: PAGE_SIZE * (page - 1),
      count: PAGE_SIZE,
      collection,
      facetCount: 100,
      groupCount: -1,
      typoTolerance: 1,
      textFacetFilters: {},
      numericFacets,
      numericFacetFilters: {},
      textFacetQuery: null,
      geo: {},
    };
    const reply = await request<{results: Result[]}>('POST', url, {headers: {authorization: `Bearer ${auth_token}`}, body});
    return {...reply, data: {...reply.data, results: reply.data.results.filter(Boolean).map(withSmallImage)}};
  }

  /** What SearchTap finds, in its order, with all that the store knows of each product. */
  async searchProductList(query: string | undefined, place: {page?: number} = {}) {
    const ids = (await this.searchProduct(query, place))?.data.results.map(({id}) => productGid(id)) ?? [];
    // Without ids the store is not asked, and the list gets an empty answer of the same shape.
    return ids.length > 0 ? shopResponse('products', {ids}) : answerOf({products: {edges: []}});
  }
}
