/** The shop's discount codes as offers for one shopper. What a code saves is what the store's own cart would give. */
import {Hono} from 'hono';
import type {Cart} from '../storefront/cart-state';
import {priceCart} from '../storefront/cart-totals';
import type {Discount, ShopContext} from '../types';

/**
 * What a request may tell of the shopper and the goods. It comes straight from the body, so each
 * part can be missing.
 */
interface Facts {
  /** One for a product page, one a line for a cart. */
  sku?: string | (string | null)[];
  /**
   * Matched to sku by position; a missing entry counts as 1, and text is turned into a number.
   */
  quantity?: (number | string)[];
  email?: string | false | null;
  couponCode?: string;
}

/** The others work only when they are typed. A bank's offer limits the ways to pay, so it is never put first. */
const advertised = ['SAVE10', 'FLAT50', 'BIG1500', 'WELCOME', 'FOOD15', 'TREATFREE', 'ICICI200'];
const bankOffer = 'ICICI200';
const foodOffer = 'FOOD15';
const game = {code: 'FLAT50', page: '/pages/spin-the-bowl'};

/**
 * Builds a cart just for pricing, with empty token and key, from the codes the app sent. It is
 * handed to priceCart and is not saved here.
 */
function cartOf({world, now}: ShopContext, {sku = [], quantity = [], email}: Facts): Cart {
  const variants = world.products.flatMap((product) => product.variants);
  // A single sku becomes a list of one. Unknown or null skus are dropped, but place is still the
  // position in the request, so quantities stay aligned: for A, null, C with 2, 1, 3, line C keeps
  // id 2 and quantity 3.
  const lines = [sku].flat().flatMap((code, place) => {
    const variant = variants.find((candidate) => candidate.sku === code);
    return variant ? [{id: place, variantId: variant.id, quantity: Number(quantity[place] ?? 1), attributes: []}] : [];
  });
  // An email that matches no customer, or none at all, leaves the buyer without an id, as for
  // someone not signed in.
  const buyer = {customerId: world.customers.find((customer) => customer.email === email)?.id};
  const empty = {token: '', key: '', attributes: [], discountCodes: [], addresses: [], metafields: []};
  return {...empty, createdAt: now(), updatedAt: now(), lines, buyer};
}

/**
 * Each condition yields a sentence or something falsy such as undefined or 0, and the last filter
 * keeps the sentences.
 */
function termsOf({code, minimum, maximum, newCustomersOnly, kind}: Discount): string[] {
  return [
    minimum && `Valid on orders from ₹${minimum}.`,
    maximum && `The discount is at most ₹${maximum}.`,
    newCustomersOnly && 'For your first order, once you are signed in.',
    kind === 'bxgy' && 'The free product leaves the cart with the coupon.',
    code === foodOffer && 'Valid on food only.',
    code === bankOffer && 'The order must be paid with an ICICI card.',
    'One coupon per order.',
  ].filter((term) => typeof term === 'string');
}

/**
 * Gives the first reason that fits, for a discount already found not to apply. The missing amount
 * goes first because the shopper can do something about it.
 */
function whyNot({newCustomersOnly, code}: Discount, missing: number): string {
  if (missing > 0) return `Add items worth Rs.${missing} more to unlock`;
  if (newCustomersOnly) return 'Only for your first order';
  return code === foodOffer ? 'Add food to your cart to unlock' : 'Not valid for this cart';
}

function summaryOf({kind, amount}: Discount): string {
  return {percentage: `Save ${amount}%`, fixed: `Save ₹${amount}`, 'free-delivery': 'Free delivery', bxgy: 'Free gift'}[kind];
}

/**
 * Prices the cart twice, without and with the code, and takes the difference as the saving. The
 * store's own pricing thus decides whether a code applies, and this function only words the
 * outcome.
 */
function couponOf(shop: ShopContext, discount: Discount, cart: Cart, origin: string) {
  const {code = '', title, kind, minimum = 0} = discount;
  const gift = shop.world.products.find(({id}) => id === discount.productId);
  // The free product has to be in the cart for its coupon to be judged. Its id of -1 cannot clash
  // with the other lines, which count from 0.
  const giftLines = gift ? [{id: -1, variantId: gift.variants[0]!.id, quantity: 1, attributes: []}] : [];
  const plain = priceCart(shop, cart);
  const coded = priceCart(shop, {...cart, lines: [...cart.lines, ...giftLines], discountCodes: [code]});
  const disabled = !coded.codes[0]?.applicable;
  // A gift coupon reports 0, since its value lies in the product and saveText names that instead.
  const saveAmount = disabled || gift ? 0 : Math.round(plain.total - coded.total);
  // Measured on the subtotal without the code and rounded up: a minimum of 500 against 420.5
  // leaves 80 to add.
  const missing = Math.max(0, Math.ceil(minimum - plain.subtotal));
  const saving = gift ? `Get ${gift.title} free` : `Save ₹${saveAmount} on this order`;
  const saveText = disabled ? whyNot(discount, missing) : saving;
  const coupon = {
    ID: shop.world.discounts.indexOf(discount) + 1,
    couponCode: code,
    discountType: kind,
    bxgy: gift ? {product_id: String(gift.id), variant_id: String(gift.variants[0]!.id), quantity: 1} : null,
    status: discount.endsAt && discount.endsAt <= shop.now() ? 'expired' : 'active',
    disabled,
    saveAmount,
    saveText,
    saveAppText: saveText,
    descriptionHeading: title,
    descriptionBody: `${title}. Enter the code ${code} in your cart.`,
    summaryDescription: summaryOf(discount),
    couponSubtitle: minimum ? `${code} | ABOVE ₹${minimum}` : code,
    termsAndConditions: JSON.stringify(termsOf(discount)),
    icon: null,
    type: code === game.code ? 'Game' : null,
    redirectionLink: code === game.code ? origin + game.page : null,
    mov: minimum,
  };
  // The discount and the missing amount travel beside the coupon for routes that filter or sort by
  // them, without being sent as part of it.
  return {coupon, discount, missing};
}

