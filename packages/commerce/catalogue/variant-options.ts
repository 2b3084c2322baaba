/*
 * Two selections over product data that leave their input unchanged: one drops marked products,
 * the other gathers the option values of variants that are for sale.
 */
import type {ProductNode} from '../types';

/** Leaves out the products whose metafield of that name says "true". */
export function removeProductsWithMetafield<Edge extends {node: object}>(edges: Edge[], alias?: string): Edge[] {
  if (!Array.isArray(edges) || !alias) return edges;
  // The metafield sits on the node under its alias. A missing or null one gives undefined, which
  // keeps the product.
  const mark = ({node}: Edge) => (node as Record<string, {value?: unknown} | null | undefined>)[alias]?.value;
  return edges.filter((edge) => mark(edge) !== 'true' && mark(edge) !== true);
}

/** Option name → the values that can be bought, together with what is selected already. */
export function getAvailableOptions({
  productData,
  userSelectedOptions = {},
}: {
  productData?: {node: ProductNode} | null;
  userSelectedOptions?: Record<string, string | undefined>;
}): Record<string, string[]> | undefined {
  if (!productData || Object.keys(productData).length === 0) return undefined;
  const offered = new Map<string, Set<string>>();
  for (const {node} of productData.node.variants?.edges ?? []) {
    const options = node.selectedOptions ?? [];
    // An option without a selection rules nothing out. With {Size: 'Small'}, Small/Red agrees and
    // Large/Red does not, whatever the colour.
    const agrees = options.every(({name, value}) => !userSelectedOptions[name] || userSelectedOptions[name] === value);
    if (!node.availableForSale || !agrees) continue;
    // The set removes repeats and keeps the order in which values were first seen. An option
    // without a single matching variant gets no entry at all.
    for (const {name, value} of options) offered.set(name, (offered.get(name) ?? new Set()).add(value));
  }
  return Object.fromEntries([...offered].map(([name, values]) => [name, [...values]]));
}
