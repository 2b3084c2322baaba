import type {ReactNode} from 'react';
import {Spinner, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {onOrange} from '../../design/face';
import {color, font, spacing} from '../../design/tokens';

interface WideButtonProps {
  label: string;
  onPress(): void;
  isWaiting?: boolean;
  testID?: string;
  face?: string;
  /** Under the button. */
  children?: ReactNode;
}

/** The bar when it has only one thing to offer. */
export function WideButton({label, onPress, isWaiting, testID, face = font.family.gotham_bold, children}: WideButtonProps) {
  return (
    <View style={barStyles.bar}>
      <Touchable
        testID={testID}
        accessibilityRole="button"
        accessibilityLabel={label}
        disabled={isWaiting}
        onPress={onPress}
        style={barStyles.button}
      >
        {isWaiting ? <Spinner color={color.white} /> : <Text style={[barStyles.label, {fontFamily: face}]}>{label}</Text>}
      </Touchable>
      {children}
    </View>
  );
}

export const barStyles = StyleSheet.create({
  bar: {
    minHeight: 76,
    justifyContent: 'center',
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.base,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: color.grey2,
    backgroundColor: color.white,
  },
  button: {
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: spacing.nano,
    borderRadius: 12,
    backgroundColor: color.dark_orange,
  },
  label: onOrange,
});
