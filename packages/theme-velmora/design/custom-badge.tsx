/*
 * Draws nothing but static views: a square made of borders alone, then a strip that holds the
 * words. The square's right and bottom borders are coloured and the other two clear, so their
 * joints form the slanted edge.
 */
import {StyleSheet, Text, View} from '#/platform/views';

/** The shop's label on a product's picture: a yellow strip with a slanted start. */
export function CustomBadge({badge}: {badge?: {label?: string}}) {
  // An empty label counts as none, so no bare strip is left on the picture.
  if (!badge?.label) return null;
  return (
    <View style={styles.row}>
      <View style={styles.slant} />
      <View style={styles.strip}>
        <Text style={styles.label}>{badge.label}</Text>
      </View>
    </View>
  );
}

/**
 * The strip spells out the same three numbers at half alpha, while the slant is halved by its
 * opacity: change both together, or a seam shows.
 */
const YELLOW = 'rgb(254, 214, 2)';

const styles = StyleSheet.create({
  row: {flexDirection: 'row'},
  slant: {
    opacity: 0.5,
    borderTopWidth: 15,
    borderLeftWidth: 10,
    borderRightWidth: 15,
    borderBottomWidth: 10,
    borderTopColor: 'transparent',
    borderLeftColor: 'transparent',
    borderRightColor: YELLOW,
    borderBottomColor: YELLOW,
  },
  strip: {justifyContent: 'center', backgroundColor: 'rgba(254, 214, 2, 0.5)'},
  label: {marginEnd: 5, fontSize: 11, fontWeight: '700', lineHeight: 13},
});
