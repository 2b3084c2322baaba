/*
 * Tells the checkout which payment methods an amount and a cart allow, serves the icons for them,
 * and reports how much of each variant can be bought. A request for methods passes through
 * `methodsFor`, which asks `mayPayOnDelivery` about cash, and the route then adds an icon address
 * to each method. Those addresses point to the picture routes registered from the same `marks`, so
 * the two cannot drift apart.
 */
import {Hono} from 'hono';
import {PAY_ON_DELIVERY_FROM, PAY_ON_DELIVERY_UP_TO} from '#/theme-velmora/settings/promises';
import {findVariant, isForSale} from '../storefront/shelf';
import type {ShopContext} from '../types';

interface MethodsRequest {
  lineItems?: {node?: {variant?: {product?: {tags?: string[]}}}}[];
  CODMin?: string;
  CODMax?: string;
  AOV?: number;
  couponTitle?: string;
}

/** The terms for payment on delivery. The shop keeps what the app promises. */
export const ON_DELIVERY = {from: PAY_ON_DELIVERY_FROM.terms, upTo: PAY_ON_DELIVERY_UP_TO, fee: 19};

/**
 * Both limits are inclusive, and the 'no-COD' tag on a single product rules it out at any amount.
 */
export const mayPayOnDelivery = (payable: number, tags: string[], from = ON_DELIVERY.from, upTo = ON_DELIVERY.upTo) =>
  payable >= from && payable <= upTo && !tags.includes('no-COD');

/**
 * The keys are the method codes and also the file names of the icons; a method whose code is
 * missing here gets no icon. The shapes are drawn for a field of 40 by 14.
 */
const marks: Record<string, string> = {
  upi: '<path d="M2 13 6 1l4 6z" fill="#f08a24"/><path d="M6 13 10 1l4 6z" fill="#188a4b"/><text x="16" y="11.5" font-family="sans-serif" font-size="12" font-weight="700" font-style="italic" fill="#4a4a4a">UPI</text>',
  card: '<rect y="1" width="18" height="12" rx="2" fill="#24459b"/><path d="M0 4h18v2H0z" fill="#fff"/><rect x="21" y="1" width="18" height="12" rx="2" fill="#ef6c00"/><path d="M24 5h5v4h-5z" fill="#ffe2b8"/>',
};

const method = (methodName: string, code: string, helperText = '') => ({
  methodName,
  code,
  helperText,
  disabled: false,
  issuer: [] as string[],
  types: ['debit', 'credit'],
});

function methodsFor({lineItems = [], CODMin, CODMax, AOV = 0, couponTitle = ''}: MethodsRequest) {
  // With this coupon, in upper or lower case, the bank's card is the only method offered, and
  // neither amount nor tags are looked at.
  if (couponTitle.toUpperCase() === 'ICICI200') {
    const card = {...method('ICICI Bank card', 'card', '₹200 off with your ICICI card'), issuer: ['ICIC']};
    return {methods: [card], isSinglePayment: false};
  }
  const tags = lineItems.flatMap(({node}) => node?.variant?.product?.tags ?? []);
  // The limits arrive as text and fall back to the shop's own when left out. Text that is no
  // number becomes NaN, which fails every comparison, so payment on delivery is then not offered.
  const [from, upTo] = [Number(CODMin ?? ON_DELIVERY.from), Number(CODMax ?? ON_DELIVERY.upTo)];
  const isOffered = mayPayOnDelivery(AOV, tags, from, upTo);
  // The tag is named first because no other amount would help. With limits of 500 and 3000, an
  // amount of 499 and no tag, the text names ₹500 and ₹3000.
  const whyNot = tags.includes('no-COD')
    ? 'Not available for a product in your cart'
    : `Available only between ₹${from} and ₹${upTo}`;
  // Payment on delivery stays in the list when it is refused, disabled and with the reason as its
  // helper text. Its `disabled` must follow the spread to replace the default.
  const methods = [
    method('UPI', 'upi', 'Pay with any UPI app'),
    method('Credit / Debit card', 'card'),
    method('Net Banking', 'netbanking'),
    method('Wallet', 'wallet'),
    method('EMI', 'emi'),
    {...method('Pay On Delivery', 'cod', isOffered ? `A fee of ₹${ON_DELIVERY.fee} is added` : whyNot), disabled: !isOffered},
  ];
  return {methods, isSinglePayment: true};
}

/** What the checkout asks before an order: how it may be paid, and whether its products are still there. */
export function paymentMethodRoutes({world}: ShopContext) {
  const routes = new Hono();

  routes.post('/app/payment-method', async (context) => {
    const asked = await context.req.json<MethodsRequest>();
    // The type given to `json` is not checked at run time, so a text or a missing amount has to be
    // caught here.
    if (typeof asked.AOV !== 'number') return context.json({message: 'AOV must be a number'}, 400);
    const {methods, isSinglePayment} = methodsFor(asked);
    // The relative path replaces the last segment of the request's address, so
    // `/app/payment-method` leads to `/app/payment-marks/upi.svg` under whatever prefix the routes
    // are mounted.
    const iconOf = (code: string) => marks[code] && new URL(`payment-marks/${code}.svg`, context.req.url).href;
    return context.json({response: {methods: methods.map((one) => ({...one, rightIcon: iconOf(one.code)})), isSinglePayment}});
  });

  for (const [code, mark] of Object.entries(marks)) {
    const picture = `<svg xmlns="http://www.w3.org/2000/svg" width="120" height="42" viewBox="0 0 40 14">${mark}</svg>`;
    routes.get(`/app/payment-marks/${code}.svg`, (context) => context.body(picture, 200, {'content-type': 'image/svg+xml'}));
  }

  routes.get('/product/invCheck', (context) => {
    const ids = context.req.query('vIds')?.split(',');
    if (!ids) return context.json({message: 'vIds is missing'}, 400);
    const available = (id: string) => {
      // `||` is meant for 0 as well as undefined: a variant that is for sale with nothing in stock
      // answers 999. An unknown id, or one not for sale, answers 0.
      const variant = findVariant(world, Number(id))?.variant;
      // What is sold without a count, or to order, is never out.
      return variant && isForSale(variant) ? variant.stock || 999 : 0;
    };
    return context.json({response: [Object.fromEntries(ids.map((id) => [id, available(id)]))]});
  });
  return routes;
}
