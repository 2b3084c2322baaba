/*
 * Fits the cart page's ribbon to a coupon card with fixed measures and white text, and swaps the
 * accent colour for the muted one when the coupon cannot be applied.
 */
import {RotatedText as Ribbon} from '#/commerce/cart-page/parts/ribbon';
import {useUiTheme} from '#/corvana-screens/styles/theme';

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
