/*
 * Draws one gift of the older service as a card with its picture, title, price, a button and a
 * strip of words. What the button says, how it is coloured and what it does follow from three
 * facts: the cart value that unlocks the gift, whether the gift is claimed, and whether the cart
 * has room for another. The card keeps no state and changes no cart itself; it calls back to its
 * parent, which has already bound the gift.
 */
import {Image} from '#/platform/images';
import {SwapCover} from '#/platform/overlays/cover';
import {StyleSheet, Text, View} from '#/platform/views';
import {MainButton} from '../../design/button';
import {color, spacing} from '../../design/tokens';
import {ink, look} from '../look';
import type {LegacyFreeGiftProduct} from './use-older-gifts';

interface CardProps {
  gift: LegacyFreeGiftProduct;
  cartValue: number;
  /** The cart holds as many gifts as it has unlocked. */
  isCartFull: boolean;
  onClaim(): void;
  onRemove(): void;
}

export function FreeGiftProductCard({gift, cartValue, isCartFull, onClaim, onRemove}: CardProps) {
  const {title, variants: variant, images, couponBodyText, isclaimed} = gift;
  // Reaching the value is enough: a gift with an aov of 500 is locked at 499 and open at 500.
  const isLocked = gift.aov > cartValue;
  // A claimed gift stays usable when the cart is full, or it could not be taken out to make room
  // for another.
  const isUsable = Boolean(isclaimed) || !(isLocked || isCartFull);
  const label = isLocked ? 'LOCKED' : isclaimed ? 'REMOVE' : 'CLAIM';
  // Light orange is left for a gift that is unlocked but finds the cart full. Its label still says
  // CLAIM, and the button is disabled.
  const backgroundColor = isLocked ? color.grey3 : isUsable ? color.main_button : color.lightOrange;
  const picture = images?.[0]?.src;
  return (
    <View style={styles.card}>
      <View style={[look.row, look.fill, styles.body]}>
        {picture ? <Image source={picture} fit="contain" style={styles.picture} /> : null}
        <View style={styles.texts}>
          <Text numberOfLines={3} style={[look.text, look.bold]}>
            {title}
          </Text>
          <Text numberOfLines={1} style={look.small}>
            {variant.title === 'Default Title' ? '' : variant.title}
          </Text>
          <Text style={look.text}>
            {`₹${variant.price} `}
            {variant.compare_at_price == null ? null : (
              <Text style={[look.small, look.struck]}>{`₹${variant.compare_at_price}`}</Text>
            )}
          </Text>
          <View>
            <MainButton
              title={label}
              accessibilityLabel={`${label} ${title}`}
              disabled={!isUsable}
              onPress={isclaimed ? onRemove : onClaim}
              style={[look.button, styles.button, {backgroundColor}]}
              titleStyle={[look.small, look.bold, look.white]}
            />
            <SwapCover control={label} />
          </View>
        </View>
      </View>
      <View style={[styles.strip, !isUsable && styles.greyStrip]}>
        <Text style={[look.small, look.white, look.centred]}>{couponBodyText}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {width: 220, overflow: 'hidden', borderRadius: 10, backgroundColor: color.white},
  body: {padding: spacing.small},
  picture: {width: 70, height: 70, borderRadius: 8},
  texts: {flex: 1, gap: 2},
  button: {minHeight: 30, marginTop: spacing.nano},
  strip: {padding: spacing.mini, backgroundColor: ink.green},
  greyStrip: {opacity: 0.8, backgroundColor: ink.quiet},
});
