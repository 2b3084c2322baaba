import type {ComponentType} from 'react';
import {addFilter} from '../hooks/hooks';

// biome-ignore lint/suspicious/noExplicitAny: each slot gives its items props of its own
type SlotItem = ComponentType<any>;
export type Slots = Record<string, SlotItem[]>;

/** Puts a component into a named place of a screen, which draws all its items with its own props, in order of priority. */
export function insertToSlot(slot: string, item: SlotItem, priority?: number): void {
  addFilter(
    'slot-block',
    'namespace',
    (slots: Slots = {}) => {
      slots[slot] = [...(slots[slot] ?? []), item];
      return slots;
    },
    priority,
  );
}

/** How an address is compared with a rule; kept for outside plugins. */
export const MatchType = {FULL_URL: 'full-url', URL_PATH: 'url-path'} as const;
