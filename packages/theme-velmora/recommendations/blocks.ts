/*
 * Pairs the name of each recommendation block with its component. The component is handed over
 * inside a function, so the imported binding is read only when that function is called.
 */
import {blockType} from '#/corvana-core/plugins/blocks';
import {LastMinuteAddOns, YouMightHaveMissed} from './cart-strips';
import {MissedSomething} from './missed-something';
import {OneRupeeStore} from './one-rupee-strip';
import {RecScroller} from './rec-scroller';

export const recommendationBlocks = [
  blockType('theme-velmora/last-minute-add-ons', () => LastMinuteAddOns),
  blockType('theme-velmora/missed-something', () => MissedSomething),
  blockType('theme-velmora/you-might-have-missed', () => YouMightHaveMissed),
  blockType('theme-velmora/rec-scroller', () => RecScroller),
  blockType('theme-velmora/one-rupee-store', () => OneRupeeStore),
];
