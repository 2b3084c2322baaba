/*
 * Draws the slider and turns drags, taps, arrow keys and screen reader actions into new values.
 * All of them go through `moved`, which keeps values on the steps, within the limits and in order.
 * `values` belongs to the caller: a drag only covers it with its own copy, which is dropped at
 * release, so a caller that ignores `onRelease` sees the marker go back.
 */
import {type ReactNode, useRef, useState} from 'react';
import {StyleSheet, Text, View, type ViewProps} from 'react-native';
import {Gesture, GestureDetector} from 'react-native-gesture-handler';
import {isRtl} from '../device';
import {HEIGHT, MARKER, type RangeSliderProps} from './range-slider-shape';

const keySteps: Record<string, number> = {ArrowUp: 1, ArrowDown: -1, ArrowRight: 1, ArrowLeft: -1};

/** A line with one or two markers that are dragged, tapped to their place, or moved by keys. */
export default function RangeSlider(props: RangeSliderProps): ReactNode {
  const {min, max, step = 1, values, length = 180, marks = [], markSize = 8, label, onChange, onRelease, testID} = props;
  const {
    color = '#26292E',
    restColor = '#D9D9D9',
    trackStyle,
    selectedStyle,
    markerStyle,
    pressedMarkerStyle,
    markerNames,
  } = props;
  const [dragged, setDragged] = useState<number[]>();
  // Holds the latest values between move events, which need not wait for a render; the state
  // beside it is what gets drawn.
  const drag = useRef<{marker: number; values: number[]}>(undefined);
  const shown = dragged ?? values;

  // From 0 to 100 on a line of 180, the value 50 lies at 90. Equal limits give 0 instead of a
  // division by zero.
  const placeOf = (value: number) => (max > min ? ((value - min) / (max - min)) * length : 0);

  /** The markers may meet but not pass each other. */
  const moved = (from: number[], marker: number, value: number): number[] => {
    // Steps count from `min`: with min 5 and step 10, 22 becomes 25.
    const stepped = min + Math.round((value - min) / step) * step;
    const lowest = from[marker - 1] ?? min;
    const highest = from[marker + 1] ?? max;
    const next = [...from];
    // Limited after rounding, so a `max` between two steps can be reached: with max 25 and step 10
    // from 0, 25 rounds to 30 and comes back to 25.
    next[marker] = Math.min(highest, Math.max(lowest, stepped));
    return next;
  };

  const valueAt = (x: number) => {
    // The line starts half a marker inside the view. With length 180, x = 100 is 90 along it, the
    // middle. From right to left x is mirrored first.
    const along = (isRtl() ? length + MARKER - x : x) - MARKER / 2;
    return min + (along / length) * (max - min);
  };
  const nearestTo = (value: number): number => {
    const [first = min, second] = shown;
    if (second === undefined) return 0;
    const [toFirst, toSecond] = [Math.abs(value - first), Math.abs(value - second)];
    // With both markers at 40, a touch at 30 takes the first and one at 50 the second, so they can
    // be parted in either direction.
    return toFirst < toSecond || (toFirst === toSecond && value < first) ? 0 : 1;
  };

  const take = (x: number) => {
    const value = valueAt(x);
    // The marker is picked at the first touch and kept until release, even when the finger comes
    // nearer to the other one.
    drag.current ??= {marker: nearestTo(value), values: shown};
    const next = moved(drag.current.values, drag.current.marker, value);
    // Must be compared before the next line overwrites the old values. Moves within one step are
    // not reported.
    const isNew = next.some((entry, index) => entry !== drag.current?.values[index]);
    drag.current.values = next;
    setDragged(next);
    if (isNew) onChange?.(next);
  };
  // A pan that fails before it starts ends here too, with nothing held. A drag broken off midway
  // calls no `onRelease`, though `onChange` may have told of its steps.
  const release = (completed: boolean) => {
    const last = drag.current?.values;
    drag.current = undefined;
    setDragged(undefined);
    if (completed && last) onRelease(last);
  };

  // A mostly vertical move fails the pan, which leaves it to a scrolling page. The callbacks set
  // React state and therefore run on the JS thread.
  const pan = Gesture.Pan()
    .runOnJS(true)
    .activeOffsetX([-4, 4])
    .failOffsetY([-12, 12])
    .onStart(({x}) => take(x))
    .onUpdate(({x}) => take(x))
    .onFinalize((_, completed) => release(completed));
  const tap = Gesture.Tap()
    .runOnJS(true)
    .onEnd(({x}) => {
      take(x);
      release(true);
    });

  const nudge = (marker: number, steps: number) => {
    const next = moved(shown, marker, shown[marker]! + steps * step);
    // At a limit, or against the other marker, nothing changes and nothing is reported.
    if (next[marker] === shown[marker]) return;
    onChange?.(next);
    onRelease(next);
  };
  const keys = (marker: number) => ({
    onKeyDown(event: {key?: string; preventDefault?(): void}) {
      const steps = keySteps[event.key ?? ''];
      // Other keys keep their usual effect, such as Tab; for arrows the page's scrolling is
      // prevented.
      if (!steps) return;
      event.preventDefault?.();
      // From right to left the higher values lie on the left, so those two arrows swap while up
      // and down stay.
      nudge(marker, isRtl() && /Left|Right/.test(event.key!) ? -steps : steps);
    },
  });

  // A single marker fills the line from its start; two fill the stretch between them.
  const from = shown.length > 1 ? placeOf(shown[0]!) : 0;
  const to = placeOf(shown.at(-1) ?? min);
  const isReached = (value: number) => value <= (shown.at(-1) ?? min) && (shown.length < 2 || value >= shown[0]!);
  return (
    <GestureDetector gesture={Gesture.Race(pan, tap)} touchAction="pan-y">
      <View testID={testID} style={{width: length + MARKER, height: HEIGHT}}>
        <View style={[styles.line, {start: MARKER / 2, width: length, backgroundColor: restColor}, trackStyle]} />
        <View style={[styles.line, {start: MARKER / 2 + from, width: to - from, backgroundColor: color}, selectedStyle]} />
        {marks.map((mark) => (
          <View
            key={mark}
            style={{
              position: 'absolute',
              top: (HEIGHT - markSize) / 2,
              start: MARKER / 2 + placeOf(mark) - markSize / 2,
              width: markSize,
              height: markSize,
              backgroundColor: isReached(mark) ? color : restColor,
            }}
          />
        ))}
        {shown.map((value, marker) => (
          <View
            key={marker}
            accessibilityRole="adjustable"
            accessible
            tabIndex={0}
            aria-label={markerNames?.[marker]}
            aria-valuemin={min}
            aria-valuemax={max}
            aria-valuenow={value}
            aria-valuetext={label?.(value)}
            accessibilityActions={[{name: 'increment'}, {name: 'decrement'}]}
            onAccessibilityAction={({nativeEvent}) => nudge(marker, nativeEvent.actionName === 'increment' ? 1 : -1)}
            {...(keys(marker) as ViewProps)}
            style={[
              styles.marker,
              {start: placeOf(value), backgroundColor: color},
              markerStyle,
              dragged && drag.current?.marker === marker && pressedMarkerStyle,
            ]}
          >
            {label ? <Text style={styles.label}>{label(value)}</Text> : null}
          </View>
        ))}
      </View>
    </GestureDetector>
  );
}

/**
 * The label is 60 wide on a marker of 20, so it starts at -20 to be centred.
 */
const styles = StyleSheet.create({
  line: {position: 'absolute', top: HEIGHT / 2 - 0.75, height: 1.5},
  marker: {position: 'absolute', top: (HEIGHT - MARKER) / 2, width: MARKER, height: MARKER, borderRadius: MARKER / 2},
  label: {position: 'absolute', top: MARKER + 2, width: 60, start: (MARKER - 60) / 2, textAlign: 'center', fontSize: 11},
});
