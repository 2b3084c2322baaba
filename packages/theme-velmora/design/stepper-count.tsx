import {type ReactNode, type Ref, useState} from 'react';
import {StyleSheet, Text, type TextProps, View} from '#/platform/views';

interface StepperCountProps extends Pick<TextProps, 'maxFontSizeMultiplier' | 'style'> {
  count: number;
  /**
   * A change runs that was asked for with this stepper. Left out where a press changes the number at once, and nothing else
   * does.
   */
  isBusy?: boolean;
  spinner?: ReactNode;
  testID?: string;
  ref?: Ref<View>;
}

/**
 * The number between a stepper's signs. The new one after a press is read out, but none that changes elsewhere. For that it moves
 * between two texts: screen readers tell what comes into a text that has asked for it all along, and may read out an old number
 * whose text begins to ask.
 */
export function StepperCount({count, isBusy, spinner, style, testID, ref, ...text}: StepperCountProps) {
  const [shown, setShown] = useState({count, isBusy, isHeard: false});
  if (!isBusy && count !== shown.count) setShown({count, isBusy, isHeard: shown.isBusy ?? true});
  else if (isBusy !== shown.isBusy) setShown({...shown, isBusy});

  // VoiceOver would also stop at the empty one.
  const place = (isHere: boolean) => ({
    ...text,
    accessible: isHere ? undefined : false,
    style: [style, isBusy && styles.covered],
    children: isHere ? shown.count : '',
  });
  return (
    <View ref={ref} testID={testID} style={styles.count}>
      <Text {...place(!shown.isHeard)} />
      {/* The role has it read as a whole: in browsers some would say only the "2" of a 12 that follows 11. */}
      <Text role="status" aria-live="polite" {...place(shown.isHeard)} />
      {isBusy ? <View style={[StyleSheet.absoluteFill, styles.spinner]}>{spinner}</View> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  count: {flexDirection: 'row', justifyContent: 'center', minWidth: 20},
  covered: {color: 'transparent'},
  spinner: {alignItems: 'center', justifyContent: 'center'},
});
