/*
 * Assembles one Hono app from many smaller ones, each mounted under a prefix. A request passes the
 * CORS handler and the given middleware, then goes to the routes in the order in which they were
 * added, and the first that answers ends the search. Several groups share '/svc', '/svc/other' or
 * the root, so their order decides whenever two patterns fit the same path. What none of them
 * answers gets a 404 in JSON.
 */
import {readFileSync} from 'node:fs';
import path from 'node:path';
import {Hono, type MiddlewareHandler} from 'hono';
import {cors} from 'hono/cors';
import {adminRoutes} from './around/admin';
import {codeRoutes} from './around/codes';
import {deliveryDateRoutes} from './around/delivery-dates';
import {gatewayRoutes} from './around/gateway';
import {identityRoutes} from './around/identity';
import {ipLocationRoutes, mapsRoutes} from './around/maps';
import {reportRoutes} from './around/reports';
import {searchRoutes} from './around/search/routes';
import {backendRoutes} from './backend/routes';
import {fileRoutes} from './catalogue/files';
import {accountDeletion, helperRoutes} from './helper/routes';
import {couponAppRoutes} from './other/coupon-app';
import {integrationRoutes} from './other/integrations';
import {nostoRoutes} from './other/nosto';
import {pincodeRoutes} from './other/pincodes';
import {referralRoutes} from './other/referral';
import {saleListRoutes} from './other/sale-list';
import {storefrontRoutes} from './storefront/routes';
import type {ShopContext} from './types';
import {accountRoutes} from './web/account';
import {appointmentPageRoutes} from './web/appointments';
import {checkoutRoutes} from './web/checkout';
import {contentRoutes} from './web/content';
import {oneClickRoutes} from './web/one-click';
import {orderPageRoutes} from './web/order';
import {otherShopPageRoutes} from './web/other-shops';
import {petPageRoutes} from './web/pet-pages';
import {reviewPageRoutes, reviewServiceRoutes} from './web/reviews';
import {standInPage} from './web/stand-in-page';
import {trackingPageRoutes} from './web/tracking';
import {vetPageRoutes} from './web/vet';

/** Every outside service of the app under one address; the store itself owns the root. */
export function shopRoutes(shop: ShopContext, project: Hono, middleware: MiddlewareHandler) {
  const app = new Hono();
  // This must come before the routes, since Hono runs handlers in the order of registration. CORS
  // stands first and answers preflight requests itself, so these do not reach `middleware`.
  // Browsers may keep a preflight answer for 600 seconds, and the exposed header is one that
  // scripts could not read otherwise.
  app.use(
    '*',
    cors({
      origin: '*',
      allowMethods: ['GET', 'POST', 'PUT', 'DELETE'],
      exposeHeaders: ['x-shopify-api-deprecated-reason'],
      maxAge: 600,
    }),
    middleware,
  );

  // The caller builds `project`. Mounting copies the routes it has at this moment, so they have to
  // be registered before this call.
  app.route('/svc/project', project);
  // Accepts whatever is posted and keeps nothing: the answer is an empty object with status 200.
  app.post('/svc/events/*', (context) => context.json({}));
  app.route('/svc/helper', helperRoutes(shop));
  app.route('/svc/backend', backendRoutes(shop));
  app.route('/svc/promise', deliveryDateRoutes(shop));
  // Reports and search share the bare prefix '/svc', so on a path that both would match, reports
  // answer first.
  app.route('/svc', reportRoutes());
  app.route('/svc', searchRoutes(shop));
  app.route('/admin/api', adminRoutes(shop));
  app.route('/svc/static', reviewPageRoutes(shop));
  app.route('/svc/reviews', reviewServiceRoutes(shop));
  app.route('/svc/other', integrationRoutes(shop));
  app.route('/svc/codes', codeRoutes(shop));
  app.route('/svc/static', appointmentPageRoutes(shop));
  app.route('/svc/other', nostoRoutes(shop));
  app.get('/svc/other/order-editor/*', standInPage('Edit your order'));
  app.get('/svc/other/video-call', standInPage('Video call'));
  // Mounted at the root, so these routes spell out their whole paths themselves.
  app.route('/', identityRoutes(shop));
  app.route('/svc/other', oneClickRoutes(shop));
  app.route('/svc/gateway', gatewayRoutes(shop));
  app.route('/svc/store', accountDeletion(shop));
  app.route('/svc/other', saleListRoutes(shop));
  app.route('/svc/other', referralRoutes());
  app.route('/svc/other', pincodeRoutes(shop));
  app.route('/svc/maps', mapsRoutes());
  app.route('/', ipLocationRoutes());
  app.route('/svc/other', couponAppRoutes(shop));

  app.route('/cdn/shop/files', fileRoutes());
  // The file is read anew for each request, so a changed script is served without a restart. Its
  // path starts from the folder of this module, not from the working directory.
  app.get('/web/frame.js', (context) =>
    context.body(readFileSync(path.join(__dirname, 'web/frame.js'), 'utf8'), 200, {'content-type': 'text/javascript'}),
  );
  // These groups share the root and come after the prefixed ones, so a wide pattern in one of them
  // cannot take a path that an earlier route answers. Among themselves the order counts too, with
  // `contentRoutes` last.
  app.route('/', storefrontRoutes(shop));
  app.route('/', checkoutRoutes(shop));
  app.route('/', orderPageRoutes(shop));
  app.route('/', trackingPageRoutes(shop));
  app.route('/', vetPageRoutes(shop));
  app.route('/', accountRoutes(shop));
  app.route('/', petPageRoutes(shop));
  app.route('/', otherShopPageRoutes(shop));
  app.route('/', contentRoutes(shop));

  // Names method and path, so that a forgotten route shows itself: 'Nothing answers GET /nowhere'.
  app.notFound((context) => context.json({message: `Nothing answers ${context.req.method} ${context.req.path}`}, 404));
  return app;
}
