/** The faces and small parts that the list and the page of a bundle share. */
import type {useShopifyProductV2} from '#/commerce/product/prices/card-prices';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {type StyleProp, StyleSheet, type TextStyle, Touchable, type ViewStyle} from '#/platform/views';

export const INK = '#212121';

export const face = StyleSheet.create({
  regular: {fontFamily: 'Urbanist-Regular', color: INK},
  semiBold: {fontFamily: 'Urbanist-SemiBold', color: INK},
  bold: {fontFamily: 'Urbanist-Bold', color: INK},
});

type PriceProps = {of: ReturnType<typeof useShopifyProductV2>; style?: TextStyle};

export function SalePrice({of: {salePriceWithCurrency: text}, style}: PriceProps) {
  return text ? <ThemeText style={[face.bold, style]}>{text}</ThemeText> : null;
}

export function RegularPrice({of: {regularPriceWithCurrency: text}, style}: PriceProps) {
  return text ? <ThemeText style={[face.regular, styles.struck, style]}>{text}</ThemeText> : null;
}

export function PercentageOff({of: {isOnSale, salePercentage}, style}: PriceProps) {
  return isOnSale ? <ThemeText style={[face.bold, styles.off, style]}>{`${salePercentage} OFF`}</ThemeText> : null;
}

interface DarkButtonProps {
  label: string;
  onPress(): void;
  style?: ViewStyle;
  labelStyle: StyleProp<TextStyle>;
}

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
