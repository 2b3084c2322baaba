import type {NativeScrollEvent, ScrollView} from 'react-native';
import {isRtl} from '../device';

/** Browsers count from where the row begins, and below zero where that is its right end. */
export const scrolledBy = ({contentOffset}: NativeScrollEvent): number => Math.abs(contentOffset.x);

/** Scrolls a row to where reading ends. */
export function scrollToRowEnd(row: ScrollView | null): void {
  const width = row?.getScrollableNode().scrollWidth;
  row?.scrollTo({x: isRtl() ? -width : width});
}
