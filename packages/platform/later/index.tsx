/**
 * Views that the first screen does not wait for. What stands on the animation and gesture libraries, nearly a third of the
 * app's download, lies in files named `*.later.tsx`. They are only ever loaded with `import()`; the browser gets all of
 * them as one script, soon after the start (see `scripts/later-files.js`).
 */
import {type ComponentType, type ReactNode, useEffect, useState} from 'react';
import {fetchMissed, fetchOnce, fetchUntilThere} from './fetching';
import {awaitScripts, takeNewVersion} from './new-version';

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

export function laterView<Props extends object>(
  load: () => Promise<{default: ComponentType<Props>}>,
  {standIn, missing: Missing, fallback, patienceMs}: Substitute<NoInfer<Props>>,
  /** The view, where it has come in another way. It is then drawn at once. */
  atHand: () => ComponentType<Props> | undefined = () => undefined,
): (props: Props) => ReactNode {
  let arrived: ComponentType<Props> | undefined;

  async function fetchView(): Promise<ComponentType<Props> | undefined> {
    try {
      arrived = (await load()).default;
      fetchMissed();
      return arrived;
    } catch (error) {
      console.warn('A view could not be fetched', error);
      void takeNewVersion();
      return undefined;
    }
  }

  // biome-ignore lint/correctness/noComponentHookFactories: made once for each view, at the top of a file
  return function LaterView(props) {
    const [Chosen, choose] = useState(() => arrived ?? atHand());
    const [retry, setRetry] = useState<() => void>();
    useEffect(() => {
      if (Chosen) return undefined;
      const waiting = {fetchView, show: (view: ComponentType<Props>) => choose((first?: ComponentType<Props>) => first ?? view)};
      if (fallback) return fetchOnce(waiting, fallback, patienceMs);
      return fetchUntilThere(waiting, Missing && ((again) => setRetry(() => again)));
    }, [Chosen]);

    if (Missing && retry && !Chosen) {
      const tryAgain = () => {
        setRetry(undefined);
        awaitScripts('screen');
        retry();
      };
      return <Missing {...props} onRetry={tryAgain} />;
    }
    const View = Chosen ?? standIn;
    return View ? <View {...props} /> : null;
  };
}
