/** Searches that take one tap: the shopper's last ones, and those that the shop puts forward. */
import {type ReactNode, useState} from 'react';
import {getAllSearchQuery} from '#/commerce/search/recent-searches';
import {useSearchResult} from '#/commerce/search/suggestions';
import {useAnswer} from '#/corvana-core/state/use-answer';
import {literalBlock} from '#/corvana-core/templates/values';
import type {BlockViewProps, OnAction} from '#/corvana-core/types';
import {Icon} from '#/platform/icons';
import {RowCover} from '#/platform/overlays/cover';
import {StyleSheet, Text, Touchable, View} from '#/platform/views';
import {face} from '../design/face';
import {color, spacing} from '../design/tokens';
import {getSettings} from '../settings/settings';
import {searchAction} from './search-action';

const BUILT_IN_TERMS = 'Dry food,Treats,Toys,Brisko,Miolo';

/**
 * Without `onAction` the chip is still drawn, but a tap does nothing.
 */
function Chip({term, onAction}: {term: string; onAction?: OnAction}) {
  return (
    <Touchable accessibilityRole="link" hitSlop={spacing.nano} onPress={() => onAction?.(searchAction(term))} style={styles.chip}>
      <Text numberOfLines={1} style={styles.term}>
        {term}
      </Text>
    </Touchable>
  );
}

/**
 * A missing result counts as no suggestions, so callers can read the length at once. The fallback
 * array is new on each render, which makes it unfit as an effect dependency.
 */
const useSuggestions = () => useSearchResult().predictiveSearchResult?.queries ?? [];

/** Suggestions come above it while the shopper types. */
function Section({icon, title, isSetOff, children}: {icon: string; title: string; isSetOff?: boolean; children: ReactNode}) {
  // Suggestion rows take the places from 0 up, so their number is the next free one: after three
  // rows at 0, 1 and 2 the section's cover gets 3.
  return (
    <View style={[styles.section, isSetOff && styles.setOff]}>
      <View style={styles.header}>
        <Icon name={icon} size={18} color={color.orange_text} />
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
      </View>
      <View style={styles.chips}>{children}</View>
      <RowCover place={useSuggestions().length} />
    </View>
  );
}

export function RecentSearchItem({attributes: {query = ''}, onAction}: BlockViewProps<{query?: string}>) {
  return <Chip term={query} onAction={onAction} />;
}

export function RecentSearchWrapper({attributes, BlockItem, BlocksView, onAction}: BlockViewProps<{title?: string}>) {
  const {answer: searches = []} = useAnswer([], getAllSearchQuery);
  // This hook has to run before the early return below, or the number of hooks would change once
  // searches arrive.
  const hasSuggestionsAbove = useSuggestions().length > 0;
  if (searches.length === 0) return null;
  // The text itself is the key, since the `clientId` is the same for all these blocks.
  return (
    <Section icon="rotate-ccw" title={attributes.title ?? 'Recent Searches'} isSetOff={hasSuggestionsAbove}>
      {searches.map((query) => (
        <BlockItem
          key={query}
          block={literalBlock('corvana/recent-search-item', {query}, {clientId: 'review-item', isValid: true})}
          BlocksView={BlocksView}
          onAction={onAction}
        />
      ))}
    </Section>
  );
}

export function TrendingSearch({onAction}: BlockViewProps) {
  // The initialiser runs once per mount, so settings changed later do not alter chips already
  // drawn. An empty text falls back to the built-in terms just as an absent one does. Only commas
  // separate: 'Toys, Beds' gives 'Toys' and ' Beds', and the space goes into the search.
  const [terms] = useState(() => (getSettings().trendingSearchTerms || BUILT_IN_TERMS).split(','));
  // Keys go by place, so a term that is listed twice still makes two chips.
  return (
    <Section icon="trending-up" title="Most Searched And Bought">
      {terms.map((term, place) => (
        <Chip key={place} term={term} onAction={onAction} />
      ))}
    </Section>
  );
}

const styles = StyleSheet.create({
  section: {gap: spacing.base, padding: spacing.md, backgroundColor: color.white},
  setOff: {borderTopWidth: 8, borderColor: '#F5F6FB'},
  header: {flexDirection: 'row', alignItems: 'center', gap: spacing.small},
  title: face('bold', 'semi'),
  chips: {flexDirection: 'row', flexWrap: 'wrap', gap: spacing.small},
  chip: {
    maxWidth: '100%',
    minHeight: 30,
    justifyContent: 'center',
    paddingHorizontal: spacing.base,
    borderRadius: 15,
    borderWidth: 1,
    borderColor: color.grey2,
  },
  term: face('medium', 'small', color.drawerTextBody),
});
