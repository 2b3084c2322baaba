/*
 * Changes the way to payment by laying a setting over those of the shopify plugin. The two
 * switches write different keys, so neither overwrites the other.
 */
import type {Switch} from './switch';

export const checkoutSwitches: Record<string, Switch> = {
  'payment-page': {
    shows: "The store's checkout on a page of the app in place of the sheet: fill the cart and check out.",
    on: ['default-theme'],
    apply: ({plugin}) => plugin('shopify', {advanced: {disable_shopify_checkout_sheet_kit: true}}),
  },
  'native-checkout': {
    shows: 'The cart asks for the delivery address itself, in a bar above its button.',
    on: ['default-theme'],
    apply: ({plugin}) => plugin('shopify', {enable_native_checkout: true}),
  },
};
