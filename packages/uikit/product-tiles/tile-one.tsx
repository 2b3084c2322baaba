/*
 * Draws a product as a bordered card: picture, texts, and a foot for buying. The card calls
 * `useTile` once and hands the result to `Picture` and `Purchase`, so the heart, the plus button
 * and the foot share one saved flag, one count and one loading state. Attributes decide which of
 * these controls appear, and what the tile reports about stock decides which of them still apply.
 * The shop's slots are laid last over the built-in styles.
 */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {appSettings} from '#/corvana-core/settings/build-config';
import {fitOf} from '#/corvana-screens/core-blocks/corvana-image';
import {t} from '#/corvana-screens/texts/translations';
import {Icon} from '#/platform/icons';
import {Spinner, StyleSheet, View, type ViewStyle} from '#/platform/views';
import {Button} from '../buttons/button';
import {Stepper, type StepperSlots} from '../buttons/stepper';
import {AppTouchable} from '../primitives/app-touchable';
import {CorvanaText} from '../primitives/corvana-text';
import {AppImage} from '../primitives/images';
import {Badge} from '../rows/badge';
import {useCvThemeState} from '../theme/theme-provider';
import {groceryModeOf, type ProductTileAttributes, type TileProps} from './attributes';
import {Heart} from './heart';
import {AttributeBadges, badgeSlot, lineLimit, PriceData, Reviews, tileStyles} from './parts';
import {gridCell, smallPicture} from './sizes';
import {type Tile, useTile} from './use-tile';

interface PartProps {
  tile: Tile;
  attributes: ProductTileAttributes;
}

function Picture({tile, attributes}: PartProps) {
  const {size, gridViewListing, wishList, easyAddCart, __corvanaCustomStyles: slots} = attributes;
  const {ratio, onSale, salePercentage, outOfStock} = tile;
  const {color, font} = useCvThemeState();
  // The height follows the picture's ratio: 1.5 gives 180 by 270, and an unknown ratio gives 180
  // by 170. The size 'sm' uses the smaller box that is shared with the other tiles.
  const box: ViewStyle = size === 'sm' ? smallPicture(ratio) : {width: 180, height: ratio ? 180 * ratio : 170};
  const ownMode = appSettings.getOptionAsBoolean('product_list_type') ? 'contain' : 'cover';
  // The option only supplies the default; a filter may replace it, and its answer passes through
  // `fitOf` before it reaches the image.
  const fit = fitOf(applyFilters<string>('product-grid-image-resize-mode', ownMode));
  // `wholeWidth` comes after the box and replaces its width alone. In a grid the height worked out
  // for a width of 180 therefore stays, and the fit decides how the picture fills the wider box.
  return (
    <View style={[box, gridViewListing && styles.wholeWidth, slots?.image_container]}>
      <AppImage uri={tile.imageUrl} fit={fit} style={[tileStyles.fill, slots?.product_image]} />
      <View style={[tileStyles.wrapping, tileStyles.topLeft, slots?.top_left_block_container]}>
        {onSale && salePercentage ? (
          <Badge text={`${salePercentage} OFF`} status="success" customStyles={badgeSlot(slots, 'sale_badge')} />
        ) : null}
        <Reviews rating={tile.average_rating} attributes={attributes} />
      </View>
      {outOfStock && (
        <View style={tileStyles.bottomEdge}>
          <Badge full text="Out of Stock" status="danger" customStyles={badgeSlot(slots, 'stock_out_badge')} />
        </View>
      )}
      {wishList === true && (
        <Heart
          isSaved={tile.isSaved}
          onPress={tile.toggleWishList}
          size={font.size.lg}
          colors={{saved: color.danger, unsaved: color.grey}}
          style={styles.heart}
          iconStyle={slots?.wish_list_icon}
        />
      )}
      {easyAddCart && !outOfStock ? (
        <View style={[tileStyles.bottomRight, slots?.add_icon_container]}>
          <Button
            small
            accessibilityLabel={t('Add to cart')}
            wholeContainerStyle={[styles.add, slots?.button]}
            onPress={() => tile.addToCart({corvanaAction: false})}
          >
            {tile.isAddToCartLoading ? <Spinner color={color.white} /> : <Icon name="plus" size={18} color={color.white} />}
          </Button>
        </View>
      ) : null}
    </View>
  );
}

/**
 * The foot has two forms. Outside grocery mode it is a single bar, drawn only if `addtocartButton`
 * asks for it; in grocery mode it is a stepper, or a wishlist button once the product is out of
 * stock.
 */
