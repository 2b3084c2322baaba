/*
 * Stores the campaign's settings, puts the pop-up's block at the head of the home page and
 * registers its view, which is loaded later.
 */
import {insertBlock} from '#/corvana-core/pages/edit-blocks';
import {blockType} from '#/corvana-core/plugins/blocks';
import type {PluginDefinition} from '#/corvana-core/types';
import {Nothing} from '#/corvana-screens/blocks/later-views';
import {editPage} from '#/plugins/edit-page';
import {plainBlock} from '#/plugins/place-block';
import {later} from '../later-views';
import {setSettings} from './settings';

const ID = 'in-app-notification-modal';
/**
 * The placed block and the registered type share this name, which ties the block to its view.
 */
const BLOCK = 'corvana/in-app-notification-modal';

/** A campaign's pop-up over the home page. */
export const notificationModalPlugin: PluginDefinition = {
  id: ID,
  activate(entry) {
    setSettings(entry.settings);
    console.log(`${ID} activated with config`, entry);
    // A page that has no blocks yet is passed over, because there is no list to insert into.
    editPage('home', ID, ({blocks}) => blocks && insertBlock(blocks, {at: 0}, plainBlock(BLOCK, ID)));
  },
  blocks: [blockType(BLOCK, later('NotificationModal', Nothing, Nothing))],
};
