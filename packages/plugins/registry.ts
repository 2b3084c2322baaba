/** The plugins that the app carries. Which of them run, and in which order, is told by the shop's configuration. */

import {registerPluginTable} from '#/corvana-core/plugins/plugins';
import {corvana} from '#/corvana-core/registry/corvana';
import {appsflyerPlugin} from '#/extensions/appsflyer/plugin';
import {cartProgressBarPlugin} from '#/extensions/cart-progress-bar/plugin';
import {clevertapPlugin} from '#/extensions/clevertap/plugin';
import {countdownTimerPlugin} from '#/extensions/countdown-timer/plugin';
import {curatedCombinationsPlugin} from '#/extensions/curated-combinations/plugin';
import {findifyPlugin} from '#/extensions/findify/plugin';
import {oneClickCheckoutPlugin} from '#/extensions/go-kwik-checkout/plugin';
import {floatButtonPlugin} from '#/extensions/home-float-button/plugin';
import {notificationModalPlugin} from '#/extensions/in-app-notification-modal/plugin';
import {lucentPlugin} from '#/extensions/lucent-simple-otp/plugin';
import {pdpBundlePlugin} from '#/extensions/pdp-bundle/plugin';
import {productBundlesPlugin} from '#/extensions/product-bundles/plugin';
import {reorderItemsPlugin} from '#/extensions/reorder-items/plugin';
import {stickySliderPlugin} from '#/extensions/sticky-slider/plugin';
import {unboxdPlugin} from '#/extensions/unboxd/plugin';
import {wishlistScrollerPlugin} from '#/extensions/wishlist-product-scroller/plugin';
import {filterCustomizationPlugin} from './advanced-filter-customization/plugin';
import {advancedStylesPlugin} from './advanced-styles/plugin';
import {
  contloPlugin,
  corvanaAnalyticsPlugin,
  crashlyticsPlugin,
  developerModePlugin,
  facebookSdkPlugin,
  interceptAnalyticsPlugin,
  klaviyoPlugin,
  trackingTransparencyPlugin,
  wigzoPlugin,
} from './analytics-services';
import {couponsListPlugin} from './app-coupons-list/plugin';
import {exclusivePricingPlugin} from './app-exclusive-pricing/plugin';
import {appForceUpdatePlugin} from './app-force-update/plugin';
import {appOnlyCouponsPlugin} from './app-only-coupons/plugin';
import {appPermissionsPlugin} from './app-permissions/plugin';
import {cmCommercePlugin, registerCmCommercePages} from './cm-commerce/plugin';
import {buyXGetYPlugin} from './corvana-buy-x-get-y/plugin';
import {currencySwitcherPlugin} from './corvana-currency-switcher/plugin';
import {freeGiftPlugin} from './corvana-free-gift/plugin';
import {corvanaFunctionsPlugin} from './corvana-functions/plugin';
import {injectBlocksPlugin} from './corvana-inject-blocks/plugin';
import {languageParserPlugin} from './corvana-language-parser/plugin';
import {platformDemoPlugin} from './corvana-platform-demo/plugin';
import {recentlyViewedPlugin} from './corvana-recently-viewed/plugin';
import {cartLimitPlugin} from './corvana-shopify-cart-limit/plugin';
import {shopifyWishlistPlugin} from './corvana-shopify-wishlist/plugin';
import {uiLibPlugin} from './corvana-ui-lib/plugin';
import {upsellPlugin} from './corvana-upsell/plugin';
import {workflowPlugin} from './corvana-workflow/plugin';
import {customOtpLoginPlugin} from './custom-otp-login/plugin';
import {ashvalePlugin} from './custom-project-plugin/ashvale';
import {calvettoPlugin, PluginStaging} from './custom-project-plugin/calvetto/plugin';
import {grennickPlugin} from './custom-project-plugin/grennick';
import {customProjectPlugin} from './custom-project-plugin/plugin';
import {sizeChartPlugin} from './custom-size-chart/plugin';
import {deepLinkingPlugin} from './deep-linking/plugin';
import {facebookLoginPlugin} from './facebook-login/plugin';
import {LOGIN_USER_VIA_FACEBOOK} from './facebook-login/sign-in';
import {firebaseAnalyticsPlugin} from './firebase-analytics/plugin';
import {firebaseOtpLoginPlugin} from './firebase-otp-login/plugin';
import {remoteConfigPlugin} from './firebase-remote-config/plugin';
import {googleLoginPlugin} from './google-login/plugin';
import {LOGIN_USER_VIA_GOOGLE} from './google-login/sign-in';
import {growavePlugin} from './growave/plugin';
import {gumstackPlugin} from './gumstack/plugin';
import {inAppReviewPlugin} from './in-app-review/plugin';
import {instaFeedPlugin, registerInstaFeedAction} from './insta-feed/plugin';
import {judgemeReviewsPlugin} from './judgeme-reviews/plugin';
import {looxReviewsPlugin} from './loox-reviews/plugin';
import {loyaltylionPlugin} from './loyaltylion/plugin';
import {metaFieldsPlugin} from './meta-fields/plugin';
import {metaFieldsV2Plugin} from './meta-fields-v2/plugin';
import {nostoPlugin} from './nosto/plugin';
import {orderEasePlugin} from './order-ease/plugin';
import {orderifyPlugin} from './orderify/plugin';
import {ordersifyProductAlertsPlugin} from './ordersify-product-alerts/plugin';
import {productBadgesPlugin} from './product-badges/plugin';
import {productExtraFieldsPlugin} from './product-extra-fields/plugin';
import {qwickcilverPlugin} from './qwickcilver/plugin';
import {searchHistoryPlugin} from './search-history/plugin';
import {sesamiBookingPlugin} from './sesami-booking/plugin';
import {sezzleInPlugin} from './sezzle-in/plugin';
import {shopifyBasePlugin} from './shopify/plugin';
import {multipassPlugin} from './shopify_multipass/plugin';
import {colourVariationsPlugin} from './shopify-custom-variations/plugin';
import {orderCustomizePlugin} from './shopify-order-customize/plugin';
import {stampedReviewsPlugin} from './stamped-reviews/plugin';
import {couponAppPlugin} from './voila-coupon-discount/plugin';
import {membershipLoyaltyPlugin} from './xeno/plugin';

