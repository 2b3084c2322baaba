import type {addresses} from './addresses';
import {buildSettings} from './build';

/** Journeys name their shop before the page loads; otherwise the one of `npm start` serves. */
function localShopAddress(): string {
  const {velmoraShop} = globalThis as {velmoraShop?: string};
  return velmoraShop || process.env.EXPO_PUBLIC_SHOP || 'http://localhost:4010';
}

/** What a switch of the local shop changes: journeys name it before the page loads, the shop's own page leaves it in a cookie. */
function switchedSettings(): object {
  const {velmoraSettings, document} = globalThis as {velmoraSettings?: object; document?: {cookie: string}};
  const left = /(?:^|; )velmora-settings=([^;]+)/.exec(document?.cookie ?? '')?.[1];
  return velmoraSettings ?? (left ? JSON.parse(decodeURIComponent(left)) : {});
}

export function localAddresses(shop: string): typeof addresses {
  return {
    URL: shop,
    projectApiBaseUrl: `${shop}/svc/project`,
    eventServiceBaseUrl: `${shop}/svc/events`,
    helperServiceBaseUrl: `${shop}/svc/helper`,
    storeServiceBaseUrl: `${shop}/svc/store`,
    staticPagesBaseUrl: `${shop}/svc/static`,
    shopBackendBaseUrl: `${shop}/svc/backend`,
    petNameBaseUrl: `${shop}/svc/backend`,
    // The local shop's other name, as a store has one below myshopify.com.
    shopifyAdminGraphqlUrl: `${shop.replace('//localhost', '//127.0.0.1')}/admin/api/2024-07/graphql.json`,
    deliveryPromiseBaseUrl: `${shop}/svc/promise`,
    mapsBaseUrl: `${shop}/svc/maps`,
    ipGeolocationUrl: `${shop}/svc/ip`,
    referralServiceBaseUrl: `${shop}/svc/other`,
    logSinkUrl: `${shop}/svc/log`,
    oneTimeCodeBaseUrl: `${shop}/svc/codes`,
    oneClickBaseUrl: `${shop}/svc/other`,
    oneClickSandboxBaseUrl: `${shop}/svc/other`,
    paymentGatewayBaseUrl: `${shop}/svc/gateway`,
    nostoBaseUrl: `${shop}/svc/other`,
    orderEditorBaseUrl: `${shop}/svc/other`,
    searchBaseUrl: `${shop}/svc/search`,
    searchRecommendationsBaseUrl: `${shop}/svc/search`,
    searchTrackerBaseUrl: `${shop}/svc/search`,
    findifyBaseUrl: `${shop}/svc/other/findify`,
    looxWidgetBaseUrl: `${shop}/svc/reviews/loox`,
    cmCommerceBaseUrl: `${shop}/svc/reviews/cm-commerce`,
    sezzleWidgetBaseUrl: `${shop}/svc/other/sezzle`,
    sezzleHelpBaseUrl: `${shop}/svc/other/sezzle`,
    currencyRatesUrl: `${shop}/svc/other/rates`,
    orderEaseBaseUrl: `${shop}/svc/other/order-ease`,
    instaFeedBaseUrl: `${shop}/svc/other/insta`,
    ordersifyBaseUrl: `${shop}/svc/other/ordersify`,
    otherServicesBaseUrl: `${shop}/svc/other`,
  };
}

/** The built-in settings with the local shop in place of every outside service. */
export function localSettings(shop = localShopAddress()): typeof buildSettings {
  return {
    ...buildSettings,
    ...localAddresses(shop),
    myshopifyDomain: 'velmora.myshopify.com',
    reviewsPublicToken: 'velmora-reviews',
    fallbackSearchSiteKey: 'development-search-site',
    framed_hosts: [shop.replace(/^https?:\/\//, '')],
    ...switchedSettings(),
  };
}
