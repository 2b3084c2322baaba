/*
 * Draws a product's pictures in a swiper and lays badges, optional back and cart icons, a heart
 * and a share icon over them. picturesIn brings the accepted shapes of imageList into one list and
 * adds an aspect ratio where it can, and that ratio sets the height of the whole area. Two sources
 * name the product: the badges read it from the page's state, while the heart and sharing use the
 * blockData prop.
 */
import {nodeOf} from '#/commerce/catalogue/product-analytics';
import {ProductBadge} from '#/commerce/product/badges/product-badge';
import {shareProduct} from '#/commerce/product/share';
import type {EdgeOrNode, PictureNode, ProductNode} from '#/commerce/types';
import {useProductWishList} from '#/commerce/wishlist/use-product-wishlist';
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import {usePageState} from '#/corvana-core/state/page-state';
import {asList} from '#/corvana-core/templates/values';
import type {Action, OnAction} from '#/corvana-core/types';
import {t} from '#/corvana-screens/texts/translations';
import {pointing} from '#/corvana-ui/atoms/chevron';
import {Icon} from '#/platform/icons';
import {StyleSheet, View, type ViewStyle} from '#/platform/views';
import {spacing} from '../../corvana-ui/theme/tokens';
import {AppTouchable} from '../primitives/app-touchable';
import {Heart} from '../product-tiles/heart';
import {LayoutIcon} from '../rows/layout-icon';
import {NewSwiper} from '../swipers/new-swiper';
import {type Picture, pictureOf} from '../swipers/picture-page';
import {useCvThemeState} from '../theme/theme-provider';

interface Attributes {
  /** A product, a record with the addresses in `images`, or a list of pictures. */
  imageList?: unknown;
  /** The picture to start at: counted from 1, or by its address, which wins. */
  index?: number | string;
  indexImage?: string;
  /** What the share icon shares. */
  title?: string;
  uri?: string;
  displayWishlist?: unknown;
  /** The page has no header: back and cart icons stand on the picture. */
  noTopBar?: unknown;
  customDotColor?: string;
  centerPagination?: unknown;
  corvanaAction?: Action;
  __corvanaCustomStyles?: {
    product_image?: {container?: ViewStyle; overlay_container?: ViewStyle; overlay_icon?: ViewStyle; active_dot_color?: string};
  };
}

/** Only a product's own pictures tell their size. */
function picturesIn(imageList: unknown): {pictures: Picture[]; aspectRatio?: number} {
  // The empty record stands in for null or undefined so that destructuring does not fail. A plain
  // list has neither key, so both come out undefined and the next line takes the list itself.
  const {node, images} = (imageList ?? {}) as {node?: ProductNode; images?: unknown};
  if (!node?.images?.edges) return {pictures: asList<Picture | string>(images ?? imageList).map(pictureOf)};
  const nodes = asList<{node: PictureNode}>(node.images.edges).map((edge) => edge.node);
  // The first picture sets the shape for all of them, since the area does not change its height
  // while the shopper swipes. With no pictures both values are undefined.
  const {width, height} = nodes[0] ?? {};
  // A picture of 1200 by 800 gives 1.5. If either side is missing or 0 there is no ratio, which
  // avoids dividing by zero and leaves the fixed height in force.
  return {pictures: nodes.map(({src}) => ({uri: src})), aspectRatio: width && height ? width / height : undefined};
}

/**
 * Each key serves as the badge slot's name as well as the React key, so renaming one changes which
 * badges are asked for. Start and end swap sides in right-to-left layouts.
 */
const CORNERS = {
  'top-left': {top: 4, start: 4},
  'top-right': {top: 4, end: 4},
  'bottom-left': {bottom: 4, start: 4},
  'bottom-right': {bottom: 4, end: 4},
};

