import type {NativeScrollEvent} from 'react-native';
import {isRtl} from '../device';

/** How far a row has been scrolled from where it begins. Phones count from its left end in either direction of reading. */
export const scrolledBy = ({contentOffset, contentSize, layoutMeasurement}: NativeScrollEvent): number =>
  isRtl() ? contentSize.width - layoutMeasurement.width - contentOffset.x : contentOffset.x;
