import {useEffect} from 'react';
import {useQuery} from '#/platform/query';

/** A cached answer, or nothing while it is awaited or has failed: the vet pages do without it and show no message. */
export function useCachedAnswer<Answer>(
  queryKey: [string, ...unknown[]],
  ask: () => Promise<Answer>,
  enabled = true,
): Answer | undefined {
  const {data, error, isSuccess} = useQuery({queryKey, queryFn: ask, enabled});
  const [name] = queryKey;
  useEffect(() => {
    if (error) console.error(`${name} has failed:`, error);
  }, [name, error]);
  return isSuccess ? data : undefined;
}
