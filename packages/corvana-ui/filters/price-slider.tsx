/*
 * Draws a slider with two markers and their prices, and reports the chosen range when a marker is
 * let go. During a drag the positions are kept here and the labels follow them; on release they
 * are dropped and the labels show `values` again. A caller that wants the new prices to stay must
 * therefore pass the selected range back in as `values`.
 */
import {useState} from 'react';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {RangeSlider, type RangeSliderProps} from '#/platform/input';
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from '#/platform/views';

export interface PriceSliderStyles
  extends Pick<RangeSliderProps, 'trackStyle' | 'selectedStyle' | 'markerStyle' | 'pressedMarkerStyle'> {
  containerStyle?: StyleProp<ViewStyle>;
  labelContainerStyle?: StyleProp<ViewStyle>;
  labelTextStyle?: StyleProp<TextStyle>;
}

interface PriceSliderProps extends PriceSliderStyles {
  /**
   * The lowest and highest price that can be chosen; `values` holds the two markers in the same
   * order.
   */
  ends: [number, number];
  values: [number, number];
  sliderLength?: number;
  color?: string;
  labelColor?: string;
  labelsAbove?: boolean;
  /** Once the finger is gone. */
  onSelect(range: {type: 'PRICE_RANGE'; min: number; max: number}): void;
}

const MARKER_NAMES = ['Lowest price', 'Highest price'];

/** Two markers on a line, with the prices at which they stand. */
export function PriceSlider(props: PriceSliderProps) {
  const {ends, values, sliderLength = 180, color, labelColor = color, labelsAbove, onSelect, ...looks} = props;
  // What remains after these three styles belongs to the slider and is passed on to it whole.
  const {containerStyle, labelContainerStyle, labelTextStyle, ...sliderStyles} = looks;
  const [dragged, setDragged] = useState<number[]>();
  return (
    <View style={[styles.slider, labelsAbove && styles.reversed, containerStyle]}>
      <RangeSlider
        {...sliderStyles}
        min={ends[0]}
        max={ends[1]}
        values={values}
        length={sliderLength}
        color={color}
        markerNames={MARKER_NAMES}
        onChange={setDragged}
        onRelease={([min = ends[0], max = ends[1]]) => {
          // A missing position falls back to its end: with ends of 0 and 500, a release with just
          // `[100]` selects 100 to 500.
          setDragged(undefined);
          onSelect({type: 'PRICE_RANGE', min, max});
        }}
      />
      <View style={[styles.labels, {width: sliderLength + 20}, labelContainerStyle]}>
        {(dragged ?? values).map((value, marker) => (
          <ThemeText key={MARKER_NAMES[marker]} color={labelColor} style={[styles.label, labelTextStyle]}>
            {String(value)}
          </ThemeText>
        ))}
      </View>
    </View>
  );
}

/**
 * `reversed` puts the labels above by turning the column round, so the order of the elements stays
 * the same.
 */
const styles = StyleSheet.create({
  slider: {alignItems: 'center'},
  reversed: {flexDirection: 'column-reverse'},
  labels: {flexDirection: 'row', justifyContent: 'space-between'},
  label: {fontSize: 12},
});
