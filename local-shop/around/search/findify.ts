/*
 * Serves a search provider's JSON API from the shop's own products. After the key check, a route
 * picks its products by text, collection or recommendation and passes them with the request body
 * to one function. That function narrows, orders and pages them through the shared listing, then
 * adds facet counts and turns the products of the page into the provider's items. Nothing is kept
 * between requests. Picture addresses are built on the origin of the request, so they point to the
 * host that was asked.
 */
import {type Context, Hono} from 'hono';
import {paw} from '../../catalogue/shapes';
import {fileAddress} from '../../storefront/pictures';
import {suggestQueries} from '../../storefront/search';
import {isForSale, isProductForSale, lowestPrice} from '../../storefront/shelf';
import type {Product, ShopContext} from '../../types';
import {
  collectionOf,
  facts,
  found,
  listing,
  metafieldOf,
  type Range,
  ratingOf,
  recommendedWith,
  searchable,
  sizeOf,
} from './shelf';

export const FINDIFY_KEY = 'local-findify-key';

/**
 * These names serve twice: they can be filtered by, and each gets a list of counts in the answer.
 * Tags, added in the next line, can be filtered by but are not counted.
 */
const facets = {'custom_fields.custom_brand': facts.brand, 'custom_fields.mf_custom_sub_category': facts.kind};
/**
 * The first variant for sale sets the price by which products are filtered, sorted and put into
 * price ranges.
 */
const shelf = listing({...facets, 'custom_fields.tags': facts.tags}, ([first]) => first);

