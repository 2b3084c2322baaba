/*
 * Tells the app which gifts its cart has earned, in the different shapes its screens expect. Each
 * route takes the cart lines from the request, has them judged against one set of gift rules and
 * formats the result. The routes store nothing: they answer which gift lines should be added or
 * removed, and the cart changes only if the app acts on that. Only the surprise gift also looks at
 * a cart kept by the shop, to learn whether the shopper is known.
 */
import {Hono} from 'hono';
import {findCart} from '../storefront/carts';
import {fileAddress} from '../storefront/pictures';
import type {ShopContext} from '../types';
import {
  freeGifts,
  type JudgedGift,
  judgeGifts,
  oneRupeeGifts,
  removalOf,
  type SentLine,
  surpriseGift,
  unearned,
} from './gift-rules';

/**
 * Everything is optional, because an app without a cart still asks; missing lines are judged as an
 * empty cart, which leaves the gifts locked.
 */
type SentCart = {id?: string; email?: string | null; lineItems?: {edges?: SentLine[]}};

/**
 * Gift products need at least one picture, or this throws.
 */
const pictureOf = ({product}: JudgedGift, address: string) => fileAddress(product.pictures[0]!.file, new URL(address).origin);

function giftRecord(gift: JudgedGift, address: string) {
  const {product, variant, missing, line} = gift;
  // Without a former price the price stands in for it, which makes the discount 0. A ₹1 gift with
  // a former price of 99 shows 99 percent.
  const {price, compareAtPrice = price} = variant;
  // The missing amount is tested first: a gift still in a cart that has dropped below its limit is
  // "Locked", not "Claimed", and is also listed for removal.
  const status = missing > 0 ? 'Locked' : line ? 'Claimed' : 'Claim';
  return {
    pId: String(product.id),
    vId: String(variant.id),
    sku: variant.sku,
    title: product.title,
    variantTitle: variant.title === 'Default Title' ? '' : variant.title,
    handle: product.handle,
    image: pictureOf(gift, address),
    price: price === 0 ? 'Free' : String(price),
    compartAtPrice: compareAtPrice,
    percentageDiscount: Math.round((1 - price / compareAtPrice) * 100),
    qty: variant.stock ?? 1,
    status,
    headerTitle: {Locked: `Add ₹${missing} more`, Claimed: 'In your cart', Claim: 'Unlocked'}[status],
    loaderPercentage: gift.progress,
    tags: price === 0 ? 'Free gift' : `₹${price} deal`,
    priceTooltipText: `With orders from ₹${gift.from}`,
    IPAData: {AOV: gift.from},
    brand: product.vendor,
    ...{category1: product.type, category2: 'Gifts', category3: '', category4: '', category5: ''},
  };
}

/**
 * Describes all gifts with one shared progress bar, which follows the first locked gift in the
 * order of the rules. With goods worth 1200, the gift from 999 is unlocked and the one from 1499
 * lacks 299: the text says "Add ₹299 more to unlock a gift", "1 of 2" are unlocked, and the bar
 * stands at 80.
 */
function olderWidget(gifts: JudgedGift[], address: string) {
  const next = gifts.find(({missing}) => missing > 0);
  const unlocked = gifts.filter(({missing}) => missing === 0).length;
  return {
    ClearCart: false,
    removeTheseFromCart: unearned(gifts),
    HeaderText11: next ? 'Add ' : 'You have unlocked ',
    HeaderText12: next ? `₹${next.missing}` : 'all gifts',
    HeaderText13: next ? ' more to unlock a gift' : '!',
    HeaderText21: unlocked > 0 ? `${unlocked} of ${gifts.length}` : '',
    HeaderText22: ' gifts unlocked',
    progressValue: next?.progress ?? 100,
    NoOfGiftsUnlocked: unlocked,
    freeGiftsInCart: gifts.filter(({line}) => line).length,
    products: gifts.map((gift) => {
      const {id, title, price, compareAtPrice} = gift.variant;
      return {
        productId: gift.product.id,
        variants: {id, title, price, compare_at_price: compareAtPrice},
        title: gift.product.title,
        images: [{src: pictureOf(gift, address)}],
        couponBodyText: `With orders from ₹${gift.from}`,
        aov: gift.from,
        isclaimed: Boolean(gift.line),
        lineItemId: gift.line?.id,
      };
    }),
  };
}

export function giftRoutes(shop: ShopContext) {
  const routes = new Hono();

  routes.post('/app/IPA/v2', async (context) => {
    const {cart} = await context.req.json<{cart?: SentCart | null}>();
    const gifts = judgeGifts(shop.world, freeGifts, cart?.lineItems?.edges);
    const records = gifts.map((gift) => giftRecord(gift, context.req.url));
    return context.json({response: {freeGifts: records, isClearCart: false, removeTheseFromCart: unearned(gifts)}});
  });

  routes.post('/app/one-ruppee-store', async (context) => {
    const {cart} = await context.req.json<{cart?: SentCart | null}>();
    const gifts = judgeGifts(shop.world, oneRupeeGifts, cart?.lineItems?.edges);
    const next = gifts.find(({missing}) => missing > 0);
    const response = {
      freeGifts: gifts.map((gift) => giftRecord(gift, context.req.url)),
      footerTitle: next ? `Add ₹${next.missing} more to unlock a ₹1 deal` : 'Your ₹1 deal is unlocked',
      totalGifts: gifts.length,
      isClearCart: false,
      removeTheseFromCart: unearned(gifts),
    };
    return context.json({response});
  });

  routes.post('/app/cart-suprise-gift/v2', async (context) => {
    const cart = await context.req.json<SentCart>();
    // One rule goes in, so exactly one judged gift comes out.
    const gift = judgeGifts(shop.world, [surpriseGift], cart.lineItems?.edges)[0]!;
    // Worth alone is not enough: the request must carry an email, or the shop's cart under this id
    // must have a customer.
    const isEarned = gift.missing === 0 && Boolean(cart.email || findCart(shop, cart.id ?? '')?.buyer.customer);
    // The same product can also have been claimed as a free gift: that one is not this route's to take away.
    const wasSurprise = gift.line?.customAttributes?.some(({value}) => value === 'CartSupriseGift');
    // Sent only while the gift is not yet in the cart, so asking again after it was added does not
    // add a second one.
    const addition = {productId: gift.product.id, variantId: gift.variant.id, type: 'surprise'};
    const supriseGifts = {
      isClearCart: false,
      addItemsToCart: isEarned && gift.isInStock && !gift.line ? [addition] : [],
      removeItemsFromCart: wasSurprise && !isEarned ? [removalOf(gift)] : [],
    };
    return context.json({supriseGifts});
  });

  routes.post('/app/free-gift', async (context) => {
    // Here the lines come as a bare list in the body, not under a cart with edges.
    const {lineItems} = await context.req.json<{lineItems?: SentLine[]}>();
    return context.json({response: olderWidget(judgeGifts(shop.world, freeGifts, lineItems), context.req.url)});
  });
  return routes;
}
