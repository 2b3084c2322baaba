/*
 * Registers the row of colours, places it on the product page and has the product reads bring the
 * metafield that lists them. These steps rely on one another: the template in the block reads
 * `my_fields_product_colors`, the very name under which the metafield is requested.
 */
import {addFieldsToProduct, metafieldSelection} from '#/commerce/data-source/extra-fields';
import {findBlockIndex, insertBlock} from '#/corvana-core/pages/edit-blocks';
import {blockType, registerBlockType} from '#/corvana-core/plugins/blocks';
import {textOr} from '#/corvana-core/settings/readings';
import type {AnyRecord, InAppPageDefinition, PluginDefinition} from '#/corvana-core/types';
import {editPage} from '../edit-page';
import {later} from '../later-views';

/**
 * Used for registering the type and for placing the block; the two must agree for the block to
 * find its view.
 */
const name = 'shopify-custom-variations/image-variation';

/** Behind the slot before the options; first on a page without that. */
function placeColours({blocks = []}: InAppPageDefinition): void {
  const attributes = {title: 'Color', productIds: '{{blockItem.node.my_fields_product_colors.value}}'};
  // With the slot at place 3 the row goes to 4. An index of -1, for no such slot, becomes 0.
  insertBlock(
    blocks,
    {at: findBlockIndex(blocks, 'slot-before-variation') + 1},
    {name, clientId: 'custom-color-variation', attributes},
  );
}

/**
 * The settings can name another namespace or key for the metafield. The field keeps its name in
 * the answer all the same, so the template in `placeColours` needs no change.
 */
function addColorVariation({metafield_color_namespace, metafield_color_key}: AnyRecord = {}): void {
  const metafield = {
    namespace: textOr(metafield_color_namespace, 'my_fields'),
    key: textOr(metafield_color_key, 'product_colors'),
  };
  addFieldsToProduct({fields: {my_fields_product_colors: metafieldSelection(metafield)}});
}

/** Where the colours of one design are products of their own, the product page leads to the others. */
export const colourVariationsPlugin: PluginDefinition = {
  id: 'shopify-custom-variations',
  name: 'Shopify-custom-variations',
  activate({settings}) {
    registerBlockType(blockType(name, later('ImageVariation')));
    editPage('productDetail', 'recently-viewed-plugin-sub', placeColours);
    addColorVariation(settings);
  },
};
