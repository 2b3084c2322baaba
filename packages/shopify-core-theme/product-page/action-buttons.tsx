/*
 * Draws the buttons that buy the chosen variant. Stock has three states here: in stock, sold out,
 * and not yet known, when it is no boolean. The state picks the list of buttons, and the bar then
 * draws that list as one rounded or flush strip. Texts, colours, loading flags and the cart calls
 * all come from the product hook.
 */
import {useProductDetailV2} from '#/commerce/product/purchase/use-product-detail-v2';
import {getExtensionAsBoolean, getExtensionConfig} from '#/corvana-core/plugins/settings';
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import type {BlockViewProps} from '#/corvana-core/types';
import {useSurface} from '#/corvana-ui/atoms/surface';
import {Button, type ButtonProps} from '#/corvana-ui/controls/button';
import {StyleSheet, View} from '#/platform/views';

const RADIUS = 8;

/** The bar in which the page's variant is bought. */
export function ActionButtons(props: BlockViewProps<{showInReverseOrder?: unknown}>) {
  const model = useProductDetailV2(props);
  const {ground, line} = useSurface();
  const inStock = model.currentVariantInStock;
  // Applies only to a variant in stock: a sold-out one still gets its button when purchase is
  // disabled.
  if (inStock && model.isDisablePurchase) return null;

  const isFlush = getExtensionAsBoolean('shopify', 'disable_pdp_action_buttons_padding');
  const adding = {onPress: () => model.addToCart({buynow: false}), isLoading: model.addtoCartLoading};
  const addColours = {color: model.addToCartButtonColor, textColor: model.addCartFontColor};
  const soldOutColours = {color: model.outOfStockButtonColor, textColor: model.outOfStockFontColor};

  function buttons(): ButtonProps[] {
    // While the stock is unknown, a single loading button without a press handler holds the place.
    if (typeof inStock !== 'boolean') return [{...addColours, title: model.addToCartText, isLoading: true}];
    if (!inStock) {
      return [
        {
          ...soldOutColours,
          ...(model.preOrderEnabled ? {title: 'Pre Order', ...adding} : {title: model.outOfStockText, disabled: true}),
        },
      ];
    }
    const add = {...addColours, ...adding, title: model.addToCartText};
    // The setting defaults to 1, so a shop that has not set it offers both buttons.
    if (!isLooselyTrue(getExtensionConfig('shopify', 'enable_buynow_in_pdp', 1))) return [add];
    const buy = {
      color: model.buyNowButtonColor,
      textColor: model.buyNowFontColor,
      title: model.buyNowText,
      isLoading: model.buyNowLoading,
      // Buying goes through the cart with buynow set, unless the model says that this product can
      // only be bought directly.
      onPress: () => (model.isBuyNowOnly ? model.buyNow() : model.addToCart({buynow: true})),
    };
    return props.attributes.showInReverseOrder ? [add, buy] : [buy, add];
  }

  // This matters just for a flush bar, as a padded one is rounded in any case. Flush, the loading
  // and pre-order buttons stay round, while the in-stock and sold-out ones get square corners.
  const isAlwaysRound = typeof inStock !== 'boolean' || (!inStock && model.preOrderEnabled);
  return (
    <View style={[{backgroundColor: ground, borderColor: line()}, !isFlush && styles.bar]}>
      {/* Its corners are those of its buttons, so that two read as one. */}
      <View style={[styles.pill, (isAlwaysRound || !isFlush) && styles.round]}>
        {buttons().map((button) => (
          <Button key={button.title} {...button} size="md" fontType="bold" buttonStyle={styles.button} />
        ))}
      </View>
    </View>
  );
}

/**
 * The buttons have no radius of their own, so two of them meet in a straight edge; the pill's
 * overflow hidden cuts the outer corners.
 */
const styles = StyleSheet.create({
  bar: {padding: 8, borderTopWidth: 1},
  pill: {flexDirection: 'row', overflow: 'hidden'},
  round: {borderRadius: RADIUS},
  button: {flex: 1, height: 54, borderRadius: 0},
});
