/*
 * Shows the offers set up in a block's inner blocks as a looping carousel of cards.
 * `useOfferedVariants` fetches the variants for all of them together, and placeholders of the same
 * height stand in until it has an answer. Every card shares one cart from `useOfferCart`, and
 * opening a card goes out through `onAction` with both product and variant.
 */
import {NavigationAction} from '#/commerce/navigation/navigation-action';
import type {BlockViewProps} from '#/corvana-core/types';
import {numberOf} from '#/corvana-screens/core-blocks/attributes';
import {listedBlocks} from '#/corvana-screens/core-blocks/inner-blocks';
import {useSlideRatio} from '#/corvana-screens/core-blocks/slider/slide';
import {Carousel} from '#/platform/carousel';
import {useWindowSize} from '#/platform/device';
import {Skeleton, StyleSheet, View} from '#/platform/views';
import {CARD_GAP, OfferCard} from './offer-card';
import {useOfferCart} from './offer-cart';
import {offerOf, productIdOf, useOfferedVariants, variantIdOf} from './offers';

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
  const {width} = useWindowSize();
  // Four fifths of the window, so neighbouring slides show at the sides: 320 of 400.
  const slideWidth = width * 0.8;
  const height = ratio ? (slideWidth - CARD_GAP) / ratio : USUAL_HEIGHT;

  if (!variants) {
    // Used twice, since one card does not fill the width. The row cuts off what is too much.
    const card = <Skeleton style={[styles.emptyCard, {width: slideWidth - CARD_GAP}]} />;
    return (
      <View style={[styles.waiting, {height}]}>
        {card}
        {card}
      </View>
    );
  }
  // `in` asks for the key and not the value: a variant known to be null keeps its card, and one
  // without an entry loses it.
  const offers = banners.map(offerOf).filter((offer) => variantIdOf(offer) in variants);
  // The delay is in seconds: '3' gives 3000 ms, a missing one 5000, and without `autoPlay` it is
  // 0.
  return (
    <Carousel
      items={offers}
      pageWidth={width}
      slideWidth={slideWidth}
      height={height}
      loop
      autoplayMs={attributes.autoPlay ? (numberOf(attributes.autoPlayDelay) || 5) * 1000 : 0}
      draw={(offer) => (
        <OfferCard
          offer={offer}
          variant={variants[variantIdOf(offer)] ?? null}
          cart={cart}
          onOpen={() => onAction(NavigationAction.openProduct({productId: productIdOf(offer), variantId: variantIdOf(offer)}))}
        />
      )}
    />
  );
}

const styles = StyleSheet.create({
  waiting: {flexDirection: 'row', overflow: 'hidden'},
  emptyCard: {marginStart: CARD_GAP, borderRadius: 10},
});
