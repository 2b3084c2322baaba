/** A tab that the browser has put to sleep holds up the others no longer. */
const PATIENCE = 20_000;

/** Runs while no other tab runs a task of that name. */
export async function aloneAmongTabs<Result>(name: string, task: () => Promise<Result>): Promise<Result> {
  // Browsers have them only for pages that came over a secure line.
  if (!navigator.locks) return task();
  const patience = new AbortController();
  const timer = setTimeout(() => patience.abort(), PATIENCE);
  let running: Promise<Result> | undefined;
  const begin = () => {
    clearTimeout(timer);
    running ??= task();
    return running;
  };
  return navigator.locks.request(name, {signal: patience.signal}, begin).catch(() => begin());
}

/** While the task runs, `runsInSomeTab` tells of it. Several tabs can be at the same one. */
export function letTabsKnow(name: string, task: () => Promise<unknown>): void {
  const running = navigator.locks?.request(name, {mode: 'shared'}, task);
  running?.catch((error) => console.warn('The other tabs do not know what this one does:', error));
}

/** Whether a tab runs a task of that name just now. One that was closed or has crashed does not. */
export async function runsInSomeTab(name?: string): Promise<boolean> {
  const tasks = await navigator.locks?.query().catch(() => undefined);
  return Boolean(tasks?.held?.some((task) => task.name === name));
}
