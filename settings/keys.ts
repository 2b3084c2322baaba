import type {ServiceKeys} from '#/corvana-core/settings/keys';

/** Made up: they open nothing but the local shop. */
export const localKeys = {
  shopifyAdminAccessToken: 'local-admin-token',
  ipGeolocationApiKey: 'local-ip-key',
  logSinkToken: 'local-log-token',
  engagementApiKey: 'local-engagement-key',
  mapsApiKey: 'local-maps-key',
  paymentGatewayKeyId: 'local-gateway-key',
} satisfies Required<ServiceKeys>;
