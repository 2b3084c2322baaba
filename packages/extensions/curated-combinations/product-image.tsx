/*
 * Lays dots over a full-width picture whose press runs the configured action. The inner blocks
 * supply the hotspots, their product ids form one query, and the dots are drawn from the products
 * that come back.
 */
import {useProducts} from '#/commerce/product-lists/use-products';
import type {Action, BlockViewProps} from '#/corvana-core/types';
import {listedBlocks} from '#/corvana-screens/core-blocks/inner-blocks';
import {useTexts} from '#/corvana-screens/texts/translations';
import {AppTouchable} from '#/corvana-ui/atoms/app-touchable';
import {useWindowSize} from '#/platform/device';
import {Image} from '#/platform/images';
import {StyleSheet, View} from '#/platform/views';
import {type Hotspot, ProductDot} from './product-dot';

type Attributes = {image?: {url?: string}; corvanaAction?: Action};

/** Each inner block places a dot, which shows only if the store knows its product. */
export function ProductImage({attributes: {image, corvanaAction}, innerBlocks, onAction}: BlockViewProps<Attributes>) {
  const {t} = useTexts();
  // The height follows from the width: 400 points across give 500 down.
  const {width} = useWindowSize();
  const hotspots = listedBlocks(innerBlocks).map(({attributes}) => (attributes ?? {}) as Hotspot);
  // A missing or empty id becomes an empty array, which flatMap drops.
  const productIds = hotspots.flatMap(({product_gid}) => product_gid || []);
  const {productList} = useProducts({query: productIds.length > 0 ? {productIds} : {}});
  return (
    <View style={{width: '100%', height: 1.25 * width}}>
      <AppTouchable
        accessibilityLabel={corvanaAction?.title || t('Shop the look')}
        disabled={!corvanaAction}
        onPress={() => void onAction(corvanaAction)}
        style={StyleSheet.absoluteFill}
      >
        {image?.url ? <Image source={image.url} fit="cover" style={StyleSheet.absoluteFill} /> : null}
      </AppTouchable>
      {productList?.map(({node}) => {
        // Takes the first match, so two hotspots on the same product give one dot. An empty query
        // may bring products too, but they match no hotspot.
        const hotspot = hotspots.find(({product_gid}) => product_gid === node.id);
        return hotspot ? <ProductDot key={node.id} product={node} hotspot={hotspot} /> : null;
      })}
    </View>
  );
}