/** The card between the products of dog food. */
export const promotion = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 376 1020" font-family="sans-serif" font-weight="800" text-anchor="middle">
<path d="M0 0h376v1020H0z" fill="#ffe3c7"/>${paw(90, 130, 1.6, '#ffc894')}${paw(280, 260, 2, '#ffc894')}${paw(110, 860, 2, '#ffc894')}
<g font-size="76" fill="#7a3500"><text x="188" y="430">Sit.</text><text x="188" y="516">Stay.</text><text x="188" y="602">Snack.</text></g>
<rect x="58" y="660" width="260" height="76" rx="38" fill="#c85a00"/><text x="188" y="709" font-size="32" fill="#fff">Shop treats</text></svg>`;

/**
 * Every field may be missing; the defaults are set where the fields are read.
 */
interface Asked {
  q?: string;
  limit?: number;
  offset?: number;
  suggestion_limit?: number;
  sort?: {field: string; order: string}[];
  /**
   * One value is either a text or a range with `from` and `to`.
   */
  filters?: {name: string; values: (Range & {value?: string})[]}[];
  item_ids?: string[];
}

/**
 * The product's price is a pair, lowest and highest, while each variant has its own. Weights in
 * kilograms are turned into grams, so 1.5 becomes 1500, and a variant without a picture shows the
 * product's first one.
 */
function itemOf(product: Product, origin: string) {
  const [first, second] = product.pictures.map(({file}) => fileAddress(file, origin));
  // The provider's shape has lists here, so a value is wrapped, and a missing or empty one becomes
  // an empty list.
  const listed = (value: string | undefined) => (value ? [value] : []);
  return {
    id: String(product.id),
    title: product.title,
    sku: product.variants.map(({sku}) => sku),
    tags: product.tags,
    availability: isProductForSale(product),
    price: [lowestPrice(product), Math.max(...product.variants.map(({price}) => price))],
    size: product.variants.flatMap((variant) => listed(sizeOf(variant))),
    image_url: first,
    image_2_url: second,
    'reviews.average_score': Number(ratingOf(product) ?? 0),
    'reviews.count': Number(metafieldOf(product, 'rating_count') ?? 0),
    custom_fields: {
      custom_brand: [product.vendor],
      mf_custom_category: listed(metafieldOf(product, 'category')),
      mf_custom_pet_type: listed(metafieldOf(product, 'pet_type')),
      mf_global_offer1: listed(metafieldOf(product, 'offer1')),
    },
    variants: product.variants.map((variant) => ({
      id: String(variant.id),
      availability: isForSale(variant),
      price: variant.price,
      compare_at: variant.compareAtPrice ?? null,
      sku: variant.sku,
      weight_grams: (variant.weight ?? 0) * (variant.weightUnit === 'KILOGRAMS' ? 1000 : 1),
      image_url: variant.picture ? fileAddress(variant.picture.file, origin) : first,
      size: listed(sizeOf(variant)),
    })),
  };
}

const originOf = (context: Context) => new URL(context.req.url).origin;

/**
 * The products come in unfiltered, because the facet counts need those that the current filters
 * hide.
 */
function listOf(products: Product[], {q, limit = 24, offset = 0, sort, filters = []}: Asked, origin: string) {
  // Filters without values must go: a condition with no values matches no product and would empty
  // the list. Where a value has both a text and a range, the text counts.
  const conditions = filters
    .filter(({values}) => values.length > 0)
    .map(({name, values}) => ({field: name, values: values.map(({value, from, to}) => value ?? {from, to})}));
  // Only the first sort entry is used. Without one the products keep the order they came in, which
  // is relevance for a search.
  const list = shelf.arranged(products, conditions, sort?.[0]);
  // A range from 500 to 1000 gets the value `500.0_1000.0`.
  const prices = shelf.priceBuckets(products, conditions).buckets.map((one) => ({...one, value: `${one.from}.0_${one.to}.0`}));
  // `total` counts the whole narrowed list, not the page, so the caller can tell whether more
  // follows.
  return {
    items: list.slice(offset, offset + limit).map((product) => itemOf(product, origin)),
    facets: [
      ...Object.keys(facets).map((name) => ({name, type: 'text', values: shelf.counts(products, conditions, name)})),
      {name: 'price', type: 'range', values: prices},
    ],
    meta: {q, total: list.length, limit, offset},
  };
}

export function findifyRoutes({world}: ShopContext) {
  return new Hono()
    .use(async (context, next) =>
      context.req.header('X-Key') === FINDIFY_KEY ? next() : context.json({error: 'Unknown key'}, 401),
    )
    .post('/autocomplete', async (context) => {
      const {q = '', suggestion_limit} = await context.req.json<Asked>();
      // Without a limit the slice ends at undefined, which keeps all suggestions.
      const queries = suggestQueries(searchable(world), q).slice(0, suggestion_limit);
      return context.json({suggestions: queries.map(({text}) => ({value: text}))});
    })
    .post('/search', async (context) => {
      const asked = await context.req.json<Asked>();
      return context.json(listOf(found(world, asked.q ?? ''), asked, originOf(context)));
    })
    .post('/smart-collection/collections/:handle', async (context) => {
      const origin = originOf(context);
      const {collection, products} = collectionOf(world, context.req.param('handle'));
      // The handle is checked before the body is read, so an unknown collection gives 404 whatever
      // was posted.
      if (!collection) return context.json({error: 'No such smart collection'}, 404);
      const card = {
        title: 'Treats',
        image_url: `${origin}/svc/other/findify/pictures/treats.svg`,
        redirect_link: `${origin}/collections/treats`,
      };
      // The card is offered for one collection alone; others get an empty list. The banner depends
      // on the collection having a picture.
      return context.json({
        ...listOf(products, await context.req.json<Asked>(), origin),
        promoSpots: collection.handle === 'dog-food' ? [{position: 2, cards: [card]}] : [],
        banner: collection.picture && {
          products: {name: collection.title, imageUrl: fileAddress(collection.picture.file, origin)},
        },
      });
    })
    .post('/recommend/:slot', async (context) => {
      const asked = await context.req.json<Asked>();
      // The full list is built and only its items are sent. Filters, sorting and the default limit
      // of 24 therefore apply here too, and without a sort the best sellers stay first.
      return context.json({items: listOf(recommendedWith(world, asked.item_ids ?? []), asked, originOf(context)).items});
    });
}
