/*
 * Joins two choices on the product page: among sibling products, and among the variants of the one
 * shown. useVariantChoice supplies the product, its variants and the chosen one, and useFamily
 * supplies the siblings. useFirstChoice then corrects the chosen variant after a render whenever
 * there is none yet or it can no longer be bought. The size chart's open state is kept here and
 * shared through context with the parts below.
 */
import {memo, useEffect, useMemo, useRef, useState} from 'react';
import {openingPicks} from '#/commerce/product/options/variation-listener';
import {firstVariantForSale, matchingVariant, variantById} from '#/commerce/product/product';
import {isExactlyOne, isLooselyTrue} from '#/corvana-core/settings/readings';
import type {Action, BlockViewProps} from '#/corvana-core/types';
import {StyleSheet, View} from '#/platform/views';
import {trackBoth} from '../../analytics/track';
import {spacing} from '../../design/tokens';
import {getSettings} from '../../settings/settings';
import {sizeChartImageOf} from '../../tile/sheets/product-facts';
import {hasThumbnails} from '../media/entries';
import {productIdOf, usePdpState} from '../page-state';
import {hasTagInAnyCase} from '../tags';
import {UntilSettled} from '../until-settled';
import {useIsUpright} from './card-row';
import {MultiVariantSelection} from './multi-variant-selection';
import {lowestStockVariant} from './rules';
import {SizeChartModalContext} from './size-chart-modal';
import {useFamily} from './use-family';
import {useVariantChoice} from './use-variant-choice';
import {VariantOptionSelector} from './variant-option-selector';

/**
 * Each product starts with the variant that a tile, a link or a cart line has named, if it is for sale, else with its first one
 * for sale. After that the shopper's choice stands for as long as it can be bought.
 */
function useFirstChoice({product, hasChoice, chosen, choose}: ReturnType<typeof useVariantChoice>, opening: Action | undefined) {
  const productId = productIdOf(product);
  // The product whose start has been made. It is a ref because changing it must not cause another
  // render.
  const startedFor = useRef('');
  // There is no dependency list, so this runs after each render and picks up new stock as well as
  // a new product. The early return and the comparison of ids below keep choose from being called
  // in a loop.
  useEffect(() => {
    const hasStarted = startedFor.current === productId;
    // The chosen variant is looked up again by id, since the product may have been read anew and
    // the stock in the chosen object may be old.
    if (!hasChoice || (hasStarted && chosen && variantById(product?.node, chosen.id)?.node.availableForSale)) return;
    startedFor.current = productId;
    // The opening action counts only at a product's start. If the chosen 3 kg sells out later, the
    // page goes to the first variant for sale, not back to the one a link named.
    const named = hasStarted ? undefined : matchingVariant(product?.node, openingPicks(product?.node, opening) ?? {})?.node;
    const first = named?.availableForSale ? named : firstVariantForSale(product?.node)?.node;
    // When nothing is for sale, first is undefined and the present choice is left as it is.
    if (first && first.id !== chosen?.id) choose(first);
  });
}

/**
 * The value is memoised on visibility, so the readers of the context are not rendered again each
 * time the selection is.
 */
function useSizeChartModal() {
  const [isModalVisible, setIsModalVisible] = useState(false);
  return useMemo(
    () => ({
      isModalVisible,
      setIsModalVisible,
      openSizeChartModal: () => setIsModalVisible(true),
      closeSizeChartModal: () => setIsModalVisible(false),
    }),
    [isModalVisible],
  );
}

/** The choice among sibling products, and among the variants of the one that is shown. */
export const VariantSelection = memo(function VariantSelection({props}: {props: BlockViewProps}) {
  const choice = useVariantChoice(props);
  const {product, variants, hasChoice, chosen, choose} = choice;
  const family = useFamily(product);
  const isUpright = useIsUpright();
  const isBelowThumbnails = hasThumbnails(usePdpState('metafields'));
  const sizeChart = useSizeChartModal();
  const minQuantityObject = useMemo(() => lowestStockVariant(variants), [variants]);
  useFirstChoice(choice, props.currentAction);

  const {isMultiVariantEnabled, showNewVariantUI} = getSettings();
  // A family of one offers no choice, so the row needs at least two options besides the setting.
  const isMultiVariant = isExactlyOne(isMultiVariantEnabled) && family.options.length > 1;
  const productId = productIdOf(product);
  const tags = product?.node?.tags;

  function onSelect(id: number, new_variant_id: string) {
    family.choose(id);
    // productId was taken in this render, so it still names the product being left, even though
    // the family has already been told to switch.
    trackBoth('variant_switch', {previous_variant_id: productId, new_variant_id});
  }

  return (
    <SizeChartModalContext value={sizeChart}>
      <View style={isMultiVariant || hasChoice ? styles.choices : styles.none}>
        {isMultiVariant ? (
          <MultiVariantSelection
            multiVariantType={family.type}
            selectedOption={family.value}
            multiVariantOptions={family.options}
            onSelect={onSelect}
          />
        ) : null}
        {hasChoice ? (
          <VariantOptionSelector
            choose={choose}
            selectedOption={chosen?.title}
            minQuantityObject={minQuantityObject}
            variants={variants}
            showBestOffer={hasTagInAnyCase(tags, 'food')}
            productId={productId}
            sizeChartImage={sizeChartImageOf(product?.node)}
            isPharmacyTag={hasTagInAnyCase(tags, 'pharmacy')}
            showNewVariantUI={isLooselyTrue(showNewVariantUI)}
            isMultiVariant={isMultiVariant}
          />
        ) : null}
        {/* Flavours and thumbnails push the sizes to where a finger may be about to press something else. */}
        <UntilSettled look={`${isMultiVariant} ${isUpright} ${isBelowThumbnails}`} />
      </View>
    </SizeChartModalContext>
  );
});

/**
 * With neither choice the view is hidden rather than left out, so UntilSettled inside it stays
 * mounted.
 */
const styles = StyleSheet.create({choices: {gap: spacing.md}, none: {display: 'none'}});
