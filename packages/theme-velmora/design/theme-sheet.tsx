import type {ReactNode} from 'react';
import {engagement} from '#/platform/engagement';
import {Icon} from '#/platform/icons';
import {Sheet, type SheetProps} from '#/platform/overlays';
import {useSafeAreaInsets} from '#/platform/safe-area';
import {type StyleProp, StyleSheet, Touchable, View, type ViewStyle} from '#/platform/views';
import {color, spacing} from './tokens';

interface ThemeSheetProps extends SheetProps {
  /** The round button above the panel: in the middle unless told. */
  closeButton?: 'center' | 'end' | 'none';
  closeTestID?: string;
  /** With it, campaigns of this page can point at the button by its test id. */
  closePage?: string;
  /** What the button does, where that is not closing the sheet. */
  onCloseButton?(): void;
  /** Stands between the button and the panel. */
  above?: ReactNode;
  /** Of the panel. */
  style?: StyleProp<ViewStyle>;
}

/** The theme's sheet: a white panel with round upper corners, which keeps clear of the phone's lower edge. */
export function ThemeSheet({
  closeButton = 'center',
  closeTestID,
  closePage,
  onCloseButton,
  above,
  style,
  children,
  maxHeight = 0.9,
  ...sheet
}: ThemeSheetProps) {
  const {bottom} = useSafeAreaInsets();
  const target = engagement.useTracker(closePage ?? '', closeTestID ?? '');
  return (
    <Sheet {...sheet} maxHeight={maxHeight}>
      {closeButton === 'none' ? null : (
        <Touchable
          ref={closePage ? target : undefined}
          testID={closeTestID}
          accessibilityRole="button"
          accessibilityLabel="Close"
          hitSlop={spacing.small}
          onPress={onCloseButton ?? sheet.onClose}
          style={[styles.close, closeButton === 'end' && styles.atEnd]}
        >
          <Icon name="x" size={20} color={color.white} />
        </Touchable>
      )}
      {above}
      <View style={[styles.panel, style]}>
        {children}
        <View style={{height: bottom}} />
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  close: {alignSelf: 'center', padding: spacing.small, margin: spacing.base, borderRadius: 18, backgroundColor: '#1A1A1DCC'},
  atEnd: {alignSelf: 'flex-end'},
  panel: {flexShrink: 1, overflow: 'hidden', borderTopLeftRadius: 16, borderTopRightRadius: 16, backgroundColor: color.white},
});
