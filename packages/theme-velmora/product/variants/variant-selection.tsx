import {memo, useEffect, useMemo, useRef, useState} from 'react';
import {useProductOptions} from '#/commerce/product/options/use-product-options';
import {firstVariantForSale, variantEdges} from '#/commerce/product/product';
import {isExactlyOne, isLooselyTrue} from '#/corvana-core/settings/readings';
import type {BlockViewProps} from '#/corvana-core/types';
import {trackBoth} from '../../analytics/track';
import {getSettings} from '../../settings/settings';
import {sizeChartImageOf} from '../../tile/sheets/product-facts';
import {productIdOf} from '../page-state';
import {hasTagInAnyCase} from '../tags';
import {MultiVariantSelection} from './multi-variant-selection';
import {lowestStockVariant} from './rules';
import {SizeChartModalContext} from './size-chart-modal';
import {useFamily} from './use-family';
import {VariantOptionSelector} from './variant-option-selector';

/** Each product starts with its first variant for sale. After that the shopper's choice stands for as long as it can be bought. */
function useFirstVariantForSale({
  product,
  variationOptions: [first],
  selectedOptions,
  setOption,
}: ReturnType<typeof useProductOptions>) {
  const productId = productIdOf(product);
  const startedFor = useRef('');
  const key = first?.key;
  const chosen = key && selectedOptions?.[key];
  const isForSale = variantEdges(product?.node).some(({node}) => node.title === chosen && node.availableForSale);
  const title = firstVariantForSale(product?.node)?.node.title;
  useEffect(() => {
    if (startedFor.current === productId && isForSale) return;
    if (!key) return;
    startedFor.current = productId;
    if (title && title !== chosen) setOption(key, title);
  });
}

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
  const options = useProductOptions(props);
  const {product, variants, variationOptions, selectedOptions, setOption} = options;
  const family = useFamily(product);
  const minQuantityObject = useMemo(() => lowestStockVariant(variants), [variants]);
  useFirstVariantForSale(options);

  const {isMultiVariantEnabled, showNewVariantUI} = getSettings();
  const isMultiVariant = isExactlyOne(isMultiVariantEnabled) && family.options.length > 1;
  const productId = productIdOf(product);
  const tags = product?.node?.tags;

  function onSelect(id: number, new_variant_id: string) {
    family.choose(id);
    trackBoth('variant_switch', {previous_variant_id: productId, new_variant_id});
    const [first] = variationOptions;
    if (first?.options[0]) setOption(first.key, first.options[0].value);
  }

  return (
    <SizeChartModalContext value={useSizeChartModal()}>
      {isMultiVariant ? (
        <MultiVariantSelection
          multiVariantType={family.type}
          selectedOption={family.value}
          multiVariantOptions={family.options}
          onSelect={onSelect}
        />
      ) : null}
      {variationOptions.map(({key, options: values}) => (
        <VariantOptionSelector
          key={key}
          options={values}
          setOption={({value}) => setOption(key, value)}
          selectedOption={selectedOptions?.[key]}
          minQuantityObject={minQuantityObject}
          variants={variants}
          showBestOffer={hasTagInAnyCase(tags, 'food')}
          productId={productId}
          sizeChartImage={sizeChartImageOf(product?.node)}
          isPharmacyTag={hasTagInAnyCase(tags, 'pharmacy')}
          showNewVariantUI={isLooselyTrue(showNewVariantUI)}
          isMultiVariant={isMultiVariant}
        />
      ))}
    </SizeChartModalContext>
  );
});
