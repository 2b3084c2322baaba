/*
 * Serves a second search provider's API, where everything is asked through the query string.
 * Filters are parsed from the provider's text syntax into the shared conditions; one function then
 * narrows, orders, pages and counts the products for both categories and searches. Suggestions and
 * recommendations skip that function and shape their own answers. All account routes sit behind
 * one check of key and site and are mounted under two path forms, while the pixel needs neither.
 */
import {type Context, Hono} from 'hono';
import {fileAddress} from '../../storefront/pictures';
import {suggestQueries} from '../../storefront/search';
import {isForSale, isProductForSale} from '../../storefront/shelf';
import type {Product, ShopContext} from '../../types';
import {
  type Condition,
  collectionOf,
  facts,
  found,
  listing,
  metafieldOf,
  ratingOf,
  recommendedWith,
  searchable,
  sizeOf,
} from './shelf';

const KEYS = {api: '0123456789abcdef0123456789abcdef', site: 'local-search-site'};
const PIXEL = Uint8Array.from(Buffer.from('R0lGODlhAQABAAAAACwAAAAAAQABAAACAkwBADs=', 'base64'));

/**
 * Each name here gets a facet with counts. Tags join them in the next line for filtering alone.
 */
const facets = {vendor_uFilter: facts.brand, meta_pet_type_uFilter: facts.pet, meta_sub_category_uFilter: facts.kind};
/**
 * The last variant for sale sets the price in the document, the filters and the sorting.
 */
const shelf = listing({...facets, tags: facts.tags}, (forSale) => forSale.at(-1));

/**
 * Each key is sent as `meta_` plus its name, but only for products that have a value for it.
 */
const METAFIELDS = [
  'offer1',
  'rating_count',
  'category',
  'pet_type',
  'sub_category',
  'sizechart_image',
  'video_highlight',
  'primary_label',
];

function documentOf(product: Product, origin: string) {
  // At most three pictures are sent, and the first also serves variants that have none of their
  // own.
  const pictures = product.pictures.slice(0, 3).map(({file}) => fileAddress(file, origin));
  // The rating is added separately because its text has to be taken out of JSON first.
  const told = [...METAFIELDS.map((key) => [key, metafieldOf(product, key, origin)]), ['rating', ratingOf(product)]];
  return {
    uniqueId: String(product.id),
    title: product.title,
    productType: product.type,
    vendor: product.vendor,
    tags: product.tags,
    availability: isProductForSale(product),
    price: shelf.priceOf(product),
    imageUrl: pictures,
    images: pictures,
    ...Object.fromEntries(told.flatMap(([key, value]) => (value ? [[`meta_${key}`, [value]]] : []))),
    variants: product.variants.map((variant) => ({
      vId: `${product.id}_${variant.id}`,
      title: variant.title,
      v_sku: variant.sku,
      v_Size: sizeOf(variant),
      v_price: variant.price.toFixed(2),
      v_compareAtPrice: variant.compareAtPrice?.toFixed(2),
      v_availableForSale: String(isForSale(variant)),
      v_inventoryQuantity: variant.stock,
      v_weight: variant.weight,
      v_weightUnit: variant.weightUnit,
      v_imageUrl: variant.picture ? fileAddress(variant.picture.file, origin) : pictures[0],
    })),
  };
}

/** `name:"value"` or `name:[from TO to]`, several of one name joined by OR. */
function conditionOf(text: string): Condition {
  // The pattern picks out the terms and skips the OR between them. `price:[500 TO 1000]` gives the
  // range from 500 to 1000, and a quoted value may hold quotes behind a backslash.
  const terms = [...text.matchAll(/([\w.]+):(?:"((?:[^"\\]|\\.)*)"|\[(\S+) TO (\S+)\])/g)];
  // A star leaves that end of the range open.
  const bound = (written?: string) => (written === '*' ? undefined : Number(written));
  // A quoted value loses its backslashes. The test is for undefined, so an empty quoted value
  // stays a text and is not taken for a range.
  const values = terms.map(([, , value, from, to]) => value?.replace(/\\(.)/g, '$1') ?? {from: bound(from), to: bound(to)});
  // The first term names the field for all of them. Text without any term gives a condition
  // without values, which no product meets.
  return {field: terms[0]?.[1] ?? '', values};
}

const originOf = (context: Context) => new URL(context.req.url).origin;

