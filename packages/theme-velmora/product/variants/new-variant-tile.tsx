/*
 * Draws one variant as a card: an optional ribbon, a title band, the prices and an optional gift
 * line. The card holds no state. It reports the height of its title band through onTitleLayout and
 * takes maxTitleHeight back as a minimum, by which a parent can level the bands of a row. A tap
 * goes out through updateOption, and the choice returns as isSelected.
 */
import {memo} from 'react';
import {amountText} from '#/commerce/money/amounts';
import {Icon} from '#/platform/icons';
import {Gradient, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {color} from '../../design/tokens';
import {styles as card} from '../../recommendations/variant-card-styles';
import {discountLabel} from '../../tile/prices';

/**
 * The width does not depend on the content, so a long title wraps and makes its band higher
 * instead of the card wider.
 */
export const cardWidth = (isVertical: boolean) => (isVertical ? 128 : 145);

interface Props {
  title?: string;
  price: number;
  /** 0 where the variant has none. */
  compareAtPrice: number;
  discount: number;
  /**
   * Left out at 0, and on vertical cards whatever its value.
   */
  pricePer100Gm: number;
  qtyTextLeft?: string;
  freeGiftText?: string;
  isSelected: boolean;
  isVertical: boolean;
  isBestOffer: boolean;
  /** Some card of the row has the ribbon, so all make room for it. */
  bestVariant: boolean;
  maxTitleHeight: number;
  /**
   * Gets the height of the whole band, minimum included. With maxTitleHeight at 40, a title that
   * needs 20 still reports 40, so these reports alone cannot bring the shared height down again.
   */
  onTitleLayout(height: number): void;
  updateOption(): void;
}

function Ribbon() {
  return (
    <Gradient colors={['#3DBB3D', color.variant_green]} from={[0, 0.5]} to={[1, 0.5]} style={[card.bestOffer, styles.ribbon]}>
      <Icon name="star" solid size={10} color={color.white} />
      <Text style={card.bestOfferText}>Best offer</Text>
    </Gradient>
  );
}

function Prices({price, compareAtPrice, discount, pricePer100Gm, qtyTextLeft, isVertical}: Props) {
  // The texts are compared as well as the numbers, so an earlier price that prints the same as the
  // present one is not shown. A price of 150 with 200 before shows both; with 0 before it shows
  // 150 alone.
  const [now, before] = [amountText(price), amountText(compareAtPrice)];
  // Is false without a discount, and then discountLabel is not called and no label is drawn.
  const saving = discount > 0 && discountLabel(price, compareAtPrice, discount);
  return (
    <View style={[card.prices, isVertical && styles.centred]}>
      <View style={isVertical ? styles.centred : styles.sideBySide}>
        <Text style={card.price}>{`₹${now}`}</Text>
        {compareAtPrice > price && before !== now ? (
          <Text style={card.pricePer100Gm}>
            MRP <Text style={card.mrp}>{`₹${before}`}</Text>
          </Text>
        ) : null}
      </View>
      {pricePer100Gm > 0 && !isVertical ? <Text style={card.pricePer100Gm}>{`(₹${pricePer100Gm}/100g)`}</Text> : null}
      <View style={isVertical ? styles.centred : styles.sideBySide}>
        {saving ? <Text style={card.saving}>{saving}</Text> : null}
        {qtyTextLeft ? <Text style={card.unitsLeft}>{qtyTextLeft}</Text> : null}
      </View>
    </View>
  );
}

/**
 * The memo compares props one by one by identity, so a parent that passes a new updateOption or
 * onTitleLayout on each render makes the card draw again.
 */
export const NewVariantTile = memo(function NewVariantTile(props: Props) {
  const {title, freeGiftText, isSelected, isVertical, isBestOffer, bestVariant, maxTitleHeight, onTitleLayout, updateOption} =
    props;
  return (
    <Touchable
      testID={`variant-card-${title}`}
      accessibilityRole="radio"
      aria-checked={isSelected}
      activeOpacity={0.7}
      onPress={updateOption}
      style={[styles.card, {width: cardWidth(isVertical), minHeight: isVertical ? 115 : 97}, bestVariant && styles.belowRibbon]}
    >
      {isBestOffer ? <Ribbon /> : null}
      <View style={styles.inner}>
        <View
          onLayout={({nativeEvent}) => onTitleLayout(nativeEvent.layout.height)}
          style={[card.titleBand, styles.band, {minHeight: maxTitleHeight}, isSelected && styles.selectedBand]}
        >
          <Text style={[card.title, isVertical && styles.centredText]}>{title}</Text>
        </View>
        <Prices {...props} />
        {freeGiftText ? (
          <View style={[card.freeGift, styles.gift]}>
            <Icon name="gift" size={12} color={color.text_green} />
            <Text style={[card.freeGiftText, styles.giftText]}>{freeGiftText}</Text>
          </View>
        ) : null}
      </View>
      <View pointerEvents="none" style={[styles.border, isSelected && styles.selected]} />
    </Touchable>
  );
});

/**
 * The ribbon lies outside inner, whose hidden overflow cuts the title band to the rounded corners
 * and would cut the ribbon too.
 */
const styles = StyleSheet.create({
  card: {borderRadius: 10, backgroundColor: color.white},
  belowRibbon: {marginTop: 14},
  inner: {flexGrow: 1, borderRadius: 10, overflow: 'hidden'},
  // Laid over the content, so that the thicker one of the chosen card moves nothing.
  border: {position: 'absolute', inset: 0, borderWidth: 1, borderRadius: 10, borderColor: '#CCCCCC'},
  selected: {borderWidth: 2, borderColor: color.dark_orange},
  ribbon: {start: 0, flexDirection: 'row', alignItems: 'center', gap: 3, borderBottomStartRadius: 0},
  band: {backgroundColor: '#F6F6F6'},
  selectedBand: {backgroundColor: '#FFE4CD'},
  sideBySide: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 6},
  centred: {alignItems: 'center'},
  centredText: {textAlign: 'center'},
  gift: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4},
  giftText: {flexShrink: 1},
});
