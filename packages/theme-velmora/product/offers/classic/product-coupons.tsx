/*
 * Shows the product's offers as a carousel of cards, with a counter below and an overlay for the
 * tapped card. The coupons come from the shared offers hook, which is given a request of this
 * block's own shape. A tap is tracked, remembers the coupon and opens the overlay that fits its
 * type. While the overlay is open, the carousel stops advancing by itself.
 */
import {useState} from 'react';
import type {ProductNode} from '#/commerce/types';
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import {Carousel} from '#/platform/carousel';
import {useWindowSize} from '#/platform/device';
import {StyleSheet, Text, View} from '#/platform/views';
import {providedField} from '../../../analytics/product-categories';
import {trackBoth} from '../../../analytics/track';
import type {PersonalizedCoupon} from '../../../coupons/coupon';
import {color, font, spacing} from '../../../design/tokens';
import {getSettings} from '../../../settings/settings';
import {offersRequest, type PdpOffersRequest, useProductOffers} from '../use-product-offers';
import {CARD_HEIGHT, isGame, OfferCard} from './offer-card';
import {GamePopup, OfferDetails} from './offer-overlays';

/** The service has always been asked so by this block, on every kind of phone. */
function olderRequest(product: ProductNode): PdpOffersRequest {
  const request = offersRequest(product);
  // The spread comes first, so the fields below it win. The flat list turns a single SKU into a
  // list and would leave a list as it is. The pincode is sent as an empty string where the shared
  // request leaves it out. With || an empty vendor also falls through to the custom brand, which
  // ?? would not do.
  return {
    ...request,
    sku: [request.sku].flat(),
    pincode: request.pincode ?? '',
    deviceType: 'Mobile (iOS)',
    brands: product.vendor || providedField(product, 'custom_brand') || '',
  };
}

/** The dots stand for the first offer, all in between, and the last. */
function Pager({index, count}: {index: number; count: number}) {
  // With 5 offers, index 0 lights the first dot, 1 to 3 the middle one and 4 the last. Up to 3
  // offers there is the counter alone.
  const active = index === 0 ? 0 : index < count - 1 ? 1 : 2;
  return (
    <View style={styles.pager}>
      <Text style={styles.counter}>{`${index + 1}/${count}`}</Text>
      {count > 3 ? [0, 1, 2].map((dot) => <View key={dot} style={dot === active ? styles.activeDot : styles.dot} />) : null}
    </View>
  );
}

function OfferCarousel({coupons}: {coupons: PersonalizedCoupon[]}) {
  const {width} = useWindowSize();
  const [index, setIndex] = useState(0);
  // The offer stays while its sheet is on the way out.
  const [tapped, setTapped] = useState<PersonalizedCoupon>();
  const [isOpen, setIsOpen] = useState(false);
  // The one setting decides both whether the carousel loops and whether it moves on its own.
  const advances = isLooselyTrue(getSettings().enableAutoScrollPDP);
  // Derived from the remembered coupon and not from isOpen, so closing does not swap one kind of
  // overlay for the other.
  const Overlay = tapped && isGame(tapped) ? GamePopup : OfferDetails;

  function open(coupon: PersonalizedCoupon, place: number) {
    const {type, couponCode} = coupon;
    // The place counts from 0 and the tracked position from 1, so the first card reports 1.
    trackBoth('clicked_offers', {offer_type: type, offer_position: place + 1, firebase_screen: 'PDP', offer_code: couponCode});
    setTapped(coupon);
    setIsOpen(true);
  }

  // The cards advance every 2000 ms when the setting is on. An open overlay takes the interval
  // away, and closing it brings it back.
  return (
    <View style={styles.section}>
      <Text accessibilityRole="header" style={styles.title}>
        Offers you shouldn't miss
      </Text>
      <Carousel
        items={coupons}
        draw={(coupon, place) => <OfferCard coupon={coupon} onOpen={() => open(coupon, place)} />}
        pageWidth={width}
        height={CARD_HEIGHT}
        loop={advances}
        autoplayMs={advances && !isOpen ? 2000 : undefined}
        onIndex={setIndex}
      />
      <Pager index={index} count={coupons.length} />
      {tapped ? <Overlay coupon={tapped} visible={isOpen} onClose={() => setIsOpen(false)} /> : null}
    </View>
  );
}

/** The earlier offers block, for pages of the shop that still name it. */
export function ProductCoupons() {
  // Here the number 1 switches the offers on, too, and enableCouponsInPDP plays no part, unlike in
  // the newer block.
  const {coupons} = useProductOffers(isLooselyTrue(getSettings().enableOffersInPDP), olderRequest);
  // Nothing is drawn while the offers are awaited, after a failure or when there are none. The
  // carousel therefore mounts with coupons at hand, and its index and open overlay are lost if the
  // list becomes empty.
  return coupons.length > 0 ? <OfferCarousel coupons={coupons} /> : null;
}

const styles = StyleSheet.create({
  section: {gap: 10, paddingVertical: spacing.base, backgroundColor: color.white},
  title: {paddingHorizontal: spacing.md, fontFamily: font.family.lato_bold, fontSize: 17, color: color.textInputColor},
  pager: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: spacing.nano},
  counter: {marginEnd: 2, fontFamily: font.family.lato_medium, fontSize: font.size.mini, color: color.drawerTextBody},
  dot: {width: 4, height: 4, borderRadius: 2, backgroundColor: '#E2E2E2'},
  activeDot: {width: 6, height: 6, borderRadius: 3, backgroundColor: color.black},
});
