/** Gifts that a cart earns by its value: free ones, and those of the one-rupee store. */
import {type Context, Hono} from 'hono';
import {globalId} from '../storefront/ids';
import {fileAddress} from '../storefront/pictures';
import type {Product, ShopContext, World} from '../types';

/** Handle → the cart value that unlocks it. */
type Thresholds = Record<string, number>;

/**
 * A gift opens when its value is reached, not passed: a cart worth exactly 999 unlocks the mouse.
 * The handles must exist among the world's products, because offer looks them up without a check.
 */
const freeGifts: Thresholds = {'gift-mouse': 999, 'gift-bandana': 1499};
const oneRupeeGifts: Thresholds = {'rupee-treat': 699};

/**
 * The part of a cart line that is read here. A line without a variant is worth nothing and matches
 * no gift.
 */
interface SentLine {
  id: string;
  quantity: number;
  customAttributes?: {key: string}[];
  variant?: {id?: string; price?: {amount: string}};
}

/** As a gift of the surprise, the same product is another service's business. */
const isClaimed = ({customAttributes}: SentLine) => Boolean(customAttributes?.some(({key}) => key === 'freeGiftApp'));

/**
 * A cart that is null or missing, or has no edges, counts as an empty one, so the gifts are still
 * offered, as locked. The body itself must be JSON.
 */
async function sentLines(context: Context): Promise<SentLine[]> {
  const {cart} = await context.req.json<{cart?: {lineItems?: {edges?: {node: SentLine}[]}} | null}>();
  return cart?.lineItems?.edges?.map(({node}) => node) ?? [];
}

/** Gifts count for nothing: a rupee treat cannot keep itself unlocked. */
function valueOf(lines: SentLine[]): number {
  // The amount arrives as text; one that is missing or no number becomes 0, as NaN would spoil the
  // whole sum.
  const prices = lines.map(({variant, quantity}) => [Number(variant?.price?.amount) || 0, quantity] as const);
  // Goes by price, not by handle: two pieces at 499 and a treat at 1 make 998, so the mouse stays
  // locked.
  return prices.reduce((sum, [price, quantity]) => (price > 1 ? sum + price * quantity : sum), 0);
}

function giftRecord(
  product: Product,
  {from, value, isInCart, origin}: {from: number; value: number; isInCart: boolean; origin: string},
) {
  // The default for compareAtPrice reads price, so price must stand before it in the pattern. A
  // price of 1 against 199 gives a discount of 99, rounded down.
  const {id, sku, title, price, compareAtPrice = price, stock = 1} = product.variants[0]!;
  const custom = (key: string) => product.metafields.find((field) => field.key === key)?.value ?? '';
  // The value is tested first, so a gift that lies in the cart turns back to Locked once the cart
  // falls below its threshold.
  const status = value < from ? 'Locked' : isInCart ? 'Claimed' : 'Claim';
  // With 700.5 of 999 the title asks for ₹299 more and the loader stands at 70. The missing sum is
  // rounded up so that it cannot read 0 while locked, the loader down so that 100 means unlocked.
  return {
    pId: String(product.id),
    vId: String(id),
    sku,
    title: product.title,
    variantTitle: title === 'Default Title' ? '1 piece' : title,
    handle: product.handle,
    image: fileAddress(product.pictures[0]!.file, origin),
    price: price === 0 ? 'Free' : String(price),
    compartAtPrice: compareAtPrice,
    percentageDiscount: Math.floor(100 - (100 * price) / compareAtPrice),
    qty: stock,
    status,
    headerTitle: status === 'Locked' ? `Add ₹${Math.ceil(from - value)} more to unlock` : 'Gift unlocked',
    loaderPercentage: Math.min(100, Math.floor((100 * value) / from)),
    tags: price === 0 ? 'Free gift' : 'Just ₹1',
    priceTooltipText: `With orders from ₹${from}`,
    IPAData: {AOV: from},
    brand: product.vendor,
    category1: custom('pet_type'),
    category2: custom('category'),
    category3: custom('sub_category'),
    category4: custom('category_l4'),
    category5: custom('category_l5'),
  };
}

function offer({products}: World, thresholds: Thresholds, lines: SentLine[], origin: string) {
  const value = valueOf(lines);
  const offered = Object.entries(thresholds).map(([handle, from]) => {
    const product = products.find((one) => one.handle === handle)!;
    // Cart lines carry the global form of the id, so the product's number is converted before
    // comparing. A line with another variant of the product is not taken for the gift.
    const own = lines.filter(({variant}) => variant?.id === globalId('ProductVariant', product.variants[0]!.id));
    return {own, gift: giftRecord(product, {from, value, isInCart: own.length > 0, origin})};
  });
  return {
    gifts: offered.map(({gift}) => gift),
    unearned: offered.flatMap(({own, gift: {status, pId, vId}}) =>
      status === 'Locked' ? own.map((line) => ({line, pId, vId})) : [],
    ),
  };
}

export function unlockedGiftRoutes(shop: ShopContext) {
  const routes = new Hono();
  const offerFor = async (context: Context, thresholds: Thresholds) =>
    offer(shop.world, thresholds, await sentLines(context), new URL(context.req.url).origin);

  routes.post('/app/IPA/v2', async (context) => {
    const {gifts, unearned} = await offerFor(context, freeGifts);
    // Unlike the one-rupee route, this one asks to remove a locked gift only if its line carries
    // the freeGiftApp mark.
    const removeTheseFromCart = unearned.filter(({line}) => isClaimed(line)).map(({pId, vId}) => ({pId, vId}));
    return context.json({response: {freeGifts: gifts, isClearCart: false, removeTheseFromCart}});
  });

  routes.post('/app/one-ruppee-store', async (context) => {
    const {gifts, unearned} = await offerFor(context, oneRupeeGifts);
    const locked = gifts.find(({status}) => status === 'Locked');
    return context.json({
      response: {
        freeGifts: gifts,
        footerTitle: locked ? `${locked.headerTitle} a ₹1 deal` : 'Your ₹1 deal is unlocked',
        totalGifts: gifts.length,
        isClearCart: false,
        removeTheseFromCart: unearned.map(({line, pId, vId}) => ({lineItemId: line.id, pId, vId})),
      },
    });
  });
  return routes;
}
