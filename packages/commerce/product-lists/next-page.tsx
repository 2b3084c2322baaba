import type {OnAction} from '#/corvana-core/types';
import {Layout} from '#/corvana-screens/layout/layout';
import {Spinner, StyleSheet, View} from '#/platform/views';

interface PagedQuery {
  hasNextPage: boolean;
  isFetching: boolean;
  isFetchingNextPage: boolean;
  isFetchNextPageError: boolean;
  error: unknown;
  fetchNextPage(options?: {cancelRefetch: boolean}): unknown;
}

/**
 * Lists report their end more than once, also before they are drawn with the page that is on its way: asking again would drop
 * it. Only a renewal that is seen to run makes way. After a failure only the shopper asks again.
 */
export function loadNextPage(query: PagedQuery): void {
  const {hasNextPage, isFetching, isFetchingNextPage, isFetchNextPageError, fetchNextPage} = query;
  if (hasNextPage && !isFetchingNextPage && !isFetchNextPageError) fetchNextPage({cancelRefetch: isFetching});
}

type Props = {query: PagedQuery; color?: string; onAction?: OnAction};

/** Stands at the end of a list while more is on its way, and when it did not come. */
export function PageEnd({query, color = '#000000', onAction}: Props) {
  if (query.isFetching) {
    return (
      <View style={styles.place}>
        <Spinner size="small" color={color} />
      </View>
    );
  }
  return query.isFetchNextPageError ? (
    <View style={styles.failure}>
      <Layout error={query.error} onErrorRetry={() => query.fetchNextPage()} onAction={onAction} />
    </View>
  ) : null;
}

const styles = StyleSheet.create({place: {padding: 12, flexGrow: 1, justifyContent: 'center'}, failure: {paddingBottom: 24}});
