import {NavigationAction} from '#/commerce/navigation/navigation-action';
import type {BlockViewProps} from '#/corvana-core/types';
import {numberOf} from '#/corvana-screens/core-blocks/attributes';
import {listedBlocks} from '#/corvana-screens/core-blocks/inner-blocks';
import {useSlideRatio} from '#/corvana-screens/core-blocks/slider/slide';
import {Carousel} from '#/platform/carousel';
import {Skeleton, StyleSheet, View} from '#/platform/views';
import {dimensions} from '../../design/tokens';
import {CARD_GAP, OfferCard} from './offer-card';
import {useOfferCart} from './offer-cart';
import {offerOf, productIdOf, useOfferedVariants, variantIdOf} from './offers';

const SLIDE_WIDTH = dimensions.fullWidth * 0.8;
const USUAL_HEIGHT = 250;

/** Offers side by side, each of one variant. */
export function BestOfferBanner({
  attributes,
  innerBlocks,
  onAction,
}: BlockViewProps<{autoPlay?: unknown; autoPlayDelay?: string}>) {
  const banners = listedBlocks(innerBlocks);
  const variants = useOfferedVariants(innerBlocks);
  const cart = useOfferCart(onAction);
  const ratio = useSlideRatio(banners);
  const height = ratio ? (SLIDE_WIDTH - CARD_GAP) / ratio : USUAL_HEIGHT;

  if (!variants) {
    return (
      <View style={[styles.waiting, {height}]}>
        <Skeleton style={styles.emptyCard} />
        <Skeleton style={styles.emptyCard} />
      </View>
    );
  }
  const offers = banners.map(offerOf).filter((offer) => variantIdOf(offer) in variants);
  return (
    <Carousel
      items={offers}
      pageWidth={dimensions.fullWidth}
      slideWidth={SLIDE_WIDTH}
      height={height}
      loop
      autoplayMs={attributes.autoPlay ? (numberOf(attributes.autoPlayDelay) || 5) * 1000 : 0}
      draw={(offer) => (
        <OfferCard
          offer={offer}
          variant={variants[variantIdOf(offer)] ?? null}
          cart={cart}
          onOpen={() => onAction(NavigationAction.openProduct({productId: productIdOf(offer)}))}
        />
      )}
    />
  );
}

const styles = StyleSheet.create({
  waiting: {flexDirection: 'row', overflow: 'hidden'},
  emptyCard: {width: SLIDE_WIDTH - CARD_GAP, marginStart: CARD_GAP, borderRadius: 10},
});
