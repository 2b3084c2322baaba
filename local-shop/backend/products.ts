/*
 * Answers the small questions that the app asks about products: metafields, policy texts, the
 * best-price badge, what to recommend after adding to the cart, and whether an order was the
 * shopper's first. Each route reads the shop's world at the time of the request and changes
 * nothing in it. The metafield routes go through needsAdminToken first; the others do not.
 */
import {type Context, Hono} from 'hono';
import {needsAdminToken} from '../around/admin';
import {valueAt} from '../catalogue/draft';
import {globalId} from '../storefront/ids';
import {findProduct, findVariant} from '../storefront/shelf';
import type {Metafield, ShopContext, World} from '../types';
import {rupees} from '../web/layout';
import {ON_DELIVERY} from './payment-methods';

/** From this share off its compare-at price, a variant is cheaper than it has been all month. */
const BEST_PRICE_FROM = 0.2;

const easyReturns = {
  modal_heading: 'Easy Return Policy',
  first_heading: '7 days to decide',
  first_content: 'Not the right fit? Ask for a return within 7 days of delivery, and we pick it up at your door.',
  second_heading: 'Quick refunds',
  second_content: 'Your money is back within 5 working days of the pickup, the way you paid it.',
};

/**
 * Has the same keys as easyReturns, since either may be sent as return_policy.
 */
const noReturns = {
  modal_heading: 'Return Policy',
  first_heading: 'This item cannot be returned',
  first_content: "For your pet's safety we never sell again what has left our care.",
  second_heading: 'Damaged or wrong?',
  second_content: 'Tell us within 48 hours of delivery, and we replace it or refund you.',
};

/**
 * Serves products and variants alike, as only their metafields matter. Each field is wrapped in a
 * node, and its value is worked out for the origin that the request came to.
 */
function metafieldsAnswer(context: Context, owner: {metafields: Metafield[]} | undefined) {
  if (!owner) return context.json({message: 'No such product'}, 404);
  const {origin} = new URL(context.req.url);
  return context.json({
    response: {metafields: owner.metafields.map((one) => ({node: {key: one.key, value: valueAt(one, origin)}}))},
  });
}

/** The tags are those of one product or of a whole cart. Nothing is recommended with toys. */
function recommendationFor({products, collections}: World, tags: unknown) {
  // Anything but a list counts as no tags.
  const sent = new Set(Array.isArray(tags) ? tags : []);
  // Takes the first product whose own tags were all sent; further tags do no harm. Tags dog, food
  // and puppy thus match a product tagged dog and food, which is how a whole cart can be sent at
  // once.
  const product = products.find(({type, tags: own}) => type !== 'Toys' && own.every((tag) => sent.has(tag)));
  const collection = collections.find(({handle}) => handle === 'recommended');
  // Empty fields mean that there is nothing to recommend.
  if (!product || !collection) return {input: '', product_tags: []};
  const pet = ['dog', 'cat', 'bird'].find((name) => product.tags.includes(name));
  // A product of type Food with the tag dog gives dog-food.
  return {input: globalId('Collection', collection.id), product_tags: [`${pet}-${product.type.toLowerCase()}`]};
}

/** What the product page and the tiles ask about a product. */
export function productRoutes(shop: ShopContext) {
  const routes = new Hono();
  const variantOf = (id: string | undefined) => findVariant(shop.world, Number(id))?.variant;

  routes.get('/product/metafields', needsAdminToken, (context) =>
    metafieldsAnswer(context, findProduct(shop.world, Number(context.req.query('id')))),
  );
  routes.get('/product/variant-metafields', needsAdminToken, (context) =>
    metafieldsAnswer(context, variantOf(context.req.query('id'))),
  );

  routes.get('/product/pdp_text', (context) => {
    // Query values are strings, so only the word true switches a text; a missing flag leaves the
    // product returnable and open to cash on delivery.
    const {isNotCodApplicable, isNonReturnable} = context.req.query();
    return context.json({
      cod_applicable_text:
        isNotCodApplicable === 'true'
          ? 'Cash on delivery is not available for this product.'
          : `Cash on delivery for orders from ${rupees(ON_DELIVERY.from)} to ${rupees(ON_DELIVERY.upTo)}`,
      default_authenticity_html:
        '<p>Velmora buys every product straight from its maker, so what reaches your pet is <b>100% authentic</b>: fresh, sealed and stored with care.</p>',
      return_policy: isNonReturnable === 'true' ? noReturns : easyReturns,
    });
  });

  routes.get('/app/get-is-best-avg-price', (context) => {
    // An unknown variant has no compare-at price, and so never counts as the best price in spite
    // of the 0 here.
    const {price = 0, compareAtPrice} = variantOf(context.req.query('variantId')) ?? {};
    // 750 instead of 1000 is a quarter off and counts; 850 is 15% off and does not.
    const isBest = compareAtPrice && 1 - price / compareAtPrice >= BEST_PRICE_FROM;
    // The 400 is only a field of the body; the HTTP status is 200 both ways.
    return context.json(isBest ? {code: 200, message: 'Lowest price in 30 days'} : {code: 400});
  });

  routes.post('/recommendation/post-atc', async (context) => {
    // A body that is not JSON is treated like one without tags.
    const {product_tags} = await context.req.json().catch(() => ({}));
    return context.json({postATCRecommendations: recommendationFor(shop.world, product_tags)});
  });

  routes.get('/order/isFirstOrderByEmail', (context) => {
    // Both sides are lowercased, so a different spelling of the same address does not pass for a
    // new shopper.
    const email = context.req.query('email')?.toLowerCase();
    if (!email) return context.json({message: 'An e-mail address is needed'}, 400);
    // The app asks right after an order, which is no earlier one.
    return context.json({response: shop.world.orders.filter((order) => order.email?.toLowerCase() === email).length <= 1});
  });
  return routes;
}
