export const SHOP_ADDRESS = process.env.EXPO_PUBLIC_SHOP_ADDRESS || 'https://velmora.example';
export const BACKEND_ADDRESS = process.env.EXPO_PUBLIC_BACKEND_ADDRESS || 'https://backend.velmora.example';

/**
 * Where the services of the live shop are reached: `.env.example` lists what a build can be given. A host that ends in
 * ".example" belongs to nobody, so what is meant for a service without an address reaches nobody. `local.ts` puts the local
 * shop in the place of them all.
 */
export const addresses = {
  /** The shop's own store and web site. */
  URL: SHOP_ADDRESS,
  /** Configuration, pages and menu: each project has a host of its own. No "v2" may stand in it. */
  projectApiBaseUrl: process.env.EXPO_PUBLIC_PROJECT_ADDRESS || 'https://{projectId}.projects.velmora.example',
  eventServiceBaseUrl: process.env.EXPO_PUBLIC_EVENTS_ADDRESS || 'https://events.velmora.example',
  helperServiceBaseUrl: process.env.EXPO_PUBLIC_HELPER_ADDRESS || 'https://helper.velmora.example',
  /** Deletes accounts. */
  storeServiceBaseUrl: process.env.EXPO_PUBLIC_ACCOUNT_DELETION_ADDRESS || 'https://store.velmora.example',
  staticPagesBaseUrl: process.env.EXPO_PUBLIC_STATIC_PAGES_ADDRESS || 'https://static.velmora.example',
  shopBackendBaseUrl: BACKEND_ADDRESS,
  /** Keeps the pet's name that an address form asks for. */
  petNameBaseUrl: process.env.EXPO_PUBLIC_PET_NAME_ADDRESS || BACKEND_ADDRESS,
  /** A store's own domain only redirects what is meant for its Admin API, and a POST is lost on the way. */
  shopifyAdminGraphqlUrl: `https://${process.env.EXPO_PUBLIC_MYSHOPIFY_DOMAIN || 'admin.velmora.example'}/admin/api/2024-07/graphql.json`,
  referralServiceBaseUrl: process.env.EXPO_PUBLIC_REFERRAL_ADDRESS || 'https://referral.velmora.example',
  nostoBaseUrl: process.env.EXPO_PUBLIC_NOSTO_ADDRESS || 'https://nosto.velmora.example',
  orderEditorBaseUrl: process.env.EXPO_PUBLIC_ORDER_EDITOR_ADDRESS || 'https://order-editor.velmora.example',
  deliveryPromiseBaseUrl: process.env.EXPO_PUBLIC_DELIVERY_DATES_ADDRESS || 'https://promise.velmora.example',
  mapsBaseUrl: process.env.EXPO_PUBLIC_MAPS_ADDRESS || 'https://maps.velmora.example',
  ipGeolocationUrl: process.env.EXPO_PUBLIC_IP_LOCATION_ADDRESS || 'https://ip.velmora.example',
  logSinkUrl: process.env.EXPO_PUBLIC_LOG_SINK_ADDRESS || 'https://log.velmora.example',
  oneTimeCodeBaseUrl: process.env.EXPO_PUBLIC_ONE_TIME_CODES_ADDRESS || 'https://codes.velmora.example',
  oneClickBaseUrl: process.env.EXPO_PUBLIC_ONE_CLICK_ADDRESS || 'https://one-click.velmora.example',
  oneClickSandboxBaseUrl: process.env.EXPO_PUBLIC_ONE_CLICK_SANDBOX_ADDRESS || 'https://sandbox.one-click.velmora.example',
  /** Only the gateway's stand-in asks here. */
  paymentGatewayBaseUrl: 'https://gateway.velmora.example',
  /** The search provider. Without it the store answers searches and lists. */
  searchBaseUrl: process.env.EXPO_PUBLIC_SEARCH_ADDRESS || '',
  otherServicesBaseUrl: process.env.EXPO_PUBLIC_OTHER_SERVICES_ADDRESS || 'https://other.velmora.example',
  searchRecommendationsBaseUrl:
    process.env.EXPO_PUBLIC_SEARCH_RECOMMENDATIONS_ADDRESS || 'https://recommendations.velmora.example',
  searchTrackerBaseUrl: process.env.EXPO_PUBLIC_SEARCH_TRACKER_ADDRESS || 'https://tracker.velmora.example',
  findifyBaseUrl: process.env.EXPO_PUBLIC_FINDIFY_ADDRESS || 'https://findify.velmora.example',
  looxWidgetBaseUrl: process.env.EXPO_PUBLIC_LOOX_ADDRESS || 'https://loox.velmora.example',
  cmCommerceBaseUrl: process.env.EXPO_PUBLIC_CM_COMMERCE_ADDRESS || 'https://cm-commerce.velmora.example',
  sezzleWidgetBaseUrl: process.env.EXPO_PUBLIC_SEZZLE_ADDRESS || 'https://sezzle.velmora.example',
  sezzleHelpBaseUrl: process.env.EXPO_PUBLIC_SEZZLE_HELP_ADDRESS || 'https://sezzle-help.velmora.example',
  currencyRatesUrl: process.env.EXPO_PUBLIC_CURRENCY_RATES_ADDRESS || 'https://rates.velmora.example',
  orderEaseBaseUrl: process.env.EXPO_PUBLIC_ORDER_EASE_ADDRESS || 'https://order-ease.velmora.example',
  instaFeedBaseUrl: process.env.EXPO_PUBLIC_INSTA_FEED_ADDRESS || 'https://feed.velmora.example',
  ordersifyBaseUrl: process.env.EXPO_PUBLIC_ORDERSIFY_ADDRESS || 'https://alerts.velmora.example',
};
