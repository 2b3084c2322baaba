/** The rules of the cart page's lines, for a line in the shape of the older checkout. */
import {amountOf, discountsOf} from '#/commerce/cart/amounts';
import {type LineVariantChange, useLineChanges, variantChange} from '#/commerce/cart-page/change-line';
import {isGiftMark, linePrices, priceText} from '#/commerce/cart-page/line-prices';
import {roundHalfUp} from '#/commerce/money/amounts';
import {useMoneyFormat} from '#/commerce/money/price';
import {stockLeft} from '#/commerce/product/purchase/stock';
import type {CartActionResult, LegacyCartLineItem, Money, ShopifyCartLine} from '#/commerce/types';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {getExtensionAsBoolean} from '#/corvana-core/plugins/settings';
import {usePluginStore} from '#/corvana-core/plugins/store';
import {usePageState} from '#/corvana-core/state/page-state';
import type {AnyRecord, OnAction} from '#/corvana-core/types';

type LineNode = LegacyCartLineItem['node'] & {estimatedCost?: {totalAmount?: Money}};

/** Lines that were made from the store's newer cart carry no cost of their own: their total is reckoned. */
function asCartLine({id, quantity, variant, customAttributes, discountAllocations, estimatedCost}: LineNode): ShopifyCartLine {
  const currencyCode = variant.price?.currencyCode ?? '';
  // Anything but an array counts as no discounts, and an allocation without an amount becomes one
  // of '0', so that there is always something to sum.
  const allocations = (Array.isArray(discountAllocations) ? discountAllocations : []).map((allocation) => ({
    discountedAmount: allocation.allocatedAmount ?? {amount: '0', currencyCode},
    title: allocation.discountApplication?.title,
    code: allocation.discountApplication?.code,
  }));
  // One piece at 20 with discounts of 5 and 2.5 gives 12.5. Rounding clears the noise of binary
  // fractions, as in 3 × 0.1. The figure is used only when the line brings no total.
  const total = roundHalfUp(amountOf(variant.price) * quantity - discountsOf(allocations), 2);
  return {
    id,
    quantity,
    attributes: customAttributes ?? [],
    merchandise: variant as ShopifyCartLine['merchandise'],
    discountAllocations: allocations,
    estimatedCost: {
      amount: variant.price,
      compareAtAmount: variant.compareAtPrice,
      totalAmount: estimatedCost?.totalAmount ?? {amount: String(total), currencyCode},
    },
  };
}

/** All that the kit's cart card shows of the line in `blockData`, and what can be done with it. */
export function useCartProduct({blockData, onAction}: {blockData?: unknown; onAction?: OnAction}) {
  // The caller has to make sure that there is a node, as `CartCard` does; the next lines take it
  // apart without a check.
  const lineItem = blockData as {node: LineNode};
  const {node} = lineItem;
  const {variant, quantity, title} = node;
  const line = asCartLine(node);
  const currentCart = usePageState((state) => state.blockData);
  // The value is not used here. Selecting it makes the component render again when the setting
  // changes, so that the price texts below are built anew.
  usePluginStore(({plugins}) => plugins.shopify?.settings?.display_decimals_in_cart_page);
  useMoneyFormat();

  const isStockChecked = getExtensionAsBoolean('shopify', 'enable_variant_level_quantity_check');
  // The limit is 1000 when the check is switched off or the stock is unknown. `??` keeps a limit
  // of 0, which `||` would turn into 1000.
  const most = (isStockChecked ? stockLeft(variant) : undefined) ?? 1000;
  // Plugins have the last word on the limit, so the filter has to run before `useLineChanges`
  // receives it.
  const maxQuantity = applyFilters('max-quantity-cart', most, {lineItem});
  const lineItemErrorMessages = applyFilters<unknown[]>('cart-limit-line-item-validate-messages', [], {lineItem, currentCart});
  // The title is passed separately because `asCartLine` does not carry it over.
  const changes = useLineChanges(line, maxQuantity, onAction, {id: node.id, title});
  // Shopify gives this name to the single variant of a product without options, so it would tell a
  // shopper nothing.
  const variantTitle = variant.title === 'Default Title' ? '' : variant.title;

  // Without a product id nothing is sent. The key `extraParams` is left out of the params
  // altogether when the caller gives none.
  function openProduct({extraParams}: {extraParams?: AnyRecord} = {}) {
    if (!variant.product?.id) return undefined;
    const referrer = {name: 'cart-product', type: 'cart-product-list', title: 'Cart'};
    const params = {surface: 'cart-product', referrer, ...(extraParams && {extraParams})};
    return onAction?.({action: 'OPEN_PRODUCT', productId: variant.product.id, variantId: variant.id, params});
  }

  // Keys below the spread of `linePrices` win over it, which `salePrice` relies on. Two pieces at
  // 20 read ₹40 there, whatever the discounts. The filters for removing and updating get the bare
  // node as `lineItem`, while the two filters above get the object around it.
  return {
    title,
    imageUri: variant.image?.url,
    variantTitle,
    variationText: variantTitle,
    quantity,
    variant,
    lineItem,
    sku: variant.sku,
    availableQuantity: variant.quantityAvailable,
    customAttributes: line.attributes,
    maxQuantity,
    isMaxQuantityReached: quantity === maxQuantity,
    lineItemErrorMessages,
    ...linePrices(line),
    // Before discounts, unlike on the cart page.
    salePrice: priceText(quantity * amountOf(variant.price), variant.price?.currencyCode),
    isCorvanaFreeGift: line.attributes.some(isGiftMark),
    canRemoveItem: applyFilters('shopify-cart-can-remove-item', true, {lineItem: node}),
    canUpdateQuantity: applyFilters('shopify-cart-can-update-line-item', true, {lineItem: node}),
    quantityLoading: changes.quantityLoading,
    removeLoading: changes.removeLoading,
    onQuantityChange: changes.onQuantityChange,
    increaseQuantity: changes.increaseQuantity,
    decreaseQuantity: changes.decreaseQuantity,
    onRemoveItem: changes.onRemoveItem,
    // Passes on the handler's answer so that the caller can see how the change went; without a
    // handler it resolves to undefined.
    updateLineItemVariant: async (change: LineVariantChange) =>
      (await onAction?.(variantChange(node.id, change))) as CartActionResult | undefined,
    openProduct,
  };
}

/**
 * Derived from the hook, so a field added to its result reaches the card and the tests without a
 * second declaration.
 */
export type CartLineViewModel = ReturnType<typeof useCartProduct>;
