/*
 * Puts the floating picture's block into the sticky area of the pages named in the settings, and
 * registers the view that draws it.
 */
import {blockType} from '#/corvana-core/plugins/blocks';
import type {PluginDefinition} from '#/corvana-core/types';
import {addToStickyArea, plainBlock} from '#/plugins/place-block';
import {HomeFloatButton} from './float-button';
import {corner, getSettings, setSettings} from './settings';

const ID = 'home-float-button';
const BLOCK = 'corvana/home-float-button';

/** A picture that floats in a corner of chosen pages and runs an action. */
export const floatButtonPlugin: PluginDefinition = {
  id: ID,
  activate(entry) {
    // This has to come first, as the corner and the pages below are read from the stored settings.
    setSettings(entry.settings);
    const area = corner().isTop ? 'stickyHeader' : 'stickyFooter';
    addToStickyArea('extension-home-float-button', {pages: getSettings().pages, area}, plainBlock(BLOCK, ID));
  },
  blocks: [blockType(BLOCK, () => HomeFloatButton)],
};
