/*
 * Lists the suggested searches as rows that open the results when tapped. The list requests
 * nothing itself: it reads the shared result through `useSearchResult` and turns each query into a
 * 'corvana/search-term-item' block. `BlockItem` draws that block, and `SearchTermItem`, registered
 * under this name, receives the text as its `title`.
 */
import {ShopifyNavigation} from '#/commerce/navigation/shopify-navigation';
import {useSearchResult} from '#/commerce/search/suggestions';
import {literalBlock} from '#/corvana-core/templates/values';
import type {BlockViewProps} from '#/corvana-core/types';
import {Arrow} from '#/corvana-ui/atoms/chevron';
import {Icon} from '#/platform/icons';
import {RowCover} from '#/platform/overlays/cover';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {face} from '../design/face';
import {color, spacing} from '../design/tokens';

/** What the store suggests for the text in the search field. */
export function SearchSuggestion({BlockItem, onAction, blockData}: BlockViewProps) {
  const queries = useSearchResult().predictiveSearchResult?.queries;
  // No result at all draws nothing, while an empty list of queries still draws the white container
  // without rows.
  if (!queries) return null;
  return (
    <View style={styles.list}>
      {queries.map(({text}, place) => (
        <View key={text}>
          <BlockItem block={literalBlock('corvana/search-term-item', {title: text})} blockData={blockData} onAction={onAction} />
          <RowCover place={place} />
        </View>
      ))}
    </View>
  );
}

/**
 * The title serves as both the query and the results page's title; the tap goes through
 * `ShopifyNavigation` and not through `onAction`.
 */
export function SearchTermItem({attributes: {title = ''}}: BlockViewProps<{title?: string}>) {
  return (
    <Touchable
      accessibilityRole="link"
      activeOpacity={0.6}
      onPress={() => ShopifyNavigation.openProductSearchResult({query: title, pageTitle: title})}
      style={styles.row}
    >
      <Icon name="clock" size={18} color={color.grey3} />
      <Text style={styles.title}>{title}</Text>
      <Arrow size={14} color={color.grey3} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  list: {backgroundColor: color.white},
  row: {flexDirection: 'row', alignItems: 'center', gap: spacing.md, paddingHorizontal: spacing.md, paddingVertical: 14},
  title: {...face('medium', 'base'), flex: 1},
});
