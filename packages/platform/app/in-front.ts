import {appState, onAppState} from './index';

/** Push messages can start the app without a screen, and shoppers leave it while it works: nobody sees then what fails. */
export const isUnseen = (): boolean => appState() === 'background';

/**
 * Begins to watch. The answer, to be asked for once, says whether the app was unseen since, if only for a moment: phones cut the
 * connections of an app that rests, and tell so when it is back.
 */
export function watchForUnseen(): () => boolean {
  let wasUnseen = isUnseen();
  const stop = onAppState((state) => {
    wasUnseen ||= state === 'background';
  });
  return () => {
    stop();
    return wasUnseen;
  };
}

/** At once unless the app is unseen, else as soon as it is opened. */
export function untilSeen(): Promise<void> {
  if (!isUnseen()) return Promise.resolve();
  return new Promise((resolve) => {
    const stop = onAppState((state) => {
      if (state !== 'active') return;
      stop();
      resolve();
    });
  });
}

/** For what may be asked for twice: what breaks off while the app is unseen is asked for again when it is opened. */
export async function untilAnswered<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
  const wasUnseen = watchForUnseen();
  const asked = await ask().then(
    (answer) => ({answer}),
    (error: unknown) => ({error}),
  );
  const isDue = wasUnseen();
  if ('answer' in asked) return asked.answer;
  if (!isDue) throw asked.error;
  await untilSeen();
  return untilAnswered(ask);
}
