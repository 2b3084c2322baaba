import {useEffect} from 'react';
import {tryTwice} from '#/platform/http/try-twice';
import {useQuery} from '#/platform/query';

/**
 * A cached answer, which serves on where it cannot be renewed; the one to the question before until there is a new one. Nothing
 * after a failure: the vet pages then do without it and show no message, until a later attempt brings it. `isAwaited` holds back
 * what the answer would move.
 */
export function useCachedAnswer<Answer>(
  queryKey: [string, ...unknown[]],
  ask: () => Promise<Answer>,
  enabled = true,
): {answer?: Answer; isAwaited: boolean} {
  const {data, error, isLoading, isFetched} = useQuery({
    queryKey,
    queryFn: () => tryTwice(ask),
    retry: false,
    enabled,
    placeholderData: (last) => last,
  });
  const [name] = queryKey;
  useEffect(() => {
    if (error) console.error(`${name} has failed:`, error);
  }, [name, error]);
  return {answer: data, isAwaited: isLoading && !isFetched};
}
