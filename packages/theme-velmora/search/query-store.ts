import {createStore, type Store} from '#/platform/state';

interface SearchQuery {
  searchQuery: string;
  /** Who has filled it in; empty once the search bar has taken the text. */
  firedFrom: string;
  setSearchQuery(searchQuery: string): void;
  setFiredFrom(firedFrom: string): void;
}

/** The text with which another screen wants the search to open. */
export const useSearchQueryStore: Store<SearchQuery> = createStore<SearchQuery>({
  searchQuery: '',
  firedFrom: '',
  setSearchQuery: (searchQuery) => useSearchQueryStore.setState({searchQuery}),
  setFiredFrom: (firedFrom) => useSearchQueryStore.setState({firedFrom}),
});
