import {useEffect} from 'react';
import {tryTwice} from '#/platform/http/try-twice';
import {useQuery} from '#/platform/query';
import {useRetries} from '#/platform/query/use-retries';

/**
 * A cached answer; the one to the question before until there is a new one. Nothing after a failure: the vet pages then do
 * without it and show no message, until one of the retries brings it. `isAwaited` holds back what the answer would move.
 */
export function useCachedAnswer<Answer>(
  queryKey: [string, ...unknown[]],
  ask: () => Promise<Answer>,
  enabled = true,
): {answer?: Answer; isAwaited: boolean} {
  const [retries, watch] = useRetries();
  const {data, error, isSuccess, isLoading, isFetched, refetch} = useQuery({
    queryKey,
    queryFn: () => watch(tryTwice(ask)),
    retry: false,
    enabled,
    placeholderData: (last) => last,
  });
  useEffect(() => {
    if (retries > 0) void refetch({cancelRefetch: false});
  }, [retries, refetch]);
  const [name] = queryKey;
  useEffect(() => {
    if (error) console.error(`${name} has failed:`, error);
  }, [name, error]);
  return {answer: isSuccess ? data : undefined, isAwaited: isLoading && !isFetched};
}
