/*
 * Draws an empty box of HEIGHT until the slider has loaded, so the layout keeps its place.
 */
import {View} from 'react-native';
import {laterView} from '../later';
import {HEIGHT, type RangeSliderProps} from './range-slider-shape';

export type {RangeSliderProps};

export const RangeSlider = laterView<RangeSliderProps>(() => import('./range-slider.later'), {
  standIn: () => <View style={{height: HEIGHT}} />,
});
