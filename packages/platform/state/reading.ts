import {isUnseen, untilSeen} from '#/platform/app/in-front';
import {pause} from '#/platform/time/pause';

/** What a device fails to give so many times while its owner looks on is taken for lost, and written over. */
const READ_ATTEMPTS = 5;
const RETRY_AFTER = 1000;

export const logFailure = (what: string, error: unknown): void =>
  console.error(`${what} failed: ${(error as Error | undefined)?.message}`);

/**
 * A text that the device keeps; null without one, undefined when it is lost. An iPhone that has started anew opens its files and
 * secrets at the first unlock, and a push message can start the app before: it then waits until somebody opens it.
 */
export async function readPatiently(name: string, read: () => Promise<string | null>): Promise<string | null | undefined> {
  for (let failures = 0; ; ) {
    try {
      return await read();
    } catch (error) {
      logFailure(`Reading "${name}"`, error);
    }
    if (isUnseen()) {
      await untilSeen();
      failures = 0;
    } else if (++failures === READ_ATTEMPTS) return undefined;
    else await pause(RETRY_AFTER);
  }
}
