/*
 * Shows a story's products as a strip of cards that scrolls sideways. The products come from
 * useStoryProducts, and nothing is drawn while its list is empty, be it that the reading still
 * goes on or that none was found. A press on a card hands the product's id to onOpen; navigating
 * and tracking are left to the caller.
 */
import {osName} from '#/platform/device';
import {Image} from '#/platform/images';
import {ScrollView, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {color, font, spacing} from '../../design/tokens';
import {useStoryProducts} from './story-products';

/**
 * Cuts the text at the point and does not round: an amount of '249.90' reads ₹249, and one without
 * a point stays whole.
 */
const withoutPaise = ({amount}: {amount: string}) => `₹${amount.split('.')[0]}`;

/** The products of one story, at its lower edge. */
export function ProductScroller({productIds, onOpen}: {productIds: string[]; onOpen(productId: string): void}) {
  const products = useStoryProducts(productIds);
  if (products.length === 0) return null;
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={[styles.strip, {bottom: osName() === 'ios' ? 80 : 20}]}
      contentContainerStyle={styles.cards}
    >
      {products.map(({id, title, images, variants}) => {
        // The first variant speaks for the product. If there is none, the empty object leaves both
        // prices undefined and the card goes without them.
        const {price, compareAtPrice} = variants.edges[0]?.node ?? {};
        // The whole card is the button. "View Details" is plain text within it, so there is one
        // target to press and one button to read out.
        return (
          <Touchable key={id} accessibilityRole="button" activeOpacity={0.9} onPress={() => onOpen(id)} style={styles.card}>
            <Image source={images.edges[0]?.node.url ?? ''} fit="contain" style={styles.picture} />
            <View style={styles.words}>
              <Text numberOfLines={2} style={styles.bold}>
                {title}
              </Text>
              <View style={styles.row}>
                {price ? <Text style={styles.bold}>{withoutPaise(price)}</Text> : null}
                {compareAtPrice ? <Text style={styles.earlier}>{withoutPaise(compareAtPrice)}</Text> : null}
                <View style={styles.button}>
                  <Text style={[styles.bold, {color: color.white}]}>View Details</Text>
                </View>
              </View>
            </View>
          </Touchable>
        );
      })}
    </ScrollView>
  );
}

/**
 * Of a card's 300, the padding takes 20, the picture 60 and the gap 10, which leaves 210 for the
 * words.
 */
const styles = StyleSheet.create({
  strip: {position: 'absolute', width: '100%'},
  cards: {gap: spacing.base, paddingHorizontal: 20},
  card: {
    width: 300,
    flexDirection: 'row',
    gap: 10,
    paddingHorizontal: 10,
    paddingVertical: spacing.nano,
    borderRadius: 4,
    backgroundColor: color.white,
  },
  picture: {width: 60, height: 80},
  words: {flex: 1, justifyContent: 'space-evenly'},
  row: {flexDirection: 'row', alignItems: 'center', gap: spacing.mini},
  bold: {fontSize: font.size.mini, color: color.black, fontFamily: font.family.gotham_bold},
  earlier: {fontSize: 10, color: color.grey3, fontFamily: font.family.gotham_book, textDecorationLine: 'line-through'},
  button: {
    marginStart: 'auto',
    paddingHorizontal: spacing.base,
    paddingVertical: spacing.mini,
    borderRadius: 4,
    backgroundColor: color.main_button,
  },
});
