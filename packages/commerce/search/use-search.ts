/** The state of the older search bar, whose text filters the list of its own page. */
import {usePageState} from '#/corvana-core/state/page-state';
import {getPath} from '#/platform/values';

const useQuery = () => usePageState((state) => state.searchQuery as string | undefined);

export function useSearch() {
  const setPageStateVar = usePageState((state) => state.setPageStateVar);
  return {
    query: useQuery(),
    suggestLoading: usePageState((state) => state.suggestLoading as boolean | undefined),
    // The key differs from the "searchInputValue" that useSearchQuery writes, so the two kinds of
    // search field do not overwrite each other's text in the page state.
    setQuery: (text: string) => setPageStateVar('searchQuery', text),
    searchResultCount: usePageState(
      (state) => getPath(state.dataSourceResponse, 'productList.data.data.products.totalCount') as number | undefined,
    ),
  };
}

export function useSearchResult() {
  return {
    suggestionsResponse: usePageState((state) => state.suggestionsResponse as {products?: {label?: string}[]} | undefined),
    query: useQuery(),
  };
}

export function useSearchSuggest({blockData}: {blockData?: unknown}) {
  const terms = getPath(blockData, 'data.terms') as {items?: unknown[]} | undefined;
  // Terms with at least one item come back as the whole record, with the list inside it. A missing
  // record, or one like {items: []}, gives an empty array instead.
  return {data: blockData, terms: terms?.items?.length ? terms : []};
}
