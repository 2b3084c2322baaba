/*
 * Draws a product's deal with its reduced price, the time left and a button to claim it. The card
 * shows only for a product that carries the deal's tag, when a code is set and at least a second
 * remains at the first draw. useProductDetail supplies the price, the tags and addToCart, which
 * useClaim runs before it applies the code. The countdown draws by itself and reports its end to
 * the card, which then disappears.
 */
import {useEffect, useState} from 'react';
import {amountText} from '#/commerce/money/amounts';
import {currencyHelper} from '#/commerce/money/price';
import {useProductDetail} from '#/commerce/product/purchase/use-product-detail';
import type {BlockViewProps} from '#/corvana-core/types';
import {typeface} from '#/corvana-screens/primitives/theme-text';
import {useCountdown} from '#/corvana-ui/countdown/use-countdown';
import {Image} from '#/platform/images';
import {readTime} from '#/platform/time';
import {Spinner, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {useClaim} from './claim';
import {getSettings} from './settings';

const INK = '#212121';
const GREY = '#5F5F5F';
const GREEN = '#1B7A3D';

/** No number for a deal without an end. */
function endOf(given: string | number | undefined): number {
  if (!given) return Number.NaN;
  // A run of ten or more digits is taken as a timestamp and anything else is read as a date. The
  // digits are used unscaled and compared with Date.now(), so they have to be milliseconds.
  return /^\d{10,}$/.test(String(given)) ? Number(given) : readTime(given).valueOf();
}

/** The only part that draws with each second. */
function Figures({end, onEnd}: {end: number; onEnd(isOver: true): void}) {
  const [days, hours, minutes, seconds] = useCountdown(end);
  // The sum covers all four parts at once: 0, 0, 0 and 1 still count as running, four zeros as
  // over.
  const isOver = days + hours + minutes + seconds <= 0;
  // The end is reported from an effect because a component must not set its parent's state while
  // drawing. The card passes its state setter as onEnd, which React keeps the same between draws,
  // so the effect does not run again with each second.
  useEffect(() => {
    if (isOver) onEnd(true);
  }, [isOver, onEnd]);
  const style = [typeface('bold', 'sm', '#C62828'), styles.figures, getSettings().timerStyle];
  return isOver ? null : <Text style={style}>{`${days}d : ${hours}h : ${minutes}m : ${seconds}s`}</Text>;
}

/**
 * Only a claimed deal disables the button. While loading it shows a spinner but can still be
 * pressed, so holding back a second tap is up to the claim it is given.
 */
function ClaimButton({claimed, loading, claim}: ReturnType<typeof useClaim>) {
  const settings = getSettings();
  // One choice settles title, text colour, box and text style together, so the two states cannot
  // mix. The styles from the settings come after the built-in ones and win.
  const [title, color, box, text] = claimed
    ? ['Claimed', GREEN, [styles.claimed, settings.claimedButtonContainerStyle], settings.claimedButtonTextStyle]
    : ['Claim', '#FFFFFF', settings.claimButtonContainerStyle, settings.claimButtonTextStyle];
  return (
    <Touchable
      accessibilityRole="button"
      accessibilityLabel={title}
      aria-busy={loading}
      disabled={claimed}
      onPress={claim}
      style={[styles.button, box]}
    >
      {loading ? <Spinner size={18} color="#FFFFFF" /> : <Text style={[typeface('bold', 'base', color), text]}>{title}</Text>}
    </Touchable>
  );
}

export function DealCard({onAction}: BlockViewProps) {
  const settings = getSettings();
  const {productTag, appCoupon, dealThumbnailIcon: icon, descriptionText} = settings;
  const {salePriceValue: price, tags, addToCart} = useProductDetail({onAction});
  // This and the other hooks stand above the early return, since React needs the same hooks on
  // every draw.
  const claiming = useClaim(addToCart, onAction);
  const end = endOf(settings.countdownTimer);
  // Written as a negation for the sake of NaN: a deal without an end fails the comparison and
  // counts as over, whereas a plain "less than 1000" would show it. The check runs at the first
  // draw only; later the countdown sets the state.
  const [isOver, setOver] = useState(() => !(end - Date.now() >= 1000));
  // Without a code nothing would give the price that the card promises.
  if (isOver || !appCoupon || !productTag || !tags?.includes(productTag)) return null;

  // A missing or unreadable percentage counts as 0, which hides the badge and shows the full
  // price. At 10 percent a price of 199 becomes 199 - 19.9 = 179.1. The card reckons from this
  // setting and not from the code, so the two have to stand for the same discount.
  const percentage = Number(settings.offerPercentage) || 0;
  return (
    <View style={[styles.card, settings.contentContainerStyle]}>
      <View style={styles.texts}>
        <View style={styles.line}>
          {icon?.url ? <Image source={icon.url} fit="contain" style={[styles.icon, settings.dealThumbnailIconStyle]} /> : null}
          <Text style={[typeface('bold', 'base', INK), settings.dealTitleStyle]}>{settings.dealTitle || 'Deal price'}</Text>
        </View>
        <View style={styles.line}>
          {percentage > 0 ? (
            <View style={[styles.badge, settings.percentageContainerStyle]}>
              <Text style={[typeface('bold', 'sm', GREEN), settings.percentageTextStyle]}>{`Save ${percentage}%`}</Text>
            </View>
          ) : null}
          <Text style={[typeface('bold', 'lg', INK), settings.priceTextStyle]}>
            {currencyHelper(amountText(price - (percentage * price) / 100, 1))}
          </Text>
        </View>
        <View style={[styles.timer, settings.timerContainerStyle]}>
          <Text style={[typeface('regular', 'sm', GREY), settings.timerMessageStyle]}>
            {`${settings.timerMessage || 'Deal Ends in'} `}
          </Text>
          <Figures end={end} onEnd={setOver} />
        </View>
        {descriptionText ? (
          <Text style={[typeface('regular', 'sm', GREY), settings.descriptionTextStyle]}>{descriptionText}</Text>
        ) : null}
      </View>
      <ClaimButton {...claiming} />
    </View>
  );
}

/**
 * The tabular figures give each digit the same width, so the countdown does not shift sideways as
 * its seconds change.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    margin: 12,
    padding: 12,
    borderWidth: 1,
    borderColor: '#E4E4E7',
    borderRadius: 12,
    backgroundColor: '#FFFFFF',
  },
  texts: {flex: 1, gap: 6},
  line: {flexDirection: 'row', alignItems: 'center', gap: 8},
  icon: {width: 20, height: 20},
  badge: {paddingHorizontal: 8, paddingVertical: 3, borderRadius: 6, backgroundColor: '#E3F5E9'},
  timer: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center'},
  figures: {fontVariant: ['tabular-nums']},
  button: {
    minWidth: 88,
    height: 40,
    paddingHorizontal: 12,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: INK,
  },
  claimed: {backgroundColor: '#CDEBD7'},
});
