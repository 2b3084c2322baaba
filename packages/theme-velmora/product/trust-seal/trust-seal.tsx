/*
 * Draws a row of promises, either a plain one for the shop or one with buttons for a product. In
 * the product's row a tap goes to `explain`, which remembers the marker, opens the one sheet that
 * all markers share and reports the tap to both trackers.
 */
import {useState} from 'react';
import {useProductDetailV2} from '#/commerce/product/purchase/use-product-detail-v2';
import {shopifyIdHelper} from '#/commerce/shop/ids';
import {analytics} from '#/corvana-core/analytics/analytics';
import type {BlockViewProps} from '#/corvana-core/types';
import {engagement} from '#/platform/engagement';
import {StyleSheet, Text, Touchable, View, type ViewStyle} from '#/platform/views';
import {itemCategories, productCategories} from '../../analytics/product-categories';
import {face} from '../../design/face';
import {RoundIcon} from '../../design/round-icon';
import {color, spacing} from '../../design/tokens';
import {SERVICE_TAG} from '../tags';
import {MarkerSheet} from './marker-sheet';
import {productMarkers, SHOP_MARKERS, type TrustMarker} from './markers';

/** A row of promises. With `type` "pdp" they are those of the page's product, and each explains itself. */
export function TrustSeal(props: BlockViewProps<{type?: string; containerStyle?: ViewStyle}>) {
  const {tags, salePrice, product, selectedVariant} = useProductDetailV2(props);
  const [explained, setExplained] = useState<TrustMarker>();
  // Kept apart from `explained`, so closing the sheet does not empty its heading and text.
  const [isSheetOpen, setSheetOpen] = useState(false);
  const row = [styles.row, props.attributes.containerStyle];

  function explain(marker: TrustMarker) {
    setExplained(marker);
    setSheetOpen(true);
    // Each marker from `productMarkers` has an event name; the default is there because the field
    // is optional.
    const {eventName: trustmarker = ''} = marker;
    // Describes the product as a single item at its sale price. Whatever product or variant data
    // is missing goes out as empty text, so a tap is reported even then.
    const item = {
      item_id: shopifyIdHelper(product?.id ?? '', true),
      item_name: product?.title ?? '',
      index: 0,
      item_brand: productCategories(product).brand ?? '',
      ...itemCategories(product),
      item_sku: selectedVariant?.node?.sku ?? '',
      item_variant: selectedVariant?.node?.title ?? '',
      price: salePrice,
      quantity: 1,
    };
    analytics.track('trustmarker_clicked', {trustmarker, items: [item]});
    // Here the marker's name is the event itself, such as "fresh_stock", whereas the call above
    // uses one event name and passes the marker as a parameter.
    engagement.track(trustmarker, {trustmarker});
  }

  // Services get no row of either kind. The check stands below the hooks, which have to run on
  // each drawing.
  if (tags?.includes(SERVICE_TAG)) return null;
  // A missing `type` also leads to the shop's row.
  if (props.attributes.type !== 'pdp') {
    return (
      <View style={row}>
        {SHOP_MARKERS.map((marker) => (
          <View key={marker.title} style={[styles.marker, marker.centerItem && styles.betweenDividers]}>
            <Promised marker={marker} size={40} />
          </View>
        ))}
      </View>
    );
  }
  // Without tags the product gets the defaults: pay on delivery, returns, and delivery by its
  // price.
  return (
    <View style={row}>
      {productMarkers(tags ?? [], salePrice).map((marker) => (
        <Touchable key={marker.title} accessibilityRole="button" onPress={() => explain(marker)} style={styles.marker}>
          <Promised marker={marker} size={60} />
        </Touchable>
      ))}
      <MarkerSheet marker={explained} visible={isSheetOpen} onClose={() => setSheetOpen(false)} />
    </View>
  );
}

const Promised = ({marker: {icon, title}, size}: {marker: TrustMarker; size: number}) => (
  <>
    <RoundIcon name={icon} size={size} />
    <Text style={styles.title}>{title}</Text>
  </>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', paddingHorizontal: spacing.small, paddingVertical: spacing.md, backgroundColor: color.white},
  marker: {flex: 1, alignItems: 'center', gap: spacing.mini, paddingHorizontal: 2},
  betweenDividers: {borderLeftWidth: 1, borderRightWidth: 1, borderColor: color.grey1},
  title: {...face('medium', 'nano', color.dark_grey), textAlign: 'center'},
});
