/**
 * The browser gets the app in two steps. A small script holds the libraries that every screen stands on, and sets them
 * up while the large one with the app is still on its way.
 */
import {registerRootComponent} from 'expo';
import {createRoot} from 'react-dom/client';
import {Animated, FlatList, Pressable} from 'react-native';
import {queryClient} from '../query';
import {createStore} from '../state';

/** A module runs when something that it exports is first read. */
export const firstLibraries = [registerRootComponent, createRoot, Animated, FlatList, Pressable, queryClient, createStore];

/** For entry files. The page fetches what they load with `import()` by itself: see `scripts/page-scripts.js`. */
export function startInTwoSteps(loadApp: () => Promise<unknown>): void {
  // All scripts of the page have arrived by then; asked for sooner, the app would be fetched a second time.
  document.addEventListener('DOMContentLoaded', loadApp);
}
