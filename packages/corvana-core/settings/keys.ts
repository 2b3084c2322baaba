/** Keys to outside services. They stand apart from the built-in settings, which every page template can read. Never log or store one. */
export interface ServiceKeys {
  shopifyAdminAccessToken?: string;
  ipGeolocationApiKey?: string;
  logSinkToken?: string;
  engagementApiKey?: string;
  mapsApiKey?: string;
  paymentGatewayKeyId?: string;
}

let keys: ServiceKeys = {};

export function adoptKeys(given: ServiceKeys): void {
  keys = given;
}

/** Absent where the build was given none. */
export const serviceKey = (name: keyof ServiceKeys): string | undefined => keys[name] || undefined;
