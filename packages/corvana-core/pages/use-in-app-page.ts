import {useCallback, useEffect, useLayoutEffect, useRef, useState} from 'react';
import type {Action, InAppPageDefinition} from '#/corvana-core/types';
import {replaceEqualDeep} from '#/platform/query';
import {isFromOldPage, useRenewal} from '#/platform/query/use-renewal';
import {useRetries} from '#/platform/query/use-retries';
import {hasPagesOfLastRun} from './config-loader';
import {lookUpPage, renewedPage, storedPage} from './lookup';
import {withShownIds} from './renumbered';

interface PageLoad {
  loading: boolean;
  error: unknown;
  inAppPage?: InAppPageDefinition;
  response?: {data?: InAppPageDefinition};
}

/**
 * Loads a page, or takes the one that the opening action carries. What a new load brings unchanged keeps its identity,
 * so that a refresh draws only the blocks that differ. With `renews` the shop's own pages are read again as `useRenewal` says: an app
 * that stays open would else keep the banners of the day on which it was started.
 */
export function useInAppPage({
  pageId,
  action,
  renews = true,
}: {
  pageId: string;
  action?: Action | null;
  renews?: boolean;
}): [load: PageLoad, refetch: () => Promise<void>] {
  // What the device has is there for the first draw.
  const [first] = useState(() => action?.inAppPage ?? lookUpPage(pageId));
  const isAtHand = !(first instanceof Promise);
  const [load, setLoad] = useState<PageLoad>(
    isAtHand ? {loading: false, error: null, inAppPage: first, response: {data: first}} : {loading: true, error: null},
  );
  const carriedPage = useRef(action?.inAppPage);
  carriedPage.current = action?.inAppPage;
  const newestRun = useRef(0);
  const shownPageId = useRef(isAtHand ? pageId : undefined);
  const [retries, watch] = useRetries();

  const show = useCallback(
    async (look: () => ReturnType<typeof lookUpPage>) => {
      const run = ++newestRun.current;
      try {
        const page = await watch(Promise.resolve(look()));
        if (run !== newestRun.current) return;
        const isShown = shownPageId.current === pageId;
        shownPageId.current = page && pageId;
        setLoad(({inAppPage}) => ({
          loading: false,
          error: null,
          inAppPage: replaceEqualDeep(inAppPage, isShown ? withShownIds(inAppPage, page) : page),
          response: {data: page},
        }));
      } catch (error) {
        if (run === newestRun.current) setLoad((before) => ({...before, loading: false, error}));
      }
    },
    [pageId, watch],
  );

  const lookUp = useCallback(() => lookUpPage(pageId, {isShown: shownPageId.current === pageId}), [pageId]);
  const refetch = useCallback(
    () =>
      show(() => {
        if (carriedPage.current) return carriedPage.current;
        setLoad((before) => (before.loading ? before : {...before, loading: true, error: null}));
        return lookUp();
      }),
    [lookUp, show],
  );

  const hasStarted = useRef(false);
  useLayoutEffect(() => {
    if (hasStarted.current) refetch();
    else if (first instanceof Promise) show(() => first);
    hasStarted.current = true;
  }, [first, show, refetch]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a retry looks for the same page, behind what stands in its place
  useEffect(() => {
    if (retries > 0) show(lookUp);
  }, [retries]);

  async function renew(): Promise<void> {
    const run = newestRun.current;
    const page = await renewedPage(pageId);
    if (!page || run !== newestRun.current) return;
    setLoad((before) => {
      const inAppPage = replaceEqualDeep(before.inAppPage, withShownIds(before.inAppPage, page));
      return inAppPage === before.inAppPage ? before : {...before, inAppPage, response: {data: page}};
    });
  }
  const [isOld] = useState(() => (isFromOldPage() || hasPagesOfLastRun()) && Boolean(storedPage(pageId)));
  useRenewal(renews && load.inAppPage && !load.loading && !action?.inAppPage ? renew : undefined, isOld);

  return [load, refetch];
}
