/*
 * Converts the provider's products to the shape that the app's lists read, each wrapped as a node.
 * The price range is taken over all variants with a price, while only those on sale are handed on,
 * reordered for the tile. The lowest price can thus belong to a variant that is not listed.
 */
import {weightInGrams} from '#/commerce/product/weight';
import {
  providerProduct,
  providerVariant,
  type SearchProviderProduct,
  type SearchProviderVariant,
} from '#/plugins/search-providers/shapes';
import type {UnbxdProduct, UnbxdVariant} from './replies';

const SIZE_RANKS = Object.entries({S: 10, M: 20, L: 30, XL: 40, '2XL': 50, XXL: 50, '3XL': 60, XXXL: 60});
const UNRANKED = 999;

/**
 * The whole name is tried before a part of it: "XXL" contains "L" and would otherwise rank 30
 * instead of 50. "Medium: 40 cm chest" is cut to MEDIUM, which contains M and ranks 20. "12 kg"
 * contains no known name, so its digits give 120.
 */
export function getSizeOrder(size = ''): number {
  const name = size.toUpperCase().split(':')[0]!.trim();
  const known = SIZE_RANKS.find(([one]) => name === one) ?? SIZE_RANKS.find(([one]) => name.includes(one));
  const digits = /\d+/.exec(name)?.[0];
  return known?.[1] ?? (digits ? Number(digits) * 10 : UNRANKED);
}

/**
 * A missing price becomes NaN, which the checks for finite numbers filter out; 0 would pass as a
 * real price.
 */
const priceOf = ({v_price = ''}: UnbxdVariant) => Number.parseFloat(v_price);

/** Nobody can buy what has no price. */
const isOnSale = (variant: UnbxdVariant) => variant.v_availableForSale === 'true' && Number.isFinite(priceOf(variant));

/** A tile starts on the first: the shop's last, which is mostly the largest. The others follow from the cheapest. */
function inTileOrder(variants: UnbxdVariant[]): UnbxdVariant[] {
  // `slice` copies, so the sort leaves the caller's array alone. Equal prices give a difference of
  // 0, which hands the decision to the size: L and M at 100 come out as M, L.
  const others = variants.slice(0, -1);
  others.sort((one, other) => priceOf(one) - priceOf(other) || getSizeOrder(one.v_Size) - getSizeOrder(other.v_Size));
  return [...variants.slice(-1), ...others];
}

/**
 * The digits after the underscore are the variant's id: "7_300" gives 300. Availability can be
 * fixed to true because the caller has already removed what is not on sale.
 */
const convertVariant = (variant: UnbxdVariant): SearchProviderVariant => ({
  ...providerVariant(/_(\d*)/.exec(variant.vId ?? '')?.[1], {
    size: variant.v_Size,
    price: variant.v_price,
    compareAt: variant.v_compareAtPrice,
    picture: variant.v_imageUrl,
  }),
  availableForSale: true,
  title: variant.title,
  quantityAvailable: variant.v_inventoryQuantity,
  sku: variant.v_sku,
  weight_grams: weightInGrams({weight: variant.v_weight, weightUnit: variant.v_weightUnit}),
});

const getCustomFields = (product: UnbxdProduct) => ({
  mf_global_offer1: product.meta_offer1,
  mf_custom_sub_category: product.meta_sub_category,
  mf_custom_pet_type: product.meta_pet_type,
  mf_custom_category: product.meta_category,
  mf_custom_display_label: product.meta_display_label,
  mf_custom_sizechart_image: product.meta_sizechart_image,
  mf_custom_video_highlight: product.meta_video_highlight,
  custom_brand: [product.vendor],
  master_title: [product.title],
});

function convertProduct(product: UnbxdProduct): SearchProviderProduct {
  const {variants = [], price} = product;
  // A single NaN would turn both the minimum and the maximum into NaN. If no price remains, the
  // product's own price serves as both ends.
  const prices = variants.map(priceOf).filter(Number.isFinite);
  const picture = product.imageUrl?.[0];
  return {
    ...providerProduct(product.uniqueId, {
      prices: prices.length > 0 ? [Math.min(...prices), Math.max(...prices)] : [price, price],
      sizes: variants[0]?.v_Size ? variants.map(({v_Size}) => v_Size) : [],
      pictures: [picture, picture],
      image: product.image,
      variants: inTileOrder(variants.filter(isOnSale)).map(convertVariant),
    }),
    sku: '',
    productType: product.productType,
    title: product.title,
    tags: product.tags,
    availableForSale: product.availability,
    media: {images: product.images},
    reviews_average_rating: product.meta_rating?.[0] ?? null,
    reviews_count: product.meta_rating_count?.[0] ?? null,
    primary_label: product.meta_primary_label ?? [],
    secondary_label: product.meta_secondary_labels ?? [],
    custom_fields: getCustomFields(product),
    global_offer1: product.meta_offer1,
    custom_sub_category: product.meta_sub_category,
    custom_pet_type: product.meta_pet_type,
    custom_category: product.meta_category,
    custom_display_label: {value: product.meta_display_label},
  };
}

export const convertProducts = (products?: UnbxdProduct[]) =>
  (products ?? []).map((product) => ({node: convertProduct(product)}));