export {setProject} from '#/corvana-core/configuration/project';

/**
 * Plugin id → function that returns its definition. Because the entries are functions, an imported
 * definition is read when an entry is called, not while this table is built. The ids equal the
 * folder names, which registry.test.ts checks against the disk, so renaming a folder means
 * renaming its key.
 */
const legacyPluginRegistry = {
  loyaltylion: () => loyaltylionPlugin,
  // The key follows the folder, not the name of the constant. The same holds for
  // 'voila-coupon-discount', whose definition is couponAppPlugin.
  xeno: () => membershipLoyaltyPlugin,
  'app-only-coupons': () => appOnlyCouponsPlugin,
  'judgeme-reviews': () => judgemeReviewsPlugin,
  'cm-commerce': () => cmCommercePlugin,
  'loox-reviews': () => looxReviewsPlugin,
  'meta-fields': () => metaFieldsPlugin,
  growave: () => growavePlugin,
  // Written with underscores because its folder is; with hyphens the test on folder names would
  // fail.
  shopify_multipass: () => multipassPlugin,
  'order-ease': () => orderEasePlugin,
  'sezzle-in': () => sezzleInPlugin,
  'advanced-styles': () => advancedStylesPlugin,
  'insta-feed': () => instaFeedPlugin,
  'ordersify-product-alerts': () => ordersifyProductAlertsPlugin,
  'voila-coupon-discount': () => couponAppPlugin,
  'app-force-update': () => appForceUpdatePlugin,
  // The id is the bare folder name, while the definition is called shopifyBasePlugin. Other ids
  // that merely begin with 'shopify' are plugins of their own.
  shopify: () => shopifyBasePlugin,
  'corvana-currency-switcher': () => currencySwitcherPlugin,
};

/**
 * Same shape as the table above, and no id stands in both. 'meta-fields-v2' here and 'meta-fields'
 * there are separate plugins with separate ids, so a configuration has to name the one it means.
 * The two calvetto entries likewise come from one module but lead to two definitions.
 */
