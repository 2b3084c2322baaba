import {applyFilters} from '#/corvana-core/hooks/hooks';
import {usePluginStore} from '#/corvana-core/plugins/store';
import type {AnyRecord, OnAction} from '#/corvana-core/types';
import {convertLineItems} from '../cart/legacy-cart';
import {getCart} from '../cart/stored-cart';
import {currencyHelper, useMoneyFormat} from '../money/price';
import type {ShopifyCartLine} from '../types';
import {useLineChanges} from './change-line';
import {linePrices} from './line-prices';

/** What plugins and theme allow for this line, and what they find wrong with it. */
function ruledByPlugins(line: ShopifyCartLine) {
  const lineItem = line;
  // The cart is read, not followed: every line would be drawn again with each change of another one.
  const context = {lineItem: convertLineItems(line), currentCart: getCart()};
  return {
    maxQuantity: applyFilters('max-quantity-cart', 1000, {lineItem}),
    canRemoveItem: applyFilters('shopify-cart-can-remove-item', true, {lineItem}),
    canUpdateQuantity: applyFilters('shopify-cart-can-update-line-item', true, {lineItem}),
    lineItemErrorMessages: applyFilters<unknown[]>('cart-limit-line-item-validate-messages', [], context),
  };
}

/** All that a card on the cart page shows of its line, and what can be done with it. */
export function useCartProduct({blockData, onAction}: {blockData?: unknown; onAction?: OnAction}) {
  const line = blockData as ShopifyCartLine;
  usePluginStore(({plugins}) => plugins.shopify?.settings?.display_decimals_in_cart_page);
  useMoneyFormat();
  const {merchandise: variant, quantity} = line;
  const {product} = variant;
  const ruled = ruledByPlugins(line);
  const variantTitle = variant.title === 'Default Title' ? '' : variant.title;

  function openProduct({extraParams}: {extraParams?: AnyRecord} = {}): void {
    if (!product?.id || !onAction) return;
    const params = {variantId: variant.id, ...(extraParams && {extraParams})};
    onAction({action: 'OPEN_PRODUCT', productId: product.id, params}).catch((error) =>
      console.error('The product did not open:', error),
    );
  }

  return {
    title: product?.title,
    imageUri: variant.image?.thumbnail,
    variantTitle,
    variationText: variantTitle,
    variant,
    lineItem: line,
    quantity,
    sku: variant.sku,
    quantityAvailable: variant.quantityAvailable,
    customAttributes: line.attributes,
    ...linePrices(line),
    ...ruled,
    isMaxQuantityReached: quantity === ruled.maxQuantity,
    currencyHelper,
    ...useLineChanges(line, ruled.maxQuantity, onAction),
    openProduct,
  };
}
