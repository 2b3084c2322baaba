/**
 * A cart that is filled before it opens shows nothing until then, and shoppers tap again. So an equal wish is dropped while the
 * first one runs, though not for ever: some answers never come.
 */
import {isEqual} from '#/platform/values';

/** Requests are given up by then. */
export const LONGEST_WORK = 60_000;

const running = new Set<{wish: unknown; until: number}>();

/** `run` can tell for how many milliseconds from now its wish may still be at work. */
export async function unlessRunning(wish: unknown, run: (atWorkFor: (time: number) => void) => Promise<void>): Promise<void> {
  for (const turn of running) if (Date.now() < turn.until && isEqual(turn.wish, wish)) return;
  const turn = {wish, until: Date.now() + LONGEST_WORK};
  running.add(turn);
  try {
    await run((time) => {
      turn.until = Date.now() + time;
    });
  } finally {
    running.delete(turn);
  }
}
