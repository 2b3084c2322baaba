/*
 * Shows the product that has just been added, with its picture, title, price and a counter. The
 * facts come from two sources: the title, the cart update and its loading state from the product's
 * list item, the price and the first choice of picture from the added variant. The counter changes
 * the cart through the same list item.
 */
import {variantSale} from '#/commerce/product/prices/sale';
import {type ProductEdge, type VariantEdge, variantEdges} from '#/commerce/product/product';
import {useProductListItem} from '#/commerce/tile/use-product-list-item';
import type {OnAction} from '#/corvana-core/types';
import {Icon} from '#/platform/icons';
import {StyleSheet, Text, View} from '#/platform/views';
import {CurrencyFormatter} from '../design/currency';
import {color, font, spacing} from '../design/tokens';
import {Stepper} from '../tile/adding/stepper';
import {ProductPicture} from '../tile/product-picture';

/** The head of the sheet: what has just been added, and its counter. */
export function AddedProduct({product, variant, onAction}: {product: ProductEdge; variant: VariantEdge; onAction?: OnAction}) {
  // The message is switched off because the head already says "Added to cart", also when the
  // counter adds more.
  const tile = useProductListItem({blockData: product, onAction, showAddedToCartMessage: false});
  const {salePrice, regularPrice, onSale} = variantSale(variant.node);
  // A variant without an image gives two undefined values here, and the picture falls back to the
  // tile's. An empty url is passed over in the same way.
  const {url, src} = variant.node.image ?? {};
  return (
    <View style={styles.head}>
      <View style={styles.row}>
        <Icon name="check-circle" size={18} color={color.variant_green} />
        <Text accessibilityRole="header" style={styles.added}>
          Added to cart
        </Text>
      </View>
      <View style={[styles.row, styles.product]}>
        <ProductPicture url={url || src || tile.imageUrl} style={styles.picture} />
        <View style={styles.facts}>
          <Text numberOfLines={2} style={styles.title}>
            {tile.title}
          </Text>
          {variantEdges(product.node).length > 1 ? <Text style={styles.grey}>{variant.node.title}</Text> : null}
          <View style={styles.row}>
            <Text style={styles.price}>{CurrencyFormatter(salePrice)}</Text>
            {onSale ? <Text style={[styles.grey, styles.struck]}>{CurrencyFormatter(regularPrice)}</Text> : null}
          </View>
        </View>
        <Stepper
          variant={variant}
          updateCart={tile.updateCart}
          addingTocartLoading={tile.isAddToCartLoading}
          onAction={onAction}
          containerStyle={styles.counter}
        />
      </View>
    </View>
  );
}

/**
 * The picture and the counter have fixed widths and the facts take the rest: a product row 360
 * wide leaves 360 - 60 - 100 - 2 × 10 = 180 for them.
 */
const styles = StyleSheet.create({
  head: {gap: 10, padding: spacing.base, paddingTop: spacing.md, backgroundColor: color.ex_light_green},
  row: {flexDirection: 'row', alignItems: 'center', gap: spacing.mini},
  added: {fontFamily: font.family.lato_bold, fontSize: font.size.md, color: color.green},
  product: {gap: 10},
  picture: {width: 60, height: 60, borderRadius: 8},
  facts: {flex: 1, gap: 2},
  title: {fontFamily: font.family.lato_bold, fontSize: font.size.base, color: color.textInputColor},
  grey: {fontFamily: font.family.lato_regular, fontSize: font.size.mini, color: color.mrpText},
  struck: {textDecorationLine: 'line-through'},
  price: {fontFamily: font.family.lato_extra_bold, fontSize: font.size.base, color: color.black},
  counter: {width: 100},
});
