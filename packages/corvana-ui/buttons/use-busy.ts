import {useRef, useState} from 'react';

/** Runs one piece of work at a time; what is asked for meanwhile is dropped, as taps on a busy button are. */
export function useBusy(): [isBusy: boolean, run: (work: () => unknown) => Promise<void>] {
  const [isBusy, setIsBusy] = useState(false);
  // Two taps can come before the button is drawn as busy.
  const running = useRef(false);
  async function run(work: () => unknown): Promise<void> {
    if (running.current) return;
    running.current = true;
    setIsBusy(true);
    try {
      await work();
    } finally {
      running.current = false;
      setIsBusy(false);
    }
  }
  return [isBusy, run];
}
