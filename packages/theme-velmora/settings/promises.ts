/**
 * What the shop promises, in rupees. The amounts differ, so each says where it counts. The local shop keeps to them; what a real
 * store charges is set there.
 */

export const FREE_DELIVERY_FROM = {
  /** The cart's fee and progress bar and the onboarding pages, as long as the shop's configuration names no other amount. */
  settings: 600,
  /** The cart's fee, where the configuration has an amount that cannot be read, or none. */
  withoutSetting: 699,
  /** The terms on product pages. */
  productPages: 599,
};

export const PAY_ON_DELIVERY_FROM = {
  /** The terms on product pages and beside the way to pay, and what the settings ask the backend to go by. */
  terms: 700,
  /** The app's own list of ways to pay, where the backend sends none. */
  withoutBackend: 699,
};

/** For all of these. */
export const PAY_ON_DELIVERY_UP_TO = 5000;
