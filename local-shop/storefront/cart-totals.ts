/*
 * Prices a cart afresh on every call: first the lines at current variant prices, then the
 * discounts of entitled lines, then one discount on the whole order, and last the delivery fee.
 * The order counts, because minimums are judged by what the earlier steps left. The stored cart
 * stays as it is; only the PricedLine objects made for the call are lowered in place.
 */
import {deliveryFee, freeDeliveryFrom} from '../content/delivery';
import type {Discount, Product, ShopContext, Variant} from '../types';
import type {Cart, CartLine} from './cart-state';
import {findVariant} from './shelf';
import {toPaise} from './values';

export interface AppliedDiscount {
  discount: Discount;
  /** As the shopper typed it; automatic discounts have none. */
  code?: string;
  amount: number;
}

export interface PricedLine {
  line: CartLine;
  product: Product;
  variant: Variant;
  subtotal: number;
  total: number;
  discounts: AppliedDiscount[];
}

interface PricedCart {
  lines: PricedLine[];
  /** Those of the whole order; the others stand at their lines. */
  discounts: AppliedDiscount[];
  codes: {code: string; applicable: boolean}[];
  /** After the lines' own discounts. */
  subtotal: number;
  /** What the goods cost. */
  total: number;
  delivery: number;
}

type Offer = Omit<AppliedDiscount, 'amount'>;

const sum = (amounts: number[]) => toPaise(amounts.reduce((total, amount) => total + amount, 0));
const totalOf = (lines: PricedLine[]) => sum(lines.map(({total}) => total));

function isOpenTo(discount: Discount, cart: Cart, total: number, shop: ShopContext) {
  const {customerId} = cart.buyer;
  if (discount.endsAt && discount.endsAt <= shop.now()) return false;
  // Without a customerId nobody can be known as new, so guests are refused too.
  if (discount.newCustomersOnly && (!customerId || shop.world.orders.some((order) => order.customerId === customerId)))
    return false;
  // A total of zero earns nothing, even without a minimum; a total equal to the minimum is enough.
  return total > 0 && total >= (discount.minimum ?? 0);
}

function amountOff({kind, amount, maximum = Number.POSITIVE_INFINITY}: Discount, total: number) {
  const off = kind === 'percentage' ? (total * amount) / 100 : amount;
  // The cap at total keeps results from going below zero: a flat 50 takes only 30 off 30.
  return toPaise(Math.min(off, maximum, total));
}

/** Takes the discount off the lines that it is meant for; false when the cart does not earn it. */
function discountLines(offer: Offer, lines: PricedLine[]) {
  const {discount} = offer;
  // Lines already down to zero neither count towards the minimum quantity nor get a further
  // discount.
  const entitled = lines.filter(({product, total}) => total > 0 && discount.entitled?.(product));
  const units = entitled.reduce((count, {line}) => count + line.quantity, 0);
  if (units < (discount.minimumQuantity ?? 1)) return false;
  const takeOff = (priced: PricedLine, amount: number) => {
    priced.total = toPaise(priced.total - amount);
    priced.discounts.push({...offer, amount});
  };

  if (discount.kind === 'bxgy') {
    const [gift] = entitled;
    // The paid line must be one that the discount does not cover, so gifts alone earn nothing.
    const buysMore = lines.some((priced) => priced.total > 0 && !entitled.includes(priced));
    // One unit of the first entitled line becomes free, at its price after earlier discounts: 3
    // units with a total of 300 lose 100.
    if (gift && buysMore) takeOff(gift, toPaise(gift.total / gift.line.quantity));
    return buysMore;
  }
  const before = totalOf(entitled);
  let left = amountOff(discount, before);
  entitled.forEach((priced, place) => {
    // The last line takes what is left, so that rounded shares add up to the whole: 10 off three
    // lines of 100 gives 3.33, 3.33 and 3.34.
    const share = place === entitled.length - 1 ? left : toPaise((amountOff(discount, before) * priced.total) / before);
    left = toPaise(left - share);
    takeOff(priced, share);
  });
  return true;
}

/** Prices and discounts of a cart as they are now. */
export function priceCart(shop: ShopContext, cart: Cart): PricedCart {
  const lines = cart.lines.flatMap((line): PricedLine[] => {
    const found = findVariant(shop.world, line.variantId);
    const subtotal = toPaise((found?.variant.price ?? 0) * line.quantity);
    // A line whose variant is not found is left out of the prices but stays in the cart.
    return found ? [{line, ...found, subtotal, total: subtotal, discounts: []}] : [];
  });

  const offers = [
    ...shop.world.discounts.filter(({code}) => !code).map((discount): Offer => ({discount})),
    ...cart.discountCodes.flatMap((code): Offer[] => {
      const discount = shop.world.discounts.find((candidate) => candidate.code?.toLowerCase() === code.toLowerCase());
      return discount ? [{discount, code}] : [];
    }),
  ];
  const applied = new Set<Offer>();
  for (const offer of offers.filter(({discount}) => discount.entitled)) {
    // The total is summed anew for each offer, so an earlier discount can push a later one below
    // its minimum.
    if (isOpenTo(offer.discount, cart, totalOf(lines), shop) && discountLines(offer, lines)) applied.add(offer);
  }

  // Of several discounts of the whole order the best one counts.
  const subtotal = totalOf(lines);
  const open = offers.filter(({discount}) => !discount.entitled && isOpenTo(discount, cart, subtotal, shop));
  // The sort is stable, so on equal amounts the earlier offer wins, automatic ones before typed
  // codes.
  const [best] = open
    .filter(({discount}) => discount.kind !== 'free-delivery')
    .map((offer) => ({offer, amount: amountOff(offer.discount, subtotal)}))
    .sort((one, other) => other.amount - one.amount);
  if (best) applied.add(best.offer);
  const freeDelivery = open.find(({discount}) => discount.kind === 'free-delivery');
  if (freeDelivery) applied.add(freeDelivery);

  const total = toPaise(subtotal - (best?.amount ?? 0));
  return {
    lines,
    discounts: best ? [{...best.offer, amount: best.amount}] : [],
    codes: cart.discountCodes.map((code) => ({code, applicable: [...applied].some((offer) => offer.code === code)})),
    subtotal,
    total,
    delivery: freeDelivery || total >= freeDeliveryFrom || lines.length === 0 ? 0 : deliveryFee,
  };
}
