/*
 * Lays a campaign's products out in a row that scrolls sideways and closes it with a "View All"
 * card. What stands before that card depends on `products`: placeholders while it is undefined,
 * and one card for each product after that. Presses leave through `onAction`, with the product's
 * handle from a product card and with the campaign's own action from the last one.
 */
import type {OnAction} from '#/corvana-core/types';
import {Arrow} from '#/corvana-ui/atoms/chevron';
import {Image} from '#/platform/images';
import {ScrollView, Skeleton, StyleSheet, Text, Touchable, View, type ViewStyle} from '#/platform/views';
import {getOptimizedImageUrl} from '../../design/optimized-image';
import {color, font, spacing} from '../../design/tokens';
import type {CampaignAttributes} from './campaign-banner';
import type {SaleProductSummary} from './sale-products';

interface Props {
  /**
   * Undefined draws three placeholders, while an empty list leaves "View All" alone. Cards are
   * keyed by their place, so a product listed twice causes no clash of keys.
   */
  products: SaleProductSummary[] | undefined;
  /**
   * Gives the last card its action and the colour of its circle.
   */
  attributes: CampaignAttributes;
  /** The room before each card. */
  gap: number;
  onAction: OnAction;
}

/** The products of a campaign, and behind them the way to all of them. */
export function SaleStrip({products, attributes, gap, onAction}: Props) {
  // Shared by placeholders, products and the last card, so the first cards stay where they are
  // when the list arrives.
  const place = {marginStart: gap};
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
      {products?.map((product, index) => (
        <SaleCard
          key={index}
          product={product}
          place={place}
          onPress={() => onAction({action: 'OPEN_PRODUCT', params: {productHandle: product.handle}})}
        />
      )) ?? [0, 1, 2].map((index) => <Skeleton key={index} style={[styles.card, place]} />)}
      <Touchable accessibilityRole="button" activeOpacity={0.8} onPress={() => onAction(attributes.corvanaAction)} style={place}>
        <View style={[styles.card, styles.rearCard]} />
        <View style={[styles.card, styles.frontCard]}>
          <View style={[styles.circle, {backgroundColor: attributes.background_color}]}>
            <Text maxFontSizeMultiplier={1.3} style={styles.viewAll}>
              View All
            </Text>
            <Arrow size={16} color={color.black} />
          </View>
        </View>
      </Touchable>
    </ScrollView>
  );
}

/**
 * The tag appears only for a percentage above zero: '50' gives "Up to 50% off", while '0', a
 * missing value or text that is no number gives none.
 */
function SaleCard({product, place, onPress}: {product: SaleProductSummary; place: ViewStyle; onPress(): void}) {
  const {image, title, priceOnwards, percentageData} = product;
  return (
    <Touchable accessibilityRole="button" activeOpacity={0.8} onPress={onPress} style={[styles.card, place]}>
      <Image source={getOptimizedImageUrl(image) ?? ''} fit="contain" style={styles.picture} />
      <Text numberOfLines={2} style={styles.title}>
        {title}
      </Text>
      <View style={styles.priceRow}>
        <Text style={styles.price}>{`₹${priceOnwards ?? ''}`}</Text>
        <Text style={styles.onwards}>Onwards</Text>
      </View>
      {Number(percentageData) > 0 ? (
        <View style={styles.tag}>
          <Text style={styles.tagText}>{`Up to ${percentageData}% off`}</Text>
        </View>
      ) : null}
    </Touchable>
  );
}

/**
 * `minHeight` lets a card grow with larger text, and the automatic margin of `priceRow` keeps
 * prices at the bottom when titles differ in length. The tag sticks out 8 above its card, into the
 * top padding of the strip. `rearCard` is stretched between top and bottom and drawn first, so
 * only its turned corners show behind `frontCard`.
 */
const styles = StyleSheet.create({
  strip: {paddingTop: spacing.lg, paddingBottom: spacing.semiLg, paddingEnd: 20},
  card: {
    width: 136,
    minHeight: 188,
    padding: spacing.small,
    borderRadius: 12,
    backgroundColor: color.white,
    boxShadow: '0 2px 6px rgba(0, 0, 0, 0.12)',
  },
  picture: {width: 120, height: 100, marginTop: spacing.small},
  title: {marginTop: spacing.mini, fontSize: 12, lineHeight: 16, color: color.black, fontFamily: font.family.gotham_medium},
  priceRow: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 4, marginTop: 'auto'},
  price: {fontSize: 16, color: color.priceText, fontFamily: font.family.lato_bold},
  onwards: {fontSize: 11, color: color.black, fontFamily: font.family.lato_regular},
  tag: {
    position: 'absolute',
    top: -8,
    start: -4,
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: 6,
    backgroundColor: color.black,
  },
  tagText: {fontSize: 11, color: '#FFE14D', fontFamily: font.family.lato_bold},
  rearCard: {position: 'absolute', top: 0, bottom: 0, transform: [{rotate: '5deg'}]},
  frontCard: {flexGrow: 1, alignItems: 'center', justifyContent: 'center'},
  circle: {width: 60, height: 60, borderRadius: 30, alignItems: 'center', justifyContent: 'center'},
  viewAll: {fontSize: 11, color: color.black, fontFamily: font.family.lato_bold},
});
