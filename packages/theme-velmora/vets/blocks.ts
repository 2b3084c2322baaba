/*
 * Lists five block names, each paired with what `later` gives for the name of a component; the
 * conditional block, which wraps the service cards, is the only one marked `STILL`.
 */
import {blockType, STILL} from '#/corvana-core/plugins/blocks';
import type {NamedBlockType} from '#/corvana-core/types';
import {later} from '../later-views';

export const vetBlocks: NamedBlockType[] = [
  blockType('theme-velmora/healthcare-conditional-block', later('HealthcareConditionalBlock'), STILL),
  blockType('theme-velmora/service-block', later('ServiceBlock')),
  blockType('theme-velmora/sub-service-block', later('SubServiceBlock')),
  blockType('theme-velmora/service-drawer-block', later('ServiceDrawerBlock')),
  blockType('theme-velmora/service-drawer-sub-block', later('ServiceDrawerSubBlock')),
];
