/*
 * Draws one product of the reorder strip: an upper part that opens the product, and a button below
 * it that adds it to the cart. The card keeps no state; the strip tells it whether its add is
 * under way and hears both taps through callbacks. Rows whose value may be missing keep a minimum
 * height, so that cards side by side stay aligned.
 */
import {osName} from '#/platform/device';
import {Image} from '#/platform/images';
import {Spinner, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {EddWidget} from '../delivery/edd-widget';
import {face, mostIn, onOrange} from '../design/face';
import {color, spacing} from '../design/tokens';
import {discountLabel} from '../tile/prices';
import type {ReorderProduct} from './use-reorder';

interface ReorderCardProps {
  product: ReorderProduct;
  /**
   * Comes from the strip's last tap. It swaps the button's text for a spinner and marks the button
   * as busy for screen readers.
   */
  isAdding: boolean;
  onOpen(): void;
  onAdd(): void;
}

/**
 * The MRP is struck through only where it differs from the price: 500 beside 450 is struck, 450
 * beside 450 is not. Without a picture its area stays blank at the same height.
 */
export function ReorderCard({product, isAdding, onOpen, onAdd}: ReorderCardProps) {
  const {title, variantTitle, price, oldPrice, imgUrl, sku, orderDate} = product;
  // A price of null or 0 ends here, before it could be counted as a full discount. With 450 and
  // 500 the label is "10% OFF".
  const discount = price && discountLabel(Number(price), Number(oldPrice));
  return (
    <View style={styles.card}>
      <Touchable accessibilityRole="link" activeOpacity={0.7} onPress={onOpen} style={styles.fill}>
        <View style={styles.top}>{imgUrl ? <Image source={imgUrl} fit="contain" style={styles.picture} /> : null}</View>
        <View style={styles.facts}>
          <Text numberOfLines={3} style={styles.title}>
            {title}
          </Text>
          <Text numberOfLines={1} style={styles.aside}>
            {variantTitle}
          </Text>
          <View style={styles.priceRow}>
            {price ? <Text style={styles.price}>{`₹${price}`}</Text> : null}
            {discount ? <Text style={styles.discount}>{discount}</Text> : null}
          </View>
          <Text style={styles.aside}>
            {oldPrice ? ['MRP ', <Text key="price" style={oldPrice !== price && styles.struck}>{`₹${oldPrice}`}</Text>] : null}
          </Text>
          <View style={styles.delivery}>
            <EddWidget skuData={sku} isReorder />
          </View>
          <Text style={[styles.aside, styles.date]}>{orderDate}</Text>
        </View>
      </Touchable>
      <Touchable
        accessibilityRole="button"
        accessibilityLabel={`Add to cart: ${title}`}
        aria-busy={isAdding}
        activeOpacity={0.7}
        onPress={onAdd}
        style={styles.button}
      >
        {isAdding ? (
          <Spinner size={osName() === 'ios' ? 14 : 19} color={color.white} />
        ) : (
          <Text maxFontSizeMultiplier={mostIn(BUTTON_HEIGHT, onOrange.fontSize)} style={onOrange}>
            Add to cart
          </Text>
        )}
      </Touchable>
    </View>
  );
}

/**
 * Three lines are reserved however short the title is, 3 × 17 = 51, so the prices below start at
 * one height in cards whose titles fit.
 */
const TITLE_LINE = 17;
/**
 * Used for the button's height and for the limit on how far its text may grow with the system's
 * font size. Two separate numbers could drift apart and let large text be cut off.
 */
const BUTTON_HEIGHT = 36;

/** Also of what stands there until the cards come. */
export const cardSize = {width: 166, minHeight: 331} as const;

/**
 * The upper part grows to fill the card, which keeps the button at the bottom when a neighbour is
 * taller.
 */
const styles = StyleSheet.create({
  card: {...cardSize, flexGrow: 1, borderRadius: 10, backgroundColor: color.white, boxShadow: '0 1px 6px rgba(0, 0, 0, 0.14)'},
  fill: {flexGrow: 1},
  top: {height: 107, alignItems: 'center', justifyContent: 'center', borderBottomWidth: 1, borderColor: color.gray150},
  picture: {width: 90, height: 90},
  facts: {gap: 2, padding: 10, paddingBottom: spacing.small},
  title: {...face('medium', 'small'), lineHeight: TITLE_LINE, minHeight: 3 * TITLE_LINE},
  aside: {...face('book', 'nano', color.mrpText), minHeight: 16},
  priceRow: {flexDirection: 'row', alignItems: 'center', gap: spacing.mini},
  price: face('bold', 'md', color.priceText),
  discount: {
    ...face('bold', 'pico', color.bold_green),
    overflow: 'hidden',
    paddingHorizontal: spacing.mini,
    paddingVertical: 2,
    borderRadius: 4,
    backgroundColor: color.light_green,
  },
  struck: {textDecorationLine: 'line-through'},
  delivery: {minHeight: 23, justifyContent: 'center'},
  date: {paddingTop: spacing.mini, borderTopWidth: 1, borderColor: color.gray150},
  button: {
    height: BUTTON_HEIGHT,
    margin: 10,
    marginTop: 0,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: color.main_button,
  },
});
