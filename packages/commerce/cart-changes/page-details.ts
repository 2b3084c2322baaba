/** The details that go with a product from its own page, whether it joins the cart or is bought at once. */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {asList} from '#/corvana-core/templates/values';
import type {ActionContext, PageState} from '#/corvana-core/types';
import {toolkit} from '#/platform/script';
import {getCart} from '../cart/stored-cart';
import {nodeOf} from '../catalogue/product-analytics';
import type {Attribute, EdgeOrNode, ProductNode} from '../types';

export interface Line<Variant = {id: string}> {
  variant: {node: Variant};
  product?: EdgeOrNode<ProductNode>;
  quantity: number;
  customAttributes?: Attribute[];
}

/** A product page also lists other products, which can be added from there. */
export function isShownBy(pageState: PageState | undefined, {variant, product}: Line): boolean {
  const data = pageState?.blockData;
  const shown = typeof data === 'object' ? nodeOf(data as EdgeOrNode<ProductNode> | null) : {};
  if (!shown.id) return false;
  const added = nodeOf(product).id;
  return added ? added === shown.id : Boolean(shown.variants?.edges?.some(({node}) => node.id === variant.node.id));
}

/** What the shopper has typed on the product's page, such as who receives a gift card. Absent when that is not complete. */
export async function attributesWithDetails(
  line: Line,
  {pageState, handleAction}: ActionContext,
): Promise<Attribute[] | undefined> {
  const {variant, product, quantity} = line;
  const details = Object.entries((pageState?.productAttributes ?? {}) as Record<string, string>);
  const customAttributes = [...asList<Attribute>(line.customAttributes), ...details.map(([key, value]) => ({key, value}))];
  const {id: checkoutId, attributes = []} = getCart() ?? {};
  const request = {checkoutId, lineItems: [{customAttributes, variantId: variant.node.id, quantity}], attributes};
  const answer = await applyFilters<typeof request | undefined | Promise<typeof request | undefined>>(
    'shopify-add-to-cart-params',
    request,
    {product, selectedVariant: variant, pageState, handleAction},
  );
  return answer && !toolkit.isEmpty(answer) ? (answer.lineItems?.[0]?.customAttributes ?? []) : undefined;
}
