/*
 * Draws a product tile on which the shopper can pick a variant before buying. useTile supplies the
 * product's model and useProductVariations the current choice; ofChosenSize or ofUnchosenSize
 * turns them into the one tile object that the frame, picture, badges, prices and purchase control
 * read. Chips and purchase control share the same choice, so pressing a chip changes what the
 * control is given. The wish list state likewise goes to both the heart and the control.
 */
import {ProductBadge} from '#/commerce/product/badges/product-badge';
import {useProductVariations} from '#/commerce/product/options/use-product-variations';
import {SlotBlock} from '#/commerce/product/slot-block';
import {useProductWishList} from '#/commerce/wishlist/use-product-wishlist';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {getOptionAsBoolean} from '#/corvana-core/settings/build-config';
import {asList} from '#/corvana-core/templates/values';
import type {ResizeMode} from '#/corvana-ui/atoms/app-image';
import {useSurface} from '#/corvana-ui/atoms/surface';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Badge} from '#/corvana-ui/controls/badge';
import {StyleSheet, View} from '#/platform/views';
import {Heart} from '../heart';
import {type LayoutProps, lineLimit, stylesOf} from './attributes';
import {OptionChips} from './chips';
import {corners, Frame, Picture, Reviews, TitleButton} from './frame';
import {ProductGridCTA} from './purchase-control';
import {ofChosenSize, ofUnchosenSize, useTile} from './use-tile';

/**
 * The product_list_type option sets the default, 'contain' when on and 'cover' when off, and a
 * filter may replace it. Both are read at each render of a tile.
 */
function pictureFit(): ResizeMode {
  return applyFilters<ResizeMode>(
    'product-grid-image-resize-mode',
    getOptionAsBoolean('product_list_type') ? 'contain' : 'cover',
  );
}

/** The fullest tile. With chips it shows and sells the variant that they name, without them the product as a whole. */
export function ProductGridWidget(props: LayoutProps) {
  const {attributes, clientId, addCartButton} = props;
  const {ink} = useSurface();
  // These hooks run on every render, even for a tile without chips or heart, since React needs
  // them in the same order each time; what to show is decided afterwards.
  const saving = useProductWishList(props);
  const model = useTile(props);
  const choice = useProductVariations(props);
  const own = stylesOf(props);
  // Chips need a purchase control beside them: with addCartButton "none" or missing, this is false
  // even if showVariations is on.
  const hasChips = model.showVariations && (addCartButton === 'add-cart-button' || addCartButton === 'grocery-mode');
  // From here on the markup reads tile and not model, so that price, badges and stock all speak of
  // the same thing. The chosen variant counts only while its chips are on show.
  const tile = hasChips ? ofChosenSize(model, choice.variant) : ofUnchosenSize(model, addCartButton === 'grocery-mode');

  // The sold-out band is left off when pre-order is enabled. The heart needs wishList to be
  // exactly true, so the text "true" shows none. On the purchase control, the props written after
  // the two spreads win over fields of the same name; inStock follows the chosen variant with
  // chips, and the tile's outOfStock without them.
  return (
    <Frame of={props} tile={tile} inRow={{width: tile.containerWidth}}>
      <Picture tile={tile} resizeMode={pictureFit()}>
        <View style={corners.topStart}>
          {tile.onSale ? <Badge text={`${tile.salePercentage} OFF`} color="#2FA478" customStyles={own.sale_badge} /> : null}
          <Reviews of={props} tile={tile} />
          <ProductBadge product={tile.pricedProduct} slot="top-left" type="list" />
        </View>
        <View style={corners.topEnd}>
          <ProductBadge product={tile.pricedProduct} slot="top-right" type="list" />
        </View>
        {tile.outOfStock && !tile.preOrderEnabled ? (
          <Badge full text="Out of Stock" color="#DC2626" style={styles.soldOut} customStyles={own.stock_out_badge} />
        ) : null}
      </Picture>
      <View style={styles.content}>
        <ThemeText hideText={!tile.showVendorName || !tile.vendorName} size="sm" color={ink('#4B5563')}>
          {tile.vendorName}
        </ThemeText>
        <View style={styles.titleRow}>
          <TitleButton tile={tile}>
            <ThemeText testID={`${clientId}-product-name`} color={ink()} numberOfLines={lineLimit(attributes.titleNumberOfLines)}>
              {tile.title}
            </ThemeText>
          </TitleButton>
          {attributes.wishList === true ? <Heart {...saving} size={18} color="#A9AEB7" savedColor={ink('#1B1B1B')} /> : null}
        </View>
        <View style={styles.row}>
          <ThemeText size="md" fontFamily="bold" color={ink()}>
            {tile.salePrice}
          </ThemeText>
          <ThemeText hideText={!tile.onSale} size="sm" color={ink('#475569')} style={styles.struck}>
            {tile.regularPrice}
          </ThemeText>
        </View>
        <SlotBlock {...props} slotId="grid-item-below-price" />
        <Labels labels={asList(attributes.attribute)} />
        {hasChips ? <OptionChips choice={choice} own={own} /> : null}
      </View>
      {tile.isDisablePurchase ? null : (
        <ProductGridCTA
          {...tile}
          {...saving}
          addCartButtonType={addCartButton}
          inStock={hasChips ? choice.isVariantAvailable : !tile.outOfStock}
          variant={choice.variant}
          showVariations={hasChips}
          customStyles={own.stepper}
        />
      )}
    </Frame>
  );
}

function Labels({labels}: {labels: {label?: string}[]}) {
  // An empty row would still be a child of the content view and take its gap of 3, so nothing is
  // returned instead.
  if (labels.length === 0) return null;
  return (
    <View style={styles.row}>
      {labels.map(({label}, position) => (
        <Badge key={position} text={label} color="#4B5563" />
      ))}
    </View>
  );
}

/**
 * soldOut is pinned to both sides and the bottom of the picture, which makes the badge a band; the
 * picture's own rounded corners clip it.
 */
const styles = StyleSheet.create({
  soldOut: {position: 'absolute', bottom: 0, start: 0, end: 0, borderRadius: 0},
  // Grows, so that the buttons of one row stand on one line.
  content: {flexGrow: 1, gap: 3, paddingTop: 8, paddingHorizontal: 2},
  titleRow: {flexDirection: 'row', alignItems: 'flex-start', gap: 8},
  row: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6, rowGap: 3},
  struck: {textDecorationLine: 'line-through'},
});
