/*
 * Offers one switch that lays a menu setting over those of the shopify plugin.
 */
import type {Switch} from './switch';

export const menuSwitches: Record<string, Switch> = {
  'collapsible-menu': {
    shows: 'The drawer opens its groups in place, and hides "My orders" from guests.',
    on: ['default-theme'],
    apply: ({plugin}) => plugin('shopify', {navMenuTypeDesign: 'collapsible'}),
  },
};
