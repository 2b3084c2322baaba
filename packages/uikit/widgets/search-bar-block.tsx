/*
 * Joins a search bar to the search of its page. What is typed reaches setQuery after a rest, while
 * a submit is tracked, sent out as an event and, if the block has an action, passed on with the
 * query in it.
 */
import {useSearch} from '#/commerce/search/use-search';
import {analytics} from '#/corvana-core/analytics/analytics';
import {emitEvent} from '#/corvana-core/hooks/events';
import type {Action, BlockViewProps} from '#/corvana-core/types';
import {SearchBar} from './search-bar';

type Attributes = {label?: string; debounceInterval?: number; corvanaAction?: Action};

/** The older search bar, which stands on the page that it searches. */
export function SearchBarBlock({attributes: {label, debounceInterval, corvanaAction}, onAction}: BlockViewProps<Attributes>) {
  const {suggestLoading, setQuery} = useSearch();

  function submit(typed?: string) {
    const query = typed || undefined;
    analytics.track('product_search', {query});
    emitEvent('product.search', query);
    // The query is spread last and so replaces params of the same name: {sort: 'new'} with 'dog'
    // becomes {sort: 'new', title: 'dog', searchQuery: 'dog'}. An empty text gives the title ''
    // and the searchQuery undefined. The block's own action is copied, not changed.
    if (corvanaAction) onAction({...corvanaAction, params: {...corvanaAction.params, title: query ?? '', searchQuery: query}});
  }

  return (
    <SearchBar
      label={label}
      searchLoading={suggestLoading}
      debounceInterval={debounceInterval}
      debounceOnChange={setQuery}
      onPress={submit}
    />
  );
}
