import {Hono} from 'hono';
import type {ShopContext} from '../types';

const published = ['SAVE10', 'FLAT50', 'FOOD15', 'BIG1500'];

/** A coupon app of the store: the codes that it shows to everybody. */
export function couponAppRoutes({world}: ShopContext) {
  return new Hono().get('/ajax/get_customizer_api.php', (context) => {
    if (!context.req.query('shop_domain')) return context.json({message: 'A shop is needed'}, 400);
    const coupons = world.discounts.filter(({code}) => code && published.includes(code));
    return context.json({drp_cpns: coupons.map(({code, title}) => ({dropdown_cpn_code: code, dropdown_cpn_text: title}))});
  });
}
