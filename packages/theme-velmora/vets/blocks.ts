import {blockType} from '#/corvana-core/plugins/blocks';
import type {NamedBlockType} from '#/corvana-core/types';
import {ServiceDrawerSubBlock} from './consultation-card';
import {HealthcareConditionalBlock} from './healthcare-conditional';
import {ServiceBlock} from './service-card';
import {ServiceDrawerBlock} from './service-drawer';
import {SubServiceBlock} from './service-tile';

export const vetBlocks: NamedBlockType[] = [
  blockType('theme-velmora/healthcare-conditional-block', () => HealthcareConditionalBlock),
  blockType('theme-velmora/service-block', () => ServiceBlock),
  blockType('theme-velmora/sub-service-block', () => SubServiceBlock),
  blockType('theme-velmora/service-drawer-block', () => ServiceDrawerBlock),
  blockType('theme-velmora/service-drawer-sub-block', () => ServiceDrawerSubBlock),
];
