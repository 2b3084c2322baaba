const pending = new Set<Promise<unknown>>();

/** Names a write that the app must not end before. */
export function followWrite(write: Promise<unknown>): void {
  const ended = () => pending.delete(write);
  pending.add(write);
  write.then(ended, ended);
}

/** Everything that the app has decided to keep is on the device, or has failed: now it may start anew. */
export async function allWritten(): Promise<void> {
  while (pending.size) await Promise.allSettled([...pending]);
}
