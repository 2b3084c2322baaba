/*
 * Draws a tile that sells a product without offering a choice of variant. The model from useTile
 * goes through ofUnchosenSize once, and the picture, texts, prices and purchase control all read
 * the result. The page's inner blocks and the bottom corner's controls are laid over the picture.
 */
import {defaultVariant} from '#/commerce/product/product';
import {useProductWishList} from '#/commerce/wishlist/use-product-wishlist';
import {StyleSheet, View} from '#/platform/views';
import {type LayoutProps, stylesOf} from './attributes';
import {Frame, Picture, TitleButton, useCardInRow} from './frame';
import {BottomRight, PriceData, ProductData} from './parts';
import {ProductGridCTA} from './purchase-control';
import {InnerBlocks} from './slots';
import {ofUnchosenSize, useTile} from './use-tile';

/** The plain tile, whose upper corners belong to the page. */
export function ProductGridThree(props: LayoutProps) {
  const {attributes, onAction, blockData, innerBlocks, BlockItem, BlocksView} = props;
  const saving = useProductWishList(props);
  // The second argument is true only for "grocery-mode"; "add-cart-button" counts as false here,
  // unlike a missing purchase control only in what ProductGridCTA is told.
  const tile = ofUnchosenSize(useTile(props), props.addCartButton === 'grocery-mode');
  const own = stylesOf(props);
  // useCardInRow is a hook, so it must stay outside any condition, even though Frame uses its
  // width only when the tile is not in a grid. When no variant is available, the control falls
  // back to the product's default variant.
  return (
    <Frame of={props} tile={tile} inRow={useCardInRow()} style={own.container}>
      <Picture tile={tile} isSmall={attributes.size === 'sm'} imageStyle={own.product_image}>
        <InnerBlocks innerBlocks={innerBlocks} BlockItem={BlockItem} BlocksView={BlocksView} blockData={blockData} />
        <BottomRight
          onAction={onAction}
          blockData={blockData}
          wishList={attributes.wishList}
          md={16}
          __corvanaCustomStyles={own}
        />
      </Picture>
      <View style={styles.content}>
        <View>
          <TitleButton tile={tile}>
            <ProductData {...tile} in_stock={!tile.outOfStock} __corvanaCustomStyles={own} />
          </TitleButton>
        </View>
        <PriceData {...tile} __corvanaCustomStyles={own} />
      </View>
      {tile.isDisablePurchase ? null : (
        <ProductGridCTA
          {...tile}
          {...saving}
          addCartButtonType={props.addCartButton}
          inStock={!tile.outOfStock}
          variant={tile.firstAvailableVariant ?? defaultVariant(tile.productNode)}
          showVariations={false}
        />
      )}
    </Frame>
  );
}

const styles = StyleSheet.create({content: {flexGrow: 1, gap: 3, paddingTop: 8, paddingHorizontal: 2}});
