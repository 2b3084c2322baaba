/**
 * A cart that is filled before it opens shows nothing until then, and shoppers tap again. So an equal wish is dropped while the
 * first one runs, though not for ever: some answers never come.
 */

/** Requests are given up by then. */
export const LONGEST_WORK = 60_000;

const running = new Map<string, {until: number}>();

/** `run` can tell for how many milliseconds from now its wish may still be at work. */
export async function unlessRunning(wish: unknown, run: (atWorkFor: (time: number) => void) => Promise<void>): Promise<void> {
  const key = JSON.stringify(wish);
  if (Date.now() < (running.get(key)?.until ?? 0)) return;
  const turn = {until: Date.now() + LONGEST_WORK};
  running.set(key, turn);
  try {
    await run((time) => {
      turn.until = Date.now() + time;
    });
  } finally {
    if (running.get(key) === turn) running.delete(key);
  }
}
