import {useEffect, useState} from 'react';
import {useIsFocused} from '#/platform/navigation';
import {readTime} from '#/platform/time';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

export type Countdown = [days: number, hours: number, minutes: number, seconds: number, text: string, isExpired: boolean];

/** The time until the target, once a second while its page is in front. Past it the numbers are below zero; what has expired stays so. What is no date counts as now. */
export function useCountdown(target?: Date | number | string | null): Countdown {
  const end = readTime(target).valueOf();
  const [left, setLeft] = useState(() => end - Date.now() || 0);
  const [isExpired, setExpired] = useState(false);

  const isInFront = useIsFocused();
  useEffect(() => {
    if (!isInFront) return;
    const timer = setInterval(look, SECOND);
    function look() {
      const now = end - Date.now() || 0;
      setLeft(now);
      if (now > 0) return;
      clearInterval(timer);
      setExpired(true);
    }
    look();
    return () => clearInterval(timer);
  }, [end, isInFront]);

  const days = Math.floor(left / DAY);
  const hours = Math.floor((left % DAY) / HOUR);
  const minutes = Math.floor((left % HOUR) / MINUTE);
  const seconds = Math.floor((left % MINUTE) / SECOND);
  return [days, hours, minutes, seconds, `${days > 0 ? `${days}d` : ''} ${hours}h ${minutes}m ${seconds}s`, isExpired];
}
