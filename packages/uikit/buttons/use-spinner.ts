import {useLoading} from '#/corvana-ui/buttons/use-loading';

/** Takes every press, as the kit's buttons do. Work that fails only leaves a line in the log. */
export function useSpinner(what: string): [isRunning: boolean, run: (work: () => unknown) => Promise<void>] {
  const [isRunning, whileRunning] = useLoading();
  async function run(work: () => unknown): Promise<void> {
    try {
      await whileRunning(work);
    } catch (error) {
      console.warn(`${what} failed:`, error);
    }
  }
  return [isRunning, run];
}
