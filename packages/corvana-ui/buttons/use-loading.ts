import {useCallback, useState} from 'react';

/** Tells whether work is running, and hands its result on. Unlike `useBusy` it drops no call. */
export function useLoading(): [isLoading: boolean, run: <Result>(work: () => Result | Promise<Result>) => Promise<Result>] {
  const [running, setRunning] = useState(0);
  const run = useCallback(async <Result>(work: () => Result | Promise<Result>) => {
    setRunning((count) => count + 1);
    try {
      return await work();
    } finally {
      setRunning((count) => count - 1);
    }
  }, []);
  return [running > 0, run];
}
