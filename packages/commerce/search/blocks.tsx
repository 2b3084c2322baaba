/** The older search bar, which stands on the page that it searches, and two plain blocks that show its state. */
import {analytics} from '#/corvana-core/analytics/analytics';
import {emitEvent} from '#/corvana-core/hooks/events';
import type {Action, BlockViewProps} from '#/corvana-core/types';
import {useStyles} from '#/corvana-screens/styles/sheet';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {StyleSheet, Text, View} from '#/platform/views';
import {SearchBar} from '#/uikit/widgets/search-bar';
import {useSearch, useSearchResult} from './use-search';

type Attributes = {label?: string; debounceInterval?: number; corvanaAction?: Action};

export function SearchBarBlock({attributes: {label, debounceInterval, corvanaAction}, onAction}: BlockViewProps<Attributes>) {
  const {suggestLoading, setQuery} = useSearch();

  function submit(typed?: string) {
    const query = typed || undefined;
    analytics.track('product_search', {query});
    emitEvent('product.search', query);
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

export function EmptySearchQuery() {
  const {text} = useStyles().theme.colors;
  return useSearchResult().query ? null : (
    <ThemeText color={text} style={styles.block}>
      EmptySearchQuery
    </ThemeText>
  );
}

export function SearchResult() {
  const {colors, fontFamily} = useStyles().theme;
  const {query, suggestionsResponse} = useSearchResult();
  if (!query) return null;
  const products = suggestionsResponse?.products ?? [];
  return (
    <View style={styles.block}>
      <Text style={{color: colors.text, fontFamily: fontFamily.bold}}>{`SearchResult for ${query}`}</Text>
      <ThemeText size="sm" color={colors.lightText}>
        {products.length ? 'Products' : 'No suggestions'}
      </ThemeText>
      {products.map(({label}, place) => (
        <ThemeText key={place} color={colors.text}>
          {label}
        </ThemeText>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({block: {padding: 16, gap: 4}});
