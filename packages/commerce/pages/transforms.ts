/** Reshapings of an answer that a page's data source can ask for by `transformKey`. */
import {addFilter} from '#/corvana-core/hooks/hooks';
import {getAvailableOptions} from '../catalogue/variant-options';
import type {ProductNode} from '../types';

type Option = {name: string; values: string[]};

/** A product without a real choice shows none. */
function optionGroups(options: unknown, firstValue: (option: Option) => string | undefined) {
  // A missing answer thus gives no groups, and the block that repeats over them draws nothing
  // instead of failing.
  if (!Array.isArray(options)) return [];
  const groups = (options as Option[]).map((option) => ({
    name: option.name,
    key: option.name,
    options: option.values.map((value) => ({id: value, variationName: value})),
    defaultValue: firstValue(option),
  }));
  // One option with one value leaves nothing to choose. Two options with one value each are kept,
  // since there is more than one group.
  return groups.length === 1 && groups[0]!.options.length === 1 ? [] : groups;
}

/**
 * Preselects the first value that `getAvailableOptions` lists for an option, or none where it
 * lists nothing.
 */
function groupsForSale(productData: {node: ProductNode} | undefined) {
  if (!productData?.node) return [];
  const forSale = getAvailableOptions({productData});
  return optionGroups(productData.node.options, ({name}) => forSale?.[name]?.[0]);
}

/**
 * A page's `transformKey` is the part after `response-tranform-`, so that prefix must stay as it
 * is spelt.
 */
export function registerTransforms(): void {
  addFilter('response-tranform-shopify-detail-variations', 'shopify-product-variations', (options: unknown) =>
    optionGroups(options, ({values}) => values[0]),
  );
  addFilter('response-tranform-shopify-detail-variations-v2', 'shopify-product-variations', groupsForSale);
  // `[{node: {id: '7'}}]` becomes `{'7': true}`; an id that comes twice gives one entry.
  addFilter('response-tranform-product-list-save-items', 'shopify-product-list-save-items', (saved: {node: {id: string}}[]) =>
    Object.fromEntries(saved.map(({node}) => [node.id, true])),
  );
}
