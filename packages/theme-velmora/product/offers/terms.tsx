/*
 * Draws the terms of an offer as a bulleted list under a heading, for both the offers sheet and
 * the classic details.
 */
import {StyleSheet, Text, View} from '#/platform/views';
import {color, font, spacing} from '../../design/tokens';

const BulletPoint = ({text}: {text: string}) => (
  <View style={styles.term}>
    <Text style={[styles.text, styles.bullet]}>{'  •  '}</Text>
    <Text style={styles.text}>{text}</Text>
  </View>
);

/**
 * The text is also the React key, so repeated terms are dropped first: A, B, A becomes A, B, in
 * the order of first appearance. An empty list still draws the heading.
 */
export function Terms({terms}: {terms: string[]}) {
  return (
    <View style={styles.terms}>
      <Text style={styles.heading}>Terms & conditions</Text>
      {[...new Set(terms)].map((term) => (
        <BulletPoint key={term} text={term} />
      ))}
    </View>
  );
}

/**
 * The bullet keeps its width while a long term beside it wraps.
 */
const styles = StyleSheet.create({
  terms: {gap: spacing.nano},
  heading: {fontFamily: font.family.lato_bold, fontSize: font.size.small, color: color.textInputColor},
  term: {flexDirection: 'row'},
  text: {
    flexShrink: 1,
    fontFamily: font.family.lato_regular,
    fontSize: font.size.mini,
    lineHeight: 17,
    color: color.drawerTextBody,
  },
  bullet: {flexShrink: 0},
});
