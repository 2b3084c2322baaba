/*
 * Draws the strip that tells how much more the cart needs for the next one-rupee deal.
 * OneRupeeStore checks the switches and settles the layout, then Progress asks for the deals and
 * draws text and bar from one result. The compact form is meant for the view-cart bar, the other
 * for a place on a page.
 */
import {useState} from 'react';
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import {StyleSheet, Text, View} from '#/platform/views';
import {CurrencyFormatter} from '../design/currency';
import {color, font, spacing} from '../design/tokens';
import {getSettings} from '../settings/settings';
import {ProductPicture} from '../tile/product-picture';
import {oneRupeeColours, useOneRupeeProgress} from './one-rupee-deals';
import {type PageName, useOneRupeeStore} from './one-rupee-state';

/**
 * Mounted only once the switches are on, because useOneRupeeProgress sends its request from an
 * effect as soon as it is in use.
 */
function Progress({isCompact, pageName}: {isCompact: boolean; pageName?: PageName}) {
  const {hasLines, progress} = useOneRupeeProgress();
  // The function itself is passed, so React calls it on the first render alone and the setting is
  // not parsed again on each update. Colours changed later reach a strip only when it mounts anew.
  const [colours] = useState(oneRupeeColours);
  // Once the cart has lines, the view-cart bar carries the strip.
  if (!progress || (hasLines && !isCompact)) return null;
  // For a deal at 699 and a cart of 299, missing is 400 and share about 0.428: the bar is 42.8%
  // wide and is announced as 43. At missing 0 the share is 1 and the text turns to "Unlocked".
  const {gift, missing, share} = progress;
  const title = gift.title ?? 'a gift';
  return (
    <View
      testID={`one-rupee-store-${pageName}`}
      style={[styles.strip, isCompact && styles.compact, {backgroundColor: colours.stickyWidgetBackgroundColor}]}
    >
      <ProductPicture url={gift.image} style={isCompact ? styles.smallPicture : styles.picture} />
      <View style={styles.progress}>
        <Text numberOfLines={1} style={[styles.text, isCompact && styles.smallText]}>
          {missing ? `Add ${CurrencyFormatter(missing)} to get ` : 'Unlocked: '}
          <Text style={styles.bold}>{`${title} at ₹1`}</Text>
        </Text>
        <View
          accessibilityRole="progressbar"
          accessibilityLabel="Way to the one-rupee deal"
          aria-valuenow={Math.round(share * 100)}
          style={[styles.track, {backgroundColor: colours.stickyWidgetProgressLineBackgroundColor}]}
        >
          <View
            style={[styles.track, {width: `${share * 100}%`, backgroundColor: colours.stickyWidgetProgressLineAndCircleColor}]}
          />
        </View>
      </View>
    </View>
  );
}

interface OneRupeeStoreProps {
  attributes?: {pageName?: PageName; isOnViewCart?: boolean};
  isOnViewCart?: boolean;
}

/**
 * The prop wins over the attribute, which is just its default: an explicit false keeps the full
 * layout even if the attribute says true.
 */
export function OneRupeeStore({attributes, isOnViewCart = attributes?.isOnViewCart}: OneRupeeStoreProps) {
  const isActive = useOneRupeeStore((store) => store.isOneRupeeStoreActive);
  if (!isActive || !isLooselyTrue(getSettings().isOneRupeeDealsEnabled)) return null;
  return <Progress isCompact={Boolean(isOnViewCart)} pageName={attributes?.pageName} />;
}

const styles = StyleSheet.create({
  strip: {flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: spacing.base, paddingVertical: spacing.small},
  compact: {
    gap: spacing.mini,
    paddingHorizontal: spacing.small,
    paddingVertical: spacing.mini,
    borderTopLeftRadius: 12,
    borderTopRightRadius: 12,
  },
  picture: {width: 36, height: 36, borderRadius: 18},
  smallPicture: {width: 22, height: 22, borderRadius: 11},
  progress: {flex: 1, gap: spacing.nano},
  text: {fontFamily: font.family.lato_regular, fontSize: font.size.small, color: color.textInputColor},
  smallText: {fontSize: font.size.nano},
  bold: {fontFamily: font.family.lato_bold},
  track: {height: 4, borderRadius: 2},
});
