import {useEffect} from 'react';
import {usePageValue} from '#/corvana-core/state/page-value';
import {trackBoth} from '../../../analytics/track';

/** The older screens report themselves under two names, with their page as the source. */
export function useOlderEvents(event: string, otherName: string): void {
  const source = usePageValue((state) => state.pageId) || 'Onboarding';
  useEffect(() => {
    trackBoth(event, {source});
    trackBoth(otherName, {source}, {});
  }, [event, otherName, source]);
}
