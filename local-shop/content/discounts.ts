/*
 * Builds the shop's discounts for a given moment and product list. Conditions are plain fields,
 * except entitled, a function that picks products by type or id. The last entry has no code,
 * unlike the rest, so a lookup by code can't find it. The expired one ends 365 days before now, so
 * it stays expired whatever the clock is set to.
 */
import type {Discount, Product} from '../types';

const day = 24 * 60 * 60 * 1000;

const food = ({type}: Product) => type === 'Food';
const toys = ({type}: Product) => type === 'Toys';

/** One table for the store's codes, the offers of the backend and the app's own coupon list. */
export function seedDiscounts(now: Date, products: Product[]): Discount[] {
  // The biscuit's id is read while the table is built, so a product list without this gift makes
  // the function throw.
  const biscuit = products.find(({handle}) => handle === 'bxgy-biscuit')!;
  return [
    {code: 'SAVE10', title: '10% off from ₹499', kind: 'percentage', amount: 10, minimum: 499, maximum: 200},
    {code: 'FLAT50', title: '₹50 off', kind: 'fixed', amount: 50},
    {code: 'FOOD15', title: '15% off food', kind: 'percentage', amount: 15, entitled: food},
    {code: 'BIG1500', title: '₹250 off from ₹1,500', kind: 'fixed', amount: 250, minimum: 1500},
    // The app shows "APP10": prefix and suffix come from its settings.
    {code: 'APP10_123456', title: '10% off in the app', kind: 'percentage', amount: 10},
    {code: 'ICICI200', title: '₹200 off with an ICICI card', kind: 'fixed', amount: 200},
    {
      code: 'TREATFREE',
      title: 'Free biscuits',
      kind: 'bxgy',
      amount: 100,
      entitled: ({id}) => id === biscuit.id,
      minimumQuantity: 1,
      productId: biscuit.id,
    },
    {code: 'SHIPFREE', title: 'Free delivery', kind: 'free-delivery', amount: 100},
    {code: 'WELCOME', title: 'Welcome: 15% off', kind: 'percentage', amount: 15, newCustomersOnly: true},
    {code: 'OLD2020', title: 'Long gone', kind: 'percentage', amount: 20, endsAt: new Date(now.getTime() - 365 * day)},
    {title: 'Two toys: 5% off both', kind: 'percentage', amount: 5, entitled: toys, minimumQuantity: 2},
  ];
}
