/*
 * Registers the slider's block and, on activation, places it in the sticky area of the pages named
 * in the settings.
 */
import {blockType} from '#/corvana-core/plugins/blocks';
import type {PluginDefinition} from '#/corvana-core/types';
import {addToStickyArea, plainBlock} from '#/plugins/place-block';
import {getSettings, setSettings} from './settings';
import {StickySlider} from './sticky-slider';

const ID = 'sticky-slider';
const BLOCK = 'corvana/sticky-slider';

/** Short messages that take turns above or below chosen pages. */
export const stickySliderPlugin: PluginDefinition = {
  id: ID,
  activate(entry) {
    // Must come first, since the next line reads the settings back.
    setSettings(entry.settings);
    const {pages, sliderType} = getSettings();
    // Any other value, even a missing one, means the footer.
    const area = sliderType === 'stickyHeader' ? 'stickyHeader' : 'stickyFooter';
    addToStickyArea('extension-sticky-slider', {pages, area}, plainBlock(BLOCK, ID));
  },
  blocks: [blockType(BLOCK, () => StickySlider)],
};
