import {useEffect, useRef} from 'react';
import {useReturn} from '#/platform/navigation';
import {useRetries} from './use-retries';

const HALF_AN_HOUR = 30 * 60_000;
const A_MINUTE = 60_000;

let foundOldAt = 0;

/** Whether what was read then is to be read again. */
export const isOutdated = (readAt: number): boolean => Date.now() - readAt >= HALF_AN_HOUR;

/** What is opened from an old page, before that has been read again, carries its old records. */
export const isFromOldPage = (): boolean => Date.now() - foundOldAt < A_MINUTE;

/**
 * Phones keep an app for days, and prices change overnight. When the shopper comes back to a page that was read more than half an
 * hour ago, `renew` reads it again, and after a failure once more, as `useRetries` says. Nothing is seen of that but new content.
 * With `isOld` the page was opened with old content, and begins by reading it.
 */
export function useRenewal(renew?: () => Promise<unknown>, isOld = false): void {
  const [round, watch, begin] = useRetries();
  const readAt = useRef(0);
  readAt.current ||= Date.now();
  const latest = useRef(renew);
  latest.current = renew;

  function look(): void {
    if (!isOutdated(readAt.current)) return;
    foundOldAt = Date.now();
    begin();
  }
  useReturn(renew && look);
  useEffect(() => {
    if (isOld) begin();
  }, [isOld, begin]);

  useEffect(() => {
    if (round === 0 || !latest.current) return;
    const end = () => {
      readAt.current = Date.now();
    };
    watch(latest.current().then(end)).catch((error) => console.warn('What is shown could not be read again:', error));
  }, [round, watch]);
}
