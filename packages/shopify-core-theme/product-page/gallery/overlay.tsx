/*
 * Draws what lies over the product gallery: badges in four corners, an optional row with back and
 * cart, and a column with the heart and the share button. Product, share handler and display flags
 * come from useProductDetail, the heart's state from useProductWishList, and back and cart go out
 * as actions through onAction. Shop styles are read through ownStylesOf, which the gallery itself
 * also uses for its dot colour. The layers are absolutely positioned and let touches through
 * wherever there is no button, so the pictures beneath can still be swiped and opened.
 */
import {ProductBadge} from '#/commerce/product/badges/product-badge';
import {useProductDetail} from '#/commerce/product/purchase/use-product-detail';
import {useProductWishList} from '#/commerce/wishlist/use-product-wishlist';
import type {BlockViewProps} from '#/corvana-core/types';
import {useTexts} from '#/corvana-screens/texts/translations';
import {AppTouchable} from '#/corvana-ui/atoms/app-touchable';
import {pointing} from '#/corvana-ui/atoms/chevron';
import {Icon} from '#/platform/icons';
import {StyleSheet, View, type ViewStyle} from '#/platform/views';
import {disc, Heart} from '../../heart';

export interface GalleryAttributes {
  /** The page has no header, so the gallery brings the way back and the cart. */
  noTopBar?: unknown;
  centerPagination?: unknown;
  /**
   * Read by plain truthiness, whereas centerPagination goes through isLooselyTrue.
   */
  smallPagination?: unknown;
  customDotColor?: string;
}

type OwnStyles = {active_dot_color?: string; overlay_container?: ViewStyle; overlay_icon?: ViewStyle};

/**
 * Falls back to an empty object, so callers can read a single style without first checking that
 * the shop has set any.
 */
export const ownStylesOf = ({attributes}: BlockViewProps<GalleryAttributes>) =>
  (attributes.__corvanaCustomStyles?.product_image ?? {}) as OwnStyles;

/**
 * Each name is both the slot handed to ProductBadge and a key of the styles below, so a new slot
 * needs a style of the same name.
 */
const SLOTS = ['top-left', 'top-right', 'bottom-left', 'bottom-right'] as const;

/** What lies over a gallery: the product's badges, its heart and the way to share it. */
export function GalleryOverlay(props: BlockViewProps<GalleryAttributes>) {
  const {attributes, onAction} = props;
  const own = ownStylesOf(props);
  const saving = useProductWishList(props);
  const {product, shareProduct, displayWishlist, displayShareButton} = useProductDetail(props);
  return (
    <>
      {SLOTS.map((slot) => (
        <View key={slot} pointerEvents="none" style={[styles.corner, styles[slot]]}>
          <ProductBadge product={product} slot={slot} type="product-detail" />
        </View>
      ))}
      {attributes.noTopBar ? (
        <View pointerEvents="box-none" style={styles.topBar}>
          <RoundButton icon={pointing('back', 'arrow')} name="Back" onPress={() => onAction({action: 'GO_BACK'})} />
          <RoundButton icon="shopping-cart" name="Cart" onPress={() => onAction({action: 'OPEN_CART'})} />
        </View>
      ) : null}
      {displayWishlist || displayShareButton ? (
        <View pointerEvents="box-none" style={[styles.buttons, own.overlay_container]}>
          {displayWishlist ? (
            <Heart
              {...saving}
              testID="product-image-wishlist-button"
              size={18}
              color="#4F4F4F"
              savedColor="#DC2626"
              style={[disc, own.overlay_icon]}
            />
          ) : null}
          {displayShareButton ? (
            <RoundButton
              icon="sharealt"
              name="Share"
              testID="product-image-share-button"
              onPress={shareProduct}
              style={own.overlay_icon}
            />
          ) : null}
        </View>
      ) : null}
    </>
  );
}

function RoundButton({
  icon,
  name,
  style,
  ...props
}: {
  icon: string;
  name: string;
  onPress(): unknown;
  testID?: string;
  style?: ViewStyle;
}) {
  // The name is the key for the translated label, the only text a screen reader gets for this
  // icon. The caller's style comes after disc and so wins over it.
  const {t} = useTexts();
  return (
    <AppTouchable {...props} accessibilityLabel={t(name)} hitSlop={6} style={[disc, style]}>
      <Icon name={icon} size={18} color="#4F4F4F" />
    </AppTouchable>
  );
}

/**
 * The bottom-left badge sits at 28 because the ordinary dots below it reach up to 24: 4 from the
 * edge, 6 and 6 of padding and a dot of 8. The bottom-right badge keeps 56 from the end so that it
 * stands beside the button column, which starts at 12.
 */
const styles = StyleSheet.create({
  corner: {position: 'absolute'},
  'top-left': {top: 8, start: 8},
  'top-right': {top: 8, end: 8},
  'bottom-left': {bottom: 28, start: 8},
  'bottom-right': {bottom: 8, end: 56},
  topBar: {position: 'absolute', top: 12, start: 12, end: 12, flexDirection: 'row', justifyContent: 'space-between'},
  buttons: {position: 'absolute', bottom: 12, end: 12, gap: 12},
});
