import {type ComponentType, createElement, type ReactElement, useRef} from 'react';
import type {Block, BlockViewProps} from '#/corvana-core/types';
import {sameMembers} from '#/platform/state';

/**
 * Draws a view only when something has changed for it: the tiles of a row stay at rest while the page's cart changes.
 * Whoever names dependencies wants to be drawn with them, whatever the templates make of them.
 */
export function useAtRest(block: Block, View: ComponentType<BlockViewProps> | undefined, props: BlockViewProps) {
  const last = useRef<ReactElement<BlockViewProps>>(null);
  if (!View) return null;
  const isAtRest = !block.dependencies && last.current?.type === View && sameMembers(last.current.props, props);
  if (!isAtRest) last.current = createElement(View, props);
  return last.current;
}
