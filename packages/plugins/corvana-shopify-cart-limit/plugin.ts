/*
 * Reads the settings at activation and attaches only the limits that they call for. A cart change
 * meets the line limit before it is sent and the group limits after the response, while the
 * checkout handler judges the cart as it stands. The curried handlers hold on to the settings and
 * fit the arguments of their trigger or filter to the checks. Two filters hand the messages to the
 * cart page and to the card of a line.
 */
import {shopifyCartToLegacyCart} from '#/commerce/cart/legacy-cart';
import type {LegacyCart, LegacyCartLineItem, ShopifyCart} from '#/commerce/types';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {wholeNumber} from '#/corvana-core/settings/readings';
import type {ActionContext, PluginDefinition} from '#/corvana-core/types';
import {attachFunction} from '../attach-function';
import {addCollectionToCartRequest, USUAL_COLLECTION_COUNT} from '../cart-rules/line-collections';
import type {RuledChange} from '../cart-rules/lines';
import {type CheckoutAttempt, limitCartValueAndQty} from './at-checkout';
import {checkCartLimit, checkCollectionLimitForLineItem} from './checks';
import {limitProductQty, validateLimitsAfterCartUpdate} from './line-limits';
import {type CartLimitSettings, groupsOf, hasLineLimit} from './settings';

/**
 * Leaves `showMessage` out, so its default applies and the shopper is told of the limit.
 */
const validateCheckout = (settings: CartLimitSettings) => async (input: CheckoutAttempt, dependencies: ActionContext) =>
  limitCartValueAndQty({settings, input, dependencies});

const validateCartAfterUpdate = (settings: CartLimitSettings) => (input: RuledChange) =>
  validateLimitsAfterCartUpdate({settings, input});

/**
 * The value passed along the filter is ignored: the result holds this cart's messages only, not
 * those an earlier callback returned.
 */
const checkCartConditions =
  (settings: CartLimitSettings) =>
  (_: unknown, {currentCart}: {currentCart?: LegacyCart}) =>
    checkCartLimit({currentCart, settings});

/** The card of a line knows the cart as the store has sent it. */
const checkConditionsForLineItem =
  (settings: CartLimitSettings) =>
  (_: unknown, {lineItem, currentCart: cart}: {lineItem: LegacyCartLineItem; currentCart?: LegacyCart | ShopifyCart | null}) =>
    checkCollectionLimitForLineItem({
      lineItem,
      settings,
      currentCart: cart && 'lines' in cart ? shopifyCartToLegacyCart(cart) : cart,
    });

function limitEachLine(settings: CartLimitSettings): void {
  attachFunction('manage-cart-before-update', 'cart-product-qty-limit-handler', limitProductQty(settings));
  const limit = wholeNumber(settings.item_quantity_value_limit);
  // Without the NaN test, a limit that is no number would become the maximum for each line. The
  // callback returns the limit whatever maximum it is given.
  if (!Number.isNaN(limit)) addFilter('max-quantity-cart', 'max-quantity-cart-limit', () => limit);
}

function limitGroups(settings: CartLimitSettings): void {
  const count = wholeNumber(settings.cart_limit_collection_query_limit, USUAL_COLLECTION_COUNT);
  // The group checks read the collections from the cart's lines, so the cart request has to ask
  // for them.
  addCollectionToCartRequest('corvana-collection-first-limit', count, USUAL_COLLECTION_COUNT);
  attachFunction('manage-cart-after-response', 'corvana-limit-cart-after-update', validateCartAfterUpdate(settings));
  addFilter('cart-limit-line-item-validate-messages', 'corvana-cart-lineitem-limit', checkConditionsForLineItem(settings));
  addFilter('cart-limit-validate-messages', 'corvana-cart-limit', checkCartConditions(settings));
}

/** Caps the value and the size of the cart, of each line, and of the lines of some collections. */
export const cartLimitPlugin: PluginDefinition = {
  id: 'corvana-shopify-cart-limit',
  name: 'corvana-shopify-cart-limitt',
  activate(entry) {
    // An empty object stands in for missing settings, so the reads below don't throw.
    const settings: CartLimitSettings = entry.settings ?? {};
    const hasGroups = groupsOf(settings).length > 0;
    if (hasLineLimit(settings)) limitEachLine(settings);
    // One handler serves all limits and looks at the switches again. An unset
    // `enable_limit_cart_total_value` doesn't attach it, but once another switch or a group does,
    // the value is checked too, since only `false` turns that off.
    if (
      hasGroups ||
      settings.enable_limit_cart_total_value ||
      settings.enable_quantity_limit ||
      settings.enable_item_quantity_limit
    ) {
      attachFunction('validate-checkout', 'corvana-limit-cart-checkout-validate', validateCheckout(settings));
    }
    if (hasGroups) limitGroups(settings);
  },
};
