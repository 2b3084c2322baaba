import type {ReactNode} from 'react';
import {StyleSheet, Text, View} from '#/platform/views';
import {look} from '../cart/look';
import {color, font, spacing} from '../design/tokens';

/** A white section of a page, under its title. In the cart it is a card like the others. */
export function Strip({title, isCard, children}: {title: string; isCard?: boolean; children: ReactNode}) {
  return (
    <View style={[styles.strip, isCard && look.card]}>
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
