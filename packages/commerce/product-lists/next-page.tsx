import {Spinner, StyleSheet, View} from '#/platform/views';

interface PagedQuery {
  hasNextPage: boolean;
  isFetchingNextPage: boolean;
  fetchNextPage(): unknown;
}

/** Lists report their end more than once; asking again would drop the page that is on its way. */
export function loadNextPage({hasNextPage, isFetchingNextPage, fetchNextPage}: PagedQuery): void {
  if (hasNextPage && !isFetchingNextPage) fetchNextPage();
}

/** Stands at the end of a list while more is on its way. */
export function PageSpinner({isShown, color = '#000000'}: {isShown: boolean; color?: string}) {
  return isShown ? (
    <View style={styles.place}>
      <Spinner size="small" color={color} />
    </View>
  ) : null;
}

const styles = StyleSheet.create({place: {padding: 12, flexGrow: 1, justifyContent: 'center'}});
