/*
 * Draws the floating bar: thumbnails, the amount, what was saved and a link to the cart, with a
 * strip of deals above or a line about coupons below where the settings and the deals' state allow
 * it. The number of items drives the stage, which decides whether the bar is absent, folded or at
 * rest. The cart and the total feed the nudge and the moment of unlocking, and the measured height
 * goes back to the parent, which leaves room for it.
 */
import {memo, type ReactNode, useState} from 'react';
import type {LegacyCart} from '#/commerce/types';
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import {Chevron} from '#/corvana-ui/atoms/chevron';
import {useWindowSize} from '#/platform/device';
import {Image} from '#/platform/images';
import {formatNumber} from '#/platform/values';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {Glide} from '../../design/glide';
import type {GlideProps} from '../../design/glide.later';
import {color, spacing} from '../../design/tokens';
import {useOneRupeeStore} from '../../recommendations/one-rupee-state';
import {getSettings} from '../../settings/settings';
import {useViewCartStateStore} from '../../stores/stores';
import {ink, look, RADIUS} from '../look';
import {type Stage, useStage} from './coming-and-going';
import {NudgeStrip} from './nudge-strip';
import {useNudges, useUnlock} from './nudges';
import {Thumbnails} from './thumbnails';

/**
 * Negative is upwards. The bar is moved by it and the reported height is corrected by it, so both
 * have to use this one value.
 */
const MIN_Y_POSITION_ViewCart = -25;
/** In less room the amount would be cut, where the phone's texts are large. */
const LEAST_WIDTH = 265;
/**
 * Each pair is a target and the milliseconds to get there. The width is a percentage, as in
 * `atRest`.
 */
const FOLDED: GlideProps['to'] = {opacity: [0, 300], y: [0, 100], width: [0, 300]};

/**
 * The bar takes 70% of the width unless that is less than `LEAST_WIDTH`. On a screen of 400 the
 * least is 66.25%, so 70 holds; on one of 360 it is about 73.6%, which wins.
 */
const atRest = (screenWidth: number): GlideProps['to'] => ({
  opacity: [1, 500],
  y: [MIN_Y_POSITION_ViewCart, 300],
  width: [Math.max(70, (100 * LEAST_WIDTH) / screenWidth), 300],
});

/**
 * Rounds down, so 249.90 reads ₹249. Callers keep NaN away from it.
 */
const rupees = (amount: number) => `₹${formatNumber(Math.floor(amount))}`;

/** The product that the bar grows out of. */
const FirstView = memo(function FirstView({stage, imageUrls}: {stage: Stage; imageUrls: string[]}) {
  const size = useWindowSize().width * 0.5 * 0.3;
  // `useStage` writes this shared flag: off 1500 ms after a bar has mounted, on again when a bar
  // finds the cart empty.
  const isWanted = useViewCartStateStore(({showViewCartAnimation}) => showViewCartAnimation);
  const [lastSeen, setLastSeen] = useState(imageUrls.at(-1));
  // Set while rendering, so React renders again at once with the new value. The comparison ends
  // the loop, and the check for an empty list keeps the last picture for an emptied cart to shrink
  // into.
  if (imageUrls.length > 0 && lastSeen !== imageUrls.at(-1)) setLastSeen(imageUrls.at(-1));
  const source = imageUrls[0] ?? lastSeen;
  if (!isWanted || !source || stage === 'open') return null;
  return (
    <Glide
      pointerEvents="none"
      from={stage === 'rising' ? {y: 0} : undefined}
      to={{opacity: [stage === 'closing' ? 0 : 1, 300], y: stage === 'sinking' ? [0, 500] : [-50, 1000]}}
      style={styles.firstView}
    >
      <Image source={source} style={{width: size, height: size, borderRadius: size / 2}} />
    </Glide>
  );
});

interface PopoverProps {
  cart: LegacyCart | null;
  itemsInCart: number;
  /**
   * NaN is allowed and leaves the amount blank.
   */
  totalAmount: number;
  imageUrls: string[];
  oneRupeeStrip: ReactNode;
  onViewCart(): void;
  /** How far the bar reaches above its place. */
  onReach(height: number): void;
}

