/*
 * Lets a shopper pick a variant and add one piece without leaving the list. The chips change the
 * choice held in `attributes`, and the price, the link and the button follow from it on the next
 * render. `WithVariant` wraps the price alone, because that block reads its variant from a page
 * state and not from props. The button stands outside the scrolled part, so it stays in view under
 * a long list of sizes.
 */
import {Chevron} from '#/corvana-ui/atoms/chevron';
import {Image} from '#/platform/images';
import {ScrollView, StyleSheet, Text, Touchable, View} from '#/platform/views';
import {EddWidget} from '../../delivery/edd-widget';
import {getOptimizedImageUrl} from '../../design/optimized-image';
import {ThemeSheet} from '../../design/theme-sheet';
import {color, font, spacing} from '../../design/tokens';
import {ProductPrice} from '../../product/price/product-price';
import {SheetButton} from './sheet-button';
import {styles as shared} from './sheet-styles';
import {addingButton, OptionChips, type TileSheetProps, WithVariant} from './tile-choice';

/** Over a list of the home page: the product, its sizes, and a button that adds one piece. */
export function ProductSelectionModal(props: TileSheetProps) {
  const {attributes, blockData, onAction, openSizeChartModal, setOpenSizeChartModal} = props;
  // The link and the delivery widget read `variant`, while the price and the add use
  // `selectedVariant`; a change to the choice has to reach both.
  const {isVariantAvailable, hasTag, variant} = attributes;
  // Without a node these are all undefined, and the picture falls back to an empty address.
  const {id: productId, title, images} = blockData?.node ?? {};
  const close = () => setOpenSizeChartModal(false);
  // `addingButton` tests the same tag to book instead of adding to the cart, so label and deed
  // must change together. An unavailable variant overrides both labels with "Out of Stock".
  const label = hasTag?.('Services') ? 'BOOK NOW' : 'Add to Cart';

  // Opens the page on the variant chosen here, then closes the sheet so that it doesn't stay open
  // over that page. With no variant the id is simply undefined.
  function openProduct(): void {
    onAction?.({action: 'OPEN_PRODUCT', params: {productId, variantId: variant?.node.id}});
    close();
  }

  return (
    <ThemeSheet
      visible={openSizeChartModal}
      onClose={close}
      closeButton="end"
      testID="quick-add-sheet"
      name={title}
      style={shared.frame}
    >
      <ScrollView>
        <View style={styles.product}>
          <Image
            source={getOptimizedImageUrl(images?.edges[0]?.node.url ?? '', 'product')}
            fit="contain"
            style={styles.picture}
          />
          <View style={styles.facts}>
            <Touchable accessibilityRole="link" onPress={openProduct} style={styles.titleRow}>
              <Text numberOfLines={2} style={styles.title}>
                {title}
              </Text>
              <Chevron size={20} color={color.dark_grey} />
            </Touchable>
            <WithVariant variant={attributes.selectedVariant}>
              <ProductPrice blockData={blockData} onAction={onAction} isSizeChartModal />
            </WithVariant>
            {variant?.node.sku ? <EddWidget skuData={variant.node.sku} isHome trackStyle={styles.delivery} /> : null}
          </View>
        </View>
        <View style={shared.separator} />
        <OptionChips {...attributes} />
        {attributes.options?.length ? <View style={shared.separator} /> : null}
      </ScrollView>
      <SheetButton {...addingButton(props)} label={isVariantAvailable ? label : 'Out of Stock'} />
    </ThemeSheet>
  );
}

const styles = StyleSheet.create({
  product: {flexDirection: 'row', paddingStart: spacing.base, paddingTop: 2, paddingBottom: spacing.base},
  picture: {width: 100, height: 140, borderWidth: 1, borderColor: color.grey1, borderRadius: 8},
  facts: {flex: 1},
  titleRow: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.small,
    paddingHorizontal: spacing.base,
    paddingVertical: spacing.nano,
  },
  title: {flex: 1, fontFamily: font.family.lato_bold, fontSize: font.size.md, color: color.black},
  delivery: {marginHorizontal: 10},
});
