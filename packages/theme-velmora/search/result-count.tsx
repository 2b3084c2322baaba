import {askShop} from '#/commerce/data-source/ask';
import {usePageValue} from '#/corvana-core/state/page-value';
import {useAnswer} from '#/corvana-core/state/use-answer';
import type {BlockViewProps} from '#/corvana-core/types';
import {StyleSheet, Text} from '#/platform/views';
import {face} from '../design/face';
import {color, spacing} from '../design/tokens';

interface Found {
  q?: string;
  total?: number;
}

type Search = {searchResult?: unknown; searchQuery?: string};

/** The list below reports the search. */
async function countResults(search: Search, filter: unknown): Promise<Found | undefined> {
  const quietly = {...search, headless: true};
  const answer = await askShop<{products?: {totalCount?: number}; meta?: Found}>('products', quietly, {filter});
  const total = answer?.products?.totalCount;
  // A search provider tells its count under `meta`.
  return total || !answer?.meta ? {q: search.searchQuery, total} : answer.meta;
}

/** How many products a search has found, of those that the shopper's filters let through. */
export function SearchHead({blockData}: BlockViewProps) {
  const search = blockData as Search | undefined;
  const filter = usePageValue((page) => page.filter);
  const {lastAnswer: found, isAwaited} = useAnswer(
    search?.searchResult && {search, filter},
    () => countResults(search!, filter),
    'Error fetching search data:',
  );

  // The products below can come first.
  if (!found && isAwaited) return <Text style={styles.line}> </Text>;
  if (!found?.total || !found.q) return null;
  return (
    <Text style={styles.line}>
      Showing <Text style={styles.strong}>{found.total}</Text> results for <Text style={styles.strong}>{`"${found.q}"`}</Text>
    </Text>
  );
}

const styles = StyleSheet.create({
  line: {...face('book', 'small', color.dark_grey), paddingHorizontal: spacing.md, paddingVertical: 10, textAlign: 'center'},
  strong: face('bold', 'small'),
});
