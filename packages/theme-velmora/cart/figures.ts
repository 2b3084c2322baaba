/** What a cart costs in whole rupees, reckoned once for every bar, summary and payment of the theme. */
import {amountOf, discountsOf} from '#/commerce/cart/amounts';
import {type CartLine, cartLinesOf as linesOf} from '#/commerce/cart/legacy-cart';
import {roundHalfUp} from '#/commerce/money/amounts';
import type {DiscountAllocation, LegacyCart} from '#/commerce/types';
import type {ThemeSettings} from '../settings/settings';

type MaybeCart = LegacyCart | null | undefined;
interface CartFigures {
  quantity: number;
  /** What the lines cost after the first discount of each, with paise. */
  lineTotal: number;
  /** The same rounded up: the fees depend on it. */
  roundedTotal: number;
  /** All other discounts. */
  cartDiscount: number;
  /** What the shopper pays before fees. Not a number while a line has no price. */
  payable: number;
  /** A line counts with at least its price. */
  mrp: number;
  discountOnMrp: number;
  /** What lies between these two and `payable`: with the lines' own discounts, and rounded as those are. */
  couponDiscount: number;
  /** Against the MRP, without the lines' own discounts. Not a number when a line has no MRP. */
  saved: number;
}

export {type CartLine, linesOf};

/** To the paisa: binary fractions would leave a sum a hair above a whole rupee, and rounding up would charge one more. */
export const sumOf = <Item>(items: Item[], amount: (item: Item) => number): number =>
  roundHalfUp(
    items.reduce((sum, item) => sum + amount(item), 0),
    2,
  );

export const priceOf = ({variant}: CartLine): number => amountOf(variant?.price);

/** At least the price: some shops leave an old MRP below it. Not a number where there is none. */
const mrpOf = (line: CartLine): number => Math.max(priceOf(line), amountOf(line.variant?.compareAtPrice));

export const tagsOf = ({variant}: CartLine): string[] => variant?.product?.tags ?? [];

const allocationsOf = (line: CartLine) =>
  (line.discountAllocations ?? []).map(({allocatedAmount}) => amountOf(allocatedAmount) || 0);
const firstDiscount = (line: CartLine) => allocationsOf(line)[0] ?? 0;
const furtherDiscounts = (line: CartLine) => sumOf(allocationsOf(line).slice(1), Number);

const isForGoods = ({targetType, discountApplication}: DiscountAllocation) =>
  (targetType ?? discountApplication?.targetType) !== 'SHIPPING_LINE';

/** For a cart that does not say what the store has allocated: its codes' values are all there is to go by. */
function discountOfCodes(cart: MaybeCart, lineTotal: number): number {
  const values = (cart?.discountApplications?.edges ?? []).flatMap(({node}) =>
    node.__typename === 'DiscountCodeApplication' && node.value ? [node.value as CodeValue] : [],
  );
  const share = values.filter(({__typename}) => __typename === 'PricingPercentageValue').at(-1);
  if (share) return (lineTotal * (share.percentage ?? 0)) / 100;
  return sumOf(values, ({__typename, amount}) => (__typename === 'MoneyV2' ? Number(amount ?? 0) : 0));
}

type CodeValue = {__typename?: string; percentage?: number; amount?: string};

/** The discounts that `lineTotal` does not hold yet, in whole rupees. */
export function getDiscountAcrossCart(cart: MaybeCart, lineDiscounts: number, lineTotal: number): number {
  if (cart?.discountAllocations) {
    return roundHalfUp(discountsOf(cart.discountAllocations.filter(isForGoods)) + sumOf(linesOf(cart), furtherDiscounts));
  }
  return lineDiscounts === 0 ? roundHalfUp(discountOfCodes(cart, lineTotal)) : 0;
}

export function cartFigures(cart: MaybeCart): CartFigures {
  const lines = linesOf(cart);
  const totalAt = (unitPrice: (line: CartLine) => number) => Math.ceil(sumOf(lines, (line) => unitPrice(line) * line.quantity));
  const lineDiscounts = sumOf(lines, firstDiscount);
  const shownLineDiscounts = Math.floor(lineDiscounts);
  const lineTotal = sumOf(lines, (line) => priceOf(line) * line.quantity - firstDiscount(line));
  const roundedTotal = Math.ceil(lineTotal);
  const cartDiscount = getDiscountAcrossCart(cart, lineDiscounts, lineTotal);
  const payable = roundedTotal - cartDiscount;
  const mrp = totalAt((line) => mrpOf(line) || priceOf(line));
  return {
    quantity: sumOf(lines, ({quantity}) => quantity ?? 0),
    lineTotal,
    roundedTotal,
    cartDiscount,
    payable,
    mrp,
    discountOnMrp: mrp - roundedTotal - shownLineDiscounts,
    couponDiscount: shownLineDiscounts + cartDiscount,
    saved: totalAt(mrpOf) - payable - shownLineDiscounts,
  };
}

interface SavedAmountRequest {
  setDiscountPrice(saved: number): void;
  cart: MaybeCart;
  settings?: ThemeSettings;
}

/** Hands over what the cart saves; after a failure the caller keeps the amount that it had. */
export async function totalCartLineHelper({setDiscountPrice, cart}: SavedAmountRequest): Promise<void> {
  try {
    setDiscountPrice(cartFigures(cart).saved);
  } catch (error) {
    console.log('The saved amount could not be reckoned:', error);
  }
}
