/*
 * Connects the shared search bar to its page: text in progress goes into the page state, from
 * which other blocks can read it, while a submitted text is announced as an event and sent on with
 * the configured action.
 */
import {analytics} from '#/corvana-core/analytics/analytics';
import {emitEvent} from '#/corvana-core/hooks/events';
import {usePageState} from '#/corvana-core/state/page-state';
import type {Action, BlockViewProps} from '#/corvana-core/types';
import {SearchBar} from '#/corvana-ui/search/search-bar';

type Attributes = {label?: string; debounceInterval?: number; name?: string; corvanaAction?: Action};

/** Reports are read by this spelling of the member. */
const track = (event: string, text: string) => analytics.track(event, {query: text.trim(), extenstion: 'searchtap'});

export function SearchTapSearchBar({attributes, onAction}: BlockViewProps<Attributes>) {
  const {label, debounceInterval, name = 'searchSuggestion', corvanaAction} = attributes;
  const setPageStateVar = usePageState((state) => state.setPageStateVar);

  // An empty text is not tracked but is still stored, so that clearing the field also clears what
  // depends on it.
  function suggest(text: string): void {
    if (text) track('product_search_inline', text);
    setPageStateVar(name, text);
  }

  function search(text: string): void {
    track('product_search', text);
    emitEvent('product.search', text);
    // The typed text comes after the spread, so it wins over a configured title.
    if (corvanaAction) onAction({...corvanaAction, params: {...corvanaAction.params, title: text, searchQuery: text}});
  }

  return <SearchBar label={label} debounceInterval={debounceInterval} debounceOnChange={suggest} onPress={search} />;
}
