/*
 * Promises a delivery date for each SKU at a pincode, reckoned from the shop's clock, the days
 * listed for the place and the extra days of a far warehouse. The middleware checks the query
 * before any route runs. Both date routes then build on promiseFor, one for plain promises and one
 * for a cart, while the third only looks up a pincode's city and state.
 */
import {type Context, Hono} from 'hono';
import {places} from '../other/pincodes';
import type {ShopContext} from '../types';

const DAY = 24 * 60 * 60 * 1000;

/** What is too large for the town's own store comes from further away. */
const farWarehouse = {handles: ['cedar-bed'], name: 'Bhiwandi', moreDays: 2};

const inIndia = (options: Intl.DateTimeFormatOptions, locale = 'en-US') =>
  new Intl.DateTimeFormat(locale, {...options, timeZone: 'Asia/Kolkata'}).format;
/**
 * The en-CA locale writes YYYY-MM-DD. The Indian time zone matters: at 20:00 UTC it is already the
 * next day there, which toISOString would miss.
 */
const isoDay = inIndia({}, 'en-CA');
const [weekday, dayOfMonth, month] = [inIndia({weekday: 'long'}), inIndia({day: 'numeric'}), inIndia({month: 'short'})];

function promiseFor(shop: ShopContext, cpin: string, skuId: string) {
  const {city, days} = places[cpin] ?? {};
  const product = shop.world.products.find(({variants}) => variants.some(({sku}) => sku === skuId));
  if (!city) return {skuId, cpin, error: 'Unknown pincode'};
  if (!product) return {skuId, cpin, city, error: 'Unknown SKU'};
  // Compared with undefined because 0 is a real value: it means delivery on the same day.
  if (days === undefined) return {skuId, cpin, city, error: 'We do not deliver to this pincode yet'};

  const isFar = farWarehouse.handles.includes(product.handle);
  // The cedar-bed in a place with 0 days gets 0 + 2 = 2, so it is promised "by" a date and not
  // "in" 2 hours.
  const dayCount = days + (isFar ? farWarehouse.moreDays : 0);
  const date = shop.now().getTime() + dayCount * DAY;
  const is2HourDelivery = dayCount === 0;
  return {
    skuId,
    cpin,
    city,
    deliveryDate: isoDay(date),
    deliveryDay: weekday(date),
    dayCount,
    is2HourDelivery,
    appMessage: is2HourDelivery ? '2 hours' : `${weekday(date).slice(0, 3)}, ${dayOfMonth(date)} ${month(date)}`,
    appMessageAdverb: is2HourDelivery ? 'in' : 'by',
    warehouse: isFar ? farWarehouse.name : city,
  };
}

/** When products reach a pincode. Every answer is a list. */
export function deliveryDateRoutes(shop: ShopContext) {
  const routes = new Hono();
  const promises = ({req}: Context) =>
    (req.query('skuid') ?? '')
      .split(',')
      .filter(Boolean)
      .map((sku) => promiseFor(shop, req.query('cpin') ?? '', sku));

  routes.use(async (context, next) => {
    const {cpin, showAll} = context.req.query();
    // The cart asks also before there is a pincode.
    if (cpin === undefined && context.req.path.endsWith('/cartedd')) return context.json([]);
    return cpin === undefined || showAll !== 'velmora' ? context.json({message: 'cpin and showAll are needed'}, 400) : next();
  });

  // The warehouse is left out here; the cart's answer keeps it.
  routes.get('/edd', (context) => context.json(promises(context).map(({warehouse: _, ...promise}) => promise)));

  routes.get('/cartedd', (context) => {
    const lines = promises(context).map((promise) => ({...promise, EDD: promise.deliveryDate}));
    // Lines from one warehouse arrive together, and refused lines have none. Items from Mumbai and
    // Bhiwandi plus an unknown SKU make 2 deliveries.
    const count = new Set(lines.map(({warehouse}) => warehouse).filter(Boolean)).size;
    const deliveryCountText = `Your order will arrive in ${count} ${count === 1 ? 'delivery' : 'deliveries'}`;
    // Only the first line carries the text, even if that line is a refusal; with no deliverable
    // line it is left out.
    return context.json(lines.map((line, place) => (place === 0 && count ? {...line, deliveryCountText} : line)));
  });

  routes.get('/GetPincodeDetails', (context) => {
    const {city, state} = places[context.req.query('cpin') ?? ''] ?? {};
    return context.json(city ? [{city, stateFullName: state}] : []);
  });
  return routes;
}
