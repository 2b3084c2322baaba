/*
 * Offers one switch that turns a theme setting to '0' for the cart.
 */
import type {Switch} from './switch';

export const cartSwitches: Record<string, Switch> = {
  'older-gifts': {
    shows: 'The older gift widget and ribbons in the cart: fill it beyond ₹999.',
    apply: ({themeSettings}) => themeSettings({showNewIPAWidget: '0'}),
  },
};
