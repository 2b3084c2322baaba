/*
 * Draws the choice among a product's variants, as a row of cards with size help or, without
 * showNewVariantUI, as wrapping chips. Both looks draw the same derived list and send a press
 * through updateOption, which tracks it and passes the variant to the caller's choose. The
 * selection is not held here: it comes back as selectedOption, which is matched by title. Whether
 * the size chart is open is shared through SizeChartModalContext, which the parent provides.
 */
import {memo, use, useMemo} from 'react';
import {shopifyIdHelper} from '#/commerce/shop/ids';
import type {VariantNode} from '#/commerce/types';
import {Chevron} from '#/corvana-ui/atoms/chevron';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {trackBoth} from '../../analytics/track';
import {color, spacing} from '../../design/tokens';
import {getIsBestOffer, getIsSelected, getPrice, getVariantWeight} from '../../recommendations/variant-cards';
import {CardRow} from './card-row';
import {OldVariantTile} from './chips';
import {bestOfferVariant, shownVariants, type Variants} from './rules';
import {SizeChartModal, SizeChartModalContext} from './size-chart-modal';
import {styles as shared} from './styles';

interface Props {
  choose(variant: VariantNode): void;
  /** The title of the page's variant. */
  selectedOption?: string;
  /** The variant with the lowest stock. */
  minQuantityObject?: VariantNode;
  variants: Variants;
  showBestOffer: boolean;
  productId: string;
  sizeChartImage?: string;
  isPharmacyTag: boolean;
  showNewVariantUI: boolean;
  /** The row of sibling products stands above. */
  isMultiVariant: boolean;
}

/**
 * Drawn only when the sibling row stands above. The help link needs a chart image and is left out
 * for pharmacy products even when there is one.
 */
function SizeHeading({selectedOption = '', productId, sizeChartImage, isPharmacyTag}: Props) {
  const {openSizeChartModal} = use(SizeChartModalContext);
  function openHelp() {
    trackBoth('size_chart_open', {product_id: productId});
    openSizeChartModal();
  }
  return (
    <View style={shared.inLine}>
      <Text style={shared.heading}>
        {'Size: '}
        <Text style={shared.chosen}>{selectedOption}</Text>
      </Text>
      {sizeChartImage && !isPharmacyTag ? (
        <Touchable accessibilityRole="button" hitSlop={spacing.base} onPress={openHelp} style={shared.inLine}>
          <Text style={shared.link}>Get size help</Text>
          <Chevron size={16} color={color.orange_text} />
        </Touchable>
      ) : null}
    </View>
  );
}

/** One row, in which each card is a whole variant: a title such as "S / Red" names a value of each option. */
export const VariantOptionSelector = memo(function VariantOptionSelector(props: Props) {
  const {choose, selectedOption, variants, showBestOffer, productId, sizeChartImage} = props;
  // Without showBestOffer this stays undefined, so shownVariants gets no best offer to work with
  // and the chips use the other row gap.
  const best = useMemo(() => (showBestOffer ? bestOfferVariant(variants) : undefined), [showBestOffer, variants]);
  const shown = useMemo(() => shownVariants(variants, best), [variants, best]);
  // Counted in the shown order, which can differ from the product's own. With 15 kg, 1 kg and 3 kg
  // shown, "3 kg" gives 2. No title gives 0, the first card, while a title that is not shown gives
  // -1.
  const chosenIndex = selectedOption ? shown.findIndex(({title}) => title === selectedOption) : 0;

  // Runs for a shopper's press only. A variant that the parent chooses by itself goes straight to
  // choose and is not tracked as variant_select.
  function updateOption(variant: VariantNode) {
    trackBoth('variant_select', {
      item_id: String(shopifyIdHelper(productId, true)),
      variant_type: getVariantWeight(variant) ? 'weight' : 'size',
      variant_value: variant.title,
      price: getPrice(variant),
    });
    choose(variant);
  }

  // This return has to stay below the hooks, which must run in the same order whichever look is
  // set.
  if (!props.showNewVariantUI) {
    return (
      <View accessibilityRole="radiogroup" style={[styles.chips, {rowGap: best ? spacing.base : spacing.small}]}>
        {shown.map((variant) => (
          <OldVariantTile
            key={variant.id}
            title={variant.title}
            isSelected={getIsSelected(selectedOption, variant.title, shown)}
            isBestOffer={getIsBestOffer(best, variant.title)}
            updateOption={() => updateOption(variant)}
          />
        ))}
      </View>
    );
  }

  return (
    <View style={shared.section}>
      {props.isMultiVariant ? <SizeHeading {...props} /> : null}
      <CardRow
        key={productId}
        shown={shown}
        best={best}
        scarcest={props.minQuantityObject}
        selectedOption={selectedOption}
        selectedIndex={chosenIndex}
        updateOption={updateOption}
        sizeChartImage={sizeChartImage}
        isPharmacyTag={props.isPharmacyTag}
      />
      {sizeChartImage ? <SizeChartModal image={sizeChartImage} /> : null}
    </View>
  );
});

const styles = StyleSheet.create({chips: {flexDirection: 'row', flexWrap: 'wrap', columnGap: spacing.small}});
