import {ProductBadge} from '#/commerce/product/badges/product-badge';
import {useProductImages} from '#/commerce/product/gallery/use-product-images';
import {useProductDetail} from '#/commerce/product/purchase/use-product-detail';
import {useProductWishList} from '#/commerce/wishlist/use-product-wishlist';
import {getExtensionAsBoolean} from '#/corvana-core/plugins/settings';
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import type {BlockViewProps} from '#/corvana-core/types';
import {useTexts} from '#/corvana-screens/texts/translations';
import {AppTouchable} from '#/corvana-ui/atoms/app-touchable';
import {isRtl, useWindowSize} from '#/platform/device';
import {Icon} from '#/platform/icons';
import {StyleSheet, View, type ViewStyle} from '#/platform/views';
import {disc, Heart} from '../../heart';
import {NewSwiper} from './swiper';

interface Attributes {
  /** The page has no header, so the gallery brings the way back and the cart. */
  noTopBar?: unknown;
  centerPagination?: unknown;
  smallPagination?: unknown;
  customDotColor?: string;
}

type OwnStyles = {active_dot_color?: string; overlay_container?: ViewStyle; overlay_icon?: ViewStyle};

const HEIGHT_WITHOUT_RATIO = 450;
const SLOTS = ['top-left', 'top-right', 'bottom-left', 'bottom-right'] as const;

/** The gallery of the product page, with the product's badges, its heart and the way to share it. */
export function ProductImage(props: BlockViewProps<Attributes>) {
  const {attributes, onAction} = props;
  const own = (attributes.__corvanaCustomStyles?.product_image ?? {}) as OwnStyles;
  const gallery = useProductImages({...props, isMedia: getExtensionAsBoolean('shopify', 'enable_pdp_video_media')});
  const saving = useProductWishList(props);
  const {product, shareProduct, displayWishlist, displayShareButton} = useProductDetail(props);
  const {width} = useWindowSize();
  const height = gallery.imageRatio ? width * gallery.imageRatio : HEIGHT_WITHOUT_RATIO;

  return (
    <View style={[{height}, Boolean(attributes.smallPagination) && styles.roomForDots]}>
      <NewSwiper
        swiperRef={gallery.swiperRef}
        openImage={gallery.openImage}
        size={{width, height}}
        attributes={{
          ...gallery,
          smallPagination: Boolean(attributes.smallPagination),
          centerPagination: isLooselyTrue(attributes.centerPagination),
          customDotColor: own.active_dot_color || gallery.customDotColor,
        }}
      />
      {SLOTS.map((slot) => (
        <View key={slot} pointerEvents="none" style={[styles.corner, styles[slot]]}>
          <ProductBadge product={product} slot={slot} type="product-detail" />
        </View>
      ))}
      {attributes.noTopBar ? (
        <View pointerEvents="box-none" style={styles.topBar}>
          <RoundButton icon={isRtl() ? 'arrow-right' : 'arrow-left'} name="Back" onPress={() => onAction({action: 'GO_BACK'})} />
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
    </View>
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
  const {t} = useTexts();
  return (
    <AppTouchable {...props} accessibilityLabel={t(name)} hitSlop={6} style={[disc, style]}>
      <Icon name={icon} size={18} color="#4F4F4F" />
    </AppTouchable>
  );
}

const styles = StyleSheet.create({
  roomForDots: {marginBottom: 16},
  corner: {position: 'absolute'},
  'top-left': {top: 8, start: 8},
  'top-right': {top: 8, end: 8},
  'bottom-left': {bottom: 28, start: 8},
  'bottom-right': {bottom: 8, end: 56},
  topBar: {position: 'absolute', top: 12, start: 12, end: 12, flexDirection: 'row', justifyContent: 'space-between'},
  buttons: {position: 'absolute', bottom: 12, end: 12, gap: 12},
});
