/** The text of a search field and what is suggested for it. The blocks of a search page share both through the page state. */
import {useEffect, useState} from 'react';
import {useDataSourceV2} from '#/corvana-core/data-sources/query';
import {usePageState} from '#/corvana-core/state/page-state';
import {getPath} from '#/platform/values';
import type {ProductNode} from '../types';

/** A search service may answer products alone. */
export interface PredictiveSearchResult {
  queries?: {text: string; styledText?: string}[];
  collections?: {title: string; handle: string; image?: {url?: string; altText?: string | null} | null}[];
  products?: ProductNode[];
}

const PAUSE = 300;

/**
 * A text becomes the query only after it has stood for 300 ms. With "d", "do" and "dog" typed 100
 * ms apart, the query changes once, 300 ms after "dog". The text of the first render is the query
 * at once, without a pause.
 */
export function usePredictiveSearch(typed = '') {
  const setPageStateVar = usePageState((state) => state.setPageStateVar);
  const [query, setQuery] = useState(typed);
  useEffect(() => {
    const timer = setTimeout(() => setQuery(typed), PAUSE);
    // Drops the timer of the former text, also when the view goes away, so that an outdated text
    // never becomes the query.
    return () => clearTimeout(timer);
  }, [typed]);

  const [{isLoading}, {item: results}] = useDataSourceV2<PredictiveSearchResult | undefined>({
    dataSource: {
      source: 'shopify',
      methodName: 'predictiveSearch',
      params: {query},
      dataExtractor: (answer) => getPath(answer, 'data.data.predictiveSearch'),
    },
    enabled: query.trim() !== '',
  });
  // Hands the answer to blocks that read it with useSearchResult and ask nothing themselves.
  useEffect(() => setPageStateVar('predictiveResults', results), [results, setPageStateVar]);
  return {results, isLoading};
}

export function useSearchQuery() {
  const setPageStateVar = usePageState((state) => state.setPageStateVar);
  return {
    searchQuery: usePageState((state) => (state.searchInputValue as string | undefined) || ''),
    // This alone starts no request: usePredictiveSearch works from its argument, so a caller has
    // to pass the text on.
    setSearchQuery: (text: string) => setPageStateVar('searchInputValue', text),
  };
}

export function useSearchResult() {
  return {predictiveSearchResult: usePageState((state) => state.predictiveResults as PredictiveSearchResult | undefined)};
}
