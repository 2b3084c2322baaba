import type {OnAction} from '#/corvana-core/types';
import {Layout} from '#/corvana-screens/layout/layout';
import {Spinner, StyleSheet, View} from '#/platform/views';

interface PagedQuery {
  hasNextPage: boolean;
  isFetching: boolean;
  isFetchingNextPage: boolean;
  isFetchNextPageError: boolean;
  error: unknown;
  fetchNextPage(): unknown;
}

/**
 * Lists report their end more than once; asking again would drop the page that is on its way. After a failure only the
 * shopper asks again.
 */
export function loadNextPage({hasNextPage, isFetchingNextPage, isFetchNextPageError, fetchNextPage}: PagedQuery): void {
  if (hasNextPage && !isFetchingNextPage && !isFetchNextPageError) fetchNextPage();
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
