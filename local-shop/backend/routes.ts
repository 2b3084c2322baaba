import {Hono} from 'hono';
import type {ShopContext} from '../types';
import {addressRoutes} from './addresses';
import {buyAgainRoutes} from './buy-again';
import {categoryChipRoutes} from './category-chips';
import {feeRoutes} from './fees';
import {giftRoutes} from './gifts';
import {offerRoutes} from './offers';
import {petRoutes} from './pets';
import {pharmacyRoutes} from './pharmacy';
import {productRoutes} from './products';

/** The shop's own backend, one file a feature. No request carries a sign-in; most answers stand under `response`. */
export function backendRoutes(shop: ShopContext) {
  const routes = new Hono();
  routes.on('POST', ['/webhook/nudge', '/app/errorLogs'], (context) => context.json({}));
  routes.route('/', productRoutes(shop));
  routes.route('/', pharmacyRoutes(shop));
  routes.route('/', feeRoutes());
  routes.route('/', offerRoutes(shop));
  routes.route('/', giftRoutes(shop));
  routes.route('/', categoryChipRoutes());
  routes.route('/', buyAgainRoutes(shop));
  routes.route('/customer', addressRoutes(shop));
  routes.route('/', petRoutes(shop));
  return routes;
}
