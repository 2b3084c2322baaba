/** Two plain blocks that show the state of the older search bar, which stands on the page that it searches. */
import {useStyles} from '#/corvana-screens/styles/sheet';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {StyleSheet, Text, View} from '#/platform/views';
import {useSearchResult} from './use-search';

/**
 * Shown exactly when SearchResult is not: both read the same query, and an empty one selects this
 * block.
 */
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
  // A response that has not come counts as an empty list, so "No suggestions" also stands there
  // until products arrive.
  const products = suggestionsResponse?.products ?? [];
  // The key is the place in the list, so two products with the same label do not clash.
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
