import {useCallback, useLayoutEffect, useRef, useState} from 'react';
import type {Action, InAppPageDefinition} from '#/corvana-core/types';
import {replaceEqualDeep} from '#/platform/query';
import {inAppPageById} from './lookup';

export interface PageLoad {
  loading: boolean;
  error: unknown;
  inAppPage?: InAppPageDefinition;
  response?: {data?: InAppPageDefinition};
}

/**
 * Loads a page, or takes the one that the opening action carries. What a new load brings unchanged keeps its identity,
 * so that a refresh draws only the blocks that differ.
 */
export function useInAppPage({
  pageId,
  action,
}: {
  pageId: string;
  action?: Action | null;
}): [load: PageLoad, refetch: () => Promise<void>] {
  const [load, setLoad] = useState<PageLoad>({loading: true, error: null});
  const carriedPage = useRef(action?.inAppPage);
  carriedPage.current = action?.inAppPage;
  const newestRun = useRef(0);
  const shownPageId = useRef<string>(undefined);

  const refetch = useCallback(async () => {
    const run = ++newestRun.current;
    try {
      let page = carriedPage.current;
      if (!page) {
        setLoad((before) => (before.loading ? before : {...before, loading: true, error: null}));
        page = await inAppPageById(pageId, {isShown: shownPageId.current === pageId});
      }
      if (run !== newestRun.current) return;
      shownPageId.current = page && pageId;
      setLoad((before) => ({
        loading: false,
        error: null,
        inAppPage: replaceEqualDeep(before.inAppPage, page),
        response: {data: page},
      }));
    } catch (error) {
      if (run === newestRun.current) setLoad((before) => ({...before, loading: false, error}));
    }
  }, [pageId]);

  // Before the first picture: a page that the action carries never shows its loading view.
  useLayoutEffect(() => {
    refetch();
  }, [refetch]);

  return [load, refetch];
}
