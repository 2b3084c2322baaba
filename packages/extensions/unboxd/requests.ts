/*
 * Builds the requests to the provider's services and reads their replies. `ask` sends one request
 * and gives back an object or throws; `askSearch` puts it behind a briefly shared answer for
 * categories, searches and suggestions, while recommendations use `ask` directly. A redirected
 * search continues as a category request, and any other search with products may also report them
 * as seen. Keys and visitor are read from the settings at each call.
 */
import {plainText, regexCollection} from '#/commerce/links/shop-links';
import {dropGaps} from '#/corvana-core/data-sources/gaps';
import {getOption} from '#/corvana-core/settings/build-config';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {osName} from '#/platform/device';
import {type HttpError, request} from '#/platform/http';
import {askOnce} from '#/platform/query';
import type {ListRequest} from '#/plugins/search-providers/consumers';
import {filterParameters, quoted, sortParameters} from './query';
import type {ListReply, RecommendationsReply, SuggestionsReply, UnbxdProduct} from './replies';
import {getSettings, visitorId} from './settings';

const PRODUCT_FIELDS =
  'compareAtPrice,price,computed_discount,availableForSaleOfVariants,uniqueId,productUrl,productType,totalInventory,title,availability,variantCount,imageUrl,images,meta_display_label,v_price,v_inventoryQuantity,v_computed_discount,v_compareAtPrice,v_availableForSale,v_weight,v_Size,v_imageUrl,v_weightUnit,vendor,vId,v_sku,skuId,meta_offer1,meta_offer2,meta_rating,meta_rating_count,meta_category,meta_pet_type,meta_sub_category,tags,meta_sizechart_image,meta_primary_label,meta_secondary_labels,multivariant_family_name,variant_name';
const CATEGORY_FIELDS = `${PRODUCT_FIELDS},meta_video_highlight,show_ratings`;
const SEARCH_FIELDS = `compareAtPriceRange,tags,${PRODUCT_FIELDS},show_ratings`;

const CATEGORY_ROWS = 16;
const SEARCH_ROWS = 1000;

const uid = () => `uid=${encodeURIComponent(visitorId())}`;
const withVariants = (fields: string) =>
  `facet.multiselect=true&variants=true&variants.count=100&fields=${fields}&spellcheck=true`;
/**
 * Pages count from 1: with 16 rows, page 3 starts at 32; with the 1000 rows of a search, page 2
 * starts at 1000.
 */
const rows = (count: number, page: number) => `rows=${count}&start=${count * (page - 1)}`;

/**
 * The parameters are joined into the address as they are, so callers must encode them beforehand.
 */
async function ask<Reply>(root: string, service: string, parameters: string[]): Promise<Reply> {
  const {api_key, site_key} = getSettings();
  const headers = {'unbxd-device-type': JSON.stringify({source: 'app', os: osName(), type: 'mobile'})};
  // The keys are part of the path, which the error of a request names: it must not reach logs or the screen.
  const {data} = await request('GET', `${root}/${api_key}/${site_key}/${service}?${parameters.join('&')}`, {headers}).catch(
    ({status}: HttpError) => Promise.reject(new Error(`Unbxd ${service}: ${status ?? 'no answer'}`)),
  );
  // A sign-in page of a network can arrive in place of the reply. Its text would otherwise pass
  // for a list without products, and nobody would notice the failure.
  if (!data || typeof data !== 'object') throw new Error(`Unbxd ${service}: the answer cannot be read`);
  return dropGaps(data as Reply);
}

/** A list, its filters and the details of its collection come with one answer, and are asked for one by one. */
const TOGETHER = 5000;

function askSearch<Reply>(service: string, parameters: string[]): Promise<Reply> {
  const root = getOption('searchBaseUrl', '');
  const {api_key, site_key} = getSettings();
  // Everything that shapes the answer belongs in the key. The parameters include the visitor,
  // page, filters and order, so a change in one of them leads to a request of its own.
  const key = ['unbxd', root, api_key, site_key, service, parameters];
  return askOnce(key, () => ask<Reply>(root, service, parameters), {reuseFor: TOGETHER});
}

/**
 * With a handle alone this asks for the first 16 products, unfiltered and without a sort
 * parameter. The filters are copied before "custom_fields." is taken out of their names, so the
 * caller's objects keep theirs.
 */
