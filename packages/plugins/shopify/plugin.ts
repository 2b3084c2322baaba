/*
 * Applies the shop's settings to the app when the plugin is activated. Most of the work is
 * registering filters and page edits that take effect later, when a page, picture or address is
 * handled. The stored cart and the older wishlist are dealt with in the background, and activation
 * does not wait for them. The settings object is handed to each helper, which picks out what it
 * needs.
 */
import {checkShopifyCartValidity, migrateCheckoutToCart} from '#/commerce/cart/app-load';
import {clearCart, getLegacyCart} from '#/commerce/cart/stored-cart';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {blockType, registerBlockType} from '#/corvana-core/plugins/blocks';
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {AnyRecord, PluginDefinition} from '#/corvana-core/types';
import {later} from '../later-views';
import {isCartExpired} from './cart-expiry';
import {activateImageSizeFilter, addImageShapeFilters} from './image-sizes';
import {addCustomHomeTab, addLookFilters} from './looks';
import {migrateWishlistToV2} from './old-wishlist';
import {addPageEdits, addWidgetinProductDetailPage, ORDERS_IN_WEB_VIEW} from './page-edits';
import {addCheckoutWebviewURLFilters} from './payment-apps';

/** Kept on the device, so that the next start knows them before the configuration has arrived. */
const KEPT_SETTINGS = ['home_nav_type', 'disable_user_currency_in_cart'];

/** The configuration can be faster than the device. */
async function lookAfterStoredCart(settings: AnyRecord): Promise<void> {
  // Before this the state may not yet hold the cart from the device, and an old cart would be
  // missed.
  await appStorageApi().loaded;
  const checkout = getLegacyCart();
  // An expired cart is dropped and not migrated; any other is handed on for migration.
  if (isCartExpired({settings, checkout})) clearCart();
  else await migrateCheckoutToCart({checkout, settings});
}

/** The settings of the shop itself. */
export const shopifyBasePlugin: PluginDefinition = {
  id: 'shopify',
  name: 'Shopify ',
  activate({settings = {}}) {
    // Adds to the list, so page ids from other plugins stay in it.
    addFilter('page-ids-needs-to-reload-on-focus', 'shopify', (pageIds: string[]) => [...pageIds, 'cartPageCheckout']);
    // Not awaited: the registrations below are done before this goes on past its first wait.
    lookAfterStoredCart(settings);
    checkShopifyCartValidity();
    activateImageSizeFilter({settings});
    addCheckoutWebviewURLFilters(settings);
    // Nothing awaits this promise, so its failure is caught here and only logged.
    migrateWishlistToV2().catch((error) => console.error('The older wishlist was not taken over:', error));
    addImageShapeFilters(settings);
    addWidgetinProductDetailPage(settings);
    addLookFilters(settings);
    const {setSettings} = appStorageApi().getState();
    // A setting that the shop lacks is passed on too, as undefined.
    for (const name of KEPT_SETTINGS) setSettings(name, settings[name]);
    // Read the same way as in addPageEdits, which places the row. If the two differed, the page
    // could hold a block whose type is not registered.
    if (isLooselyTrue(settings.order_page_in_webview)) registerBlockType(blockType(ORDERS_IN_WEB_VIEW, later('OrdersInWebview')));
    addPageEdits(settings);
    addCustomHomeTab(settings);
  },
};
