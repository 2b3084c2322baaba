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
const underWay = new WeakSet<Query>();

/** A view waits for it in vain. Where a renewal has failed, the answer from before serves on. */
export const lacksAnswer = (query: Query): boolean =>
  query.state.status === 'error' && query.state.data === undefined && query.isActive();

function forget(query: Query): void {
  tries.get(query)?.stop();
  tries.delete(query);
}

/** As if the shopper came back to the app: the views know whether their page is in front. */
export function tryLater(query: Query, error: unknown): void {
  const failures = failuresWith(error, tries.get(query)?.failures ?? 0);
  forget(query);
  const stop = onNextTry(failures, () => (lacksAnswer(query) ? query.onFocus() : forget(query)));
  if (stop) tries.set(query, {failures, stop});
}

/** The query stands as failed until there is an answer, so no view shows that it is asked. */
export async function askBehind(query: Query): Promise<void> {
  if (underWay.has(query)) return;
  underWay.add(query);
  try {
    const answer = await queryClient.fetchQuery({
      ...query.options,
      queryKey: query.queryKey,
      queryHash: `again ${query.queryHash}`,
      retry: false,
      gcTime: 0,
    });
    if (query.state.data === undefined) query.setData(answer, {manual: true});
  } catch (error) {
    tryLater(query, error);
  } finally {
    underWay.delete(query);
  }
}
