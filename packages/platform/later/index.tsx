/**
 * Views that the first screen does not wait for. What stands on the animation and gesture libraries, nearly a third of the
 * app's download, lies in files named `*.later.tsx`. They are only ever loaded with `import()`; the browser gets all of
 * them as one script, soon after the start (see `scripts/later-files.js`).
 */
import {type ComponentType, type ReactNode, useEffect, useState} from 'react';
import {whenIdle} from '../app/after-interactions';
import type {Remove} from '../types';

const FIRST_PAUSE = 2000;
const LONGEST_PAUSE = 30_000;

type Substitute<Props> =
  /** Drawn until the view has come, however many tries that takes. What it holds is then drawn anew. */
  | {standIn: ComponentType<Props>; fallback?: never; patienceMs?: never}
  /**
   * Drawn when the view cannot be fetched, or has not come within `patienceMs`; before that nothing is. It stays, so that
   * what it holds keeps its state.
   */
  | {fallback: ComponentType<Props>; patienceMs?: number; standIn?: never};

export function laterView<Props extends object>(
  load: () => Promise<{default: ComponentType<Props>}>,
  {standIn, fallback, patienceMs}: Substitute<NoInfer<Props>>,
): (props: Props) => ReactNode {
  let arrived: ComponentType<Props> | undefined;

  function fetchFor(show: (view: ComponentType<Props>) => void): Remove {
    let isWanted = true;
    let timer: ReturnType<typeof setTimeout> | undefined;
    async function attempt(pause: number) {
      try {
        arrived = (await load()).default;
        if (isWanted) show(arrived);
      } catch (error) {
        console.warn('A view could not be fetched', error);
        if (!isWanted) return;
        if (fallback) show(fallback);
        else timer = setTimeout(attempt, pause, Math.min(2 * pause, LONGEST_PAUSE));
      }
    }
    if (fallback && patienceMs) timer = setTimeout(show, patienceMs, fallback);
    const begin = () => void attempt(FIRST_PAUSE);
    // The first of these views sets the libraries up, which takes a while. Behind a stand-in, the rest of the page comes first.
    const stopWaiting = standIn ? whenIdle(begin) : begin();
    return () => {
      isWanted = false;
      stopWaiting?.();
      clearTimeout(timer);
    };
  }

  // biome-ignore lint/correctness/noComponentHookFactories: made once for each view, at the top of a file
  return function LaterView(props) {
    const [Chosen, choose] = useState(() => arrived);
    useEffect(() => (Chosen ? undefined : fetchFor((view) => choose((first?: ComponentType<Props>) => first ?? view))), [Chosen]);
    const View = Chosen ?? standIn;
    return View ? <View {...props} /> : null;
  };
}
