/*
 * Collects what each extension was set to into one object, which the built-in settings carry under
 * `extensions`. Entries without settings of their own hold just `__blank: true`. Two values come
 * from elsewhere: the amount of the cart's progress bar is the theme's free-delivery limit turned
 * into text, and the rows of "deep-linking" are those of `deep-links.ts`. All of it is put
 * together once, when the module loads.
 */
import {FREE_DELIVERY_FROM} from '#/theme-velmora/settings/promises';
import {redirectUrls} from './deep-links';

/**
 * Both entries for Apple's tracking question, the first and the "v2", take this text, so an edit
 * here changes the two together.
 */
const TRACKING_MESSAGE = 'Your data is used to show you offers that fit your pet.';

/** The settings of each installed extension when the app was built; switches are booleans here. */
export const extensions = {
  'advanced-filter-customization': {__blank: true},
  'advanced-styles': {__blank: true},
  'app-branding': {font_family_group: {}},
  'app-coupons-list': {__blank: true},
  'app-force-update': {__blank: true},
  'app-only-coupons': {couponPrefix: 'APP', couponSufix: '123456'},
  'app-permissions': {__blank: true},
  'app-settings': {
    app_force_login: false,
    centeredToolbarTitle: false,
    disable_deeplink_fallback: false,
    disable_drawer_gesture: false,
    disable_safe_area_view: false,
    disable_webview_hardaware_accelaration: false,
    enable_bottom_bar_handler: false,
    enable_custom_splash: true,
    enable_deeplink_timeout: false,
    enable_header_icon_handler: false,
    enable_onboarding_screen: true,
    enable_scroll_percentage: false,
    enable_secure_storage: false,
    enable_top_bar_handler: false,
    global_disable_fast_image: false,
    hide_drawer_menu: false,
    image_switcher_debug_mode: false,
  },
  'apple-tracking-transparency': {message: TRACKING_MESSAGE},
  'apple-tracking-transparency-v2': {message: TRACKING_MESSAGE},
  'corvana-analytics': {__blank: true},
  'corvana-block-analytics': {__blank: true},
  'corvana-developer-mode': {__blank: true},
  'corvana-free-gift': {__blank: true},
  'corvana-inject-blocks': {__blank: true},
  'corvana-themes': {__blank: true},
  'build-properties': {__blank: true},
  'cart-progress-bar': {cartConditionAmount: String(FREE_DELIVERY_FROM.settings)},
  'deep-linking': {redirect_urls: redirectUrls},
};
