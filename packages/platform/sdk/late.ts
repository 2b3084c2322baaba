/** SDKs that the first screen does without. What their ports are told before they are there waits, in order. */
type Copy = <Value>(value: Value) => Value;

let awaited: {connect(): void; copy: Copy} | undefined;
let waiting: (() => void)[] = [];

/** For the live build, before the app boots. `copy` keeps records as they are now: whoever made them may go on using them. */
export function expectLateSdks(connect: () => void, copy: Copy): void {
  awaited = {connect, copy};
}

export const areSdksAwaited = (): boolean => awaited !== undefined;

export function connectLateSdks(): void {
  const late = awaited;
  awaited = undefined;
  late?.connect();
  const told = waiting;
  waiting = [];
  for (const tell of told) tell();
}

export function tellLater(args: unknown[], tell: (args: unknown[]) => unknown): Promise<unknown> {
  const kept = awaited ? awaited.copy(args) : args;
  return new Promise((resolve) => waiting.push(() => resolve(tell(kept))));
}
