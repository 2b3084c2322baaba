import {FREE_DELIVERY_FROM} from '#/theme-velmora/settings/promises';

/** In rupees. The store keeps what the app promises. */
export const freeDeliveryFrom = FREE_DELIVERY_FROM.settings;
export const deliveryFee = 49;
