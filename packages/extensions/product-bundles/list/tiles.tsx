/*
 * Draws the small tiles of a bundle card: one for a product, with picture, title and prices, and
 * one that counts the products without a tile. Both use the same picture box, so they line up in
 * the grid. A product tile opens its product, while the counting tile leaves the action to the
 * card.
 */
import {useShopifyProductV2} from '#/commerce/product/prices/card-prices';
import {cheapestSize} from '#/commerce/product/purchase/cheapest-size';
import type {ProductNode} from '#/commerce/types';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Image} from '#/platform/images';
import {StyleSheet, Touchable, View} from '#/platform/views';
import {face, PercentageOff, RegularPrice, SalePrice} from '../look';

/**
 * The image fills its parent absolutely, so the parent must have a height. The key follows the
 * url, since a tile may be reused for another bundle.
 */
function Picture({url}: {url: string | undefined}) {
  return url ? <Image source={url} recyclingKey={url} fit="cover" style={StyleSheet.absoluteFill} /> : null;
}

export function ProductItem({product}: {product: ProductNode}) {
  const shown = useShopifyProductV2({product});
  // Picture, prices and link all come from this one size, so the product opens at the variant
  // whose price was shown. Without a size the product's own picture steps in.
  const size = cheapestSize(product)?.node;
  return (
    <Touchable accessibilityRole="button" onPress={() => void shown.openProduct({variantId: size?.id})} style={styles.tile}>
      <View style={styles.picture}>
        <Picture url={size?.image?.url ?? shown.featureImageUrl} />
      </View>
      {shown.title ? (
        <ThemeText numberOfLines={1} style={[face.regular, styles.title]}>
          {shown.title}
        </ThemeText>
      ) : null}
      <SalePrice of={size} style={styles.price} />
      <View style={styles.sale}>
        <PercentageOff of={size} style={styles.small} />
        <RegularPrice of={size} style={styles.small} />
      </View>
    </Touchable>
  );
}

interface RemainingItemsCountProps {
  remainingCount: number;
  itemimage: string | undefined;
  openProductList(): void;
}

export function RemainingItemsCount({remainingCount, itemimage, openProductList}: RemainingItemsCountProps) {
  // The count is negative for a short bundle: 2 products give 2 - 3 = -1.
  if (remainingCount <= 0) return null;
  return (
    <Touchable accessibilityRole="button" onPress={openProductList} style={[styles.tile, styles.picture]}>
      <Picture url={itemimage} />
      <View style={styles.shade}>
        <ThemeText style={[face.bold, styles.count]}>{`+${remainingCount} ITEMS`}</ThemeText>
      </View>
    </Touchable>
  );
}

/**
 * Two tiles of 48% fit side by side, and the remaining 4% becomes the space between them.
 */
const styles = StyleSheet.create({
  tile: {width: '48%'},
  picture: {height: 108, borderRadius: 8, overflow: 'hidden', backgroundColor: '#F4F4F6'},
  title: {marginTop: 4, fontSize: 11, lineHeight: 15},
  price: {fontSize: 12, lineHeight: 16},
  sale: {flexDirection: 'row', flexWrap: 'wrap', columnGap: 4},
  small: {fontSize: 10, lineHeight: 14},
  shade: {flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.6)'},
  count: {fontSize: 13, color: '#FFFFFF', textAlign: 'center'},
});