/** The pictures at the top of a product's page, with its badges, the heart and sharing. */
export function ProductImage({
  attributes,
  onAction,
  blockData,
}: {
  attributes: Attributes;
  onAction?: OnAction;
  blockData?: unknown;
}) {
  const {imageList, index, indexImage, title, uri, corvanaAction} = attributes;
  const slot = attributes.__corvanaCustomStyles?.product_image;
  const {color, font} = useCvThemeState();
  const product = usePageState((state) => state.blockData as EdgeOrNode<ProductNode>);
  const {isSaved, toggleWishList} = useProductWishList({onAction, blockData});
  const {pictures, aspectRatio} = picturesIn(imageList);
  // Turns the address into a position counted from 1. A match in third place has index 2 and gives
  // 3; no match gives -1 + 1 = 0, which is falsy, so the index attribute is used below. If an
  // address occurs twice, the later picture is taken.
  const wanted = indexImage ? pictures.map((picture) => picture.uri).lastIndexOf(indexImage) + 1 : 0;
  // The dot colour from the style slot goes before the one in the attributes.
  const swiper = {
    imageList: pictures,
    index: wanted || index,
    corvanaAction,
    customDotColor: slot?.active_dot_color || attributes.customDotColor,
    centerPagination: isLooselyTrue(attributes.centerPagination),
  };
  // The product is unwrapped first because blockData may be an edge or the node itself. The
  // attributes' uri and title go along as the address and message to share.
  const share = () => shareProduct(nodeOf(blockData as EdgeOrNode<ProductNode>), onAction, {url: uri, message: title});
  // The area gets either the ratio or the fixed height, not both, and the container slot comes
  // last so that it can override them. The overlays follow the swiper in the tree, which puts them
  // on top of the pictures; the top bar in turn follows the badges and lies over those in the
  // upper corners.
  return (
    <View testID="product-image" style={[styles.area, aspectRatio ? {aspectRatio} : styles.fixedHeight, slot?.container]}>
      <NewSwiper attributes={swiper} onAction={onAction} />
      {Object.entries(CORNERS).map(([corner, place]) => (
        <View key={corner} style={[styles.corner, place]}>
          <ProductBadge product={product} slot={corner} type="product-detail" />
        </View>
      ))}
      {attributes.noTopBar ? (
        <View style={styles.topBar}>
          <LayoutIcon
            attributes={{overlay: true, iconName: pointing('back', 'arrow'), corvanaAction: {action: 'GO_BACK'}}}
            onAction={onAction}
          />
          <LayoutIcon
            attributes={{overlay: true, iconName: 'shopping-cart', corvanaAction: {action: 'OPEN_CART'}}}
            onAction={onAction}
          />
        </View>
      ) : null}
      <View style={[styles.icons, slot?.overlay_container]}>
        {attributes.displayWishlist ? (
          <Heart
            isSaved={isSaved}
            onPress={toggleWishList}
            size={font.size.lg}
            colors={{saved: color.danger, unsaved: color.demiDark}}
            style={[styles.icon, slot?.overlay_icon]}
          />
        ) : null}
        <AppTouchable accessibilityLabel={t('Share')} onPress={share} style={[styles.icon, slot?.overlay_icon]}>
          <Icon name="sharealt" size={font.size.lg} color={color.dark} />
        </AppTouchable>
      </View>
    </View>
  );
}

/**
 * The box-none setting on the top bar lets touches between its two icons reach the pictures
 * beneath, which would otherwise not swipe there. Each round icon has half of spacing.nano above
 * and below, so two of them stand a full spacing.nano apart.
 */
const styles = StyleSheet.create({
  area: {width: '100%'},
  fixedHeight: {height: 450},
  corner: {position: 'absolute'},
  topBar: {
    position: 'absolute',
    top: 0,
    start: -5,
    end: 5,
    flexDirection: 'row',
    justifyContent: 'space-between',
    padding: spacing.base,
    pointerEvents: 'box-none',
  },
  icons: {position: 'absolute', bottom: spacing.base, end: spacing.base},
  icon: {padding: spacing.base, marginVertical: spacing.nano / 2, borderRadius: spacing.lg, backgroundColor: '#FFFFFF'},
});
