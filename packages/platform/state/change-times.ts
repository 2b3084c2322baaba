/** Milliseconds within which a tab hears of another one's change, however busy it is. */
const NEWS_TAKE = 10_000;

export type Times = Record<string, number>;

/**
 * When each member was last changed, in whichever tab of the browser. Browsers tell a busy tab late what another one has written,
 * and meanwhile it writes its own record over that. By these times, which lie in the record, each sees what the other did not know.
 */
export function createChangeTimes() {
  let times: Times = {};
  const timeIn = (known: Times, name: string) => known[name] ?? 0;

  return {
    all: (): Times => times,
    read(stored: Times = {}): void {
      times = {...stored};
    },
    /** An end, as of a sign-in or of a cart that was bought, counts over all that others do before they have heard of it. */
    note(name: string, isEnd: boolean): void {
      times[name] = Math.max(Date.now(), timeIn(times, name)) + 1 + (isEnd ? NEWS_TAKE : 0);
    },
    take(names: string[], theirs: Times = {}): void {
      for (const name of names) if (name in theirs) times[name] = theirs[name]!;
    },
    newerIn: (theirs: Times = {}): string[] => Object.keys(theirs).filter((name) => timeIn(theirs, name) > timeIn(times, name)),
    /**
     * Whoever wrote that record had not heard of the change here. After a while they have, and mean what they write, as where all
     * was cleared. A tab of an older version tells no times, and always means it.
     */
    isUnheard: (name: string, theirs: Times = times): boolean =>
      timeIn(times, name) > timeIn(theirs, name) && Date.now() - timeIn(times, name) < NEWS_TAKE,
  };
}
