/**
 * The settings that are built into the app. They reach it through `adoptBuildConfig` at start and are readable by every
 * page template, so nothing secret belongs here. Top-level switches are the texts "1" and "0".
 */
import {MAIN_BUTTON_IN_SETTINGS} from '#/theme-velmora/design/button-colour';
import app from '../app.json';
import {addresses, SHOP_ADDRESS} from './addresses';
import {extensions} from './extensions';
import {theme} from './theme';

const VERSION = process.env.EXPO_PUBLIC_APP_VERSION || '1.0.0';

const WHITE = '#ffffff';
const TEXT = '#2b2b2b';

export const buildSettings = {
  ...addresses,

  project_id: process.env.EXPO_PUBLIC_PROJECT_ID || '1001',
  appname: 'Velmora',
  package_name: process.env.EXPO_PUBLIC_APP_ID || 'com.velmora.app',
  /** Links that begin with it open the app. */
  app_scheme: app.expo.scheme,
  app_version: VERSION,
  app_version_name: VERSION,
  app_version_code: process.env.EXPO_PUBLIC_APP_BUILD || '4000',
  sdk_id: 'velmora',
  sdk_version: '1.0.0',
  template_tag: 'theme-velmora',
  template_branch: 'main',
  template_version: '1.0.0',
  api_key: '',
  firebase_client_id: process.env.EXPO_PUBLIC_GOOGLE_CLIENT_ID || '',
  /** Pictures of the rows on the login page; built-in drawings while empty. */
  phoneLoginIconUrl: '',
  googleLoginIconUrl: '',
  facebookLoginIconUrl: '',
  firebase_reversed_client_id: '',
  /** By these the review service knows the shop. The token only reads, and stands on the web site too. */
  myshopifyDomain: process.env.EXPO_PUBLIC_MYSHOPIFY_DOMAIN || '',
  reviewsPublicToken: process.env.EXPO_PUBLIC_REVIEWS_TOKEN || '',

  toolbar_color: WHITE,
  toolbar_text_color: '#4a4a4a',
  statusBarColor: WHITE,
  in_app_page_background_color: WHITE,
  primary_button_color: MAIN_BUTTON_IN_SETTINGS,
  primary_button_text_color: WHITE,
  secondary_button_color: '#fff1e5',
  secondary_button_text_color: '#b45200',
  register_button_color: MAIN_BUTTON_IN_SETTINGS,
  splash_color: WHITE,
  drawer_header_title_color: TEXT,

  defaultLanguage: 'en',
  splash_screen_timeout: '500',
  open_category_id: '0',
  register_in_webview_url: '#',
  /** The search provider's site; it serves when the theme's settings name none. */
  fallbackSearchSiteKey: process.env.EXPO_PUBLIC_SEARCH_SITE_KEY || '',
  /** In the browser, pages of other hosts open in a tab of their own: most sites forbid frames. */
  framed_hosts: [] as string[],
  /** The browser's map: "https://…/{z}/{x}/{y}.png" and its supplier's credit line. Without them it draws plain streets. */
  map_tile_url: process.env.EXPO_PUBLIC_MAP_TILES || '',
  map_tile_credit: process.env.EXPO_PUBLIC_MAP_CREDIT || '',
  /** Beside the shop and its backend, whose pages may learn the customer's number and phone, send actions and take payments. */
  trusted_web_origins: [] as string[],
  /** Shown by the payment gateway, and while a cart comes in by a link. Empty: the gateway shows none, the app its own. */
  shop_logo_url: process.env.EXPO_PUBLIC_LOGO || '',
  /** The "live" sign on the home page's tile of an active order. Empty: the app's own. */
  order_tile_image_url: '',
  /** The theme of the shop's web site in which an order is shown. */
  shop_theme_id: process.env.EXPO_PUBLIC_SITE_THEME_ID || '1',
  /** Code of a payment method → address of the small picture in its row, until the backend has sent its own list. */
  payment_method_icons: {} as Record<string, string>,
  /** The number of the app's page in Apple's store; the store gives it with the first upload. */
  app_store_id: process.env.EXPO_PUBLIC_APPLE_APP_ID || '0000000000',
  /** For inviting friends: the web site as shoppers know it, the shop's profile, and the hosts of the share pages. */
  shop_site_name: SHOP_ADDRESS.replace('https://', ''),
  instagram_profile_url: process.env.EXPO_PUBLIC_INSTAGRAM_PROFILE || 'https://www.instagram.com/velmora.example/',
  facebook_url: 'https://www.facebook.com',
  linkedin_url: 'https://www.linkedin.com',
  twitter_url: 'https://twitter.com',
  /** The host in the links that open the payment app Suyool. */
  suyoolHost: 'suyool.example',
  shopify_product_description_css: `body{color:${TEXT};font-family:sans-serif;line-height:1.5}img{height:auto;max-width:100%}`,

  show_app_title_image: '1',
  toolbar_logo_all_pages: '0',
  centered_toolbar_logo: '0',
  go_back_to_home_when_click_on_logo: '0',
  product_list_type: '1',
  show_language_switcher: '1',
  enable_currency_switcher: '0',
  hide_cart: '0',
  hide_search: '0',
  hide_wishlist: '0',
  hide_wishlist_on_topbar: '0',
  hide_login: '0',
  hide_cart_coupon: '0',
  /** What the page "ApplyGiftCard" offers. Such a code is money: it is given to a build, never kept here. */
  gift_card_code: '',
  hide_menu_button: '0',
  force_login: '0',
  grocery_mode: '0',
  image_download: '0',
  display_product_detail_buttons_in_reverse_order: '0',

  theme,
  extensions,
};
