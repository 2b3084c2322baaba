/*
 * Offers one switch that turns a theme setting to '0' for orders and returns.
 */
import type {Switch} from './switch';

export const orderSwitches: Record<string, Switch> = {
  'older-returns': {
    shows: 'The first version of the order services and return pages: sign in as Asha and open a parcel under "My orders".',
    apply: ({themeSettings}) => themeSettings({showNewReturnsUI: '0'}),
  },
};
