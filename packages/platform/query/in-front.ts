import {type QueryKey, useInfiniteQuery as useInfiniteQueryAnywhere, useQuery as useQueryAnywhere} from '@tanstack/react-query';
import {useReducer, useRef} from 'react';
import {useScreenFocus} from '#/platform/navigation';
import {queryClient} from './client';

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
  const isInFront = useRef(false);
  const hasMissed = useRef(false);
  const [, draw] = useReducer((count: number) => count + 1, 0);
  useScreenFocus(() => {
    isInFront.current = true;
    if (hasMissed.current) void queryClient.refetchQueries({queryKey, exact: true, stale: true}, {cancelRefetch: false});
    hasMissed.current = false;
    if (refetchInterval) draw();
    return () => {
      isInFront.current = false;
      hasMissed.current = Boolean(refetchInterval);
      if (refetchInterval) draw();
    };
  });

  const inFront = (wanted: boolean | undefined, usual: boolean) => () => {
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
