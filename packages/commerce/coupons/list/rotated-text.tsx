import {useUiTheme} from '#/corvana-screens/styles/theme';
import {RotatedText as Ribbon} from '#/corvana-ui/cart/ribbon';

/** The ribbon at the edge of a coupon's card. */
export function RotatedText({text, disabled, testId}: {text?: string; disabled?: boolean; testId: string}) {
  const {colors} = useUiTheme();
  return (
    <Ribbon
      text={text}
      testId={testId}
      size="md"
      textLength={150}
      textHeight={40}
      textColor="#FFFFFF"
      bgColor={disabled ? colors.muted : colors.accent}
    />
  );
}
