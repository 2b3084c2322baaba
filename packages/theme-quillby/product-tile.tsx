/*
 * Draws one product card for a grid or a row: picture, saving badge, title, prices and a heart.
 * One hook supplies the texts, sizes and the opening of the product, the other the heart's state
 * and toggle, both from the same props. The heart's layer uses the same `picture` style as the
 * image box, which keeps the two equally tall.
 */
import {useProductListItem} from '#/commerce/tile/use-product-list-item';
import {useProductWishList} from '#/commerce/wishlist/use-product-wishlist';
import {Image} from '#/platform/images';
import {StyleSheet, Touchable} from '#/platform/views';
import {Badge, Heart, INK, Layout, look, ThemeText} from './primitives';

export function ProductListItem(props: Parameters<typeof useProductListItem>[0]) {
  const tile = useProductListItem(props);
  const wishlist = useProductWishList(props);
  // An empty percentage makes `saving` falsy, so no badge is drawn; "20%" becomes "20% off".
  const saving = tile.salePercentage && `${tile.salePercentage} off`;
  // The hook's ratio is height over width and the style's is width over height, hence the
  // inversion: 1.25 becomes 0.8, and a card 160 wide gets a picture 200 tall.
  const picture = {aspectRatio: 1 / tile.imageAspectRatio};
  // The heart's layer covers the whole picture, and `box-none` lets presses beside the heart
  // through to the card.
  return (
    <Layout style={{width: tile.containerWidth, marginStart: tile.gridViewListing ? 0 : 12}}>
      <Touchable accessibilityRole="button" onPress={() => tile.openProduct()}>
        <Layout style={picture}>
          {tile.imageUrl ? <Image source={tile.imageUrl} fit="cover" style={look.fill} /> : null}
          {saving ? (
            <Badge color={INK} containerStyle={styles.badge}>
              {saving}
            </Badge>
          ) : null}
        </Layout>
        <Layout style={styles.texts}>
          <ThemeText fontFamily="medium" size="md" color={INK} numberOfLines={1}>
            {tile.title}
          </ThemeText>
          <Layout style={look.row}>
            <ThemeText fontFamily="bold" color={INK}>
              {tile.salePrice}
            </ThemeText>
            <ThemeText color="#DC2626" style={look.struck}>
              {tile.regularPrice}
            </ThemeText>
          </Layout>
        </Layout>
      </Touchable>
      {/* Beside the card's button, not in it: screen readers do not reach a button inside another. */}
      <Layout pointerEvents="box-none" style={[styles.overPicture, picture]}>
        <Heart {...wishlist} size={16} />
      </Layout>
    </Layout>
  );
}

const styles = StyleSheet.create({
  badge: {position: 'absolute', top: 8, start: 8},
  texts: {gap: 4, padding: 8, paddingBottom: 16},
  overPicture: {position: 'absolute', top: 0, width: '100%', alignItems: 'flex-end', justifyContent: 'flex-end', padding: 10},
});
