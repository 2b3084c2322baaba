/*
 * Turns the comma-separated trendingSearchTerms setting into a sideways row of buttons, shown
 * while showMissedSomethingCart reads as loosely true. A tap hands its words to the search through
 * the shared query store, and OPEN_SEARCH itself carries no words.
 */
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import type {BlockViewProps} from '#/corvana-core/types';
import {Icon} from '#/platform/icons';
import {ScrollView, StyleSheet, Text, Touchable} from '#/platform/views';
import {ink, look} from '../cart/look';
import {spacing} from '../design/tokens';
import {useSearchQueryStore} from '../search/query-store';
import {getSettings} from '../settings/settings';
import {Strip} from './strip';

/** Offers what others search for; a tap opens the search with those words. */
export function MissedSomething({onAction}: BlockViewProps) {
  const {showMissedSomethingCart, trendingSearchTerms = ''} = getSettings();
  if (!isLooselyTrue(showMissedSomethingCart)) return null;
  // ' toys, food,,toys' gives ['toys', 'food']. Trimming comes before the Set, so that copies
  // which differ in spaces merge and each term can serve as a React key.
  const terms = [...new Set(trendingSearchTerms.split(',').map((term) => term.trim()))].filter(Boolean);

  function search(searchQuery: string): void {
    // Stored before the action goes out, so that a search which opens at once already finds the
    // words.
    useSearchQueryStore.setState({firedFrom: 'MissedSomething', searchQuery});
    onAction({action: 'OPEN_SEARCH'});
  }

  // With no terms left, a single empty one stands in: it reads "Search" and stores an empty query.
  return (
    <Strip title="Missed something?" isCard>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.terms}>
        {(terms.length ? terms : ['']).map((term) => (
          <Touchable key={term} accessibilityRole="button" onPress={() => search(term)} style={[look.row, styles.term]}>
            <Icon name="search" size={14} color={ink.link} />
            <Text style={look.text}>{term || 'Search'}</Text>
          </Touchable>
        ))}
      </ScrollView>
    </Strip>
  );
}

const styles = StyleSheet.create({
  terms: {gap: spacing.small, paddingHorizontal: spacing.base},
  term: {
    gap: spacing.mini,
    minHeight: 36,
    paddingHorizontal: spacing.base,
    borderWidth: 1,
    borderColor: ink.line,
    borderRadius: 18,
  },
});
