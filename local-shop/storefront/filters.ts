/*
 * Narrows a product list by the shopper's choices and works out which values can be offered next,
 * with their counts. Both exported functions run over one table of filters, whose entries
 * recognise their own choices, test them against a variant and list the values found in the
 * products. `filterProducts` groups the choices by filter and keeps a product when a single
 * variant meets all groups. `filterAnswers` calls it again with one filter's choices left out, to
 * count that filter's values.
 */
import type * as Storefront from '@shopify/hydrogen-react/storefront-api-types';
import type {Product, Variant} from '../types';
import {isForSale} from './shelf';
import {decimal, handleOf} from './values';

type Chosen = Storefront.ProductFilter;

/** What a filter looks at. Values of one filter widen the result, different filters narrow it. */
interface Filter {
  id: string;
  label: string;
  /** Whether a choice of the shopper belongs to this filter. */
  owns(chosen: Chosen): boolean;
  /** Of a variant where the choice is about one size, so that all such choices must meet in one variant. */
  matches(chosen: Chosen, product: Product, variant: Variant): boolean;
  /** The choices that the products offer. */
  values(products: Product[]): {id?: string; label: string; input: string; chosen: Chosen}[];
}

/**
 * Ignores case. Null and undefined both end up as undefined, so two missing texts count as equal.
 */
const equal = (one: string | null | undefined, other: string | null | undefined) => one?.toLowerCase() === other?.toLowerCase();

/**
 * Numeric collation puts "2 kg" before "10 kg", where plain text order would turn them round.
 */
const distinct = (values: string[]) => [...new Set(values)].sort((one, other) => one.localeCompare(other, 'en', {numeric: true}));

/** A filter that offers each text found in the products. */
const textFilter = (
  id: string,
  label: string,
  textsOf: (product: Product) => string[],
  read: (chosen: Chosen) => string | null | undefined,
  write: (text: string) => Chosen,
  ofVariant: (variant: Variant) => string[] = () => [],
): Filter => ({
  id,
  label,
  // Tests for null and not for truth, so an empty text still counts as a choice.
  owns: (chosen) => read(chosen) != null,
  // Texts of the product hold for whichever variant is passed in; texts from `ofVariant` make the
  // result depend on that variant.
  matches: (chosen, product, variant) => [...textsOf(product), ...ofVariant(variant)].some((text) => equal(text, read(chosen))),
  values: (products) =>
    distinct(products.flatMap((product) => [...textsOf(product), ...product.variants.flatMap(ofVariant)])).map((text) => ({
      label: text,
      input: JSON.stringify(write(text)),
      chosen: write(text),
    })),
});

/**
 * `read` gives undefined for an option of another name, so the Size filter doesn't own a Colour
 * choice although both use `variantOption`. The product itself offers no texts here, which leaves
 * the match to the variant alone.
 */
const optionFilter = (name: string) =>
  textFilter(
    `filter.v.option.${handleOf(name)}`,
    name,
    () => [],
    ({variantOption}) => (equal(variantOption?.name, name) ? variantOption?.value : undefined),
    (value) => ({variantOption: {name, value}}),
    ({options}) => options.flatMap((option) => (equal(option.name, name) ? option.value : [])),
  );

/**
 * Namespace and key must match exactly, while the value is compared without regard to case.
 */
const metafieldFilter = (namespace: string, key: string, label: string) =>
  textFilter(
    `filter.p.m.${namespace}.${key}`,
    label,
    ({metafields}) => metafields.flatMap((found) => (found.namespace === namespace && found.key === key ? found.value : [])),
    ({productMetafield: asked}) => (asked?.namespace === namespace && asked.key === key ? asked.value : undefined),
    (value) => ({productMetafield: {namespace, key, value}}),
  );

const availability: Filter = {
  id: 'filter.v.availability',
  label: 'Availability',
  // `false` is a choice too, the one for "Out of stock", so only null and undefined mean that
  // nothing was chosen.
  owns: ({available}) => available != null,
  matches: ({available}, _product, variant) => isForSale(variant) === available,
  values: () =>
    [true, false].map((available) => ({
      id: `filter.v.availability.${available ? 1 : 0}`,
      label: available ? 'In stock' : 'Out of stock',
      input: JSON.stringify({available}),
      chosen: {available},
    })),
};

