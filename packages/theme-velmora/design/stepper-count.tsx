import {type ReactNode, type Ref, useState} from 'react';
import {StyleSheet, Text, type TextProps, View} from '#/platform/views';

interface StepperCountProps extends Pick<TextProps, 'maxFontSizeMultiplier' | 'style'> {
  count: number;
  /**
   * Whether a change that was asked for with this stepper is on its way. Left out where only presses change the number, and at
   * once.
   */
  isBusy?: boolean;
  spinner?: ReactNode;
  testID?: string;
  ref?: Ref<View>;
}

/**
 * The number between a stepper's signs. It is read out after a press, but not when it changes elsewhere. So there are a silent
 * text and a live one, and it moves between them: where a single text turned live, screen readers might read out the old number.
 */
export function StepperCount({count, isBusy, spinner, style, testID, ref, ...text}: StepperCountProps) {
  const [shown, setShown] = useState({count, isBusy, isHeard: false});
  if (!isBusy && count !== shown.count) setShown({count, isBusy, isHeard: shown.isBusy ?? true});
  // Under the spinner it stands in the silent one: Android reads out again what is drawn in another colour.
  else if (isBusy !== shown.isBusy) setShown({...shown, isBusy, isHeard: false});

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
