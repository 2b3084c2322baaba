/*
 * Wraps a gift's tile in a pressable surface and holds the sheet that opens from it. The open
 * state lives here, so each tile has a sheet of its own. The sheet scrolls through the summary,
 * the product information and a link to the gift's page, while the bar with the claim or locked
 * button stays in place below. Opening reports two events, and following the link closes the sheet
 * before the product page is opened.
 */
import {type ReactNode, useState} from 'react';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {Chevron} from '#/corvana-ui/atoms/chevron';
import {Image} from '#/platform/images';
import {ScrollView, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {trackBoth} from '../analytics/track';
import {TargetButton, TargetText, TargetView} from '../design/campaign-target';
import {face} from '../design/face';
import {getOptimizedImageUrl} from '../design/optimized-image';
import {ThemeSheet} from '../design/theme-sheet';
import {color, spacing} from '../design/tokens';
import {SectionIcon} from '../product/information/expandable-section';
import {AboutGift, useAboutGift} from './about-gift';
import {HorizontalTooltip, TooltipText} from './callouts';
import {AnimatedButtonDrawer, LockedButton} from './claim-buttons';
import {trackGift} from './events';
import type {FreeGiftItem} from './gift';

/**
 * The height is a minimum, so a tile with longer or enlarged text can grow.
 */
export const TILE_SIZE = {width: 265, minHeight: 182};

interface Placed {
  gift: FreeGiftItem;
  index: number;
}

/**
 * Only the exact text 'Free' is shown without a rupee sign. The MRP is left out when there is no
 * compare price. The callout's default stands in for null or undefined, so an empty text stays
 * empty.
 */
function Summary({gift: {image, title, price, compartAtPrice, priceTooltipText}, index}: Placed) {
  return (
    <View style={styles.summary}>
      <TargetView page="cart" label={`ipa-modal-image-${index}`} style={styles.picture}>
        {image ? <Image source={getOptimizedImageUrl(image, 'pdp')} fit="contain" style={StyleSheet.absoluteFill} /> : null}
      </TargetView>
      <TargetText page="cart" label={`ipa-modal-title-${index}`} accessibilityRole="header" style={face('medium', 'md')}>
        {title}
      </TargetText>
      <View style={styles.prices}>
        <TargetText page="cart" label={`ipa-modal-price-${index}`} style={face('bold', 'semiLg')}>
          {price === 'Free' ? price : `₹${price}`}
        </TargetText>
        {compartAtPrice ? (
          <TargetText page="cart" label={`ipa-modal-mrp-${index}`} style={face('book', 'small', color.mrpText)}>
            MRP<Text style={styles.struck}>{` ₹${compartAtPrice}`}</Text>
          </TargetText>
        ) : null}
        <HorizontalTooltip text={priceTooltipText ?? 'Exclusive for you !!'} />
      </View>
    </View>
  );
}

/** Makes a gift's tile open the sheet that tells about the gift. */
export function FreeGiftDetailsModal({gift, index, children}: Placed & {children: ReactNode}) {
  const [isOpen, setIsOpen] = useState(false);
  // Called for the tile and not inside the sheet, so the hook runs even while the sheet is closed.
  const about = useAboutGift(gift.pId);

  // Each opening counts as a selection and a view, in this order.
  function open() {
    trackGift('ipa_select_item', gift, index);
    setIsOpen(true);
    trackGift('ipa_view_item', gift, index);
  }

  // Closes the sheet first, so that it does not stay over the product page. Opening is
  // asynchronous and nobody awaits it, so a failure is caught and logged here instead of ending as
  // an unhandled rejection.
  function knowMore() {
    setIsOpen(false);
    trackBoth('select_know_more', {source: 'IPA', item_id: gift.pId});
    handleAction({action: 'OPEN_PRODUCT', params: {productHandle: gift.handle, variantId: gift.vId}}).catch((error) =>
      console.error("The gift's page did not open:", error),
    );
  }

  // The bar sits outside the scroll view, which keeps the button in reach however long the
  // information is. A locked gift's heading doubles as the hint above the button, for example 'Add
  // ₹499 more'.
  return (
    <>
      {/* No button by its role: it holds one, which screen readers could not reach then. */}
      <Touchable accessible={false} role="group" aria-label={gift.title} activeOpacity={0.9} onPress={open} style={styles.tile}>
        {children}
      </Touchable>
      <ThemeSheet visible={isOpen} onClose={() => setIsOpen(false)} backdrop={0.5} closeButton="end" name={gift.title}>
        <ScrollView style={styles.content}>
          <TargetView page="cart" label={`ipa-modal-container-${index}`}>
            <Summary gift={gift} index={index} />
            <AboutGift {...about} />
            <TargetButton page="cart" label={`ipa-modal-know-more-${index}`} onPress={knowMore} style={styles.knowMore}>
              <SectionIcon name="info" />
              <Text style={styles.knowMoreText}>Know more about the product</Text>
              <Chevron size={20} color={color.dark_grey} />
            </TargetButton>
          </TargetView>
        </ScrollView>
        <TargetView page="cart" label={`ipa-modal-claim-button-${index}`} style={styles.bar}>
          {gift.status === 'Claim' ? (
            <AnimatedButtonDrawer gift={gift} />
          ) : (
            <>
              <TooltipText information={gift.headerTitle} />
              <LockedButton size="sheet" />
            </>
          )}
        </TargetView>
      </ThemeSheet>
    </>
  );
}

/**
 * The scroll area does not grow beyond its content, so the bar follows directly after a short
 * text. In the link row the text takes the free width and pushes the chevron to the far edge.
 */
const styles = StyleSheet.create({
  tile: {
    ...TILE_SIZE,
    flexGrow: 1,
    gap: spacing.small,
    padding: spacing.base,
    borderRadius: 12,
    backgroundColor: color.white,
    boxShadow: '0 1px 5px #0000001F',
  },
  content: {flexGrow: 0},
  summary: {gap: spacing.small, padding: spacing.md},
  picture: {alignSelf: 'center', width: 131, height: 131},
  prices: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: spacing.small},
  struck: {textDecorationLine: 'line-through'},
  knowMore: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    padding: spacing.md,
    borderTopWidth: 1,
    borderColor: color.grey1,
  },
  knowMoreText: {...face('medium', 'base'), flex: 1},
  bar: {gap: spacing.md, padding: 15, backgroundColor: color.white, boxShadow: '0 -2px 8px #00000014'},
});
