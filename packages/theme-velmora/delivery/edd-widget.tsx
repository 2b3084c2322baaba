/*
 * Draws one line of text telling when a single unit of a SKU would arrive at the saved pincode.
 * `EddWidget` gets the promise from `useEdd`, and the place flags then choose the row style, the
 * text size and the wording. Nothing is drawn while the SKU or the pincode is missing, and an
 * empty row stands in while there is no delivery date. Banners get their words from `BannerWords`;
 * the other places share one text.
 */
import {type StyleProp, StyleSheet, Text, type ViewStyle} from '#/platform/views';
import {font} from '../design/tokens';
import {DeliveryRow, deliveryText, EmptyDeliveryRow} from './delivery-row';
import type {EddPromise} from './edd-promise';
import {useEdd} from './promise';
import {deliveryLabel, takesDays, wholeWeekday} from './speed';

/** The flags tell where the line stands. */
interface EddWidgetProps {
  skuData?: string | null;
  isReorder?: boolean;
  isRecommendation?: boolean;
  isPDPRecommendation?: boolean;
  isCollectionSearch?: boolean;
  isBanner?: boolean;
  isHome?: boolean;
  /** With `isHome`. */
  trackStyle?: StyleProp<ViewStyle>;
}

const {regular, bold} = deliveryText;

/**
 * A promise with `dayCount` 3 gets no adverb. One with `dayCount` 1 and the adverb "by" gives "by
 * ", and a missing `dayCount` counts as 0 and so keeps its adverb too.
 */
const adverbOf = (promise: EddPromise) => (takesDays(promise) ? '' : `${promise.appMessageAdverb ?? ''} `);

/** Banners have room for the date alone. */
function BannerWords({promise}: {promise: EddPromise}) {
  const appMessage = promise.appMessage ?? '';
  if (deliveryLabel(promise)) return <Text style={[regular, bold, styles.pico]}>{appMessage}</Text>;
  // "Tue, 5 Aug" splits into "Tue" and " 5 Aug". The date keeps its leading space, so with three
  // days to go the banner reads " Tuesday, 5 Aug".
  const [day = '', date = ''] = appMessage.split(',');
  return (
    <Text style={[regular, styles.pico]}>
      <Text style={bold}>{` ${wholeWeekday(day)},`}</Text>
      {`${adverbOf(promise)}${date}`}
    </Text>
  );
}

function rowStyle(place: EddWidgetProps, isLabelled: boolean): StyleProp<ViewStyle> {
  // Home is tested before the label, so the empty row gets the same margin and corners there.
  // `trackStyle` comes last and can override them.
  if (place.isHome) return [styles.home, place.trackStyle];
  if (!isLabelled) return undefined;
  if (place.isBanner) return styles.bare;
  if (place.isReorder || place.isPDPRecommendation || place.isCollectionSearch) return undefined;
  return {borderRadius: place.isRecommendation ? 4 : 8};
}

/** When one piece of a variant would arrive at the shopper's pincode. */
export function EddWidget({skuData, ...place}: EddWidgetProps) {
  const {data: promise, isValid} = useEdd({sku: skuData});
  const size = place.isBanner || place.isPDPRecommendation ? styles.pico : place.isReorder && styles.small;
  // This must come before the test for a date: without a pincode no answer will come, so no room
  // is kept for one.
  if (!isValid) return null;
  if (!promise?.deliveryDate) return <EmptyDeliveryRow style={rowStyle(place, false)} textStyle={size} />;
  const label = deliveryLabel(promise);
  return (
    <DeliveryRow label={label} isHighlighted={Boolean(label) && !place.isBanner} style={rowStyle(place, Boolean(label))}>
      {place.isBanner ? (
        <BannerWords promise={promise} />
      ) : (
        <Text style={[regular, size]} numberOfLines={1}>
          <Text style={bold}>{`${label ?? ''} `}</Text>
          {adverbOf(promise)}
          <Text style={takesDays(promise) && bold}>{promise.appMessage ?? ''}</Text>
        </Text>
      )}
    </DeliveryRow>
  );
}

const styles = StyleSheet.create({
  pico: {fontSize: font.size.pico},
  small: {fontSize: 10},
  home: {marginTop: 6, borderRadius: 6},
  bare: {paddingHorizontal: 0, paddingVertical: 0},
});
