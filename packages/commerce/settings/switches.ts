/** The commerce switches: settings of the plugin "shopify", many of them inside its member "advanced". */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {isExactlyOne, isSet} from '#/corvana-core/settings/readings';
import type {AnyRecord} from '#/corvana-core/types';

/** Read at each call: the settings can change while the app runs. */
export function shopSetting(name: string): unknown {
  return appPluginStoreApi().getState().plugins.shopify?.settings?.[name];
}

export function advancedSetting(name: string): unknown {
  return (shopSetting('advanced') as AnyRecord | null | undefined)?.[name];
}

/** The store's cart is the app's only cart. Pages and plugins still ask. */
export const isCartApiEnabled = (): boolean => true;

export const shouldDeleteEmptyCart = (): boolean => !isSet(advancedSetting('disable_delete_empty_cart'));

/** The default address of a signed-in customer goes into a new cart. The value is the setting's own. */
export const shouldAssociateAddressToCart = (): unknown => advancedSetting('enable_cart_address_associate') || false;

/** The lines of a cart that the store has forgotten go into the next one. */
export const isRestoreCartEnabled = (): boolean => !isSet(advancedSetting('disable_restore_cart'));

export const isCheckoutToCartMigrationEnabled = (): boolean => !isSet(advancedSetting('disable_checkout_migration'));

export function isShopifyCheckoutSheetEnabled(): boolean {
  try {
    const isEnabled = !isSet(advancedSetting('disable_shopify_checkout_sheet_kit'));
    return applyFilters('shopify-checkout-sheet-enabled', isEnabled);
  } catch (error) {
    console.error('Error in isShopifyCheckoutSheetEnabled', error);
    return true;
  }
}

export const isShopifyCheckoutSheetKitPreloadEnabled = (): unknown =>
  advancedSetting('enable_shopify_checkout_sheet_kit_preload') || false;

export const isCartBuyerIdentityUpdateOnCheckoutEnabled = (): unknown => advancedSetting('enable_checkout_buyer_identity_update');

export const webviewDeepLinkEnabled = (): boolean => isExactlyOne(shopSetting('webview_deep_link_enabled'));

/** The shop's domain. */
export const getShopifyBaseUrl = (): string | undefined => shopSetting('shopifyStoreDomain') as string | undefined;

const thankYouPage = /checkouts\/(.*)\/(thank_you|thank-you)/;

/** By the store's own pattern, whatever the shop has set. */
export const isThankYouPage = (url: string): boolean => thankYouPage.test(url);

/** A pattern that is empty or broken would take every page for a paid order, or none. */
function ownThankYouPage(): RegExp | undefined {
  const pattern = shopSetting('thankyou_page_regex');
  if (!isSet(shopSetting('override_thankyou_page')) || !isSet(pattern)) return undefined;
  try {
    return new RegExp(String(pattern));
  } catch (error) {
    console.error('The setting "thankyou_page_regex" is no pattern:', error);
    return undefined;
  }
}

/** Whether an address of the checkout is the page that thanks for an order. */
export function isOrderCompleted(url: string): boolean {
  return (ownThankYouPage() ?? thankYouPage).test(url);
}
