/**
 * Views that the first screen does not wait for. What stands on the animation and gesture libraries, nearly a third of the
 * app's download, lies in files named `*.later.tsx`. They are only ever loaded with `import()`; the browser gets all of
 * them as one script, soon after the start (see `scripts/later-files.js`).
 */
import {type ComponentType, type ReactNode, useEffect, useState} from 'react';
import {whenIdle} from '../app/after-interactions';
import type {Remove} from '../types';
import {fetchStalledAgain} from './stalled';

const FIRST_PAUSE = 2000;
const LONGEST_PAUSE = 30_000;
/** A script that has not come by then may still do, but nobody should have to wait for it. */
const STALLED_AFTER = 15_000;

type Substitute<Props> =
  /**
   * Drawn until the view has come, however many tries that takes. What it holds is then drawn anew. After a try that failed
   * or takes too long `missing` takes its place, for what the shopper has come for.
   */
  | {standIn: ComponentType<Props>; missing?: ComponentType<Props & {onRetry(): void}>; fallback?: never; patienceMs?: never}
  /**
   * Drawn when the view cannot be fetched, or has not come within `patienceMs`; before that nothing is. It stays, so that
   * what it holds keeps its state.
   */
  | {fallback: ComponentType<Props>; patienceMs?: number; standIn?: never; missing?: never};

/** What has failed to come and is still wanted. The browser gets all these views with one script, so they come together. */
const missed = new Set<() => void>();

function fetchMissed(): void {
  const all = [...missed];
  missed.clear();
  for (const fetchAgain of all) fetchAgain();
}

export function laterView<Props extends object>(
  load: () => Promise<{default: ComponentType<Props>}>,
  {standIn, missing: Missing, fallback, patienceMs}: Substitute<NoInfer<Props>>,
  /** The view, where it has come in another way. It is then drawn at once. */
  atHand: () => ComponentType<Props> | undefined = () => undefined,
): (props: Props) => ReactNode {
  let arrived: ComponentType<Props> | undefined;

  function fetchFor(show: (view: ComponentType<Props>) => void, tellFailure: (retry: () => void) => void): Remove {
    let isWanted = true;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const begin = () => void attempt(FIRST_PAUSE);
    async function attempt(pause: number) {
      if (Missing) {
        clearTimeout(timer);
        timer = setTimeout(tellFailure, STALLED_AFTER, () => {
          fetchStalledAgain();
          begin();
        });
      }
      try {
        arrived = (await load()).default;
        if (isWanted) show(arrived);
        fetchMissed();
      } catch (error) {
        console.warn('A view could not be fetched', error);
        if (!isWanted) return;
        if (fallback) return show(fallback);
        clearTimeout(timer);
        timer = setTimeout(attempt, pause, Math.min(2 * pause, LONGEST_PAUSE));
        missed.add(begin);
        tellFailure(begin);
      }
    }
    if (fallback && patienceMs) timer = setTimeout(show, patienceMs, fallback);
    // The first of these views sets the libraries up, which takes a while. Behind a stand-in, the rest of the page comes first.
    const stopWaiting = standIn && !Missing ? whenIdle(begin) : begin();
    return () => {
      isWanted = false;
      missed.delete(begin);
      stopWaiting?.();
      clearTimeout(timer);
    };
  }

  // biome-ignore lint/correctness/noComponentHookFactories: made once for each view, at the top of a file
  return function LaterView(props) {
    const [Chosen, choose] = useState(() => arrived ?? atHand());
    const [retry, setRetry] = useState<() => void>();
    useEffect(
      () =>
        Chosen
          ? undefined
          : fetchFor(
              (view) => choose((first?: ComponentType<Props>) => first ?? view),
              (again) => setRetry(() => again),
            ),
      [Chosen],
    );
    if (Missing && retry && !Chosen) {
      const tryAgain = () => {
        setRetry(undefined);
        retry();
      };
      return <Missing {...props} onRetry={tryAgain} />;
    }
    const View = Chosen ?? standIn;
    return View ? <View {...props} /> : null;
  };
}
