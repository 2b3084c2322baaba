/*
 * Ties the block name 'theme-velmora/prescription-card' to the component that draws it.
 */
import {blockType} from '#/corvana-core/plugins/blocks';
import {Prescription} from './prescription-card';

export const prescriptionBlocks = [blockType('theme-velmora/prescription-card', () => Prescription)];
