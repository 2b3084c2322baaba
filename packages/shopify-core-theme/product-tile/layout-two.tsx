/*
 * Draws a tile whose heart and plus button lie on the picture, with notes, title and prices below.
 * One flag, canAdd, decides both whether the plus appears and how ofUnchosenSize prepares the
 * tile, so the two must not be separated. Shop styles are read once and passed down to each part.
 * The members' price is worked out again here from the priced product if a filter supplies a
 * template.
 */
import {useProductWishList} from '#/commerce/wishlist/use-product-wishlist';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {getOption} from '#/corvana-core/settings/build-config';
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import {parse} from '#/corvana-core/templates/parse';
import {useTexts} from '#/corvana-screens/texts/translations';
import {AppImage} from '#/corvana-ui/atoms/app-image';
import {AppTouchable} from '#/corvana-ui/atoms/app-touchable';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Badge} from '#/corvana-ui/controls/badge';
import {Icon} from '#/platform/icons';
import {Spinner, StyleSheet, View} from '#/platform/views';
import {disc, Heart} from '../heart';
import {type LayoutProps, stylesOf, type TileStyles} from './attributes';
import {corners, Frame, Picture, Reviews, TitleButton, useCardInRow} from './frame';
import {Note, PriceData, ProductData} from './parts';
import {ofUnchosenSize, type Tile, useTile} from './use-tile';

/** The tile whose controls all lie on its picture. */
export function ProductGridTwo(props: LayoutProps) {
  // The '0' steps in only when priceSale is missing; an empty text stays empty and reaches
  // PriceData as such.
  const {size, wishList, bestSeller, new_product, titleNumberOfLines, priceSale = '0', specialPrice} = props.attributes;
  const saving = useProductWishList(props);
  const model = useTile(props);
  const own = stylesOf(props);
  // "grocery-mode" gives no plus in this layout, and neither does a product that is out of stock
  // or barred from purchase.
  const canAdd = props.addCartButton === 'add-cart-button' && !model.outOfStock && !model.isDisablePurchase;
  const tile = ofUnchosenSize(model, canAdd);
  // Spread after the wish list props on Heart, so these values win over any of the same name.
  const heart = {size: 16, color: '#4F4F4F', savedColor: '#DC2626', iconStyle: own.wish_list_icon};

  // The members' badge hangs on the specialPrice attribute: a filter can change the price shown
  // but cannot bring up the badge alone. If specialPriceOf returns an empty text, the attribute's
  // own price is used.
  return (
    <Frame of={props} tile={tile} inRow={useCardInRow()} style={own.container}>
      <Picture tile={tile} isSmall={size === 'sm'} style={own.image_container} imageStyle={own.product_image}>
        <View style={corners.topStart}>
          <Reviews of={props} tile={tile} />
          <Badge text={bestSeller?.value} color="#4F4F4F" customStyles={own.bestseller_badge} />
        </View>
        <View style={[corners.bottomEnd, own.overlay_container]}>
          {isLooselyTrue(wishList) ? <Heart {...saving} {...heart} style={[disc, own.wish_list_icon_container]} /> : null}
          {canAdd ? <Plus tile={tile} own={own} /> : null}
        </View>
      </Picture>
      <View style={styles.content}>
        <Note text={new_product?.value} color={tile.brandColor?.secondary} style={own.new_product_text} />
        <TitleButton tile={tile}>
          <ProductData
            {...tile}
            in_stock={!tile.outOfStock}
            titleNumberOfLines={titleNumberOfLines}
            __corvanaCustomStyles={own}
          />
        </TitleButton>
        <PriceData {...tile} isBold priceSale={priceSale} badgeColor="#000000" __corvanaCustomStyles={own} />
        {specialPrice ? <SpecialBadge price={specialPriceOf(tile) || specialPrice} /> : null}
      </View>
    </Frame>
  );
}

function Plus({tile: {isAddToCartLoading, addToCart}, own}: {tile: Tile; own: TileStyles}) {
  const {t} = useTexts();
  // add_icon is a text style, but Icon takes size and colour as props, so only these two fields
  // are picked out: a fontSize of 20 gives a plus of size 20. The spinner keeps its own size and
  // colour.
  const {color = '#1B1B1B', fontSize = 16} = own.add_icon ?? {};
  return (
    <AppTouchable
      accessibilityLabel={t('Add to Cart')}
      aria-busy={isAddToCartLoading}
      onPress={addToCart}
      style={[disc, own.add_icon_container]}
    >
      {isAddToCartLoading ? <Spinner size={16} color="#1B1B1B" /> : <Icon name="plus" size={fontSize} color={color as string} />}
    </AppTouchable>
  );
}

/** The list has reckoned from the product's lowest price, which need not be that of the size on the tile. */
function specialPriceOf({pricedProduct}: Tile): string {
  // The filter is expected to return a template, not a finished price; with no filter the value is
  // false and the result is an empty text. Inside the template the product is called blockItem,
  // and parse fills it with pricedProduct.
  const price = applyFilters<unknown>('product-list-special-price', false);
  return price ? String(parse({template: {price}, data: {blockItem: pricedProduct}}).price) : '';
}

/** What the shop's members pay. */
function SpecialBadge({price}: {price: string}) {
  // The logo is optional: without the option, the price stands directly beside the word "members".
  const logo = getOption<string>('member_logo_url');
  return (
    <View style={styles.members}>
      <ThemeText size="sm" fontFamily="bold">
        {price}
      </ThemeText>
      {logo ? <AppImage accessibilityIgnoresInvertColors={false} uri={logo} resizeMode="contain" style={styles.logo} /> : null}
      <ThemeText size="sm">members</ThemeText>
    </View>
  );
}

/**
 * The logo's box is fixed at 60 by 20, and "contain" fits the whole logo inside it whatever its
 * proportions.
 */
const styles = StyleSheet.create({
  content: {gap: 3, paddingTop: 8, paddingHorizontal: 2},
  members: {flexDirection: 'row', alignItems: 'center', gap: 4, padding: 4, borderRadius: 4, backgroundColor: '#B6DBC9'},
  logo: {width: 60, height: 20},
});
