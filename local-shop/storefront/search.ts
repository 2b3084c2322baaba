/*
 * Answers full search, suggestions while typing, and recommendations from the shop's products in
 * memory. Both searches match text with `searchProducts`, put sold-out products where the caller
 * wants them, and turn records into answers last, so that matching and ordering work on plain
 * records. Recommendations ignore text and compare tags and types. Unlisted products appear in
 * none of the results.
 */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import {GraphQLError} from 'graphql';
import type {Product} from '../types';
import {numberOf} from './ids';
import {productConnection} from './product-lists';
import {collectionAnswer, productAnswer} from './products';
import type {RootFields, StorefrontRequest} from './schema';
import {searchProducts} from './search-text';
import {findProduct, isProductForSale} from './shelf';

const listed = ({shop}: StorefrontRequest) => shop.world.products.filter(({unlisted}) => !unlisted);

/** What is sold out comes last, or not at all. */
function byAvailability(products: Product[], wish: `${Storefront.SearchUnavailableProductsType}` = 'LAST') {
  if (wish === 'SHOW') return products;
  // Filtering twice keeps the given order within both groups. If A and C are sold out and B is
  // not, A, B, C becomes B, A, C for LAST and just B for HIDE.
  const forSale = products.filter(isProductForSale);
  return wish === 'HIDE' ? forSale : [...forSale, ...products.filter((product) => !isProductForSale(product))];
}

/**
 * The ampersand must go first; otherwise the ones that the other two replacements bring in would
 * be escaped again.
 */
const escaped = (text: string) => text.replace(/&/g, '&amp;').replace(/</g, '&lt;').replace(/>/g, '&gt;');

/** Searches that others might make with what is typed so far: kinds, brands and categories of the products. */
export function suggestQueries(products: Product[], typed: string) {
  // Brought to the form of the phrases below: lower case, with single spaces.
  const wanted = typed.trim().toLowerCase().replace(/\s+/g, ' ');
  // Only tags made of lower-case letters and hyphens become phrases, so `dry-food` gives `dry
  // food`, but a tag with a digit or a colon is skipped. Titles give single words.
  const phrases = products.flatMap(({title, type, vendor, tags}) => [
    ...tags.filter((tag) => /^[a-z-]+$/.test(tag)).map((tag) => tag.replaceAll('-', ' ')),
    type,
    vendor,
    ...title.split(' '),
  ]);
  // The space in front lets a match begin only at the start of a word: `foo` finds `dry food`,
  // `ood` does not. The set drops phrases that several products share.
  const found = new Set(phrases.map((phrase) => phrase.toLowerCase()).filter((phrase) => ` ${phrase}`.includes(` ${wanted}`)));
  return [...found].map((text) => {
    // Both strings have one extra space in front, so the position found also holds in `text`
    // itself. For `foo` in `dry food` it is 4, and the marked part runs from 4 to 7.
    const start = ` ${text}`.indexOf(` ${wanted}`);
    const end = start + wanted.length;
    // Cut first and escaped afterwards, because the positions belong to the unescaped text.
    const styledText = `${escaped(text.slice(0, start))}<mark>${escaped(text.slice(start, end))}</mark>${escaped(text.slice(end))}`;
    return {text, styledText, trackingParameters: `_pos=1&_psq=${encodeURIComponent(wanted)}&_ss=e&_v=1.0`};
  });
}

/**
 * Both the default limit and the highest one allowed.
 */
const mostSuggestions = 10;
const mostQueries = 3;
const mostCollections = 2;

export const searchQueries: RootFields<Storefront.QueryRoot> = {
  search(args: Storefront.QueryRootSearchArgs, request) {
    const {query, prefix, productFilters, unavailableProducts, types, sortKey, reverse, ...page} = args;
    // No types means all of them. Products are the only kind found here, so a search for other
    // types alone gets an empty list.
    const isForProducts = !types?.length || types.some((type) => `${type}` === 'PRODUCT');
    // Without a `prefix`, the last word counts as a beginning.
    const found = isForProducts ? searchProducts(listed(request), query, `${prefix ?? 'LAST'}` === 'LAST') : [];
    const {filters, ...list} = productConnection(
      found,
      {...page, sortKey: sortKey && `${sortKey}`, reverse, filters: productFilters},
      (product) => productAnswer(product, request),
      (products) => byAvailability(products, unavailableProducts ? `${unavailableProducts}` : 'LAST'),
    );
    // The schema's search result calls the filters `productFilters`.
    return {...list, productFilters: filters};
  },

  predictiveSearch(args: Storefront.QueryRootPredictiveSearchArgs, request) {
    const {query, types, limitScope, unavailableProducts} = args;
    const limit = args.limit ?? mostSuggestions;
    if (limit < 1 || limit > mostSuggestions) throw new GraphQLError(`limit must be between 1 and ${mostSuggestions}`);
    const nothing = {queries: [], collections: [], products: [], pages: [], articles: []};
    // Must come before the search, since `searchProducts` returns every product for a blank text.
    if (!query.trim()) return nothing;

    const isAsked = (type: `${Storefront.PredictiveSearchType}`) => !types?.length || types.some((asked) => `${asked}` === type);
    const isLimitedEach = `${limitScope}` === 'EACH';
    // Unless each kind has its own limit, queries and collections get at most a third each. A
    // limit of 10 allows 3 queries and 2 collections; a limit of 2 allows neither, as a third
    // rounds down to 0.
    const share = (most: number) => (isLimitedEach ? limit : Math.min(most, Math.floor(limit / 3)));
    const products = byAvailability(
      searchProducts(listed(request), query, true),
      unavailableProducts ? `${unavailableProducts}` : 'LAST',
    );
    const wanted = query.trim().toLowerCase();
    const queries = isAsked('QUERY') ? suggestQueries(listed(request), query).slice(0, share(mostQueries)) : [];
    const collections = isAsked('COLLECTION')
      ? request.shop.world.collections
          .filter(({title}) => ` ${title.toLowerCase()}`.includes(` ${wanted}`))
          .slice(0, share(mostCollections))
      : [];
    // Products fill the places that the others did not use: with a limit of 10, one query and no
    // collection leave 9.
    const left = isLimitedEach ? limit : limit - queries.length - collections.length;
    return {
      ...nothing,
      queries,
      collections: collections.map((collection) => collectionAnswer(collection, request)),
      products: isAsked('PRODUCT') ? products.slice(0, left).map((product) => productAnswer(product, request)) : [],
    };
  },

  /** The same pet's things of the same type first, then what else that pet likes. */
  productRecommendations({productId, productHandle}: Storefront.QueryRootProductRecommendationsArgs, request) {
    const {world} = request.shop;
    // The id wins if both are given. This looks through all products, so an unlisted one can still
    // have recommendations.
    const product = productId
      ? findProduct(world, numberOf('Product', productId))
      : world.products.find(({handle}) => handle === productHandle);
    if (!product) return null;
    // A product without any of these tags gets an empty list.
    const pets = ['dog', 'cat', 'bird'].filter((pet) => product.tags.includes(pet));
    // Comparing by identity works because `product` comes from the same array.
    const others = listed(request).filter((other) => other !== product && other.tags.some((tag) => pets.includes(tag)));
    const isAlike = ({type}: Product) => type === product.type;
    return [...others.filter(isAlike), ...others.filter((other) => !isAlike(other))]
      .slice(0, 10)
      .map((other) => productAnswer(other, request));
  },
};
