import {StyleSheet, View} from '#/platform/views';
import {type TextSize, ThemeText} from '../../../corvana-ui/atoms/theme-text';

interface RotatedTextProps {
  text?: string;
  disabled?: boolean;
  /** The ribbon's least height, and its width. */
  textLength?: number;
  textHeight?: number;
  bgColor?: string;
  textColor?: string;
  size?: TextSize;
  testId?: string;
}

/** The padding on both sides together. */
const NARROWEST = 24;

/** An upright ribbon that is read from below. */
export function RotatedText({
  text,
  disabled,
  textLength = 120,
  textHeight = 10,
  bgColor = '#DCFCE7',
  textColor = '#166534',
  size,
  testId,
}: RotatedTextProps) {
  const width = Math.max(textHeight, NARROWEST);
  // As long as the ribbon is high, and turned about its middle.
  const line = {width: textLength, maxWidth: textLength, marginHorizontal: (width - textLength) / 2};
  return (
    <View style={[styles.ribbon, {width, minHeight: textLength, backgroundColor: disabled ? '#C0C0C0' : bgColor}]}>
      <ThemeText testId={testId} fontFamily="bold" size={size} color={textColor} numberOfLines={1} style={[styles.text, line]}>
        {text}
      </ThemeText>
    </View>
  );
}

const styles = StyleSheet.create({
  ribbon: {alignItems: 'center', justifyContent: 'center'},
  text: {paddingHorizontal: 8, textAlign: 'center', transform: [{rotate: '270deg'}]},
});