/** The best first. */
function offersFor(shop: ShopContext, facts: Facts, address: string) {
  const cart = cartOf(shop, facts);
  // A code sent along replaces the advertised list, so typed codes can be looked up too. " save10
  // " is read as "SAVE10", and an unknown code gives no offers.
  const codes = facts.couponCode === undefined ? advertised : [facts.couponCode.trim().toUpperCase()];
  // Offers that save nothing count as 0, so -1 puts the bank's offer behind even those, whatever
  // it would save.
  const worth = ({couponCode, saveAmount}: {couponCode: string; saveAmount: number}) =>
    couponCode === bankOffer ? -1 : saveAmount;
  return codes
    .flatMap((code) => shop.world.discounts.filter((discount) => discount.code === code))
    .map((discount) => couponOf(shop, discount, cart, new URL(address).origin))
    .sort((one, other) => worth(other.coupon) - worth(one.coupon));
}

/** What the coupon gives once the cart has reached it. */
const savingAtMinimum = ({kind, amount, minimum = 0}: Discount) =>
  kind === 'fixed' ? amount : Math.round((minimum * amount) / 100);

export function offerRoutes(shop: ShopContext) {
  const routes = new Hono();
  // Registers a POST route that computes the offers and lets reply shape them. The fixed facts are
  // spread last and therefore win over what the body says.
  const answer = (path: string, reply: (offers: ReturnType<typeof offersFor>) => object, fixed: Facts = {}) =>
    routes.post(path, async (context) =>
      context.json(reply(offersFor(shop, {...(await context.req.json<Facts>()), ...fixed}, context.req.url))),
    );

  answer('/offers/v4/personalize/app', (offers) => {
    const coupons = offers.map(({coupon}) => coupon);
    // The food offer has its own list, usable or not, so it is kept out of the other two.
    const general = coupons.filter(({couponCode}) => couponCode !== foodOffer);
    return {
      coupons: {
        enabled: general.filter(({disabled}) => !disabled),
        disabled: general.filter(({disabled}) => disabled),
        food_coupons: coupons.filter(({couponCode}) => couponCode === foodOffer),
      },
    };
  });

  // A product page also tells of what more shopping would unlock.
  answer('/offers/v2/personalize/app', (offers) => ({
    coupons: offers.filter(({coupon, missing}) => !coupon.disabled || missing > 0).map(({coupon}) => coupon),
  }));

  answer('/offers/v1/viewcart-coupons-app', (offers) => {
    // Sorted anew by the smallest gap, so the coupon easiest to reach comes first.
    const disabledCoupons = offers
      .filter(({missing}) => missing > 0)
      .sort((one, other) => one.missing - other.missing)
      .map(({discount, missing}) => ({
        saveAppText: `Add <b>₹${missing}</b> more to save ₹${savingAtMinimum(discount)}`,
        reqAmt: missing,
      }));
    // Asking for a saving above 0 leaves out disabled coupons and gift coupons alike. The order
    // from best to least is kept.
    const activeCoupons = offers
      .filter(({coupon}) => coupon.saveAmount > 0)
      .map(({coupon}) => ({saveAppText: `Save ₹${coupon.saveAmount} with ${coupon.couponCode}`}));
    return {
      disabledCouponLength: disabledCoupons.length,
      couponDisplayCount: activeCoupons.length,
      disabledCoupons,
      activeCoupons,
    };
  });

  // Shows the welcome coupon as usable whatever the pricing said, as the cart may well be empty at
  // this point; the code is fixed, so the body cannot ask for another.
  answer(
    '/offers/personalize/onboarding',
    (offers) => ({
      coupons: offers.map(({coupon}) => ({...coupon, disabled: false, saveAppText: 'Save 15% on your first order'})),
    }),
    {couponCode: 'WELCOME'},
  );
  return routes;
}
