/*
 * Answers which products a customer could order again, as cards for the app. The customer's orders
 * are first boiled down to one date per variant, latest first; each variant is then looked up in
 * today's shop data, dropped if it is no longer offered, and made into a card. That order carries
 * through to the answer, so cutting the list at the end keeps the most recent purchases.
 */
import {Hono} from 'hono';
import {findVariant, isForSale} from '../storefront/shelf';
import type {Product, ShopContext, Variant, World} from '../types';

const HEADER = 'Buy again';
const MOST = 12;

/** When each variant was last ordered, the latest first. */
function lastOrdered({orders}: World, customerId: number) {
  // Besides leaving out cancelled orders, filter makes a new array, so the sort below does not
  // reorder the shop's own list.
  const own = orders.filter((order) => order.customerId === customerId && !order.cancelledAt);
  const dates = new Map<number, Date>();
  for (const {lines, createdAt} of own.sort((one, other) => other.createdAt.getTime() - one.createdAt.getTime())) {
    // The first date met is the latest, and later ones must not replace it: a variant ordered on 1
    // May and 3 March keeps 1 May. The map also remembers insertion order, which gives the result
    // its order.
    for (const {variantId} of lines) if (!dates.has(variantId)) dates.set(variantId, createdAt);
  }
  return [...dates];
}

const isOfferedAgain = ({unlisted, tags}: Product, variant: Variant) =>
  isForSale(variant) && !unlisted && !tags.includes('DISABLE_REORDER') && !tags.includes('Services');

function card(product: Product, variant: Variant, orderedAt: Date, origin: string) {
  const field = (key: string) => product.metafields.find((one) => one.key === key)?.value;
  // With neither a variant nor a product picture, imgUrl is undefined and the JSON leaves it out.
  const picture = variant.picture ?? product.pictures[0];
  return {
    productId: product.id,
    variantId: variant.id,
    handle: product.handle,
    sku: variant.sku,
    title: product.title,
    variantTitle: variant.title === 'Default Title' ? '' : variant.title,
    price: variant.price,
    oldPrice: Math.max(variant.price, variant.compareAtPrice ?? 0),
    brand: product.vendor,
    category: field('pet_type'),
    category2: field('category'),
    category3: field('sub_category'),
    category4: field('category_l4'),
    category5: field('category_l5'),
    inventory_quantity: variant.stock,
    imgUrl: picture && `${origin}/cdn/shop/files/${picture.file}?width=300`,
    orderDate: `Ordered on ${orderedAt.toLocaleDateString('en-IN', {day: 'numeric', month: 'short'})}`,
  };
}

/** What a customer has ordered before and can order again, at today's prices. */
export function buyAgainRoutes(shop: ShopContext) {
  return new Hono().get('/order/get-reorder-products-v2', (context) => {
    // A missing parameter becomes NaN, which matches no customer, and so ends in the 404.
    const customerId = Number(context.req.query('customerId'));
    if (!shop.world.customers.some(({id}) => id === customerId)) return context.json({message: 'No such customer'}, 404);
    const products = lastOrdered(shop.world, customerId).flatMap(([variantId, orderedAt]) => {
      // The empty object lets a variant that has since left the shop fall through as undefined,
      // and the empty array then drops it from the flatMap.
      const {product, variant} = findVariant(shop.world, variantId) ?? {};
      const isOffered = product && variant && isOfferedAgain(product, variant);
      return isOffered ? card(product, variant, orderedAt, new URL(context.req.url).origin) : [];
    });
    // Without products there is nothing to put a heading over.
    if (!products.length) return context.json({});
    // Cut only after the filtering, so variants no longer offered take up none of the twelve
    // places.
    return context.json({response: {headerText: HEADER, HeaderText: HEADER, products: products.slice(0, MOST)}});
  });
}
