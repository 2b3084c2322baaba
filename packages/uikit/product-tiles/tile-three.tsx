/*
 * Draws a product from its attributes alone, without `useTile`, and has no control for the cart.
 * `useProductHook` supplies the wishlist flag that `BottomRight` shows and changes. Blocks of the
 * page are set on the picture and around the title and price, each taken from the inner blocks by
 * slot name.
 */
import {actionOnPressHelper} from '#/corvana-screens/actions/press';
import {View} from '#/platform/views';
import {AppTouchable} from '../primitives/app-touchable';
import {AppImage} from '../primitives/images';
import type {TileProps} from './attributes';
import {BottomRight, PriceData, ProductData, tileStyles} from './parts';
import {pictureTile, roundedPicture} from './sizes';
import {AboveTitle, BelowTitle, InnerBlocks} from './slots';
import {useProductHook} from './use-product-hook';

/** Draws what its attributes say, with four slots for the page's own blocks. */
export function ProductGridThree(props: TileProps) {
  const {attributes, clientId} = props;
  const {uri, thumbnail_meta: size, wishList, __corvanaCustomStyles: slots} = attributes;
  const {addwish, setAddwish, onSaved} = useProductHook(props);
  // Both sides must be known and not zero: 400 by 500 gives 1.25, anything less gives undefined
  // and so a square picture.
  const ratio = size?.width && size.height ? size.height / size.width : undefined;
  // The undefined values below come after the spread and so override the attributes: `priceSale`
  // cannot bring up an earlier price here, only a sale can.
  return (
    <AppTouchable
      clientId={clientId}
      accessibilityRole="link"
      onPress={actionOnPressHelper(props)}
      style={[pictureTile(attributes), slots?.container]}
    >
      <View style={[roundedPicture(attributes, ratio), slots?.image_container]}>
        <AppImage uri={uri} style={[tileStyles.fill, slots?.product_image]} />
        <InnerBlocks {...props} />
        <BottomRight {...{wishList, addwish, setAddwish, onSaved}} __corvanaCustomStyles={slots} />
      </View>
      <View style={tileStyles.texts}>
        <AboveTitle {...props} />
        <ProductData {...attributes} titleNumberOfLines={undefined} />
        <PriceData {...attributes} priceSale={undefined} />
        <BelowTitle {...props} />
      </View>
    </AppTouchable>
  );
}
