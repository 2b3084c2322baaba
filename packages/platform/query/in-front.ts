import {type QueryKey, useInfiniteQuery as useInfiniteQueryAnywhere, useQuery as useQueryAnywhere} from '@tanstack/react-query';
import {useEffect, useRef} from 'react';
import {useIsFocused} from '#/platform/navigation';
import {queryClient} from './client';

interface Renewed {
  queryKey: QueryKey;
  refetchInterval?: unknown;
  refetchOnWindowFocus?: unknown;
  refetchOnReconnect?: unknown;
}

/** Answers are renewed for the page in front. What a covered page has missed is made up for when it is in front again. */
function useRenewalInFront<Options extends object>(options: Options): Options {
  const {queryKey, refetchInterval, refetchOnWindowFocus, refetchOnReconnect} = options as Options & Renewed;
  const isInFront = useIsFocused();
  const hasMissed = useRef(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only coming and going makes up for anything
  useEffect(() => {
    if (isInFront && hasMissed.current)
      void queryClient.refetchQueries({queryKey, exact: true, stale: true}, {cancelRefetch: false});
    hasMissed.current = !isInFront && Boolean(refetchInterval);
  }, [isInFront]);

  if (isInFront) return options;
  const miss = () => {
    hasMissed.current = true;
    return false;
  };
  return {
    ...options,
    refetchInterval: false,
    refetchOnWindowFocus: refetchOnWindowFocus !== false && miss,
    refetchOnReconnect: refetchOnReconnect !== false && miss,
  };
}

export const useQuery = ((options: Parameters<typeof useQueryAnywhere>[0]) =>
  useQueryAnywhere(useRenewalInFront(options))) as typeof useQueryAnywhere;

export const useInfiniteQuery = ((options: Parameters<typeof useInfiniteQueryAnywhere>[0]) =>
  useInfiniteQueryAnywhere(useRenewalInFront(options))) as typeof useInfiniteQueryAnywhere;
