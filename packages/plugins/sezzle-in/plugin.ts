import {blockType, registerBlockType} from '#/corvana-core/plugins/blocks';
import type {PluginDefinition} from '#/corvana-core/types';
import {later} from '../later-views';

/** A block that tells how a price can be paid in four parts. */
export const sezzleInPlugin: PluginDefinition = {
  id: 'sezzle-in',
  name: 'Sezzle India',
  activate: () => registerBlockType(blockType('corvana/sezzle-in-widget', later('SezzleBlock'))),
};
