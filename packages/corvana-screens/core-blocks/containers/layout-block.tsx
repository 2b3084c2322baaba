import {useMemo} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import type {ViewStyle} from '#/platform/views';
import {InnerBlocks} from '../inner-blocks';

interface Attributes {
  displayType?: {
    /** "horizontal" puts the blocks side by side; all others stack them. */
    type?: string;
    attributes?: {horizontalStyles?: ViewStyle; stackedStyles?: ViewStyle; numColumns?: number};
  };
}

/** Blocks in columns, or in a row that scrolls sideways. */
export function LayoutBlock({attributes: {displayType}, innerBlocks, blockData, onAction}: BlockViewProps<Attributes>) {
  const page = useMemo(() => {
    const {horizontalStyles, stackedStyles, numColumns} = displayType?.attributes ?? {};
    return displayType?.type === 'horizontal'
      ? {horizontal: true, flatListContentContainerStyle: horizontalStyles}
      : {horizontal: false, contentContainerStyle: stackedStyles, numColumns};
  }, [displayType]);
  return <InnerBlocks blocks={innerBlocks} attributes={page} onAction={onAction} customBlockData={blockData} />;
}
