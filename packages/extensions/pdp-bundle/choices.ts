/** Which products of the bundle are ticked, and with which of their values. */
import {amountText} from '#/commerce/money/amounts';
import {amountOrZero} from '#/commerce/product/prices/sale';
import {
  matchingVariant,
  type OptionMap,
  optionMapOf,
  type VariantEdge,
  variantById,
  variantEdges,
} from '#/commerce/product/product';
import {stockLeft} from '#/commerce/product/purchase/stock';
import type {CartLineChange, ProductNode, VariantNode} from '#/commerce/types';

export interface Choice {
  product: ProductNode;
  selections: OptionMap;
  /** Absent where the chosen values name no variant. */
  variant: VariantEdge | undefined;
  isIncluded: boolean;
  /** Such a product can be neither ticked nor changed. */
  isOutOfStock: boolean;
}

export const isInStock = (variant: VariantNode | undefined): boolean =>
  Boolean(variant?.availableForSale) && stockLeft(variant) !== 0;

/** A value is available if any variant in stock has it, whatever else is chosen. */
export function transformProductOptions(product: ProductNode) {
  const inStock = variantEdges(product).flatMap(({node}) => (isInStock(node) && node.selectedOptions) || []);
  return (product.options ?? []).map(({name, values}) => ({
    id: name,
    label: name,
    values: values.map((value) => ({
      id: value,
      label: value,
      isAvailable: inStock.some((option) => option.name === name && option.value === value),
    })),
  }));
}

export type BundleOption = ReturnType<typeof transformProductOptions>[number];

function getDefaultSelections(product: ProductNode): OptionMap {
  const firstAvailable = ({id, values}: BundleOption) => [id, values.find(({isAvailable}) => isAvailable)?.id];
  return Object.fromEntries(transformProductOptions(product).map(firstAvailable));
}

/** The last piece is gone, too, when the cart holds it. */
function isOutOfStock(variant: VariantEdge | undefined, variantsInCart: string[]): boolean {
  const left = stockLeft(variant?.node);
  return left === 0 || (left === 1 && variantsInCart.includes(variant!.node.id));
}

export function withSelections(
  choice: Pick<Choice, 'product' | 'isIncluded'>,
  selections: OptionMap,
  variantsInCart: string[],
): Choice {
  const variant = matchingVariant(choice.product, selections);
  const isOut = isOutOfStock(variant, variantsInCart);
  return {product: choice.product, selections, variant, isIncluded: choice.isIncluded && !isOut, isOutOfStock: isOut};
}

/**
 * All that is in stock: the page's product in the size that is chosen there, the others with their first available values.
 * A product without a list of media is not offered.
 */
export function defaultChoices(products: ProductNode[], variantsInCart: string[], chosenId?: string): Choice[] {
  return products
    .filter(({media}) => Array.isArray(media?.edges))
    .map((product) => {
      const chosen = variantById(product, chosenId);
      const selections = chosen ? optionMapOf(chosen.node.selectedOptions) : getDefaultSelections(product);
      return withSelections({product, isIncluded: true}, selections, variantsInCart);
    });
}

/** The shopper's choices among the newest records. What is new, or gone in the chosen values, stands as in the defaults. */
export function renewedChoices(made: Choice[], defaults: Choice[], variantsInCart: string[]): Choice[] {
  return defaults.map((usual) => {
    const before = made.find(({product}) => product.id === usual.product.id);
    const now = before && withSelections({...before, product: usual.product}, before.selections, variantsInCart);
    return now && (now.variant || !before.variant) ? now : usual;
  });
}

const chosen = (choices: Choice[]) =>
  choices.flatMap(({isIncluded, variant, product}) => (isIncluded && variant ? {variant, product} : []));

export function calculateTotalPrice(choices: Choice[]): string {
  const total = chosen(choices).reduce((sum, {variant}) => sum + amountOrZero(variant.node.price), 0);
  return amountText(total, 2);
}

export function linesOf(choices: Choice[]): CartLineChange[] {
  return chosen(choices).map(({variant, product}) => ({
    variantId: variant.node.id,
    // Rules of the cart judge the product.
    product: {node: product},
    quantity: 1,
    customAttributes: [{key: '_corvana', value: 'true'}],
  }));
}