const price: Filter = {
  id: 'filter.v.price',
  label: 'Price',
  owns: (chosen) => chosen.price != null,
  // Both bounds are inclusive and a missing one leaves its side open: with only `min: 500`, a
  // price of 500 passes and 499 doesn't.
  matches: (chosen, _product, variant) =>
    variant.price >= (chosen.price?.min ?? 0) && variant.price <= (chosen.price?.max ?? Number.POSITIVE_INFINITY),
  values: (products) => {
    // The leading 0 covers products without variants, as `Math.max()` without arguments gives
    // -Infinity.
    const max = Math.max(0, ...products.flatMap(({variants}) => variants.map((variant) => variant.price)));
    // `chosen` keeps the maximum as the variants carry it, because `matches` compares it with
    // their prices directly when the count is made; `input` carries it as `decimal` writes it.
    const input = `{"price":{"min":0,"max":${decimal(max)}}}`;
    return [{id: 'filter.v.price', label: 'Price', input, chosen: {price: {min: 0, max}}}];
  },
};

/**
 * The filters are answered in this order. `filterAnswers` recognises the price filter by identity,
 * so it must stay the same object here.
 */
const filters = [
  availability,
  price,
  textFilter(
    'filter.p.product_type',
    'Product type',
    ({type}) => [type],
    ({productType}) => productType,
    (productType) => ({productType}),
  ),
  textFilter(
    'filter.p.vendor',
    'Brand',
    ({vendor}) => [vendor],
    ({productVendor}) => productVendor,
    (productVendor) => ({productVendor}),
  ),
  optionFilter('Size'),
  optionFilter('Colour'),
  metafieldFilter('custom', 'pet_type', 'Pet'),
  textFilter(
    'filter.p.tag',
    'Tag',
    ({tags}) => tags,
    ({tag}) => tag,
    (tag) => ({tag}),
  ),
];

/** A choice that no filter of this shop knows finds nothing. */
const isKnown = (chosen: Chosen) => filters.some((filter) => filter.owns(chosen));

/**
 * Choices within a group are alternatives, but all groups must meet in one variant. With Size S or
 * M and Colour Red, a product that has a red L and a blue M is dropped. A product without variants
 * drops out as soon as there is a choice.
 */
export function filterProducts(products: Product[], selection: readonly Chosen[] | null | undefined) {
  // A choice whose fields are all null says nothing; left in, it would count as unknown and empty
  // the result.
  const choices = (selection ?? []).filter((chosen) => Object.values(chosen).some((value) => value != null));
  // Hands back the caller's own array, not a copy, so the result must not be sorted in place.
  if (choices.length === 0) return products;
  if (!choices.every(isKnown)) return [];
  // Filters without a choice have to go, since `some` on an empty group is false and would refuse
  // each product.
  const groups = filters
    .map((filter) => ({filter, chosen: choices.filter((choice) => filter.owns(choice))}))
    .filter(({chosen}) => chosen.length > 0);
  return products.filter((product) =>
    product.variants.some((variant) =>
      groups.every(({filter, chosen}) => chosen.some((choice) => filter.matches(choice, product, variant))),
    ),
  );
}

/** The filters that a list offers. A filter's own choices don't lower its other counts. */
export function filterAnswers(products: Product[], selection: readonly Chosen[] | null | undefined) {
  // Only an empty list offers no filters; a list whose products are all filtered away still shows
  // its values, with a count of 0.
  if (products.length === 0) return [];
  return filters.flatMap((filter) => {
    // With M and Red chosen, sizes are counted among the products that have Red, and colours among
    // those that have M.
    const others = filterProducts(
      products,
      selection?.filter((chosen) => !filter.owns(chosen)),
    );
    // Values are read from the whole list and not from `others`, so one that the other choices
    // rule out stays on offer with a count of 0.
    const values = filter.values(products).map(({id, label, input, chosen}) => ({
      id: id ?? `${filter.id}.${handleOf(label)}`,
      label,
      input,
      count: filterProducts(others, [chosen]).length,
      image: null,
      swatch: null,
    }));
    // `flatMap` drops the empty array, so a filter for which the products hold no value isn't
    // listed.
    return values.length === 0
      ? []
      : {
          id: filter.id,
          label: filter.label,
          type: filter === price ? 'PRICE_RANGE' : 'LIST',
          presentation: filter === price ? null : 'TEXT',
          values,
        };
  });
}
