/*
 * Lays out a heading and a sideways scrolling row of product tiles. The row passes its callbacks
 * on to every tile unchanged, and each tile reports its own product through them: opening, saving
 * or adding to the cart. Nothing about the products is stored here, so a heart or price changes
 * only when the caller passes new data. The state of adding to the cart comes from a hook the
 * caller supplies.
 */
import {asList} from '#/corvana-core/templates/values';
import type {Action} from '#/corvana-core/types';
import {ScrollView, StyleSheet, View} from '#/platform/views';
import {color, spacing} from '../../../corvana-ui/theme/tokens';
import {Button} from '../../buttons/button';
import {TextButton} from '../../buttons/text-button';
import {AppTouchable} from '../../primitives/app-touchable';
import {arrange} from '../../primitives/arrange';
import {CorvanaText} from '../../primitives/corvana-text';
import {ProductScrollerImage} from '../../primitives/images';
import {WhiteBox} from '../../primitives/white-box';
import {Heart} from '../../product-tiles/heart';
import {Badge} from '../../rows/badge';

/**
 * `id` serves as the tile's key once made a string, so 7 and '7' would clash in one list.
 */
export interface ScrollerProduct {
  id: string | number;
  name?: string;
  thumbnail?: string;
  /** What is to pay, and what is struck out while the product is on sale. */
  price_display?: string;
  /**
   * Hidden unless `on_sale` is true, even when it is given.
   */
  regular_price_display?: string;
  on_sale?: boolean;
  sale_percentage?: string;
  /**
   * A missing value counts as out of stock: the badge then takes the place of the button.
   */
  in_stock?: boolean;
  saved?: boolean;
  /**
   * Any true value swaps the usual opening for the product's own action.
   */
  product_in_webview?: unknown;
  product_in_webview_action?: Action;
}

interface TileProps {
  /**
   * Gets undefined when the chosen action is missing, both from a tile and from the button beside
   * the title.
   */
  onClick?(action: Action | undefined): unknown;
  /**
   * `isSaved` is the state wanted after the press, the opposite of `product.saved`; the product
   * itself is passed unchanged.
   */
  onSaved?(isSaved: boolean, product: ScrollerProduct): unknown;
  /** A hook, called once for each tile. */
  useAddToCart(): [status: {isLoading?: boolean}, add: (product: ScrollerProduct, quantity?: number) => unknown];
  staticTexts?: {outOfStockText?: string};
  /** Shows the hearts. */
  wishList?: unknown;
}

interface Props extends TileProps {
  data: {
    title?: string;
    /**
     * The button stands in the title's row, so without a title it is not shown either, whatever
     * the flag says.
     */
    meta?: {show_view_more_button?: boolean; view_more_button_title?: string; view_more_action?: Action};
    data?: ScrollerProduct[];
  };
}

/** A titled row of products. */
export function ProdcutScroller({data: {title, meta, data}, ...tile}: Props) {
  // `tile` holds all props other than `data`. The heading uses its `onClick`, and the tiles get
  // the whole of it.
  return (
    <WhiteBox>
      {title ? (
        <View style={[arrange.spread, styles.head]}>
          <CorvanaText category="h1Heading" style={arrange.shrink}>
            {title}
          </CorvanaText>
          {meta?.show_view_more_button ? (
            <TextButton onPress={() => tile.onClick?.(meta.view_more_action)}>{meta.view_more_button_title}</TextButton>
          ) : null}
        </View>
      ) : null}
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.tiles}>
        {asList<ScrollerProduct>(data).map((product) => (
          <Tile key={String(product.id)} product={product} {...tile} />
        ))}
      </ScrollView>
    </WhiteBox>
  );
}

/**
 * A component of its own because hooks cannot be called inside the `map` above. The heart and the
 * cart button are siblings of the pressable area, so pressing them does not open the product.
 */
function Tile({product, onClick, onSaved, useAddToCart, staticTexts, wishList}: TileProps & {product: ScrollerProduct}) {
  // Each tile has its own status, so one product's loading need not show on the others. While it
  // loads, a further press is swallowed before it reaches `add`.
  const [status, add] = useAddToCart();
  // The product's fields are copied into `params`, so a handler that changes the params leaves the
  // caller's product alone at the top level.
  const opening = product.product_in_webview ? product.product_in_webview_action : {type: 'OPEN_PRODUCT', params: {...product}};
  return (
    <View style={styles.tile}>
      <AppTouchable onPress={() => onClick?.(opening)} style={[arrange.lines, styles.grows]}>
        <ProductScrollerImage uri={product.thumbnail} />
        <Badge text={product.sale_percentage} status="success" style={styles.sale} />
        <CorvanaText numberOfLines={2}>{product.name}</CorvanaText>
        <View style={arrange.wrapping}>
          <CorvanaText category="bodyParagraphBold">{product.price_display}</CorvanaText>
          <CorvanaText category="bodySubText" status="grey" hideText={!product.on_sale} style={arrange.struck}>
            {product.regular_price_display}
          </CorvanaText>
        </View>
      </AppTouchable>
      {wishList ? (
        <Heart
          isSaved={Boolean(product.saved)}
          size={20}
          colors={{saved: color.danger, unsaved: color.demiDark}}
          style={styles.heart}
          onPress={() => onSaved?.(!product.saved, product)}
        />
      ) : null}
      {product.in_stock ? (
        <Button small outline status="dark" loading={status.isLoading} onPress={() => status.isLoading || add(product)}>
          Add to Cart
        </Button>
      ) : (
        <Badge text={staticTexts?.outOfStockText} status="danger" full />
      )}
    </View>
  );
}

/**
 * `grows` gives spare height to the pressable area, which pushes the button or badge to the foot
 * of the tile. The sale badge and the heart lie in opposite upper corners and so keep clear of
 * each other.
 */
const styles = StyleSheet.create({
  head: {paddingTop: spacing.base, paddingHorizontal: spacing.base},
  tiles: {gap: spacing.base, padding: spacing.base},
  tile: {width: 170, gap: spacing.small},
  grows: {flexGrow: 1},
  sale: {position: 'absolute', top: spacing.small, start: spacing.small},
  heart: {position: 'absolute', top: spacing.small, end: spacing.small},
});
