import {memo, use, useMemo, useState} from 'react';
import type {VariationValue} from '#/commerce/product/options/variation-options';
import {shopifyIdHelper} from '#/commerce/shop/ids';
import type {VariantNode} from '#/commerce/types';
import {Icon} from '#/platform/icons';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {trackBoth} from '../../analytics/track';
import {color, spacing} from '../../design/tokens';
import {getCurrentOption, getIsBestOffer, getIsSelected, getPrice, getVariantWeight} from '../../recommendations/variant-cards';
import {CardRow} from './card-row';
import {OldVariantTile} from './chips';
import {bestOfferVariant, shownVariants, type Variants} from './rules';
import {SizeChartModal, SizeChartModalContext} from './size-chart-modal';
import {styles as shared} from './styles';

interface Props {
  options: VariationValue[];
  setOption(option: VariationValue): void;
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
          <Icon name="chevron-right" size={16} color={color.dark_orange} />
        </Touchable>
      ) : null}
    </View>
  );
}

/** For products whose variants differ in one option: a variant's title is then its value of that option. */
export const VariantOptionSelector = memo(function VariantOptionSelector(props: Props) {
  const {options, setOption, selectedOption, variants, showBestOffer, productId, sizeChartImage} = props;
  const best = useMemo(() => (showBestOffer ? bestOfferVariant(variants) : undefined), [showBestOffer, variants]);
  const shown = useMemo(() => shownVariants(variants, best), [variants, best]);
  // A tap that changes no option still moves the callout.
  const [tapped, setTapped] = useState<{index: number; among: VariantNode[]}>();
  const chosenIndex = selectedOption ? shown.findIndex(({title}) => title === selectedOption) : 0;

  function updateOption(variant: VariantNode, index: number) {
    trackBoth('variant_select', {
      item_id: String(shopifyIdHelper(productId, true)),
      variant_type: getVariantWeight(variant) ? 'weight' : 'size',
      variant_value: variant.title,
      price: getPrice(variant),
    });
    const option = getCurrentOption(options, variant.title);
    if (option) setOption(option);
    setTapped(option ? undefined : {index, among: shown});
  }

  if (!props.showNewVariantUI) {
    return (
      <View accessibilityRole="radiogroup" style={[styles.chips, {rowGap: best ? spacing.base : spacing.small}]}>
        {shown.map((variant, index) => (
          <OldVariantTile
            key={variant.id}
            title={variant.title}
            isSelected={getIsSelected(selectedOption, variant.title, shown)}
            isBestOffer={getIsBestOffer(best, variant.title)}
            updateOption={() => updateOption(variant, index)}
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
        selectedIndex={tapped?.among === shown ? tapped.index : chosenIndex}
        updateOption={updateOption}
        sizeChartImage={sizeChartImage}
        isPharmacyTag={props.isPharmacyTag}
      />
      {sizeChartImage ? <SizeChartModal image={sizeChartImage} /> : null}
    </View>
  );
});

const styles = StyleSheet.create({chips: {flexDirection: 'row', flexWrap: 'wrap', columnGap: spacing.small}});
