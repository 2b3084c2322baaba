import {appState, onAppState} from './index';

/** Push messages can start the app without a screen, and shoppers leave it while it works: nobody sees then what fails. */
export const isUnseen = (): boolean => appState() === 'background';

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
