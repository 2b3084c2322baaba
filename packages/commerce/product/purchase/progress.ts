import {useCallback, useState} from 'react';

export type WithProgress = <Result>(work: () => Promise<Result>) => Promise<Result>;

/** For a button's spinner. Unlike `useBusy` it drops no call: a second tap adds a second piece, and it shows until both have ended. */
export function useProgress(): [isRunning: boolean, withProgress: WithProgress] {
  const [running, setRunning] = useState(0);
  const withProgress = useCallback<WithProgress>(async (work) => {
    setRunning((count) => count + 1);
    try {
      return await work();
    } finally {
      setRunning((count) => count - 1);
    }
  }, []);
  return [running > 0, withProgress];
}
