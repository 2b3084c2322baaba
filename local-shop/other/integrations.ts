/** Small outside services that optional plugins talk to. */
import {Hono} from 'hono';
import type {ShopContext} from '../types';
import {standInPage} from '../web/stand-in-page';

/**
 * What one rupee is worth in each currency: 1000 rupees are 1000 * 0.012 = 12 USD.
 */
const RATES_OF_RUPEE = {INR: 1, USD: 0.012, AED: 0.044};
/**
 * Only chooses the products; the feed shows them in the order of the shop's own list, not of this
 * one.
 */
const POSTS = ['glow-ball', 'kosimo-cloud-bed', 'tug-rope', 'trail-harness', 'brisko-chicken', 'miolo-purr-bed'];
/**
 * Checked in this order, and the answer names just the first that is missing.
 */
const ALERT_FIELDS = ['shop', 'email', 'product_id', 'variant_id'];

function orderEaseRoutes({world, now}: ShopContext) {
  return new Hono().get('/reorder/:store/:order', standInPage('Order again')).get('/order/cancel/:store/:order', (context) => {
    const order = world.orders.find(({id}) => String(id) === context.req.param('order'));
    if (!order) return context.json({message: 'No such order'}, 404);
    // One parcel that has left is enough to refuse, and so is an earlier cancellation, so a second
    // call gets 409 and the first time of cancelling stays. An order without parcels can be
    // cancelled.
    if (order.cancelledAt || order.shipments.some(({shippedAt}) => shippedAt)) {
      return context.json({message: 'This order can no longer be cancelled'}, 409);
    }
    order.cancelledAt = now();
    // The parcels carry a status of their own and have to follow the order, or they would still
    // look as if they were on their way.
    for (const shipment of order.shipments) shipment.status = 'Cancelled';
    return context.json({cancelled: true});
  });
}

export function integrationRoutes(shop: ShopContext) {
  return new Hono()
    .route('/order-ease', orderEaseRoutes(shop))
    .get('/loyaltylion', standInPage('Your reward coins'))
    .get('/rates', (context) =>
      context.req.query('currency') === 'INR'
        ? context.json({rates: RATES_OF_RUPEE})
        : context.json({message: 'Unknown currency'}, 400),
    )
    .get('/sezzle/v2/config/:merchant', (context) =>
      context.json({
        maxPrice: 8000,
        isDynamicModal: true,
        priceLimit: 5000,
        promotion: {text: '₹100 off your first order with Sezzle'},
      }),
    )
    .get('/sezzle/support/solutions/:article', standInPage('Paying in four parts'))
    .get('/insta/p/:post', standInPage('A post'))
    .get('/insta/feed/v4', (context) => {
      if (!context.req.query('account')) return context.json({message: 'An account is needed'}, 400);
      const {origin} = new URL(context.req.url);
      const shown = shop.world.products.filter(({handle}) => POSTS.includes(handle));
      // The last picture of a product serves as its post, and the product's id doubles as the id
      // of the post in the link.
      const data = shown.map(({id, title, pictures}) => ({
        id,
        caption: title,
        image: `${origin}/cdn/shop/files/${pictures.at(-1)?.file}`,
        link: `${origin}/svc/other/insta/p/${id}`,
      }));
      return context.json({data});
    })
    .post('/ordersify/proxy/notification', async (context) => {
      // A body that cannot be read becomes an empty alert, which ends in the 422 below with "shop
      // is needed".
      const alert = (await context.req.json().catch(() => null)) ?? {};
      // Empty text and 0 count as missing too.
      const missing = ALERT_FIELDS.find((field) => !alert[field]);
      if (missing) return context.json({message: `${missing} is needed`}, 422);
      shop.tell(`${alert.email} will be told when ${alert.product_title} is back`);
      return context.json({subscribed: true});
    });
}
