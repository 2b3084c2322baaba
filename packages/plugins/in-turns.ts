/** Makes a line in which tasks run one after another, for what is read from the device, changed and written back. */
export function inTurns() {
  let last: Promise<unknown> = Promise.resolve();
  return <Result>(task: () => Promise<Result>): Promise<Result> => {
    const turn = last.then(task);
    // A failure is its caller's; the line goes on.
    last = turn.catch(() => {});
    return turn;
  };
}