function listOf(context: Context, products: Product[]) {
  const {sort = '', start = 0, rows = 10} = context.req.query();
  // `price desc` splits into field and order. With no sort the field is empty and the products
  // keep their order.
  const [field, order] = sort.split(' ');
  // Each `filter` parameter is one condition, and all of them must hold; choices joined by OR
  // share a parameter.
  const conditions = (context.req.queries('filter') ?? []).map(conditionOf);
  const list = shelf.arranged(products, conditions, {field, order});
  // Query values are text, so both must become numbers before they are added: `10` and `10` would
  // otherwise join to `1010`.
  const page = list.slice(Number(start), Number(start) + Number(rows));
  // The provider's shape is one flat list in which values and counts take turns, such as Dog, 12,
  // Cat, 5.
  const text = Object.keys(facets).map((facetName) => ({
    facetName,
    displayName: facetName.replace('_uFilter', ''),
    values: shelf.counts(products, conditions, facetName).flatMap(({value, count}) => [value, count]),
  }));
  const {gap, buckets} = shelf.priceBuckets(products, conditions);
  // Empty buckets are left out here, but `end` below still covers them: three buckets of 500 give
  // 1500.
  const counts = buckets.flatMap(({from, count}) => (count > 0 ? [String(from), count] : []));
  const price = {facetName: 'price', displayName: 'price', values: {start: 0, end: buckets.length * gap, gap, counts}};
  return {
    response: {numberOfProducts: list.length, products: page.map((product) => documentOf(product, originOf(context)))},
    facets: {text: {list: text}, range: {list: [price]}},
  };
}

const SUGGESTION_KINDS = ['TOP_SEARCH_QUERIES', 'KEYWORD_SUGGESTION', 'IN_FIELD'];

export function unbxdRoutes({world}: ShopContext) {
  const account = new Hono()
    .use(async (context, next) => {
      // Both parameters come from the paths under which `account` is mounted at the end, not from
      // its own routes, hence the cast.
      const {api, site} = context.req.param() as Record<string, string>;
      return api === KEYS.api && site === KEYS.site ? next() : context.json({error: {msg: 'Unknown site'}}, 401);
    })
    .get('/category', (context) => {
      // `p` is written like a filter, and its first value is the collection's handle. An unknown
      // handle gives an empty list, not an error.
      const [handle] = conditionOf(context.req.query('p') ?? '').values;
      const {collection, products} = collectionOf(world, String(handle));
      const picture = collection?.picture && fileAddress(collection.picture.file, originOf(context));
      const banner = picture && {banners: [{imageUrl: picture, products: {name: collection.title}}]};
      return context.json({...listOf(context, products), banner});
    })
    .get('/search', (context) => {
      const {q = ''} = context.req.query();
      // This one query, in any mix of capitals, is answered with a redirect in place of products.
      if (q.toLowerCase() === 'dry food') return context.json({redirect: {value: `${originOf(context)}/collections/dog-food`}});
      return context.json({...listOf(context, found(world, q)), searchMetaData: {queryParams: {q}}});
    })
    .get('/autosuggest', (context) => {
      const typed = context.req.query('q')?.trim();
      // Blank input gives no suggestions at all; otherwise there are at most 11.
      const queries = typed ? suggestQueries(searchable(world), typed).slice(0, 11) : [];
      // The kinds take turns by place, so the first and the fourth suggestion are both
      // `TOP_SEARCH_QUERIES`.
      const products = queries.map(({text}, place) => ({autosuggest: text, doctype: SUGGESTION_KINDS[place % 3]}));
      return context.json({response: {products}});
    })
    .get('/recommendation', (context) => {
      const products = recommendedWith(world, context.req.queries('id') ?? []);
      const widget = (first: number) => products.slice(first, first + 3).map((product) => documentOf(product, originOf(context)));
      // The widgets start at 0, 3 and 6 and hold up to three products each. With four products the
      // second widget has one and the third is empty.
      return context.json({response: {widgets: [0, 3, 6].map((first) => ({recommendations: widget(first)}))}});
    });

  // The pixel has to come first: the last pattern also fits its path, with `v2` as the key, and
  // the check would refuse it. `v3.0` needs a mount of its own because the last pattern allows no
  // dot in the key.
  return new Hono()
    .get('/v2/1p.jpg', (context) => context.body(PIXEL, 200, {'content-type': 'image/gif'}))
    .route('/v3.0/:api/:site', account)
    .route('/:api{[0-9a-z]+}/:site', account);
}
