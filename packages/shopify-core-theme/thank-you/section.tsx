/*
 * Frames a part of the thank-you page with a heading bar between two thin lines. The content
 * follows without padding, so each part sets its own margins.
 */
import type {ReactNode} from 'react';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {StyleSheet, View} from '#/platform/views';

/** The thank-you page is white in every theme. */
export const GROUND = '#FFFFFF';
/**
 * Shared with the order summary, for its dividers and the quantity badge.
 */
export const LINE = '#E9EDF1';

export function Section({title, children}: {title: string; children: ReactNode}) {
  return (
    <View style={styles.section}>
      <View style={styles.bar}>
        <ThemeText accessibilityRole="header" fontFamily="bold" size="md">
          {title}
        </ThemeText>
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  section: {backgroundColor: GROUND},
  bar: {padding: 16, borderTopWidth: 1, borderBottomWidth: 1, borderColor: LINE},
});
