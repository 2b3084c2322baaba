import {memo} from 'react';
import {shopifyIdHelper} from '#/commerce/shop/ids';
import {getWishlistProductIds} from '#/commerce/wishlist/store';
import {useProductWishList} from '#/commerce/wishlist/use-product-wishlist';
import {analytics} from '#/corvana-core/analytics/analytics';
import {useNearestPageState} from '#/corvana-core/state/page-state';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {useWindowSize} from '#/platform/device';
import {Icon} from '#/platform/icons';
import {RowCover} from '#/platform/overlays/cover';
import {Touchable, View} from '#/platform/views';
import {color} from '../design/tokens';
import {ProductRecommendationHelper} from '../recommendations/added-sheet';
import type {AddedSheetProps} from '../recommendations/after-add';
import {TileAddCartButton} from './adding/add-button';
import {styles} from './card-styles';
import {Chips, DeliveryLine, OfferLine, Picture, Prices, SaleTag, SizeLine} from './parts';
import {PromoCard, type Promotion} from './promo-card';
import {selectItemProperties} from './select-item';
import {type Face, type Tile, type TileProps, useFace, useTile} from './use-tile';

/** Named only when it opens, so that a list does not load it. */
const AddedSheet = (props: AddedSheetProps) => <ProductRecommendationHelper {...props} />;

function UnsaveButton({id, onAction, blockData}: TileProps & {id: string}) {
  const {toggleWishList} = useProductWishList({onAction, blockData});
  /** The tile stays until the list has been read anew, and a second quick tap would save the product again. */
  const remove = () => getWishlistProductIds().includes(id) && toggleWishList();
  return (
    <Touchable accessibilityRole="button" accessibilityLabel="Remove from wishlist" onPress={remove} style={styles.unsave}>
      <Icon name="trash-2" size={20} color={color.white} />
    </Touchable>
  );
}

/** Follows the window: a phone that is folded would keep the products of its second column out of sight. */
function useFrame({isGrid, isHome}: Tile, {attributes = {}}: TileProps) {
  const {width} = useWindowSize();
  if (!isGrid) return isHome ? [styles.onHome, {width: width / 2}] : [styles.inScroller, {width: width / 2.5}];
  if (attributes.flashListComponent || attributes.dynamicColumn) return styles.inCell;
  return [styles.inGrid, {width: width / Math.max(2, Number(attributes.numColumns) || 0)}];
}

const Card = memo(function Card({tile}: {tile: Face}) {
  const {item, isHome} = tile;
  return (
    // Controls cannot lie inside a button, so for screen readers the title is what opens the product.
    <Touchable accessible={false} focusable={false} activeOpacity={0.8} onPress={tile.open} style={styles.fill}>
      <OfferLine tile={tile} />
      <Picture tile={tile} />
      {isHome ? <View style={styles.divider} /> : null}
      <View style={styles.details}>
        <Touchable accessibilityRole="link" activeOpacity={1} onPress={tile.open}>
          <ThemeText numberOfLines={isHome ? 2 : 3} style={styles.title}>
            {item.title}
          </ThemeText>
        </Touchable>
        <SizeLine tile={tile} />
        <Prices tile={tile} />
        <Chips tile={tile} />
      </View>
      <DeliveryLine tile={tile} />
    </Touchable>
  );
});

function ProductTile(props: TileProps) {
  const page = useNearestPageState();
  const tile = useTile(props, ({item, choice}) =>
    analytics.track(
      'select_item',
      selectItemProperties({
        product: item.productNode,
        variant: choice.variant?.node,
        salePercentage: choice.salePercentage,
        index: props.blocksViewItemIndex,
        referrer: props.attributes?.referrer,
        opening: page?.getState().currentAction,
      }),
    ),
  );
  const {item, isHome} = tile;
  const face = useFace(tile, props);
  const frame = useFrame(tile, props);
  return (
    <View testID={`tile-${item.productNode.handle || shopifyIdHelper(item.productNode.id, true)}`} style={frame}>
      <View style={[styles.cardContainer, isHome && styles.homeCardContainer]}>
        <Card tile={face} />
        {/* Outside the pressable part: a touch in one of the button's sheets would reach it. */}
        <View style={styles.buttonRow}>
          <TileAddCartButton
            key={item.productNode.id}
            attributes={{...tile.button, containerStyle: styles.button, isWide: tile.isGrid}}
            blockData={item.product}
            onAction={props.onAction}
            Recommendations={AddedSheet}
          />
          {item.isWishlistPage ? <UnsaveButton {...props} id={item.productNode.id} /> : null}
        </View>
      </View>
      <SaleTag tile={face} />
      {item.isWishlistPage ? <RowCover key={item.productNode.id} place={props.blocksViewItemIndex ?? 0} /> : null}
    </View>
  );
}

/** One item of a product list: a product, or a promotion that a search provider has put between them. */
export function ProductListItem(props: TileProps) {
  const {node, cards} = (props.blockData ?? {}) as {node?: unknown; cards?: Promotion[]};
  if (node) return <ProductTile {...props} />;
  return cards?.[0] ? <PromoCard card={cards[0]} surface={props.attributes?.surface} onAction={props.onAction} /> : null;
}
