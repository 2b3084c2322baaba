import type {ReactNode} from 'react';
import {usePageStateApi} from '#/corvana-core/state/page-state';
import type {SelectedFilters} from '../types';
import {withValues} from './offered';
import {priceBoundsOf} from './price-bounds';
import {createFilterStore, ShopifyFilterProvider} from './store';

interface Props {
  attributes?: {isSearch?: unknown};
  /** The filters that the store offers for the list. */
  blockData?: unknown;
  children?: ReactNode;
}

/** Makes the filter store from the first filters that come. Without any there is nothing to show. */
export function ShopifyFilterProviderWrapper({attributes: {isSearch} = {}, blockData, children}: Props) {
  const page = usePageStateApi();
  const availableFilters = withValues(blockData);
  if (!availableFilters.length) return null;
  const createStore = createFilterStore({
    availableFilters,
    selectedFillters: (page.getState().filter as SelectedFilters | null | undefined) ?? {},
    priceRange: priceBoundsOf(availableFilters.find(({type}) => type === 'PRICE_RANGE')),
    context: {type: isSearch === true || isSearch === 'true' ? 'search' : 'default'},
  });
  return <ShopifyFilterProvider createStore={createStore}>{children}</ShopifyFilterProvider>;
}
