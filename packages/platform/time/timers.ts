import type dayjs from 'dayjs';
import {useCallback, useEffect, useReducer, useRef} from 'react';
import type {Remove} from '#/platform/types';
import {useIsFocused} from '../navigation';
import {readTime} from './read-time';

/** Milliseconds left until a time, 0 when it has passed or there is none. Draws again with each second while its page is in front. */
export function useCountdown(until: dayjs.ConfigType): number {
  const [ticks, tick] = useReducer((count: number) => count + 1, 0);
  const end = readTime(until).valueOf() || 0;
  const left = Math.max(0, end - Date.now()) || 0;
  const isInFront = useIsFocused();

  // biome-ignore lint/correctness/useExhaustiveDependencies: each tick sets the next one
  useEffect(() => {
    const rest = end - Date.now();
    if (!isInFront || !(rest > 0)) return;
    // Just after the second has changed, or a clock that rounds down would show it late.
    const timer = setTimeout(tick, (rest % 1000) + 1);
    return () => clearTimeout(timer);
  }, [end, ticks, isInFront]);

  return left;
}

/** Starts timers that end with the view: `const after = useTimer(); after(500, close)`. */
export function useTimer(): (milliseconds: number, run: () => void) => Remove {
  const timers = useRef(new Set<ReturnType<typeof setTimeout>>());
  useEffect(() => {
    const running = timers.current;
    return () => running.forEach(clearTimeout);
  }, []);
  return useCallback((milliseconds, run) => {
    const timer = setTimeout(() => {
      timers.current.delete(timer);
      run();
    }, milliseconds);
    timers.current.add(timer);
    return () => {
      clearTimeout(timer);
      timers.current.delete(timer);
    };
  }, []);
}
