import {FREE_DELIVERY_FROM} from '#/theme-velmora/settings/promises';

/** In rupees. The store keeps what the app promises. */
export const freeDeliveryFrom = FREE_DELIVERY_FROM.settings;
export const deliveryFee = 49;
export const deliveryFeeOf = (total: number): number => (total < freeDeliveryFrom ? deliveryFee : 0);
export const platformFee = 9;

/** What so many rupees' worth of plain goods come to. Tests that reckon with it hold whatever the shop promises. */
export const withFees = (goods: number): number => goods + deliveryFeeOf(goods) + platformFee;
