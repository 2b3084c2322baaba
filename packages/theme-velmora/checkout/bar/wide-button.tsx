import type {ReactNode} from 'react';
import {StyleSheet, View} from '#/platform/views';
import {type ButtonProps, MainButton} from '../../design/button';
import {color, spacing} from '../../design/tokens';

interface WideButtonProps extends ButtonProps {
  /** Under the button. */
  children?: ReactNode;
}

/** The bar when it has only one thing to offer. Its button takes no taps while it is busy. */
export const WideButton = ({children, ...button}: WideButtonProps) => (
  <View style={barStyles.bar}>
    <MainButton {...button} disabled={button.isBusy} style={{borderRadius: 12}} />
    {children}
  </View>
);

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
});
