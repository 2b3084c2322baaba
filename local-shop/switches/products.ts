/*
 * Varies the product tiles through settings of the shopify plugin, each switch built by one helper
 * that brings in the default theme.
 */
import type {Switch} from './switch';

const withSettings = (shows: string, settings: Record<string, unknown>): Switch => ({
  shows,
  on: ['default-theme'],
  apply: ({plugin}) => plugin('shopify', settings),
});

/**
 * The two layouts write the same key, so with both turned on the one applied later wins.
 */
export const productSwitches: Record<string, Switch> = {
  'tile-layout-two': withSettings('Tiles with heart and plus on their picture, in every list.', {productListDesign: 'type-2'}),
  'tile-layout-three': withSettings('Plain tiles with a button, in every list.', {productListDesign: 'type-3'}),
  'tile-chips': withSettings('Sizes and colours are chosen on the tile, in every list.', {disable_plp_variation_display: false}),
  'grocery-mode': withSettings('A stepper in place of the button, on every tile.', {productGridCtaButton: 'grocery-mode'}),
};
