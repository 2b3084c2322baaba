import {memo, useMemo, useRef, useState} from 'react';
import {useCart} from '#/commerce/cart-page/use-cart';
import {useKept} from '#/corvana-core/data-sources/kept';
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import type {BlockViewProps} from '#/corvana-core/types';
import {List} from '#/platform/lists';
import {ScrollView, Skeleton, StyleSheet, View} from '#/platform/views';
import {trackBoth} from '../analytics/track';
import {RADIUS} from '../cart/look';
import {useEddPinCode} from '../delivery/promise';
import {TargetView} from '../design/campaign-target';
import {spacing} from '../design/tokens';
import {getSettings} from '../settings/settings';
import {FreeGiftV2Context} from './claim';
import {FreeGiftCard} from './free-gift-card';
import {TILE_SIZE} from './free-gift-details-modal';
import {lineIdsByVariant} from './instructions';
import {GROUND, HEADER_HEIGHT, SectionHeader} from './section-header';
import {useFreeGifts} from './use-free-gifts';
import {useOneRupeeCheck} from './use-one-rupee-check';

/** As high as the section, so that nothing below it moves when the gifts have come. */
function FreeGiftSkeleton() {
  return (
    <View testID="free-gift-skeleton" style={[styles.section, styles.withoutHeader]}>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.row}>
        {[1, 2, 3, 4].map((place) => (
          <Skeleton key={place} style={styles.placeholder} />
        ))}
      </ScrollView>
    </View>
  );
}

/**
 * The cart page's gifts to unlock. When the cart changes they stand, dimmed and out of reach, until the gift service has judged
 * it. Switched off, the section still keeps the one-rupee deals in the cart honest.
 */
export const FreeGiftV2 = memo(function FreeGiftV2({onAction}: BlockViewProps) {
  // The page reads its cart again and again, mostly to find it the same.
  const cart = useKept(useCart().cart);
  const [savedPincode] = useEddPinCode();
  const pincode = (cart.shippingAddress as {zip?: string | null} | null | undefined)?.zip ?? savedPincode;
  const isOn = isLooselyTrue(getSettings().showNewIPAWidget);
  const {gifts, isLoading, isJudging, takeOut, setShowLoader, round, askAgain, answerCount, ...counter} = useFreeGifts({
    isOn,
    cart,
    pincode,
    onAction,
  });
  useOneRupeeCheck(cart, pincode, onAction);

  const [claims] = useState(() => new Set<string>());
  const section = useMemo(
    () => ({onAction, isJudging, setShowLoader, askAgain, answerCount, claims}),
    [onAction, isJudging, setShowLoader, askAgain, answerCount, claims],
  );
  const wasScrolled = useRef(false);
  function trackScroll() {
    if (!wasScrolled.current) trackBoth('ipa_scroll');
    wasScrolled.current = true;
  }

  if (!isOn) return null;
  const inCart = lineIdsByVariant(cart);
  const offered = gifts.filter(({vId}) => !inCart.has(String(vId)));
  if (offered.length === 0) return isLoading ? <FreeGiftSkeleton /> : null;

  return (
    <FreeGiftV2Context value={section}>
      <TargetView page="cart" label="free-gift-v2-container" style={[styles.section, isLoading && styles.waiting]}>
        <SectionHeader {...counter} />
        <List
          // After a refused claim the tiles begin anew, or they would say "Claimed".
          key={round}
          horizontal
          data={offered}
          keyExtractor={({pId, vId}) => `${pId}_${vId}`}
          renderItem={({item, index}) => <FreeGiftCard gift={item} index={index} removeHandler={takeOut} />}
          initialNumToRender={3}
          showsHorizontalScrollIndicator={false}
          onScrollEndDrag={trackScroll}
          contentContainerStyle={styles.row}
        />
      </TargetView>
    </FreeGiftV2Context>
  );
});

const styles = StyleSheet.create({
  section: {marginTop: spacing.base, borderRadius: RADIUS, overflow: 'hidden', paddingTop: spacing.base, backgroundColor: GROUND},
  withoutHeader: {paddingTop: spacing.base + HEADER_HEIGHT},
  waiting: {opacity: 0.5, pointerEvents: 'none'},
  row: {gap: spacing.md, padding: spacing.md, paddingTop: spacing.small},
  placeholder: {width: 260, height: TILE_SIZE.minHeight, borderRadius: 12},
});
