/*
 * Wraps the platform's slider for a small set of steps, fitting its track to the measured width
 * and placing a mark at each step. While the thumb moves, its value lives in local state, and the
 * parent hears of it only on release. Further props are passed on first, so the ones set here win
 * over them.
 */
import {useState} from 'react';
import {RangeSlider as Control, type RangeSliderProps as ControlProps} from '#/platform/input';
import {StyleSheet, View} from '#/platform/views';
import {useOrientation} from '../../primitives/orientation';

interface RangeSliderProps extends Partial<ControlProps> {
  minimumValue: number;
  maximumValue: number;
  step: number;
  activeColor?: string;
  inactiveColor?: string;
  markerSize?: number;
  onSlidingComplete?(value: number): void;
}

const PADDING = 32;
/** Half of the thumb stands out at each end. */
const OVERHANG = 20;

/** A slider over a few values, each with a mark. */
export function RangeSlider({
  minimumValue,
  maximumValue,
  step,
  activeColor = '#000000',
  inactiveColor = '#D9D9D9',
  markerSize = 8,
  onSlidingComplete,
  ...props
}: RangeSliderProps) {
  const {screenWidth} = useOrientation();
  // The screen width serves until the first layout event, and again if that event reports a width
  // of 0.
  const [width, setWidth] = useState(screenWidth);
  const [values, setValues] = useState([1]);
  // Both ends count: from 1 to 5 in steps of 1 there are 4 / 1 + 1 = 5 marks.
  const count = Math.floor((maximumValue - minimumValue) / step) + 1;
  // The track loses the padding on both sides and the overhang: a width of 390 leaves 390 - 2 * 32
  // - 20 = 306. Math.max keeps a very narrow container from giving a negative length. Marks are
  // drawn only while there is a single value.
  return (
    <View style={styles.container} onLayout={({nativeEvent}) => setWidth(nativeEvent.layout.width || screenWidth)}>
      <Control
        {...props}
        min={minimumValue}
        max={maximumValue}
        step={step}
        values={values}
        length={Math.max(0, width - 2 * PADDING - OVERHANG)}
        marks={values.length === 1 ? Array.from({length: count}, (_, index) => minimumValue + index * step) : []}
        markSize={markerSize}
        color={activeColor}
        restColor={inactiveColor}
        markerStyle={styles.thumb}
        onChange={setValues}
        onRelease={(released) => onSlidingComplete?.(released[0] ?? minimumValue)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  container: {width: '100%', paddingVertical: 8, paddingHorizontal: PADDING},
  thumb: {borderRadius: 0},
});
