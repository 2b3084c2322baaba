import {useEffect} from 'react';
import {usePageState} from '#/corvana-core/state/page-state';
import type {AnyRecord, BlockViewProps} from '#/corvana-core/types';
import {Countries, CountriesDefaultInfo, defaultLabels, provinceNames} from './address-formats';

export type ListenerProps = BlockViewProps<{name?: string; parentName?: string}>;

/** Draws nothing: tells the other blocks of an address form the fields, labels and provinces of the chosen country. */
export default function ShopifyAddressListener({attributes, coreDispatch}: ListenerProps) {
  const {name = 'country', parentName = '_formData'} = attributes;
  const chosen = usePageState((state) => String((state[parentName] as AnyRecord | undefined)?.[name] || ''));

  useEffect(() => coreDispatch({type: 'SET_VALUE', name: 'addressLabels', value: defaultLabels}), [coreDispatch]);
  useEffect(() => {
    const country = Object.hasOwn(Countries, chosen) ? Countries[chosen] : undefined;
    if (!country) return;
    // Also for a country without provinces, or the form would go on showing those of the one before.
    const values = {
      address_format: CountriesDefaultInfo.address_format.items[country.address_format.edit],
      provinceList: provinceNames(country),
      addressLabels: {...defaultLabels, ...country.labels},
    };
    for (const [key, value] of Object.entries(values)) coreDispatch({type: 'SET_VALUE', name: key, value});
  }, [chosen, coreDispatch]);
  return null;
}
