/*
 * Writes a list's scroll place into `offset` from an animated handler, and hands the whole event
 * on to `onScrolled`.
 */
import type {ReactNode} from 'react';
import {FlatList} from 'react-native';
import {Animated, animatedOffset, scheduleOnRN, useAnimatedScrollHandler} from '../motion';
import {usePageScroll} from '../views/keyboard';
import type {TrackedListProps} from './types';

const AnimatedList = Animated.createAnimatedComponent(FlatList) as unknown as typeof FlatList;

/** A list that other views can move with, also while the script thread is busy. */
export function TrackedList<Item>({offset, onScrolled, ...props}: TrackedListProps<Item>): ReactNode {
  const scrolled = offset && animatedOffset(offset);
  // `onScrolled` is an ordinary function of the script thread, so the handler has to schedule it
  // there. The place is written directly and does not wait for that.
  const onScroll = useAnimatedScrollHandler((event) => {
    if (scrolled) scrolled.value = event.contentOffset.y;
    if (onScrolled) scheduleOnRN(onScrolled, event);
  });
  const pageScroll = usePageScroll();
  return <AnimatedList {...props} renderScrollComponent={props.horizontal ? undefined : pageScroll} onScroll={onScroll} />;
}
