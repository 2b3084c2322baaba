import type {BlockViewProps} from '#/corvana-core/types';
import {InnerBlocks} from '../inner-blocks';

const AS_LIST = {};

/** Blocks one below the other, in a list that scrolls. */
export function Menu({innerBlocks, onAction}: BlockViewProps) {
  return <InnerBlocks blocks={innerBlocks} attributes={AS_LIST} onAction={onAction} />;
}
