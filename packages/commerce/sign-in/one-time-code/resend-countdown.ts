import {useState} from 'react';
import {useCountdown} from '#/platform/time';

/** The wait before a code may be asked for again; it begins with the view. `rest` is like "in 59s", and empty in the first second. */
export function useResendCountdown(seconds: number): {isWaiting: boolean; rest: string; restart(): void} {
  const [since, setSince] = useState(Date.now);
  const left = Math.ceil(useCountdown(since + seconds * 1000) / 1000);
  return {isWaiting: left > 0, rest: left > 0 && left < seconds ? `in ${left}s` : '', restart: () => setSince(Date.now())};
}
