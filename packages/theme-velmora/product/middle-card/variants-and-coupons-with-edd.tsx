/*
 * Puts the deal countdown, variant choice, delivery check, offers and trust notes into one card.
 * It takes the product from the block's data and shares its tags through a context, so the blocks
 * inside need no tags prop.
 */
import {memo, useMemo} from 'react';
import type {BlockViewProps} from '#/corvana-core/types';
import {StyleSheet, View} from '#/platform/views';
import {color, spacing} from '../../design/tokens';
import {BankOffersAndCoupons} from '../offers/bank-offers-and-coupons';
import type {ProductRecord} from '../page-state';
import {TagsContext} from '../tags';
import {UntilSettled} from '../until-settled';
import {INSET} from '../variants/styles';
import {VariantSelection} from '../variants/variant-selection';
import {DeliveryDateCheck} from './delivery-date-check';
import {LightningDealCountdown} from './lightning-deal-countdown';
import {TrustmarkerStrip} from './trustmarker-strip';

/** What a shopper settles before adding to the cart. */
export const VariantsAndCouponsWithEdd = memo(function VariantsAndCouponsWithEdd(props: BlockViewProps) {
  // Without block data the product and its tags are undefined, and the card is still drawn.
  const product = (props.blockData as ProductRecord | undefined)?.node;
  const tags = product?.tags;
  // The memo keeps the same context object while the tags are the same, so a redraw of the card
  // does not by itself redraw the readers of the context.
  return (
    <TagsContext value={useMemo(() => ({tags}), [tags])}>
      <View style={styles.card}>
        <LightningDealCountdown />
        <VariantSelection props={props} />
        <View style={styles.part}>
          <DeliveryDateCheck />
          <BankOffersAndCoupons />
          <TrustmarkerStrip product={product} />
          <UntilSettled />
        </View>
      </View>
    </TagsContext>
  );
});

const styles = StyleSheet.create({
  part: {gap: spacing.md},
  card: {
    gap: spacing.md,
    marginVertical: spacing.mini,
    paddingVertical: spacing.base,
    paddingHorizontal: INSET,
    backgroundColor: color.white,
  },
});
