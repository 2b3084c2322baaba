import type {ReactNode} from 'react';
import {FlatList} from 'react-native';
import type {TrackedListProps} from './types';

/** A list that other views can move with. Animations have no thread of their own here, so a plain one serves. */
export function TrackedList<Item>({offset, onScrolled, ...props}: TrackedListProps<Item>): ReactNode {
  return (
    <FlatList
      {...props}
      onScroll={({nativeEvent}) => {
        offset?.set(nativeEvent.contentOffset.y);
        onScrolled?.(nativeEvent);
      }}
    />
  );
}
