/*
 * Draws the title, size chart link and option chips of a product page from what useVariantChoice
 * returns. A product tagged as food gets chips with an offer badge and the units left; others get
 * plain ones. Nothing is stored here: a tap calls choose, which dispatches to the page, and the
 * new choice comes back through the hook as chosen.
 */
import type {VariantNode} from '#/commerce/types';
import type {BlockViewProps} from '#/corvana-core/types';
import {StyleSheet, Text, View} from '#/platform/views';
import {customMetafield} from '../../../analytics/product-categories';
import {color, font, spacing} from '../../../design/tokens';
import {getIsBestOffer} from '../../../recommendations/variant-cards';
import {sizeChartImageOf} from '../../../tile/sheets/product-facts';
import {SizeChart} from '../../information/classic/size-chart';
import {hasTagInAnyCase} from '../../tags';
import {OldVariantTile, OptionChips, ProductOptions, type ProductOptionsProps} from '../chips';
import {bestOfferVariant, lowestStockVariant, unitsLeftText} from '../rules';
import {useVariantChoice} from '../use-variant-choice';

/** The chips of a food tell which pack saves the most, and which is running out. */
export function ProductOptionFoodTag({minQuantityObject, ...props}: ProductOptionsProps & {minQuantityObject?: VariantNode}) {
  // Found once for the whole row, since it depends on all variants. It is undefined if none in
  // stock has a saving.
  const best = bestOfferVariant(props.variants);
  return (
    <OptionChips
      {...props}
      draw={(variant, chip) => {
        // Of stocks 4 and 9, the first chip reads "4 units left" and the second gets no text,
        // which also turns its container from grey to white.
        const unitsLeft = unitsLeftText(variant, minQuantityObject);
        return (
          <View style={[styles.greyContainer, !unitsLeft && styles.plain]}>
            {unitsLeft ? <Text style={styles.unitsLeft}>{unitsLeft}</Text> : null}
            <OldVariantTile {...chip} isBestOffer={getIsBestOffer(best, variant.title)} />
          </View>
        );
      }}
    />
  );
}

/** The first generation of option pickers, for pages of the shop that still name them. */
export function ProductVariation(props: BlockViewProps) {
  const {hasChoice, name, product, variants, chosen, choose} = useVariantChoice(props);
  const node = product?.node;
  // Without a choice there are no chips to draw, so the size chart stands alone, or nothing at all
  // if the product has no chart image.
  if (!hasChoice) return sizeChartImageOf(node) ? <SizeChart product={product} isNoChart /> : null;

  // Both pickers take the same props. A missing callout becomes false, for which OptionChips draws
  // no callout row.
  const chips: ProductOptionsProps = {
    variants,
    chosen,
    choose,
    sizechart_callout: customMetafield(node, 'sizechart_callout') ?? false,
  };
  return (
    <View style={styles.option}>
      <View style={styles.titleRow}>
        <Text accessibilityRole="header" style={styles.title}>
          {name}
        </Text>
        <SizeChart product={product} />
      </View>
      {hasTagInAnyCase(node?.tags, 'food') ? (
        <ProductOptionFoodTag {...chips} minQuantityObject={lowestStockVariant(variants)} />
      ) : (
        <ProductOptions {...chips} />
      )}
    </View>
  );
}

/**
 * In the style array plain comes after greyContainer, so its white wins while the rounding stays.
 */
const styles = StyleSheet.create({
  option: {gap: 10, padding: spacing.md, paddingBottom: spacing.semiLg, backgroundColor: color.white},
  titleRow: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  title: {fontFamily: font.family.lato_bold, fontSize: 17, color: color.textInputColor},
  greyContainer: {borderRadius: 10, backgroundColor: '#ECEDEB'},
  plain: {backgroundColor: color.white},
  unitsLeft: {
    padding: 3,
    fontFamily: font.family.lato_medium,
    fontSize: font.size.nano,
    color: color.dark_red,
    textAlign: 'center',
  },
});