const pluginRegistry = {
  'shopify-order-customize': () => orderCustomizePlugin,
  'advanced-filter-customization': () => filterCustomizationPlugin,
  'calvetto-503817': () => calvettoPlugin,
  'grennick-502648': () => grennickPlugin,
  'calvetto-staging-507294': () => PluginStaging,
  'ashvale-498135': () => ashvalePlugin,
  'firebase-analytics': () => firebaseAnalyticsPlugin,
  'corvana-developer-mode': () => developerModePlugin,
  'google-login': () => googleLoginPlugin,
  'facebook-login': () => facebookLoginPlugin,
  'sesami-booking': () => sesamiBookingPlugin,
  'corvana-workflow': () => workflowPlugin,
  'corvana-recently-viewed': () => recentlyViewedPlugin,
  nosto: () => nostoPlugin,
  'custom-project-plugin': () => customProjectPlugin,
  'corvana-ui-lib': () => uiLibPlugin,
  'custom-otp-login': () => customOtpLoginPlugin,
  gumstack: () => gumstackPlugin,
  'facebook-sdk': () => facebookSdkPlugin,
  'shopify-custom-variations': () => colourVariationsPlugin,
  'corvana-analytics': () => corvanaAnalyticsPlugin,
  'firebase-otp-login': () => firebaseOtpLoginPlugin,
  'corvana-platform-demo': () => platformDemoPlugin,
  'apple-tracking-transparency-v2': () => trackingTransparencyPlugin,
  // Comes from the shared analytics-services module, not from a plugin.ts in a folder of its own.
  // The test that compares folders with ids therefore wouldn't notice if this entry were dropped;
  // the same goes for the other plugins of that module.
  klaviyo: () => klaviyoPlugin,
  wigzo: () => wigzoPlugin,
  'in-app-review': () => inAppReviewPlugin,
  'firebase-remote-config': () => remoteConfigPlugin,
  'corvana-upsell': () => upsellPlugin,
  'stamped-reviews': () => stampedReviewsPlugin,
  'corvana-free-gift': () => freeGiftPlugin,
  'corvana-shopify-cart-limit': () => cartLimitPlugin,
  'corvana-buy-x-get-y': () => buyXGetYPlugin,
  'corvana-inject-blocks': () => injectBlocksPlugin,
  'meta-fields-v2': () => metaFieldsV2Plugin,
  // The id is spelled like the folder and like the id within the definition. The product type in
  // form.ts is spelled differently; the two are never compared, so neither should be adapted to
  // the other.
  qwickcilver: () => qwickcilverPlugin,
  'corvana-functions': () => corvanaFunctionsPlugin,
  'corvana-intercept-analytics': () => interceptAnalyticsPlugin,
  'firebase-crashlytics': () => crashlyticsPlugin,
  'custom-size-chart': () => sizeChartPlugin,
  'app-coupons-list': () => couponsListPlugin,
  'app-permissions': () => appPermissionsPlugin,
  'product-badges': () => productBadgesPlugin,
  'corvana-shopify-wishlist': () => shopifyWishlistPlugin,
  'app-exclusive-pricing': () => exclusivePricingPlugin,
  'search-history': () => searchHistoryPlugin,
  // Not the same as 'ordersify-product-alerts' in the first table: one letter separates two
  // unrelated entries.
  orderify: () => orderifyPlugin,
  'deep-linking': () => deepLinkingPlugin,
  'product-extra-fields': () => productExtraFieldsPlugin,
  'corvana-language-parser': () => languageParserPlugin,
};

/**
 * Kept apart because registerInstalledPackages registers it in a call of its own. Its keys are the
 * folder names under extensions, with two exceptions: 'plugin-unboxd' carries a prefix that its
 * folder lacks, and 'contlo' comes from elsewhere.
 */
const installedExtensions = {
  appsflyer: () => appsflyerPlugin,
  'cart-progress-bar': () => cartProgressBarPlugin,
  clevertap: () => clevertapPlugin,
  // Defined in analytics-services beside klaviyo and wigzo, yet registered with the extensions. It
  // is therefore unknown until registerInstalledPackages has run.
  contlo: () => contloPlugin,
  'countdown-timer': () => countdownTimerPlugin,
  'curated-combinations': () => curatedCombinationsPlugin,
  findify: () => findifyPlugin,
  'go-kwik-checkout': () => oneClickCheckoutPlugin,
  'home-float-button': () => floatButtonPlugin,
  'in-app-notification-modal': () => notificationModalPlugin,
  'lucent-simple-otp': () => lucentPlugin,
  'pdp-bundle': () => pdpBundlePlugin,
  'plugin-unboxd': () => unboxdPlugin,
  'product-bundles': () => productBundlesPlugin,
  'reorder-items': () => reorderItemsPlugin,
  'sticky-slider': () => stickySliderPlugin,
  'wishlist-product-scroller': () => wishlistScrollerPlugin,
};

/**
 * Makes the plugins known and starts two of them at once, the UI library and the crash log,
 * without going through the plugin store. A configuration may name either of these again, so their
 * activate has to bear a second call; registry.test.ts does this with the crash log and expects
 * each event there once.
 */
export function registerPlugins(): void {
  // Done here and not left to the plugin's activation, so this runs even for a shop whose
  // configuration doesn't name cm-commerce.
  registerCmCommercePages();
  // Likewise independent of whether insta-feed is activated.
  registerInstaFeedAction();
  // The two tables share no id, so neither call replaces an entry of the other.
  registerPluginTable(legacyPluginRegistry);
  registerPluginTable(pluginRegistry);
  // Pages and hooks of the store may name these under any configuration.
  corvana.actions.registerActions({LOGIN_USER_VIA_GOOGLE, LOGIN_USER_VIA_FACEBOOK});
  // Settings are empty because no configuration is at hand yet; the plugin must work with its
  // defaults.
  uiLibPlugin.activate({id: uiLibPlugin.id, settings: {}});
  // Whatever the configuration says: the app may crash before that has come.
  crashlyticsPlugin.activate({id: crashlyticsPlugin.id, settings: {}});
}

/** Themes and extensions that ship as packages of their own. They come after the default theme, whose names they may take. */
export function registerInstalledPackages(): void {
  // Starts nothing itself, unlike registerPlugins: an extension runs only once something activates
  // it by its id.
  registerPluginTable(installedExtensions);
}
