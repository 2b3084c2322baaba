import {useEffect, useMemo, useState} from 'react';
import {isEmpty} from '#/corvana-core/settings/readings';
import type {ProductNode} from '../../types';
import {matchingVariant, type OptionMap} from '../product';

/** The choice for one product of a form with several, such as a bundle: it can be incomplete, and tells what is missing. */
export function useShopifyProductVariants({product, useDefaultVariant}: {product?: ProductNode; useDefaultVariant?: boolean}) {
  const [selectedOptions, setSelected] = useState<OptionMap>({});
  const options = product?.options;
  useEffect(() => {
    const preset = (options ?? []).filter(({values}) => useDefaultVariant || values.length === 1);
    if (preset.length === 0) return;
    setSelected((picked) => (isEmpty(picked) ? Object.fromEntries(preset.map(({name, values}) => [name, values[0]])) : picked));
  }, [options, useDefaultVariant]);
  return {
    options,
    selectedOptions,
    setOption: (name: string, value: string) => setSelected((picked) => ({...picked, [name]: value})),
    selectedVariant: useMemo(() => matchingVariant(product, selectedOptions), [product, selectedOptions]),
    getUnselectedOptions: () => (options ?? []).filter(({name}) => !(name in selectedOptions)),
  };
}
