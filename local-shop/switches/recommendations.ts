/*
 * Offers one switch that turns a theme setting to '1' for the one-rupee deals.
 */
import type {Switch} from './switch';

export const recommendationSwitches: Record<string, Switch> = {
  'one-rupee-store': {
    shows: 'The way to a deal at one rupee, at the foot of home, lists and product pages, and on the view-cart bar.',
    apply: ({themeSettings}) => themeSettings({isOneRupeeDealsEnabled: '1'}),
  },
};
