import type {ComponentType} from 'react';
import type {BlockItemProps} from '#/corvana-core/types';
import type {SpanRule} from './attributes';
import type {Paging} from './paging';

export type ListBlockProps = BlockItemProps & {BlockItem: ComponentType<BlockItemProps>};

/** What a layout of the items gets from the list block. */
export type ItemsProps = ListBlockProps & Paging & {layoutControlProp?: SpanRule};
