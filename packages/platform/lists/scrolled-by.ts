import type {NativeScrollEvent, ScrollView} from 'react-native';
import {isRtl} from '../device';

/** How far a row has been scrolled from where it begins. Phones count from its left end in either direction of reading. */
export const scrolledBy = ({contentOffset, contentSize, layoutMeasurement}: NativeScrollEvent): number =>
  isRtl() ? contentSize.width - layoutMeasurement.width - contentOffset.x : contentOffset.x;

/** Scrolls a row to where reading ends. By themselves phones go to its right end in either direction of reading. */
export function scrollToRowEnd(row: ScrollView | null): void {
  if (isRtl()) row?.scrollTo({x: 0});
  else row?.scrollToEnd();
}
