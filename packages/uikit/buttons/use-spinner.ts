import {useState} from 'react';

/** Tells whether some work is running. Unlike `useBusy` it takes every press, as the kit's buttons do. */
export function useSpinner(what: string): [isRunning: boolean, run: (work: () => unknown) => Promise<void>] {
  const [running, setRunning] = useState(0);
  async function run(work: () => unknown): Promise<void> {
    setRunning((count) => count + 1);
    try {
      await work();
    } catch (error) {
      console.warn(`${what} failed:`, error);
    } finally {
      setRunning((count) => count - 1);
    }
  }
  return [running > 0, run];
}
