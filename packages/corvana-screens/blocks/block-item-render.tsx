import {memo} from 'react';
import type {BlockItemProps} from '#/corvana-core/types';
import {BlockListProvider} from '../lists/list-state';
import {BlockItem} from './block-item';

/** Draws a block with a list state of its own. */
export const BlockItemRender = memo(function BlockItemRender(props: BlockItemProps) {
  return (
    <BlockListProvider>
      <BlockItem {...props} BlockItemRender={BlockItemRender} />
    </BlockListProvider>
  );
});
