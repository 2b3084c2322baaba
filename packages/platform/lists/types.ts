import type {Ref} from 'react';
import type {FlatList, FlatListProps, NativeScrollEvent} from 'react-native';
import type {ScrollOffset} from '../motion/scroll-offset';

export interface TrackedListProps<Item> extends Omit<FlatListProps<Item>, 'onScroll'> {
  ref?: Ref<FlatList<Item>>;
  /** Follows how far the list is scrolled down. */
  offset?: ScrollOffset;
  onScrolled?(event: NativeScrollEvent): void;
}
