/*
 * Draws one product picture at a given size, pressable or not, for both the block and its sheet,
 * and picks which picture of a product that is.
 */
import type {ProductNode, VariantNode} from '#/commerce/types';
import {Icon} from '#/platform/icons';
import {Image} from '#/platform/images';
import {getPath} from '#/platform/values';
import {StyleSheet, Touchable, View, type ViewStyle} from '#/platform/views';

export type TileSize = {width: number; height: number};

/** Of the size that is offered, which a picture may name; else the product's first one. */
export const pictureOf = (product: ProductNode, size: VariantNode | undefined) =>
  size?.image?.url ?? (getPath(product, 'media.edges.0.node.image.originalSrc') as string | undefined);

interface ProductImageProps {
  title: string | undefined;
  source: string | undefined;
  size: TileSize;
  ProductImageStyles?: ViewStyle;
  onPress?(): void;
}

export function ProductImage({title, source, size, ProductImageStyles, onPress}: ProductImageProps) {
  // The size comes last so that a width or height in the configured style cannot override it.
  const style = [styles.tile, ProductImageStyles, size];
  // A missing source gives a grey placeholder of the same size, so the layout around it holds.
  const picture = source ? (
    <Image source={source} fit="cover" style={style} />
  ) : (
    <View style={[styles.placeholder, style]}>
      <Icon name="image" size={28} color="#C4C4C8" />
    </View>
  );
  // Without a handler the title goes unused, as it only labels the button.
  if (!onPress) return picture;
  return (
    <Touchable accessibilityRole="button" accessibilityLabel={title} onPress={onPress}>
      {picture}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  tile: {borderRadius: 8, overflow: 'hidden'},
  placeholder: {alignItems: 'center', justifyContent: 'center', backgroundColor: '#F4F4F6'},
});
