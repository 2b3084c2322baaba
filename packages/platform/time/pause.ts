/** Cannot be ended early: what ends with its view waits with `useTimer`. */
export const pause = (milliseconds: number): Promise<void> => new Promise((resolve) => setTimeout(resolve, milliseconds));

/**
 * How long to wait after so many failures in a row, where somebody asks until there is an answer because the shop cannot do
 * without: 2 seconds, then twice as long each time, up to a minute.
 */
export const pauseAfter = (failures: number): number => Math.min(1000 * 2 ** failures, 60_000);
