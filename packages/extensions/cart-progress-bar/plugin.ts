/*
 * Stores the shop's settings and puts the progress bar's block on the cart page. The settings have
 * to be stored first, since the position and the bar itself read them back through getSettings.
 */
import {insertBlock} from '#/corvana-core/pages/edit-blocks';
import {blockType} from '#/corvana-core/plugins/blocks';
import {wholeNumber} from '#/corvana-core/settings/readings';
import type {PluginDefinition} from '#/corvana-core/types';
import {editPage} from '#/plugins/edit-page';
import {CartProgressBar} from './bar';
import {getSettings, setSettings} from './settings';

const ID = 'cart-progress-bar';
const BLOCK = 'corvana/cart-progress-bar';

export const cartProgressBarPlugin: PluginDefinition = {
  id: ID,
  activate(entry) {
    setSettings(entry.settings);
    console.log('cart-progress-bar activated with config', entry);
    // The setting counts blocks from zero and names the one to stand behind: "1" gives 2, so a, b,
    // c becomes a, b, bar, c.
    const at = wholeNumber(getSettings().block_position, 0) + 1;
    editPage('cartPageCheckout', ID, ({blocks = []}) => insertBlock(blocks, {at}, {name: BLOCK, clientId: ID, attributes: {}}));
  },
  blocks: [blockType(BLOCK, () => CartProgressBar)],
};
