export const SHOP_ADDRESS = 'https://velmora.example';
export const BACKEND_ADDRESS = 'https://backend.velmora.example';

/** Where the services of the live shop are reached. `local.ts` puts the local shop in their place. */
export const addresses = {
  /** The shop's own store and web site. */
  URL: SHOP_ADDRESS,
  /** Configuration, pages and menu: each project has a host of its own. No "v2" may stand in it. */
  projectApiBaseUrl: 'https://{projectId}.projects.velmora.example',
  eventServiceBaseUrl: 'https://events.velmora.example',
  helperServiceBaseUrl: 'https://helper.velmora.example',
  /** Deletes accounts. */
  storeServiceBaseUrl: 'https://store.velmora.example',
  staticPagesBaseUrl: 'https://static.velmora.example',
  shopBackendBaseUrl: BACKEND_ADDRESS,
  shopifyAdminGraphqlUrl: `${SHOP_ADDRESS}/admin/api/2024-07/graphql.json`,
  deliveryPromiseBaseUrl: 'https://promise.velmora.example',
  mapsBaseUrl: 'https://maps.velmora.example',
  ipGeolocationUrl: 'https://ip.velmora.example',
  referralServiceBaseUrl: 'https://referral.velmora.example',
  logSinkUrl: 'https://log.velmora.example',
  oneTimeCodeBaseUrl: 'https://codes.velmora.example',
  paymentGatewayBaseUrl: 'https://gateway.velmora.example',
  nostoBaseUrl: 'https://nosto.velmora.example',
  orderEditorBaseUrl: 'https://order-editor.velmora.example',
  searchBaseUrl: 'https://search.velmora.example',
  reviewsBaseUrl: 'https://reviews.velmora.example',
  otherServicesBaseUrl: 'https://other.velmora.example',
};
