/*
 * Offers one switch that turns a theme setting to '0' and leaves the plugins alone.
 */
import type {Switch} from './switch';

export const buyingSwitches: Record<string, Switch> = {
  'variant-chips': {
    shows: 'Plain chips in place of the price cards, on the page of a product with sizes.',
    apply: ({themeSettings}) => themeSettings({showNewVariantUI: '0'}),
  },
};
