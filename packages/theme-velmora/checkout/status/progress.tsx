/*
 * Keeps a timed percentage and draws one as a bar. The two halves are independent: the hook owns
 * the count, and the bar draws whatever number it is handed, so a caller can show another value
 * than the count.
 */
import {useEffect, useState} from 'react';
import {Gradient, type StyleProp, StyleSheet, View, type ViewStyle} from '#/platform/views';
import {color} from '../../design/tokens';

export const FULL = 100;

/** Counts from 1 to 100, a step when the last one has been drawn. Without `stepMs` it waits at 1. */
export function useProgress(stepMs: number | undefined): number {
  const [progress, setProgress] = useState(1);
  useEffect(() => {
    if (stepMs === undefined) return setProgress(1);
    if (progress >= FULL) return;
    // Each new count runs the effect again and sets one timer, so 100 ms a step needs 99 steps, at
    // least 9.9 seconds. The cleanup drops the pending step when the pace changes or the view
    // goes.
    const timer = setTimeout(setProgress, stepMs, progress + 1);
    return () => clearTimeout(timer);
  }, [progress, stepMs]);
  return progress;
}

export function ProgressBar({progress, colors, style}: {progress: number; colors: string[]; style?: StyleProp<ViewStyle>}) {
  return (
    <View accessibilityRole="progressbar" accessibilityLabel="Progress" aria-valuenow={progress} style={[styles.track, style]}>
      <Gradient colors={colors} from={[0, 0]} to={[1, 0]} style={[styles.filled, {width: `${progress}%`}]} />
    </View>
  );
}

const styles = StyleSheet.create({
  track: {height: 6, overflow: 'hidden', borderRadius: 6, backgroundColor: color.gray150},
  filled: {flex: 1, borderRadius: 6},
});
