import {Hono} from 'hono';
import type {ShopContext} from '../types';

interface Place {
  city: string;
  state: string;
  /** Until a parcel arrives; absent where the shop does not deliver. */
  days?: number;
}

export const places: Record<string, Place> = {
  110001: {city: 'New Delhi', state: 'Delhi', days: 0},
  560001: {city: 'Bengaluru', state: 'Karnataka', days: 1},
  400001: {city: 'Mumbai', state: 'Maharashtra', days: 2},
  781001: {city: 'Guwahati', state: 'Assam', days: 6},
  744101: {city: 'Port Blair', state: 'Andaman and Nicobar Islands'},
};

const day = 24 * 60 * 60 * 1000;
const dayText = new Intl.DateTimeFormat('en-GB', {weekday: 'short', day: 'numeric', month: 'short', timeZone: 'Asia/Kolkata'});

/** Whether and when a product reaches a PIN code. Couriers take cash only on the short routes. */
export function pincodeRoutes(shop: ShopContext) {
  return new Hono().get('/production/pincode-checker', (context) => {
    const {pincode} = context.req.query();
    if (!pincode) return context.json({message: 'A pincode is needed'}, 400);
    const {city, days} = places[pincode] ?? {};
    if (days === undefined) return context.json({delivery_available: false, cod_available: false, city});
    const estimated_delivery = dayText.format(shop.now().getTime() + days * day);
    return context.json({delivery_available: true, estimated_delivery, cod_available: days <= 2, city});
  });
}
