import {useCallback, useRef, useState} from 'react';

/** Runs one piece of work at a time; what is asked for meanwhile is dropped and answers nothing, as taps on a busy button are. */
export function useBusy(): [isBusy: boolean, run: <Result>(work: () => Result | Promise<Result>) => Promise<Result | undefined>] {
  const [isBusy, setIsBusy] = useState(false);
  // Two taps can come before the button is drawn as busy.
  const running = useRef(false);
  const run = useCallback(async <Result>(work: () => Result | Promise<Result>): Promise<Result | undefined> => {
    if (running.current) return undefined;
    running.current = true;
    setIsBusy(true);
    try {
      return await work();
    } finally {
      running.current = false;
      setIsBusy(false);
    }
  }, []);
  return [isBusy, run];
}
