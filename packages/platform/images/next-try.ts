import {useCallback, useEffect, useState} from 'react';
import {onNetworkBack} from '../app/network';

const FIRST_PAUSE = 5000;
/** For a picture that is missing for good. */
const LONGEST_PAUSE = 3_600_000;

/**
 * A picture that has not come is asked for again after a pause, each time twice as long, and as soon as the network is back, which
 * phones do not tell. It gets a new view for it, with `tries` as the key: the old one only loads what it does not know yet.
 */
export function useNextTry(address: unknown): {tries: number; tellFailure(): void} {
  const [last, setLast] = useState({address, tries: 0, hasFailed: false});
  if (last.address !== address) setLast({address, tries: 0, hasFailed: false});
  const {tries, hasFailed} = last;
  const tellFailure = useCallback(() => setLast({address, tries, hasFailed: true}), [address, tries]);
  useEffect(() => {
    if (!hasFailed) return;
    const tryAgain = () => setLast({address, tries: tries + 1, hasFailed: false});
    const timer = setTimeout(tryAgain, Math.min(FIRST_PAUSE * 2 ** tries, LONGEST_PAUSE));
    const stopListening = onNetworkBack(tryAgain);
    return () => {
      clearTimeout(timer);
      stopListening();
    };
  }, [address, tries, hasFailed]);
  return {tries, tellFailure};
}
