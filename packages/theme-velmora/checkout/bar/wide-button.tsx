import type {ReactNode} from 'react';
import {Icon} from '#/platform/icons';
import {StyleSheet, Text, View} from '#/platform/views';
import {type ButtonProps, MainButton} from '../../design/button';
import {color, font, spacing} from '../../design/tokens';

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

export const Note = ({text}: {text: string}) => (
  <View style={styles.note}>
    <Icon name="info" size={12} color={color.grey_txt} />
    <Text style={styles.noteText}>{text}</Text>
  </View>
);

/** In place of an order that would not be what the shopper wants. */
export const RetryButton = ({reason, onPress}: {reason: string; onPress(): void}) => (
  <WideButton title="RETRY" onPress={onPress}>
    <Note text={reason} />
  </WideButton>
);

const styles = StyleSheet.create({
  note: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: spacing.nano, marginTop: spacing.small},
  noteText: {fontFamily: font.family.lato_regular, fontSize: font.size.nano, color: color.grey_txt},
});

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
