import {
  hashKey,
  type Query,
  type QueryKey,
  useInfiniteQuery as useInfiniteQueryAnywhere,
  useQuery as useQueryAnywhere,
} from '@tanstack/react-query';
import {useReducer, useRef} from 'react';
import {useScreenFocus} from '#/platform/navigation';
import {askBehind, forget, lacksAnswer, tryLater} from './again';
import {queryClient} from './client';

// Here, since a file runs when it is first used: this one does before any view has a query.
queryClient.getQueryCache().subscribe((event) => {
  if (event.type === 'updated' && event.action.type === 'error') tryLater(event.query, event.action.error);
  else if (event.type === 'observerRemoved' && !event.query.isActive()) forget(event.query);
});

interface Renewed {
  queryKey: QueryKey;
  refetchInterval?: unknown;
  networkMode?: string;
  refetchOnWindowFocus?: boolean;
  refetchOnReconnect?: boolean;
}

/**
 * Answers are renewed for the page in front. What a covered page has missed is made up for when it is in front again. Only a
 * query that repeats draws its view for that: each way to another page would else draw all views with queries, on both pages.
 */
function useRenewalInFront<Options extends object>(options: Options): Options {
  const {queryKey, refetchInterval, refetchOnWindowFocus, refetchOnReconnect, networkMode} = options as Options & Renewed;
  /** Absent before the first time: a view that is new asks by itself. */
  const isInFront = useRef<boolean>(undefined);
  const hasMissed = useRef(false);
  const [, draw] = useReducer((count: number) => count + 1, 0);
  useScreenFocus(() => {
    const query = isInFront.current === false && queryClient.getQueryCache().get(hashKey(queryKey));
    isInFront.current = true;
    // As if the shopper came back to the app.
    if (query && (hasMissed.current || lacksAnswer(query))) query.onFocus();
    hasMissed.current = false;
    if (refetchInterval) draw();
    return () => {
      isInFront.current = false;
      hasMissed.current = Boolean(refetchInterval);
      if (refetchInterval) draw();
    };
  });

  /** Whether to renew the answer. That would show where none has come yet: such a one is asked for behind what stands there. */
  const inFront = (wanted: boolean | undefined, usual: boolean) => (query: Query) => {
    if (lacksAnswer(query)) {
      if (isInFront.current) askBehind(query);
      return false;
    }
    if (isInFront.current) return wanted ?? usual;
    hasMissed.current ||= wanted !== false;
    return false;
  };
  return {
    ...options,
    refetchInterval: isInFront.current && refetchInterval,
    refetchOnWindowFocus: inFront(refetchOnWindowFocus, true),
    refetchOnReconnect: inFront(refetchOnReconnect, networkMode !== 'always'),
  };
}

export const useQuery = ((options: Parameters<typeof useQueryAnywhere>[0]) =>
  useQueryAnywhere(useRenewalInFront(options))) as typeof useQueryAnywhere;

export const useInfiniteQuery = ((options: Parameters<typeof useInfiniteQueryAnywhere>[0]) =>
  useInfiniteQueryAnywhere(useRenewalInFront(options))) as typeof useInfiniteQueryAnywhere;
