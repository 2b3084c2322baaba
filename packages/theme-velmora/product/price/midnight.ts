/** A lightning deal runs from noon to midnight, by the phone's own clock. */
import {useEffect, useState} from 'react';
import {useIsFocused} from '#/platform/navigation';

const HOUR = 3_600_000;

export const isLightningDealNow = (tags: string[] | undefined): boolean =>
  new Date().getHours() >= 12 && Boolean(tags?.includes('LD'));

export const nextMidnight = (now = Date.now()): number => new Date(now).setHours(24, 0, 0, 0);

/** Two digits each. */
export function timeToMidnight(now = Date.now()) {
  const left = nextMidnight(now) - now;
  const part = (within: number, unit: number) => String(Math.floor((left % within) / unit)).padStart(2, '0');
  return {hours: part(24 * HOUR, HOUR), minutes: part(HOUR, 60_000), seconds: part(60_000, 1000)};
}

/** Draws again each second while its page is in front, so it belongs in a view that shows nothing else. All "0" until the first second has passed. */
export function useMidnightCountdown(startsRunning = true) {
  const [isRunning] = useState(startsRunning);
  const [left, setLeft] = useState({hours: '0', minutes: '0', seconds: '0'});
  const isInFront = useIsFocused();
  useEffect(() => {
    if (!isRunning || !isInFront) return;
    const timer = setInterval(() => setLeft(timeToMidnight()), 1000);
    return () => clearInterval(timer);
  }, [isRunning, isInFront]);
  return left;
}
