/** The faces and small parts that the list and the page of a bundle share. */
import {moneyText} from '#/commerce/money/money-text';
import {variantSale} from '#/commerce/product/prices/sale';
import type {VariantNode} from '#/commerce/types';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {type StyleProp, StyleSheet, type TextStyle, Touchable, type ViewStyle} from '#/platform/views';

/**
 * Dark ground of the buttons and colour of the text and icons.
 */
export const INK = '#212121';

/**
 * Each face sets a colour too, so a style that is to change it must come later in the array.
 */
export const face = StyleSheet.create({
  regular: {fontFamily: 'Urbanist-Regular', color: INK},
  semiBold: {fontFamily: 'Urbanist-SemiBold', color: INK},
  bold: {fontFamily: 'Urbanist-Bold', color: INK},
});

/** Of the size that is shown. */
type PriceProps = {of: VariantNode | undefined; style?: TextStyle};

/**
 * Draws nothing when there is no text for the price, as may be the case without a variant.
 */
export function SalePrice({of: variant, style}: PriceProps) {
  const text = moneyText(variant?.price);
  return text ? <ThemeText style={[face.bold, style]}>{text}</ThemeText> : null;
}

/**
 * The old price appears only during a sale, so a product at its normal price does not show two
 * amounts.
 */
export function RegularPrice({of: variant, style}: PriceProps) {
  return variantSale(variant).onSale ? (
    <ThemeText style={[face.regular, styles.struck, style]}>{moneyText(variant?.compareAtPrice)}</ThemeText>
  ) : null;
}

/**
 * An empty or absent percentage draws nothing, rather than a bare OFF.
 */
export function PercentageOff({of: variant, style}: PriceProps) {
  const {salePercentage} = variantSale(variant);
  return salePercentage ? <ThemeText style={[face.bold, styles.off, style]}>{`${salePercentage} OFF`}</ThemeText> : null;
}

interface DarkButtonProps {
  label: string;
  onPress(): void;
  style?: ViewStyle;
  labelStyle: StyleProp<TextStyle>;
}

/**
 * The label's own style comes last so that its white wins over the INK of a face, while font and
 * size from labelStyle remain. The caller's style comes after the button's and can change its
 * size.
 */
export function DarkButton({label, onPress, style, labelStyle}: DarkButtonProps) {
  return (
    <Touchable accessibilityRole="button" onPress={onPress} style={[styles.button, style]}>
      <ThemeText style={[labelStyle, styles.label]}>{label}</ThemeText>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  struck: {color: '#767676', textDecorationLine: 'line-through'},
  off: {color: '#1B7A3D'},
  button: {justifyContent: 'center', minHeight: 38, paddingHorizontal: 12, borderRadius: 6, backgroundColor: INK},
  label: {color: '#FFFFFF', textAlign: 'center'},
});
