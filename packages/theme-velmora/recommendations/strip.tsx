import type {ReactNode} from 'react';
import {StyleSheet, Text, View} from '#/platform/views';
import {color, font, spacing} from '../design/tokens';

/** A white section of a page, under its title. */
export function Strip({title, children}: {title: string; children: ReactNode}) {
  return (
    <View style={styles.strip}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {gap: spacing.base, marginTop: spacing.small, paddingVertical: spacing.md, backgroundColor: color.white},
  title: {paddingHorizontal: spacing.base, fontFamily: font.family.lato_bold, fontSize: font.size.md, color: color.black},
});
