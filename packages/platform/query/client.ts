import {QueryClient} from '@tanstack/react-query';

/** The one query cache of the app. Its keys may hold a customer's token: it is never stored and never logged. */
export const queryClient = new QueryClient();

/**
 * Runs a change under a key of the cache, outside a view. Each call runs: two taps are two changes. Without network it
 * fails at once, where the cache would wait and hold up whatever comes after it.
 */
export function runMutation<T>(key: readonly unknown[], run: () => Promise<T>): Promise<T> {
  const options = {mutationKey: key, mutationFn: run, networkMode: 'always'} as const;
  return queryClient.getMutationCache().build<T, Error, void, unknown>(queryClient, options).execute();
}
