/*
 * Wraps the theme's sheet for the order pages, with an optional title row above the content and a
 * row for buttons. Whether it is open is up to the caller: the cross merely calls `onClose`, and
 * `visible` must then change.
 */
import type {ReactNode} from 'react';
import {Icon} from '#/platform/icons';
import type {SheetProps} from '#/platform/overlays';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {ThemeSheet} from '../../design/theme-sheet';
import {spacing} from '../../design/tokens';
import {Divider} from './card';
import {ink, look} from './look';

interface OrderDrawerProps extends Pick<SheetProps, 'visible' | 'onClose' | 'onHidden' | 'name' | 'children'> {
  /** Without one there is no cross either. */
  title?: ReactNode;
}

export function OrderDrawer({title, children, ...sheet}: OrderDrawerProps) {
  // The sheet's own close button is off because the title row draws one. These settings follow the
  // spread, so they win over the caller's props.
  return (
    <ThemeSheet {...sheet} closeButton="none" backdrop={0.6} outMs={500} maxHeight={0.8}>
      {title ? (
        <>
          <View style={[look.row, look.inside]}>
            <Text accessibilityRole="header" style={[look.heading, look.fill]}>
              {title}
            </Text>
            <Touchable accessibilityRole="button" accessibilityLabel="Close" hitSlop={spacing.base} onPress={sheet.onClose}>
              <Icon name="x" size={20} color={ink.text} />
            </Touchable>
          </View>
          <Divider />
        </>
      ) : null}
      {children}
    </ThemeSheet>
  );
}

/**
 * Buttons with `flex: 1`, such as the filled and light kinds, share this row's width.
 */
export const DrawerButtons = ({children}: {children: ReactNode}) => <View style={styles.buttons}>{children}</View>;

const styles = StyleSheet.create({buttons: {flexDirection: 'row', gap: spacing.md, padding: spacing.md}});
