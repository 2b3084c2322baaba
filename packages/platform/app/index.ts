/*
 * Gives the rest of the app the phone's foreground state, back button, restart and launch screen.
 * Subscriptions come back as a function that ends them, and native states are narrowed to three
 * before a listener hears them.
 */
import {reloadAppAsync} from 'expo';
import {hideAsync, preventAutoHideAsync} from 'expo-splash-screen';
import {BackHandler as NativeBackHandler, AppState as NativeState} from 'react-native';
import {noteRestart} from '../links/opening';
import type {Remove} from '../types';
import type {AppState, BackHandler} from './types';

export {afterInteractions} from './after-interactions';
export type {AppState, BackHandler};

/**
 * React Native knows further states, such as "unknown" on iOS; whatever is neither active nor
 * background counts as inactive.
 */
const stateOf = (state: string): AppState => (state === 'active' || state === 'background' ? state : 'inactive');

export function appState(): AppState {
  return stateOf(NativeState.currentState);
}

export function onAppState(listener: (state: AppState) => void): Remove {
  const subscription = NativeState.addEventListener('change', (state) => listener(stateOf(state)));
  return () => subscription.remove();
}

/** Asks the newest handler first. */
export function onBackPress(handler: BackHandler): Remove {
  const subscription = NativeBackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
}

export async function restartApp(): Promise<void> {
  // Awaited first, because the reload ends the JavaScript that would finish the note. If it
  // rejects, the app does not reload.
  await noteRestart();
  await reloadAppAsync();
}

/**
 * A launch screen that fails to stay or to go is only worth a warning: callers do not wait for it,
 * and an uncaught rejection would surface elsewhere.
 */
const missing = (error: unknown) => console.warn('The launch screen did not answer', error);

export function keepLaunchScreen(): void {
  preventAutoHideAsync().catch(missing);
}

export function hideLaunchScreen(): void {
  hideAsync().catch(missing);
}
