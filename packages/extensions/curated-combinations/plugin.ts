import {blockType} from '#/corvana-core/plugins/blocks';
import type {PluginDefinition} from '#/corvana-core/types';
import {later} from '../later-views';

/** A picture with a dot on each product in it. */
export const curatedCombinationsPlugin: PluginDefinition = {
  id: 'curated-combinations',
  activate: (entry) => console.log('curated-combinations activated with config', entry),
  blocks: [blockType('curated-combinations/curated-combinations', later('ProductImage'))],
};
