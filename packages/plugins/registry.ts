/** The plugins that the app carries. Which of them run, and in which order, is told by the shop's configuration. */

import {registerPlugin} from '#/corvana-core/plugins/plugins';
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
import {clientShopPlugins, customProjectPlugin} from './custom-project-plugin/plugin';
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

const legacyPluginRegistry = [
  loyaltylionPlugin,
  membershipLoyaltyPlugin,
  appOnlyCouponsPlugin,
  judgemeReviewsPlugin,
  cmCommercePlugin,
  looxReviewsPlugin,
  metaFieldsPlugin,
  growavePlugin,
  multipassPlugin,
  orderEasePlugin,
  sezzleInPlugin,
  advancedStylesPlugin,
  instaFeedPlugin,
  ordersifyProductAlertsPlugin,
  couponAppPlugin,
  appForceUpdatePlugin,
  shopifyBasePlugin,
  currencySwitcherPlugin,
];

const pluginRegistry = [
  orderCustomizePlugin,
  filterCustomizationPlugin,
  ...clientShopPlugins,
  firebaseAnalyticsPlugin,
  developerModePlugin,
  googleLoginPlugin,
  facebookLoginPlugin,
  sesamiBookingPlugin,
  workflowPlugin,
  recentlyViewedPlugin,
  nostoPlugin,
  customProjectPlugin,
  uiLibPlugin,
  customOtpLoginPlugin,
  gumstackPlugin,
  facebookSdkPlugin,
  colourVariationsPlugin,
  corvanaAnalyticsPlugin,
  firebaseOtpLoginPlugin,
  platformDemoPlugin,
  trackingTransparencyPlugin,
  klaviyoPlugin,
  wigzoPlugin,
  inAppReviewPlugin,
  remoteConfigPlugin,
  upsellPlugin,
  stampedReviewsPlugin,
  freeGiftPlugin,
  cartLimitPlugin,
  buyXGetYPlugin,
  injectBlocksPlugin,
  metaFieldsV2Plugin,
  qwickcilverPlugin,
  corvanaFunctionsPlugin,
  interceptAnalyticsPlugin,
  crashlyticsPlugin,
  sizeChartPlugin,
  couponsListPlugin,
  appPermissionsPlugin,
  productBadgesPlugin,
  shopifyWishlistPlugin,
  exclusivePricingPlugin,
  searchHistoryPlugin,
  orderifyPlugin,
  deepLinkingPlugin,
  productExtraFieldsPlugin,
  languageParserPlugin,
];

const installedExtensions = [
  appsflyerPlugin,
  cartProgressBarPlugin,
  clevertapPlugin,
  contloPlugin,
  countdownTimerPlugin,
  curatedCombinationsPlugin,
  findifyPlugin,
  oneClickCheckoutPlugin,
  floatButtonPlugin,
  notificationModalPlugin,
  lucentPlugin,
  pdpBundlePlugin,
  unboxdPlugin,
  productBundlesPlugin,
  reorderItemsPlugin,
  stickySliderPlugin,
  wishlistScrollerPlugin,
];

export function registerPlugins(): void {
  registerCmCommercePages();
  registerInstaFeedAction();
  for (const plugin of [...legacyPluginRegistry, ...pluginRegistry]) registerPlugin(plugin);
  // Pages and hooks of the store may name these under any configuration.
  corvana.actions.registerActions({LOGIN_USER_VIA_GOOGLE, LOGIN_USER_VIA_FACEBOOK});
  uiLibPlugin.activate({id: uiLibPlugin.id, settings: {}});
  // Whatever the configuration says: the app may crash before that has come.
  crashlyticsPlugin.activate({id: crashlyticsPlugin.id, settings: {}});
}

/** Themes and extensions that ship as packages of their own. They come after the default theme, whose names they may take. */
export function registerInstalledPackages(): void {
  for (const extension of installedExtensions) registerPlugin(extension);
}
