/*
 * Keeps the entry's settings on activation and registers an edit of the product page that inserts
 * the block at the configured position.
 */
import {blockType} from '#/corvana-core/plugins/blocks';
import type {PluginDefinition} from '#/corvana-core/types';
import {editPage} from '#/plugins/edit-page';
import {insertBehind, plainBlock} from '#/plugins/place-block';
import {later} from '../later-views';
import {getSettings, setSettings} from './settings';

const ID = 'countdown-timer';
const BLOCK = 'extension-countdown-timer/countdown-timer';

/** A deal that runs out, on the pages of the products with its tag. */
export const countdownTimerPlugin: PluginDefinition = {
  id: ID,
  activate(entry) {
    console.log(`${ID} activated with config`);
    setSettings(entry.settings);
    // Read back from the holder, so the settings must have been stored before this line.
    const {block_position} = getSettings();
    editPage('productDetail', ID, (page) => insertBehind(page, block_position, 4, plainBlock(BLOCK)));
  },
  blocks: [blockType(BLOCK, later('DealCard'))],
};
