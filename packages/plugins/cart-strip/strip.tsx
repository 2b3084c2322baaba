/*
 * Draws the frame that a row of products in the cart sits in: a heading in the ink of the
 * surrounding surface, and below it whatever the caller passes as children. The settings decide
 * whether the heading appears, what it says and how it is styled.
 */
import type {ReactNode} from 'react';
import {isExactlyTrue} from '#/corvana-core/settings/readings';
import {useSurface} from '#/corvana-ui/atoms/surface';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {StyleSheet, View} from '#/platform/views';
import type {CartProductStripSettings} from './extension';

interface CartStripProps {
  /**
   * May be incomplete: without a title setting the caller's title is shown, and the heading is
   * hidden only by an explicit setting.
   */
  settings: Partial<CartProductStripSettings>;
  /** Unless the shop gives another. */
  title: string;
  children: ReactNode;
}

export function CartStrip({settings, title, children}: CartStripProps) {
  const {ink} = useSurface();
  return (
    <View style={styles.strip}>
      {isExactlyTrue(settings.hide_block_title) ? null : (
        <ThemeText accessibilityRole="header" fontFamily="medium" color={ink()} style={[styles.title, settings.blockTitleStyle]}>
          {settings.blockTitle || title}
        </ThemeText>
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {paddingVertical: 12},
  title: {paddingHorizontal: 8, paddingBottom: 10, fontSize: 20, lineHeight: 28, textAlign: 'left'},
});
