import type {ReactNode} from 'react';
import {Icon} from '#/platform/icons';
import {Gradient, type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle} from '#/platform/views';
import {color, font} from '../design/tokens';
import type {DeliveryLabel} from './speed';

const HIGHLIGHT = ['#FFE8AE', '#FFF'];

function DeliveryDrawing({label, size = 14}: {label?: DeliveryLabel; size?: number}) {
  return label === 'Superfast' ? (
    <Icon name="zap" solid size={size} color={color.dark_orange} testID="superfast-drawing" />
  ) : (
    <Icon name="truck" size={size} color={color.dark_grey} testID="delivery-drawing" />
  );
}

interface DeliveryRowProps {
  label?: DeliveryLabel;
  /** Unless told, a row with a label is. */
  isHighlighted?: boolean;
  /** Of the drawing; 0 leaves it out. */
  size?: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** The drawing and the words of a delivery promise. */
export function DeliveryRow({label, isHighlighted = Boolean(label), size, style, children}: DeliveryRowProps) {
  const content = (
    <>
      {size === 0 ? null : <DeliveryDrawing label={label} size={size} />}
      {children}
    </>
  );
  return isHighlighted ? (
    <Gradient colors={HIGHLIGHT} from={[0, 0.5]} to={[1, 0.5]} style={[styles.row, style]}>
      {content}
    </Gradient>
  ) : (
    <View style={[styles.row, style]}>{content}</View>
  );
}

/** As high as a row with words. What can be pressed below stays in its place when these come, or others. */
export function EmptyDeliveryRow({style, textStyle}: {style?: StyleProp<ViewStyle>; textStyle?: StyleProp<TextStyle>}) {
  return (
    <DeliveryRow size={0} style={style}>
      <Text style={[deliveryText.regular, textStyle]}> </Text>
    </DeliveryRow>
  );
}

export const deliveryText = StyleSheet.create({
  regular: {flexShrink: 1, fontFamily: font.family.lato_regular, fontSize: 12, color: color.textInputColor},
  bold: {fontFamily: font.family.lato_extra_bold},
});

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 6, paddingVertical: 4},
});
