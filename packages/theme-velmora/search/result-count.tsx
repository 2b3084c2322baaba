import {useEffect, useState} from 'react';
import {askShop} from '#/commerce/data-source/ask';
import {useKept} from '#/corvana-core/data-sources/kept';
import type {BlockViewProps} from '#/corvana-core/types';
import {StyleSheet, Text} from '#/platform/views';
import {face} from '../design/face';
import {color, spacing} from '../design/tokens';

interface Found {
  q?: string;
  total?: number;
}

type Search = {searchResult?: unknown; searchQuery?: string};

async function countResults(search: Search): Promise<Found | undefined> {
  const answer = await askShop<{products?: {totalCount?: number}; meta?: Found}>('products', search);
  const total = answer?.products?.totalCount;
  // A search provider tells its count under `meta`.
  return total ? {q: search.searchQuery, total} : answer?.meta;
}

/** How many products a search has found. */
export function SearchHead({blockData}: BlockViewProps) {
  const search = useKept(blockData as Search | undefined);
  const [found, setFound] = useState<Found>();
  useEffect(() => {
    if (!search?.searchResult) return;
    let isCurrent = true;
    countResults(search).then(
      (count) => isCurrent && count && setFound(count),
      (error) => console.error('Error fetching search data:', error),
    );
    return () => {
      isCurrent = false;
    };
  }, [search]);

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
