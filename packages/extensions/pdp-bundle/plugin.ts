/*
 * Places the bundle block on the product detail page when the plugin is activated, and registers
 * the view that draws it.
 */
import {blockType} from '#/corvana-core/plugins/blocks';
import type {PluginDefinition} from '#/corvana-core/types';
import {editPage} from '#/plugins/edit-page';
import {insertBehind, plainBlock} from '#/plugins/place-block';
import {later} from '../later-views';
import {getSettings, setSettings} from './settings';

const ID = 'pdp-bundle';
const BLOCK = 'extension-pdp-bundle/pdp-bundle';

/** Offers a product together with two that the store recommends for it. */
export const pdpBundlePlugin: PluginDefinition = {
  id: ID,
  activate(entry) {
    // Has to come before getSettings below, which reads the position from what is stored here.
    setSettings(entry.settings);
    console.log(`${ID} activated with config`, entry);
    const {block_position} = getSettings();
    editPage('productDetail', ID, (page) => insertBehind(page, block_position, 9, plainBlock(BLOCK)));
  },
  blocks: [blockType(BLOCK, later('FrequentlyBoughtTogether'))],
};
