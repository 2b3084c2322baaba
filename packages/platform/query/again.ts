/**
 * What has failed in the query cache is asked for again as `useRetries` says, once for all views that follow it. A hook's state
 * would draw each of them. After the last try, the shopper's return begins anew.
 */
import type {Query} from '@tanstack/react-query';
import type {Remove} from '../types';
import {queryClient} from './client';
import {failuresWith, onNextTry} from './use-retries';

/** The queries that will be asked again, with their failures in a row. */
const tries = new WeakMap<Query, {failures: number; stop: Remove}>();

/** A view waits for it in vain. Where a renewal has failed, the answer from before serves on. */
export const lacksAnswer = (query: Query): boolean =>
  query.state.status === 'error' && query.state.data === undefined && query.isActive();

/** Its timer would outlive the view that waits for it. */
export function forget(query: Query): void {
  tries.get(query)?.stop();
  tries.delete(query);
}

/** As if the shopper came back to the app: the views know whether their page is in front. */
export function tryLater(query: Query, error: unknown, failuresBefore = 0): void {
  const failures = failuresWith(error, failuresBefore);
  forget(query);
  if (!lacksAnswer(query)) return;
  const stop = onNextTry(failures, () => (lacksAnswer(query) ? query.onFocus() : forget(query)));
  if (stop) tries.set(query, {failures, stop});
}

/** The query stands as failed until there is an answer, so no view shows that it is asked. */
export function askBehind(query: Query): void {
  const queryHash = `again ${query.queryHash}`;
  // It is there as long as it is under way.
  if (queryClient.getQueryCache().get(queryHash)) return;
  queryClient.fetchQuery({...query.options, queryKey: query.queryKey, queryHash, retry: false, gcTime: 0}).then(
    (answer) => {
      if (query.state.data === undefined) query.setData(answer, {manual: true});
    },
    (error) => tryLater(query, error, tries.get(query)?.failures),
  );
}
