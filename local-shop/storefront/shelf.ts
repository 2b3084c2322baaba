/*
 * Reads price, stock and options from the shop's records, without changing or caching anything.
 * Whether a product is for sale follows from its variants. The finders return the shop's own
 * objects, not copies, so a change made to a result changes the shop; they return undefined when
 * nothing fits.
 */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import type {Product, Variant, World} from '../types';

/** What the catalogue's records tell about price and stock, and how they are found. */

export const isForSale = ({stock, backOrder}: Variant) => stock === undefined || stock > 0 || backOrder === true;

/**
 * One variant is enough, and a product without variants is not for sale. A variant without a
 * `stock` number counts as available, as does one at 0 that allows back orders.
 */
export const isProductForSale = ({variants}: Product) => variants.some(isForSale);

/**
 * Sold-out variants count too. Without variants the result is Infinity.
 */
export const lowestPrice = ({variants}: Product) => Math.min(...variants.map(({price}) => price));

export const findProduct = ({products}: World, id: number) => products.find((product) => product.id === id);

/**
 * Brings the product along, because a variant's id alone does not tell whose it is.
 */
export function findVariant({products}: World, id: number) {
  for (const product of products) {
    const variant = product.variants.find((candidate) => candidate.id === id);
    if (variant) return {product, variant};
  }
  return undefined;
}

interface ChosenOptions {
  selectedOptions?: Storefront.SelectedOptionInput[] | null;
  caseInsensitiveMatch?: boolean | null;
}

/** The variant that has every chosen option; options that the product lacks don't count unless they must. */
export function variantWith(product: Product, {selectedOptions, caseInsensitiveMatch}: ChosenOptions, ignoreUnknown: boolean) {
  const same = (one: string, other: string) => (caseInsensitiveMatch ? one.toLowerCase() === other.toLowerCase() : one === other);
  // Suppose Size and Colour are chosen for a product that has only Size. With `ignoreUnknown`,
  // Size alone decides; without it, Colour stays in the list and no variant can match.
  const chosen = (selectedOptions ?? []).filter(
    ({name}) => !ignoreUnknown || product.options.some((option) => same(option.name, name)),
  );
  // `every` is true for an empty list, so without this line the first variant would pass as
  // chosen.
  if (chosen.length === 0) return undefined;
  // If only some options are chosen, the first variant in the product's order that has them is
  // taken.
  return product.variants.find(({options}) =>
    chosen.every(({name, value}) => options.some((option) => same(option.name, name) && same(option.value, value))),
  );
}
