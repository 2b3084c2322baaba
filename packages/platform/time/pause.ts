/** Cannot be ended early: what ends with its view waits with `useTimer`. */
export const pause = (milliseconds: number): Promise<void> => new Promise((resolve) => setTimeout(resolve, milliseconds));
