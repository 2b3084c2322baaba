import {useCallback, useReducer, useState} from 'react';
import {useReturn} from '#/platform/navigation';

/**
 * For an effect that asks by itself because `useAnswer` does not serve: it depends on the number, and hands over its requests.
 * After one has failed, the number changes when the page comes back to the front.
 */
export function useRetries(): [retries: number, watch: <Answer>(request: Promise<Answer>) => Promise<Answer>] {
  const [retries, retry] = useReducer((count: number) => count + 1, 0);
  const [hasFailed, setHasFailed] = useState(false);
  useReturn(hasFailed ? retry : undefined);
  const watch = useCallback(<Answer>(request: Promise<Answer>) => {
    request.then(
      () => setHasFailed(false),
      () => setHasFailed(true),
    );
    return request;
  }, []);
  return [retries, watch];
}
