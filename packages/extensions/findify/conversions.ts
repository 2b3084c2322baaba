/*
 * Turns Findify's replies into the shapes that the search providers share: products, promotions,
 * filters and collection details. Pages and recommendations go through the same product
 * conversion, and a page then gets its promotion. Nothing is requested or stored here.
 */
import {
  providerCollection,
  providerProduct,
  providerVariant,
  type SearchProviderFilter,
  type SearchProviderProduct,
  type SearchProviderPromoItem,
} from '#/plugins/search-providers/shapes';
import {type FindifyItem, type FindifyReply, PAGE_SIZE} from './requests';

/** "mf_custom_pet_type" is the store's metafield `custom_pet_type`. */
function metafieldsOf({custom_fields}: FindifyItem) {
  const fields = Object.entries(custom_fields ?? {}).filter(([name]) => name.includes('mf_'));
  // Unwraps a list of one, so ['Food'] becomes {value: 'Food'}; longer and empty lists stay lists.
  const single = (field: unknown) => (Array.isArray(field) && field.length === 1 ? field[0] : field);
  return Object.fromEntries(fields.map(([name, field]) => [name.replace('mf_', ''), {value: single(field)}]));
}

function convertProduct(item: FindifyItem): SearchProviderProduct {
  const variants = (item.variants ?? []).map(({id, size, price, compare_at, image_url, availability, sku, weight_grams}) => ({
    ...providerVariant(id, {size: size?.[0], price, compareAt: compare_at, picture: image_url}),
    availableForSale: availability,
    title: item.title,
    sku,
    weight_grams,
  }));
  // The order of the spreads matters: a metafield named like a product field, such as title or
  // tags, is overwritten by that field, even if the field is undefined.
  return {
    ...metafieldsOf(item),
    ...providerProduct(item.id, {
      prices: [item.price?.[0], item.price?.[1]],
      sizes: item.size ?? [],
      pictures: [item.image_url, item.image_2_url],
      image: item.image,
      variants,
    }),
    title: item.title,
    productType: '',
    sku: item.sku?.[0],
    tags: item.tags,
    availableForSale: item.availability,
    reviews_average_rating: item['reviews.average_score'],
    reviews_count: item['reviews.count'],
    custom_fields: item.custom_fields,
  };
}

export const convertProducts = ({items}: FindifyReply) => (items ?? []).map((item) => ({node: convertProduct(item)}));

/** The products of a page, with the first promotion among them if its position lies inside of that page. */
export function convertPage(reply: FindifyReply, page: number | undefined) {
  const entries: ({node: SearchProviderProduct} | SearchProviderPromoItem)[] = convertProducts(reply);
  const spot = reply.promoSpots?.[0];
  if (!spot || !page || entries.length === 0) return entries;
  // Positions count from 1 across all pages. Position 12 on page 2 gives 12 - 8 = 4, hence index
  // 3. Position 8 gives 8 on page 1 and 0 on page 2, and both fall outside the check below.
  const place = spot.position - (page - 1) * PAGE_SIZE;
  if (place > 0 && place < PAGE_SIZE) entries.splice(place - 1, 0, {position: spot.position, cards: spot.cards});
  return entries;
}

export function convertFilter({facets}: FindifyReply): SearchProviderFilter[] | undefined {
  // A reply without facets gives undefined, not an empty list.
  if (!facets?.length) return undefined;
  return facets.map(({name, type, values = []}) => ({
    id: name,
    label: name ?? '',
    type: 'LIST',
    values: values.map(({value, count, from, to}) => ({
      count,
      id: value,
      label: value ?? '',
      type,
      ...(type === 'range' && {to, from}),
    })),
  }));
}

/**
 * Only an address that begins with two slashes gets a scheme; others, and a missing one, pass
 * through unchanged.
 */
const getImageUrl = (url?: string) => (url?.startsWith('//') ? `https:${url}` : url);

export const convertCollectionDetails = ({banner}: FindifyReply, handle: string) =>
  banner ? providerCollection(handle, banner.products?.name, getImageUrl(banner.products?.imageUrl)) : undefined;
