/** What is asked before something goes into the cart. */
import {getExtensionAsBoolean} from '#/corvana-core/plugins/settings';
import type {PageState} from '#/corvana-core/types';
import {getCart} from '../../cart/stored-cart';
import type {ProductNode, VariantNode} from '../../types';
import {matchingVariant, type OptionMap, type PageVariant} from '../product';
import {cartLineOf} from './cart-quantity';
import {stockLeft} from './stock';

type StockAnswer = {success: true} | {success: false; availableQuantity: number};

/** Whether the store has so many more of a variant than the cart holds already. Only where the shop wants that checked. */
export function checkStock(variant: VariantNode | undefined, more: number): StockAnswer {
  const availableQuantity = stockLeft(variant);
  const isChecked = getExtensionAsBoolean('shopify', 'enable_variant_level_quantity_check');
  if (!isChecked || availableQuantity === undefined) return {success: true};
  const inCart = cartLineOf(getCart(), {variantId: variant?.id})?.quantity ?? 0;
  return inCart + more > availableQuantity ? {success: false, availableQuantity} : {success: true};
}

/** What to tell a shopper who wants more than there is. */
export function stockRefusal(variant: VariantNode | undefined, more: number): string | undefined {
  const stock = checkStock(variant, more);
  return stock.success ? undefined : `Not enough items available. Only ${stock.availableQuantity} left.`;
}

/**
 * The shopper has picked a combination that does not exist. The listener then falls back on another variant, which must
 * not be bought in its place. A variant that a theme's block has put on the page is the shopper's own choice.
 */
export function picksNameNoVariant(product: ProductNode | undefined, page: PageState): boolean {
  const picks = page.filter as OptionMap | undefined;
  if (!picks || !(page.variant as PageVariant | undefined)?.variationSelected || !product?.options?.length) return false;
  const isComplete = product.options.every(({name, values}) => values.includes(picks[name] as string));
  return isComplete && !matchingVariant(product, picks);
}

export const isPreOrderEnabled = (): boolean => getExtensionAsBoolean('shopify', 'enable_pre_order_on_all_out_of_stock_products');