export function getCollectionData(handle: string, {filters = [], page = 1, sort}: ListRequest = {}): Promise<ListReply> {
  const plainlyNamed = filters.map((filter) => ({...filter, name: filter.name.replaceAll('custom_fields.', '')}));
  return askSearch('category', [
    `p=category_handle_uFilter:${quoted(handle)}`,
    withVariants(CATEGORY_FIELDS),
    ...sortParameters(sort),
    'pagetype=boolean',
    rows(CATEGORY_ROWS, page),
    'version=V2&viewType=Grid&facet.version=V2',
    uid(),
    ...filterParameters(plainlyNamed, 2),
  ]);
}

/**
 * A failed request is only logged and the promise still resolves, which matters because the search
 * does not wait for it.
 */
async function trackProductImpressions(products: UnbxdProduct[], query: string): Promise<void> {
  const {site_key, shop_url} = getSettings();
  // The report is put together as text, so each value must be quoted and escaped here. A missing
  // value becomes an empty text.
  const text = (value: unknown) => JSON.stringify(String(value ?? ''));
  // The product ids go in without quotes: 1 and 2 give [1,2]. The report is readable JSON only as
  // long as each id is written as a number.
  const members = [
    `"query":${text(query)}`,
    `"pids_list":[${products.map(({uniqueId}) => uniqueId).join(',')}]`,
    `"url":${text(`${shop_url}?isApp=true`)}`,
    '"visit_type":"first_time"',
    `"visitId":${text(appStorageApi().getState().visitId)}`,
  ];
  const report = {
    data: `{${members.join(',')}}`,
    UnbxdKey: site_key,
    action: 'PRODUCT_IMPRESSIONS',
    uid: visitorId(),
    t: '0427030431284|7.8885874190900566',
  };
  try {
    await request('GET', `${getOption('searchTrackerBaseUrl', '')}/v2/1p.jpg`, {query: report, as: 'text'});
  } catch (error) {
    console.warn('Error tracking product impressions:', error);
  }
}

/** Pages, counts and filters of one search are several requests, and one impression. */
let lastReportedQuery = '';

export async function getSearchResult(query: string, {filters = [], page = 1, sort}: ListRequest): Promise<ListReply> {
  const reply = await askSearch<ListReply>('search', [
    `q=${encodeURIComponent(query)}`,
    withVariants(SEARCH_FIELDS),
    ...sortParameters(sort),
    rows(SEARCH_ROWS, page),
    'version=V2&facet.version=V2',
    uid(),
    ...filterParameters(filters, 1),
  ]);
  // The redirect is followed with the same filters, page and order, so page 2 of the search is
  // page 2 of the collection. Returning here also means that no impression is reported.
  if (reply.redirect) {
    const address = plainText(reply.redirect.value ?? '');
    // If the address does not match a collection, `exec` gives null, the empty array takes its
    // place and the last part of the path becomes the handle. For "/collections/all/wet-food" the
    // handle is "all", and "wet-food" becomes one more filter on the tags.
    const [, handle = address.split('/').pop() ?? '', tag] = regexCollection.exec(address) ?? [];
    const ofAddress = tag ? [{name: 'tags', type: 'text', values: [{value: tag}]}] : [];
    return getCollectionData(handle, {filters: [...filters, ...ofAddress], page, sort});
  }
  // Only the latest text is remembered, and it is set before the report goes out. Page 2 of "tug"
  // therefore reports nothing, but "tug", "ball" and "tug" again give three reports.
  if (reply.response?.products && query !== lastReportedQuery) {
    lastReportedQuery = query;
    void trackProductImpressions(reply.response.products, query);
  }
  return reply;
}

export function getSearchAutocomplete(text: string): Promise<SuggestionsReply> {
  return askSearch('autosuggest', [
    `q=${encodeURIComponent(text)}`,
    'version=V2',
    uid(),
    'inFields.count=2&topQueries.count=7&keywordSuggestions.count=2&promotedSuggestion.count=3&popularProducts.count=0',
    'popularProducts.fields=title,imageUrl,computed_discount,productUrl,price,compareAtPrice,uniqueId,id,autosuggest,doctype',
    'sourceFields=&indent=off&fallback=true&fallback.method=fuzzySearch&_=1700000000000.',
  ]);
}

/**
 * Each product gets its own parameter: 1001 and 1002 become id=1001&id=1002. The answer is not
 * shared, so every call is a request.
 */
export function getRecommendations(pageType: 'CART' | 'PDP', productIDs: string[]): Promise<RecommendationsReply> {
  return ask(`${getOption('searchRecommendationsBaseUrl', '')}/v3.0`, 'recommendation', [
    `pageType=${pageType}`,
    ...productIDs.map((id) => `id=${encodeURIComponent(id)}`),
    uid(),
    `ip=${encodeURIComponent(getSettings().client_ip ?? '')}`,
  ]);
}
