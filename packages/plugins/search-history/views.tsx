/*
 * Draws a panel of past searches in which a tap on a row starts that search again. The container
 * reads the queries and hands each to BlockItem as a block of its own. The row's view gets the
 * query back as an attribute and reports the tap through the onAction that was passed down.
 */
import {getAllSearchQuery} from '#/commerce/search/recent-searches';
import {useAnswer} from '#/corvana-core/state/use-answer';
import {literalBlock} from '#/corvana-core/templates/values';
import type {BlockViewProps} from '#/corvana-core/types';
import {AppTouchable} from '#/corvana-ui/atoms/app-touchable';
import {useSurface} from '#/corvana-ui/atoms/surface';
import {ThemeText} from '#/corvana-ui/atoms/theme-text';
import {Icon} from '#/platform/icons';
import {StyleSheet, View} from '#/platform/views';

/** The searches as they stood when the page was opened. */
export function RecentSearchContainer({attributes, BlockItem, BlocksView, onAction}: BlockViewProps<{title?: string}>) {
  const {title = 'Your past searches'} = attributes;
  const {ground, ink} = useSurface();
  // Until the answer arrives, queries is an empty list, so the panel stays away altogether instead
  // of showing a title without rows.
  const {answer: queries = []} = useAnswer([], getAllSearchQuery);
  if (queries.length === 0) return null;
  return (
    <View style={[styles.panel, {backgroundColor: ground}]}>
      <ThemeText accessibilityRole="header" fontFamily="bold" size="md" color={ink()} style={styles.title}>
        {title}
      </ThemeText>
      {queries.map((query) => (
        <BlockItem
          key={query}
          block={literalBlock('corvana/recent-search-item', {query}, {clientId: 'review-item', isValid: true})}
          BlocksView={BlocksView}
          onAction={onAction}
        />
      ))}
    </View>
  );
}

export function RecentSearchItem({attributes: {query}, onAction}: BlockViewProps<{query?: string}>) {
  // searchResult marks the text as a finished search. With a search provider active,
  // productResponse passes such a text to provider.search; without the mark it would count as
  // still being typed.
  const search = {action: 'LIST_PRODUCT', params: {searchResult: true, title: query, searchQuery: query, search: query}};
  return (
    <AppTouchable onPress={() => onAction?.(search)} style={styles.row}>
      <Icon name="clock" size={18} color="grey" />
      <ThemeText size="md" color={useSurface().ink()} numberOfLines={1} style={styles.query}>
        {query}
      </ThemeText>
    </AppTouchable>
  );
}

const styles = StyleSheet.create({
  panel: {paddingHorizontal: 16, paddingVertical: 12},
  title: {marginBottom: 4},
  row: {flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44},
  query: {flex: 1},
});
