/**
 * Makes a line in which tasks run one after another, for what is read, changed and written back. Tasks with a key wait only for
 * those of the same key. Each begins a tick later at the earliest, never within the call.
 */
export function inTurns() {
  const last = new Map<unknown, Promise<void>>();
  return <Result>(task: () => Promise<Result>, key?: unknown): Promise<Result> => {
    const turn = (last.get(key) ?? Promise.resolve()).then(task);
    const end = () => {
      if (last.get(key) === ended) last.delete(key);
    };
    // A failure is its caller's; the line goes on.
    const ended = turn.then(end, end);
    last.set(key, ended);
    return turn;
  };
}