export function ViewCartPopover(props: PopoverProps) {
  const {cart, itemsInCart, totalAmount, imageUrls, oneRupeeStrip, onViewCart, onReach} = props;
  const stage = useStage(itemsInCart);
  const {width} = useWindowSize();
  const {nudge, saved} = useNudges(cart);
  // The reply comes from the line above: its `reqAmt` is remembered as what the next rise of the
  // total has to reach.
  const isUnlocking = useUnlock(totalAmount, nudge?.reply);
  const isDealsStoreActive = useOneRupeeStore(({isOneRupeeStoreActive}) => isOneRupeeStoreActive);
  const hasNoDeals = useOneRupeeStore(({isOneRupeeResponseEmpty}) => isOneRupeeResponseEmpty);
  // Stays below the hooks, which must run in the same order in every render. The stage starts as
  // gone, so a first render draws nothing even for a full cart, and an effect then lets the bar
  // rise.
  if (stage === 'gone') return null;

  // Deals that are switched on but not active yet already keep the nudge away, so for that time
  // neither strip is drawn.
  const hasDeals = isLooselyTrue(getSettings().isOneRupeeDealsEnabled) && !hasNoDeals;
  const showsDeals = hasDeals && isDealsStoreActive;
  // A rising bar unfolds straight away unless a coupon is being unlocked; then it stays folded
  // until that is over or the stage is open. Closing and sinking fold it.
  const isFolded = stage === 'rising' ? isUnlocking : stage !== 'open';
  // Taps beside the bar pass through the backdrop. Subtracting the negative shift adds it to what
  // is reported: a height of 80 reaches 105.
  return (
    <View
      pointerEvents="box-none"
      onLayout={({nativeEvent: {layout}}) => {
        // A page that is covered has no height, and would come back without the room that its list has left for the bar.
        if (layout.height > 0) onReach(layout.height - MIN_Y_POSITION_ViewCart);
      }}
      style={styles.backdrop}
    >
      <FirstView stage={stage} imageUrls={imageUrls} />
      {/* While it comes into sight, a tap still means what lies under it. */}
      <Glide to={isFolded ? FOLDED : atRest(width)} pointerEvents={stage === 'open' ? 'auto' : 'none'} style={styles.bar}>
        {showsDeals && <View style={styles.deals}>{oneRupeeStrip}</View>}
        <View style={[look.row, styles.card, showsDeals && styles.belowDeals]}>
          <View style={styles.thumbnails}>
            <Thumbnails urls={imageUrls} itemsInCart={itemsInCart} />
          </View>
          <View style={look.fill}>
            <Text numberOfLines={1} style={look.title}>
              {Number.isNaN(totalAmount) ? '' : rupees(totalAmount)}
            </Text>
            {saved > 0 && (
              <Text numberOfLines={1} style={[look.small, look.bold, {color: ink.green}]}>{`${rupees(saved)} saved`}</Text>
            )}
          </View>
          <Touchable accessibilityRole="button" onPress={onViewCart} style={styles.link}>
            <Text numberOfLines={1} style={look.link}>
              View cart
            </Text>
            <Chevron size={16} color={ink.link} />
          </Touchable>
        </View>
        {!hasDeals && (
          <View style={styles.nudge}>
            {nudge && <NudgeStrip parts={nudge.parts} locked={nudge.reply.disabledCoupons?.length} isUnlocking={isUnlocking} />}
          </View>
        )}
      </Glide>
    </View>
  );
}

/**
 * The card is wider than the bar that is animated: 70% of 400 is 280, and the card's 110% of that
 * is 308.
 */
const styles = StyleSheet.create({
  backdrop: {position: 'absolute', start: 0, end: 0, bottom: -14, zIndex: 100, alignItems: 'center'},
  firstView: {position: 'absolute', bottom: 0},
  bar: {zIndex: 500, alignItems: 'center'},
  deals: {zIndex: 500, width: '110%'},
  card: {
    zIndex: 300,
    width: '110%',
    minHeight: 56,
    paddingStart: spacing.base,
    borderRadius: RADIUS,
    backgroundColor: color.white,
    boxShadow: '0 2px 14px rgba(0, 0, 0, 0.22)',
  },
  belowDeals: {borderTopStartRadius: 0, borderTopEndRadius: 0, borderWidth: 1, borderBottomWidth: 0, borderColor: ink.line},
  // The bar stands on it, so its room is there before its words are.
  nudge: {width: '100%', minHeight: 25, alignItems: 'center'},
  thumbnails: {alignSelf: 'stretch', justifyContent: 'center', overflow: 'hidden'},
  link: {flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch', paddingHorizontal: spacing.small},
});
