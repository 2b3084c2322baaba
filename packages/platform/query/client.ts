import {QueryClient} from '@tanstack/react-query';

/** The one query cache of the app. Its keys may hold a customer's token: it is never stored and never logged. */
export const queryClient = new QueryClient();

/** For what hardly changes: an answer serves as long as the app runs, or nearly. */
export const A_SESSION = 24 * 60 * 60 * 1000;

/**
 * One request for all who ask the same at one moment. With `reuseFor` its answer also serves those who ask within so many
 * milliseconds after it: only for what a shop shows to everybody, such as products, search results and the menu. The key names
 * all that the answer depends on. An answer belongs to all its askers: nobody may change it.
 */
export function askOnce<T>(key: readonly unknown[], ask: () => Promise<T>, {reuseFor = 0} = {}): Promise<T> {
  const settings = {staleTime: reuseFor, gcTime: reuseFor, structuralSharing: false, networkMode: 'always'} as const;
  return queryClient.fetchQuery({queryKey: ['once', ...key], queryFn: ask, ...settings});
}

/** The answer of `askOnce` while it serves others, for a view that would at first be drawn without it. */
export const answerAtHand = <T>(key: readonly unknown[]): T | undefined => queryClient.getQueryData<T>(['once', ...key]);

/**
 * Runs a change under a key of the cache, outside a view. Each call runs: two taps are two changes. Without network it
 * fails at once, where the cache would wait and hold up whatever comes after it.
 */
export function runMutation<T>(key: readonly unknown[], run: () => Promise<T>): Promise<T> {
  const options = {mutationKey: key, mutationFn: run, networkMode: 'always'} as const;
  return queryClient.getMutationCache().build<T, Error, void, unknown>(queryClient, options).execute();
}
