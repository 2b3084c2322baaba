/*
 * Assembles one Hono app from a sub-app for each feature and returns it to the caller. The
 * factories that take the shop context are handed the same object, so their handlers work on one
 * shared shop. Hono runs matching handlers in the order of registration, so where two sub-apps
 * answer the same method and path, the one mounted earlier wins.
 */
import {Hono} from 'hono';
import type {ShopContext} from '../types';
import {addressRoutes} from './addresses';
import {bookingRoutes} from './bookings';
import {buyAgainRoutes} from './buy-again';
import {categoryChipRoutes} from './category-chips';
import {feeRoutes} from './fees';
import {giftRoutes} from './gifts';
import {offerRoutes} from './offers';
import {onboardingRoutes} from './onboarding';
import {orderRoutes} from './orders/routes';
import {paymentMethodRoutes} from './payment-methods';
import {petRoutes} from './pets';
import {pharmacyRoutes} from './pharmacy';
import {placeOrderRoutes} from './place-orders';
import {productRoutes} from './products';
import {returnRoutes} from './returns/routes';
import {savedCheckoutRoutes} from './saved-checkouts';
import {vetRoutes} from './vets';

/** The shop's own backend, one file a feature. No request carries a sign-in; most answers stand under `response`. */
export function backendRoutes(shop: ShopContext) {
  const routes = new Hono();
  // Both calls get an empty object; whatever was posted is not read.
  routes.on('POST', ['/webhook/nudge', '/app/errorLogs'], (context) => context.json({}));
  routes.route('/', productRoutes(shop));
  routes.route('/', pharmacyRoutes(shop));
  routes.route('/', feeRoutes());
  routes.route('/', offerRoutes(shop));
  routes.route('/', giftRoutes(shop));
  routes.route('/', categoryChipRoutes());
  routes.route('/', buyAgainRoutes(shop));
  // The prefix goes before the paths that these routes declare. It is not theirs alone: vetRoutes,
  // mounted at the root, spells out a path under /customer itself.
  routes.route('/customer', addressRoutes(shop));
  routes.route('/', onboardingRoutes());
  routes.route('/', petRoutes(shop));
  routes.route('/', vetRoutes(shop));
  routes.route('/', paymentMethodRoutes(shop));
  routes.route('/', placeOrderRoutes(shop));
  routes.route('/', savedCheckoutRoutes(shop));
  routes.route('/', bookingRoutes(shop));
  routes.route('/', orderRoutes(shop));
  routes.route('/self-serve', returnRoutes(shop));
  return routes;
}
