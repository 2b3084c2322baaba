import {useEffect, useEffectEvent, useState} from 'react';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {useRetries} from '#/platform/query/use-retries';
import {getFromBackend} from '../backend/client';
import {useLastAppliedFilterStore} from '../stores/stores';

export interface CategoryFilterEntry {
  filterName: string;
  filterImage?: string;
  /** The handle of the collection that the chip opens. */
  fetchedCollectionName: string;
  /** Anything but the empty text marks a bestseller. */
  tag?: string;
}

/** An add from a tile tells analytics which collection the shopper was looking at. */
export const noteShownCollection = (name?: string) => useLastAppliedFilterStore.getState().setLastAppliedFilter(name);

async function readChips(query: Record<string, string>): Promise<CategoryFilterEntry[]> {
  const answer = await getFromBackend<{categoryFilters?: unknown} | undefined>('/collection/category-filter/app', query);
  return Array.isArray(answer?.categoryFilters) ? answer.categoryFilters : [];
}

/** The chips of a page, asked for until they have come once. */
export function useCategoryChips(title: string, isSearch: boolean, begin: (first: CategoryFilterEntry, isLate: boolean) => void) {
  const [chips, setChips] = useState<CategoryFilterEntry[]>([]);
  const name = isSearch ? title : title.toLowerCase().replace(/ /g, '-');
  const ask = useEffectEvent(() => readChips(isSearch ? {searchKeyword: name} : {collectionName: name}));
  const [retries, watch] = useRetries();
  const show = useEffectEvent((entries: CategoryFilterEntry[]) => {
    setChips(entries);
    if (entries[0]) begin(entries[0], retries > 0);
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: a retry asks the same again
  useEffect(() => {
    let isShown = true;
    watch(ask()).then(
      (entries) => isShown && show(entries),
      (error) => console.warn('The category chips could not be read:', String(error)),
    );
    return () => {
      isShown = false;
    };
  }, [retries, watch]);

  useEffect(() => {
    noteShownCollection(name);
    return () => {
      noteShownCollection(undefined);
      appStorageApi().getState().setkeyValue('appliedCategoryFilter', undefined);
    };
  }, [name]);

  return chips;
}
