/*
 * Draws a product as a frameless picture with round buttons on it and the texts underneath.
 * `useTile` is called once in the tile, and its result feeds the picture, the prices, the stock
 * line and `RoundButtons`, so a press on a button and what the texts show rest on the same state.
 * Labels, brand colours and the members' price come directly from the attributes. Pressing outside
 * the buttons opens the product.
 */
import {getOption} from '#/corvana-core/settings/build-config';
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import {t} from '#/corvana-screens/texts/translations';
import {Icon} from '#/platform/icons';
import {Spinner, StyleSheet, View} from '#/platform/views';
import {AppTouchable} from '../primitives/app-touchable';
import {CorvanaText} from '../primitives/corvana-text';
import {AppImage} from '../primitives/images';
import {Badge} from '../rows/badge';
import {useCvThemeState} from '../theme/theme-provider';
import {groceryModeOf, type ProductTileAttributes, type TileProps} from './attributes';
import {Heart} from './heart';
import {badgeSlot, Label, lineLimit, PriceData, Reviews, StockLabels, tileStyles} from './parts';
import {pictureTile, roundedPicture} from './sizes';
import {type Tile, useTile} from './use-tile';

/** The price for members of the shop's club. */
function SpecialBadge({price}: {price: string}) {
  // The logo is a setting of the whole shop, not of the product; without one the badge holds just
  // the price and the word.
  const logo = getOption<string>('member_logo_url');
  return (
    <View style={[tileStyles.wrapping, styles.members]}>
      <CorvanaText category="smallButtonText">{price}</CorvanaText>
      {logo ? <AppImage accessibilityIgnoresInvertColors={false} uri={logo} fit="contain" style={styles.logo} /> : null}
      <CorvanaText category="highlighter2">members</CorvanaText>
    </View>
  );
}

/**
 * The two buttons are decided apart: the heart by `wishList`, read loosely, and the plus by
 * grocery mode and stock. If neither applies, the empty overlay takes no room, since it is placed
 * absolutely.
 */
function RoundButtons({tile, attributes}: {tile: Tile; attributes: ProductTileAttributes}) {
  const {wishList, __corvanaCustomStyles: slots} = attributes;
  const {color, font} = useCvThemeState();
  // The shop's `add_icon` slot is taken apart because the icon wants a size and a colour, not a
  // style. Each falls back by itself, so a slot with only a `fontSize` of 20 keeps the theme's
  // colour.
  const {fontSize = font.size.md, color: addColor = color.demiDark} = slots?.add_icon ?? {};
  return (
    <View style={[tileStyles.bottomRight, slots?.overlay_container]}>
      {isLooselyTrue(wishList) && (
        <Heart
          isSaved={tile.isSaved}
          onPress={tile.toggleWishList}
          size={font.size.md}
          colors={{saved: color.danger, unsaved: color.demiDark}}
          style={[tileStyles.round, slots?.wish_list_icon_container]}
          iconStyle={slots?.wish_list_icon}
        />
      )}
      {groceryModeOf(attributes) && !tile.outOfStock ? (
        <AppTouchable
          accessibilityLabel={t('Add to cart')}
          onPress={() => tile.addToCart({corvanaAction: false})}
          style={[tileStyles.round, slots?.add_icon_container]}
        >
          {tile.isAddToCartLoading ? (
            <Spinner color="#1B1B1B" />
          ) : (
            <Icon name="plus" size={fontSize} color={addColor as string} />
          )}
        </AppTouchable>
      ) : null}
    </View>
  );
}

/** A picture in its own shape with round buttons on it, and the texts below without a frame. */
export function ProductGridTwo(props: TileProps) {
  const {attributes, clientId} = props;
  // The '0' stands in only for an undefined `priceSale` and is truthy as a string, so the earlier
  // price shows without a sale unless the attribute is given as ''.
  const {brandColor, bestSeller, new_product, specialPrice, priceSale = '0', __corvanaCustomStyles: slots} = attributes;
  const tile = useTile(props);
  // These replace the attributes of the same names, so `PriceData` is given them one by one and
  // not by spreading the attributes.
  const {salePrice, regularPrice, onSale, salePercentage} = tile;
  // Outside a grid, `numberOfItemsToShowInScroller` divides the screen: 2 on a screen 390 wide
  // gives tiles of 195. It has no effect on wide screens, where the width is 300. Further down,
  // `in_stock` follows the spread so that the tile's own view of the stock overrides the
  // attribute.
  return (
    <AppTouchable
      clientId={clientId}
      accessibilityRole="link"
      onPress={() => tile.openProduct()}
      style={[pictureTile(attributes, attributes.numberOfItemsToShowInScroller), slots?.container]}
    >
      <View style={[roundedPicture(attributes, tile.ratio), slots?.image_container]}>
        <AppImage uri={tile.imageUrl} style={[tileStyles.fill, slots?.product_image]} />
        <View style={[tileStyles.wrapping, tileStyles.topLeft]}>
          <Reviews rating={tile.average_rating} attributes={attributes} />
          <Badge text={bestSeller?.value} status="demiDark" customStyles={badgeSlot(slots, 'bestseller_badge')} />
        </View>
        <RoundButtons tile={tile} attributes={attributes} />
      </View>
      <View style={tileStyles.texts}>
        <Label text={new_product?.value} color={brandColor?.secondary} style={slots?.new_product_text} />
        <StockLabels {...attributes} in_stock={!tile.outOfStock} />
        <CorvanaText numberOfLines={lineLimit(attributes.titleNumberOfLines)} style={slots?.product_title}>
          {tile.title}
        </CorvanaText>
        <PriceData
          category="bodyParagraphBold"
          {...{salePrice, regularPrice, onSale, salePercentage, priceSale, brandColor}}
          __corvanaCustomStyles={slots}
        />
        {specialPrice ? <SpecialBadge price={specialPrice} /> : null}
      </View>
    </AppTouchable>
  );
}

/**
 * `members` aligns itself to the start, so its coloured ground is only as wide as the price, logo
 * and word and does not stretch across the tile.
 */
const styles = StyleSheet.create({
  members: {alignSelf: 'flex-start', paddingHorizontal: 6, paddingVertical: 2, borderRadius: 4, backgroundColor: '#B6DBC9'},
  logo: {width: 60, height: 20},
});
