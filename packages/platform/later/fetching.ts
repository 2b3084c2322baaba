/** The two ways to wait for a view. Both answer a function that gives it up: then nobody hears of it any more. */
import type {ComponentType} from 'react';
import {whenIdle} from '../app/after-interactions';
import type {Remove} from '../types';
import {fetchStalledAgain} from './stalled';

const FIRST_PAUSE = 2000;
const LONGEST_PAUSE = 30_000;
/** A script that has not come by then may still do, but nobody should have to wait for it. */
const STALLED_AFTER = 15_000;

interface Waiting<Props> {
  /** Brings nothing where it fails. */
  fetchView(): Promise<ComponentType<Props> | undefined>;
  /** What is shown first stays. */
  show(view: ComponentType<Props>): void;
}

/** One try. The fallback is shown when it fails, or has taken longer than the patience. */
export function fetchOnce<Props>(
  {fetchView, show}: Waiting<Props>,
  fallback: ComponentType<Props>,
  patienceMs: number | undefined,
): Remove {
  let isWanted = true;
  const timer = patienceMs ? setTimeout(show, patienceMs, fallback) : undefined;
  void fetchView().then((view) => isWanted && show(view ?? fallback));
  return () => {
    isWanted = false;
    clearTimeout(timer);
  };
}

/** What has failed to come and is still wanted. The browser gets all these views with one script, so they come together. */
const missed = new Set<() => void>();

export function fetchMissed(): void {
  const all = [...missed];
  missed.clear();
  for (const fetchAgain of all) fetchAgain();
}

/**
 * As many tries as it takes, with ever longer pauses. With `tellMissing` somebody waits for the view: the first try begins at
 * once, and a try that failed or takes too long is told, with the way to another one.
 */
export function fetchUntilThere<Props>(
  {fetchView, show}: Waiting<Props>,
  tellMissing: ((retry: () => void) => void) | undefined,
): Remove {
  let isWanted = true;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const begin = () => void attempt(FIRST_PAUSE);

  function watchForStall(): void {
    if (!tellMissing) return;
    clearTimeout(timer);
    timer = setTimeout(tellMissing, STALLED_AFTER, () => {
      fetchStalledAgain();
      begin();
    });
  }

  async function attempt(pause: number): Promise<void> {
    watchForStall();
    const view = await fetchView();
    if (!isWanted) return;
    if (view) return show(view);
    clearTimeout(timer);
    timer = setTimeout(attempt, pause, Math.min(2 * pause, LONGEST_PAUSE));
    missed.add(begin);
    tellMissing?.(begin);
  }

  // The first of these views sets the libraries up, which takes a while. Behind a stand-in, the rest of the page comes first.
  const stopWaiting = tellMissing ? begin() : whenIdle(begin);
  return () => {
    isWanted = false;
    missed.delete(begin);
    stopWaiting?.();
    clearTimeout(timer);
  };
}
