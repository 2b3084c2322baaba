/*
 * Answers for the browser what the phones' module answers from native code. The state comes from
 * the document's visibility: a hidden tab is in the background, anything else is active, so
 * "inactive" does not occur here.
 */
import type {Remove} from '../types';
import type {AppState} from './types';

export {afterInteractions} from './after-interactions';
export {onBackPress} from './back-button';
export type {AppState, BackHandler} from './types';

export function appState(): AppState {
  return document.visibilityState === 'hidden' ? 'background' : 'active';
}

export function onAppState(listener: (state: AppState) => void): Remove {
  // The event carries no state, so it is read afresh each time.
  const tell = () => listener(appState());
  document.addEventListener('visibilitychange', tell);
  return () => document.removeEventListener('visibilitychange', tell);
}

export async function restartApp(): Promise<void> {
  window.location.reload();
}

/** The browser shows the page as soon as it is there. */
export function keepLaunchScreen(): void {}
export function hideLaunchScreen(): void {}
