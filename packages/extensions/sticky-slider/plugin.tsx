/*
 * Registers the slider as a view that is loaded later and, on activation, places it above or below
 * the pages named in the settings.
 */
import {blockType} from '#/corvana-core/plugins/blocks';
import type {PluginDefinition} from '#/corvana-core/types';
import {Nothing} from '#/corvana-screens/blocks/later-views';
import {View} from '#/platform/views';
import {addToStickyArea, plainBlock} from '#/plugins/place-block';
import {later} from '../later-views';
import {getSettings, SLIDE_HEIGHT, setSettings} from './settings';

const ID = 'sticky-slider';
const BLOCK = 'corvana/sticky-slider';

/**
 * As tall as a slide, so the height stays the same where it stands in for the slider.
 */
const Room = () => <View style={{height: SLIDE_HEIGHT}} />;

/** Short messages that take turns above or below chosen pages. */
export const stickySliderPlugin: PluginDefinition = {
  id: ID,
  activate(entry) {
    // The settings must be stored before getSettings reads them below.
    setSettings(entry.settings);
    const {pages, sliderType} = getSettings();
    const area = sliderType === 'stickyHeader' ? 'stickyHeader' : 'stickyFooter';
    addToStickyArea('extension-sticky-slider', {pages, area}, plainBlock(BLOCK, ID));
  },
  blocks: [blockType(BLOCK, later('StickySlider', Room, Nothing))],
};
