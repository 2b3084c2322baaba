/*
 * Draws one gift of the row: heading, progress, picture, prices and claim button, all inside the
 * pressable tile that opens the details sheet. The gift's status sets the colours and the
 * progress, and the theme's settings decide on the discount badge. After a press on the claim
 * button the claim calls back twice, first to fade the card out and then to have the row remove
 * it.
 */
import {memo, useState} from 'react';
import {amountText} from '#/commerce/money/amounts';
import {isExactlyOne} from '#/corvana-core/settings/readings';
import {Image} from '#/platform/images';
import {StyleSheet, Text, View} from '#/platform/views';
import {TargetText, TargetView, useTarget} from '../design/campaign-target';
import {face} from '../design/face';
import {Glide} from '../design/glide';
import {getOptimizedImageUrl} from '../design/optimized-image';
import gradientPicture from '../design/pictures/grounds/gradient.svg';
import {color, spacing} from '../design/tokens';
import {getSettings} from '../settings/settings';
import {AnimatedButton} from './claim-buttons';
import {FreeGiftDetailsModal} from './free-gift-details-modal';
import {type FreeGiftItem, isUnlocked, numberIn, quantityOf} from './gift';
import {HeadingWithIcon, ProgressBar, Tag} from './tile-pieces';

/**
 * Serves both as the length of the fade and as the claim's wait before removal, so the card is
 * invisible when it is taken out. With different values it would vanish midway or leave a gap
 * standing.
 */
const FADING = 1200;

interface Placed {
  gift: FreeGiftItem;
  /** Its place in the row. */
  index: number;
}

/**
 * Without a percentage there is no badge, not even in rupees. With rupees switched on, 500 against
 * 399 shows a saving of 101; a saving that is not above zero falls back to the percentage.
 */
function badgeOf({price, compartAtPrice, percentageDiscount}: FreeGiftItem): string | undefined {
  const {doNotShowAnyDiscount, showDiscountInRupees} = getSettings();
  if (!percentageDiscount || isExactlyOne(doNotShowAnyDiscount)) return undefined;
  const saving = numberIn(compartAtPrice) - numberIn(price);
  return isExactlyOne(showDiscountInRupees) && saving > 0 ? `₹${amountText(saving)} OFF` : `${percentageDiscount}% OFF`;
}

function Prices({gift, index}: Placed) {
  // Only the ref is used, so the campaign target is the badge's text. The hook runs even when no
  // badge is drawn, because hooks must be called in the same order on each render.
  const {ref} = useTarget('cart', `ipa-product-discount-percentage-${index}`);
  // A price can be a word such as 'Free'. It is then shown without a rupee sign, and the cost
  // price and the badge are left out.
  const hasAmount = !Number.isNaN(numberIn(gift.price));
  const badge = hasAmount && badgeOf(gift);
  // The cost price is struck through only where it differs from the selling price.
  return (
    <View style={styles.prices}>
      <TargetText page="cart" label={`ipa-product-selling-price-${index}`} style={styles.price}>
        {hasAmount ? `₹${gift.price}` : gift.price}
      </TargetText>
      {hasAmount ? (
        <TargetText
          page="cart"
          label={`ipa-product-cost-price-${index}`}
          style={[styles.detail, numberIn(gift.compartAtPrice) !== numberIn(gift.price) && styles.struck]}
        >
          {gift.compartAtPrice}
        </TargetText>
      ) : null}
      {badge ? (
        <View style={styles.badge}>
          <Image source={gradientPicture} fit="fill" style={StyleSheet.absoluteFill} />
          <Text ref={ref} style={styles.badgeText}>
            {badge}
          </Text>
        </View>
      ) : null}
    </View>
  );
}

export const FreeGiftCard = memo(function FreeGiftCard({
  gift,
  index,
  removeHandler,
}: Placed & {removeHandler(gift: FreeGiftItem): void}) {
  // Nothing here sets this back, so only a newly mounted card is opaque again.
  const [isLeaving, setIsLeaving] = useState(false);
  // Written as a negation so that NaN hides the card as well, which a test for zero or less would
  // let through. It has to stay below the state hook.
  if (!(quantityOf(gift) > 0)) return null;
  const lockColor = gift.status === 'Locked' ? 'purple' : undefined;
  // Unlocked wins over locked. A gift that is neither has no colour for its heading and bar, and
  // its tag falls back to purple.
  const statusColor = isUnlocked(gift) ? 'green' : lockColor;
  // An unlocked gift shows a full bar whatever its loaderPercentage says, and a missing percentage
  // counts as 0.
  return (
    <Glide to={{opacity: [isLeaving ? 0 : 1, FADING]}}>
      <FreeGiftDetailsModal gift={gift} index={index}>
        <HeadingWithIcon color={statusColor} text={gift.headerTitle} index={index} />
        <ProgressBar color={statusColor} percentage={isUnlocked(gift) ? 100 : (gift.loaderPercentage ?? 0)} index={index} />
        <View style={styles.product}>
          <TargetView page="cart" label={`ipa-product-image-${index}`} style={styles.frame}>
            {gift.image ? <Image source={getOptimizedImageUrl(gift.image, 'pdp')} fit="contain" style={styles.picture} /> : null}
            {gift.tags ? <Tag text={gift.tags} color={statusColor ?? 'purple'} /> : null}
          </TargetView>
          <View style={styles.details}>
            <View>
              <TargetText page="cart" label={`ipa-product-title-${index}`} numberOfLines={2} style={styles.title}>
                {gift.title}
              </TargetText>
              <TargetText page="cart" label={`ipa-product-variant-title-${index}`} numberOfLines={1} style={styles.detail}>
                {gift.variantTitle}
              </TargetText>
            </View>
            <Prices gift={gift} index={index} />
            <AnimatedButton
              gift={gift}
              index={index}
              tileAnimationDuration={FADING}
              tileAnimationFn={() => setIsLeaving(true)}
              removeHandler={() => removeHandler(gift)}
            />
          </View>
        </View>
      </FreeGiftDetailsModal>
    </Glide>
  );
});

const styles = StyleSheet.create({
  product: {flexGrow: 1, flexDirection: 'row', gap: spacing.base, marginTop: 2},
  frame: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 88,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: color.grey1,
    backgroundColor: color.white,
  },
  picture: {width: 70, height: 95},
  details: {flex: 1, justifyContent: 'space-between'},
  title: face('medium', 'small'),
  detail: face('book', 'mini', color.mrpText),
  struck: {textDecorationLine: 'line-through'},
  prices: {flexDirection: 'row', alignItems: 'center', gap: spacing.mini},
  price: face('bold', 'semi'),
  badge: {paddingHorizontal: spacing.mini, paddingVertical: 2, borderRadius: 4, overflow: 'hidden'},
  badgeText: face('bold', 'pico', color.bold_green),
});
