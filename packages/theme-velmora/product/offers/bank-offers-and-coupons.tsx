/*
 * Draws a tappable row on the product page that opens a half-height sheet with the product's
 * offers. The block asks for the coupons itself, before the sheet is opened, and hands them down
 * to the list. Which rows are expanded is the list's own state, while the block holds only whether
 * the sheet is open. The entry row does not depend on the answer: without coupons the sheet opens
 * with an empty list.
 */
import {memo, useState} from 'react';
import {shopifyIdHelper} from '#/commerce/shop/ids';
import {isExactlyOne} from '#/corvana-core/settings/readings';
import {Chevron} from '#/corvana-ui/atoms/chevron';
import {useWindowSize} from '#/platform/device';
import {Icon} from '#/platform/icons';
import {List} from '#/platform/lists';
import {Spinner, StyleSheet, Text, Touchable} from '#/platform/views';
import {trackBoth} from '../../analytics/track';
import type {PersonalizedCoupon} from '../../coupons/coupon';
import {ThemeSheet} from '../../design/theme-sheet';
import {color, font, spacing} from '../../design/tokens';
import {getSettings} from '../../settings/settings';
import {productIdOf, usePageProduct} from '../page-state';
import {OfferRow} from './offer-row';
import {useProductOffers} from './use-product-offers';

/** Lives only while the sheet shows, so each opening starts with all rows closed. */
function OfferList({coupons, itemId}: {coupons: PersonalizedCoupon[]; itemId: string}) {
  // Keyed by keyOf. A row that was never tapped has no entry, which reads as closed.
  const [expanded, setExpanded] = useState<Record<string, boolean>>({});
  function expandCoupon(id: string, code: string) {
    trackBoth('discount_details_view', {item_id: itemId, discount_name: code});
    // The first tap turns undefined into true, the second true into false. The other entries are
    // copied, so several rows can be open at once.
    setExpanded((rows) => ({...rows, [id]: !rows[id]}));
  }
  // List key and expanded state must use the same key. A coupon with ID 2 gives coupon-2; one
  // without an ID but with the code SAVE10 gives coupon-SAVE10. An ID of 0 still counts, as ??
  // passes over null and undefined only.
  const keyOf = ({ID, couponCode}: PersonalizedCoupon) => `coupon-${ID ?? couponCode}`;
  return (
    <List
      data={coupons}
      keyExtractor={keyOf}
      renderItem={({item}) => (
        <OfferRow
          coupon={item}
          isExpanded={Boolean(expanded[keyOf(item)])}
          onToggle={() => expandCoupon(keyOf(item), item.couponCode)}
        />
      )}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.list}
    />
  );
}

/**
 * It takes no props, so with memo a new render of the parent does not reach it; its own state and
 * hooks do.
 */
export const BankOffersAndCoupons = memo(function BankOffersAndCoupons() {
  const {enableOffersInPDP, enableCouponsInPDP} = getSettings();
  // Either setting is enough, but they are read differently: enableOffersInPDP counts as the
  // string '1' and not as the number, enableCouponsInPDP as the number 1 and not as the string.
  const {coupons, isAwaited} = useProductOffers(isExactlyOne(enableOffersInPDP) || enableCouponsInPDP === 1);
  const itemId = String(shopifyIdHelper(productIdOf(usePageProduct()), true));
  const [isOpen, setIsOpen] = useState(false);
  const {height} = useWindowSize();

  function openModal() {
    trackBoth('discount_section_click', {item_id: itemId});
    setIsOpen(true);
  }

  // The spinner replaces only the link text, so the row can be tapped while the offers are still
  // awaited; they appear in the open sheet when they come.
  return (
    <>
      <Touchable accessibilityRole="button" activeOpacity={0.6} onPress={openModal} style={styles.entry}>
        <Icon name="tag" size={18} color={color.variant_green} />
        <Text style={styles.title}>Bank offers and coupons</Text>
        {isAwaited ? <Spinner color={color.dark_orange} /> : <Text style={styles.link}>Check offers</Text>}
        <Chevron size={16} color={color.orange_text} />
      </Touchable>
      <ThemeSheet
        visible={isOpen}
        onClose={() => setIsOpen(false)}
        closeButton="end"
        closeTestID="close-bank-offers-and-coupons-modal"
        closePage="pdp"
        style={{height: height / 2}}
      >
        <Text accessibilityRole="header" style={styles.header}>
          Offers And Coupons
        </Text>
        <OfferList coupons={coupons} itemId={itemId} />
      </ThemeSheet>
    </>
  );
});

/**
 * The header's zIndex lifts it above the list that follows, so that its shadow falls on the rows
 * instead of being painted over.
 */
const styles = StyleSheet.create({
  entry: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    minHeight: 46,
    paddingHorizontal: spacing.base,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: '#CDEBCD',
    backgroundColor: color.ex_light_green,
  },
  title: {
    flex: 1,
    marginStart: spacing.mini,
    fontFamily: font.family.lato_bold,
    fontSize: font.size.base,
    color: color.textInputColor,
  },
  link: {fontFamily: font.family.lato_bold, fontSize: font.size.small, color: color.orange_text},
  header: {
    zIndex: 1,
    padding: spacing.md,
    fontFamily: font.family.lato_bold,
    fontSize: font.size.lg,
    color: color.textInputColor,
    backgroundColor: color.white,
    boxShadow: '0 1px 4px #0000001A',
  },
  list: {gap: spacing.small, padding: spacing.md, paddingBottom: 60},
});