function Purchase({tile, attributes, isVariable}: PartProps & {isVariable: boolean}) {
  const {wishList, addtocartButton, __corvanaCustomStyles: slots} = attributes;
  const {color} = useCvThemeState();
  // A product with variants is opened instead of added, because the variant is chosen on its own
  // page. The bar and the stepper share this function, so the rule holds for both.
  const add = () => (isVariable ? tile.openProduct() : tile.addToCart({corvanaAction: false}));
  // The tile's own `groceryMode` comes before the shop's setting, and a tile that says false keeps
  // the bar even in a grocery shop.
  if (!groceryModeOf(attributes)) {
    return addtocartButton ? (
      <AppTouchable accessibilityLabel={t('ADD TO CART')} onPress={add} style={styles.bar}>
        {tile.isAddToCartLoading ? (
          <Spinner color="#212121" />
        ) : (
          <CorvanaText category="smallButtonText">ADD TO CART</CorvanaText>
        )}
      </AppTouchable>
    ) : null;
  }
  // The bordered box is drawn in grocery mode whatever the stock. Out of stock and without
  // `wishList` being exactly true, it stays as an empty strip.
  return (
    <View style={[styles.grocery, {borderColor: color.light}, slots?.stepper_container]}>
      {!tile.outOfStock && (
        <Stepper
          count={tile.count}
          displayCount={tile.count}
          customizable={isVariable}
          addToCart={add}
          updateCart={tile.updateCart}
          buttonText="+ ADD"
          buttonLoadingText="Loading"
          adding={tile.isAddToCartLoading}
          __corvanaCustomStyles={slots?.stepper as StepperSlots | undefined}
        />
      )}
      {tile.outOfStock && wishList === true && (
        <Button
          small
          outline
          status={tile.isSaved ? 'light' : 'grey'}
          wholeContainerStyle={slots?.stepper_initial_button}
          onPress={tile.toggleWishList}
        >
          {tile.isSaved ? 'Added to Wishlist' : 'Add to Wishlist'}
        </Button>
      )}
    </View>
  );
}

/** A bordered card with its badges on the picture and a way to buy at its foot. */
export function ProductGridWidget(props: TileProps) {
  const {attributes, clientId, data} = props;
  // The default '0' applies only when `priceSale` is undefined. As a non-empty string it is
  // truthy, so `PriceData` shows the earlier price even without a sale, whereas a given '' is kept
  // and hides it.
  const {gridViewListing: inGrid, numColumns, size, brandName, priceSale = '0', __corvanaCustomStyles: slots} = attributes;
  const {color} = useCvThemeState();
  // Called here and not in the parts: a second call would bring a second set of hook state, and
  // the heart and the foot's wishlist button could then disagree.
  const tile = useTile(props);
  // Prices, title and sale flag are taken from the tile and not from the attributes, so the texts
  // and the picture describe the same state of the product.
  const {salePrice, regularPrice} = tile;
  // In a grid the cell sets the width and its padding the spacing, so the card drops its start
  // margin of 12. Outside a grid the card is as wide as its content, with texts at 170, or 100 for
  // the size 'sm'. A product counts as variable if either the row's data or the tile says so.
  return (
    <AppTouchable
      clientId={clientId}
      accessibilityRole="link"
      onPress={() => tile.openProduct()}
      style={inGrid ? gridCell(numColumns) : styles.ownWidth}
    >
      <View style={[styles.card, {borderColor: color.light, marginStart: inGrid ? 0 : 12}, slots?.container]}>
        <Picture tile={tile} attributes={attributes} />
        <View style={[styles.texts, {width: inGrid ? '100%' : size === 'sm' ? 100 : 170}, slots?.content_container]}>
          {brandName ? (
            <CorvanaText category="smallButtonText" style={slots?.brand_name}>
              {brandName}
            </CorvanaText>
          ) : null}
          <CorvanaText
            category="pageSubHeading"
            testId={clientId && `${clientId}-product-name`}
            numberOfLines={lineLimit(attributes.titleNumberOfLines)}
            style={slots?.product_title}
          >
            {tile.title}
          </CorvanaText>
          <PriceData
            category="bodyParagraphBold"
            status="success"
            {...{salePrice, regularPrice, priceSale, onSale: tile.onSale}}
            __corvanaCustomStyles={slots}
          />
          <AttributeBadges {...attributes} />
        </View>
        <Purchase tile={tile} attributes={attributes} isVariable={data?.type === 'variable' || tile.productType === 'variable'} />
      </View>
    </AppTouchable>
  );
}

/**
 * `card` hides its overflow so that the picture's corners follow the rounded border, and it grows
 * so that cards in a stretched row can reach the same height. In `add`, the zero padding leaves
 * the whole 32 by 32 circle to the icon.
 */
const styles = StyleSheet.create({
  ownWidth: {alignSelf: 'flex-start'},
  wholeWidth: {width: '100%'},
  card: {flexGrow: 1, borderWidth: 1, borderRadius: 6, overflow: 'hidden', backgroundColor: '#FFFFFF'},
  heart: {position: 'absolute', top: 0, end: 0, padding: 8},
  add: {width: 32, height: 32, borderRadius: 16, paddingHorizontal: 0, paddingVertical: 0},
  texts: {flexGrow: 1, gap: 4, padding: 8},
  grocery: {borderTopWidth: 1, padding: 8},
  bar: {height: 36, margin: 4, borderRadius: 4, alignItems: 'center', justifyContent: 'center', backgroundColor: '#F9C109'},
});
