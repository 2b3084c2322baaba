/** The settings of plugins and theme as the shop's configuration gives them, known once activation has finished. */

import {type Widened, wholeNumber} from '../settings/readings';
import type {AnyRecord} from '../types';
import {appPluginStoreApi, usePluginStore} from './store';

/** A text, list or record with something in it; numbers count as absent. */
function contentOf(pluginId: string, key: string): unknown {
  // Read from the store at the time of the call, so a caller that keeps the result does not see
  // later settings. An unknown plugin or key gives undefined.
  const value = appPluginStoreApi().getState().plugins[pluginId]?.settings?.[key];
  // An empty text becomes undefined, which lets the caller's fallback through.
  if (typeof value === 'string') return value || undefined;
  // `{}` and `[]` count as absent, while `[0]` has a member and is kept.
  return value && typeof value === 'object' && Object.keys(value).length > 0 ? value : undefined;
}

function booleanOf(pluginId: string, key: string): boolean | undefined {
  const value = appPluginStoreApi().getState().plugins[pluginId]?.settings?.[key];
  // Undefined and false are kept apart, because a stored false is an answer and must not give way
  // to a fallback.
  return typeof value === 'boolean' ? value : undefined;
}

/**
 * The caller states the type of the value; it is not checked at run time.
 */
export function getExtensionConfig<Value = unknown>(pluginId: string, key: string): Value | undefined;
export function getExtensionConfig<Value>(pluginId: string, key: string, fallback: Value): Widened<Value>;
export function getExtensionConfig(pluginId: string, key: string, fallback?: unknown): unknown {
  // `??` passes over undefined but not false: a stored false with the fallback "default" stays
  // false.
  return booleanOf(pluginId, key) ?? contentOf(pluginId, key) ?? fallback;
}

/** The texts "true" and "1" are no answers here and give the default. */
export function getExtensionAsBoolean(pluginId: string, key: string, fallback = false): boolean {
  return booleanOf(pluginId, key) ?? fallback;
}

export function getExtensionConfigAsInt(pluginId: string, key: string): number | undefined;
export function getExtensionConfigAsInt(pluginId: string, key: string, fallback: number): number;
export function getExtensionConfigAsInt(pluginId: string, key: string, fallback?: number): number | undefined {
  // Goes through `contentOf`, so a stored number 5 gives the fallback, whereas the text "12px"
  // gives 12 and "3.9" gives 3.
  const number = wholeNumber(contentOf(pluginId, key));
  // Tests for NaN and not for a falsy number, so that "0" is kept as 0.
  return Number.isNaN(number) ? fallback : number;
}

export function getExtensionConfigAsFloat(pluginId: string, key: string): number | undefined;
export function getExtensionConfigAsFloat(pluginId: string, key: string, fallback: number): number;
export function getExtensionConfigAsFloat(pluginId: string, key: string, fallback?: number): number | undefined {
  // An absent value turns into the text "undefined", which parses to NaN and so leads to the
  // fallback. "3.9" stays 3.9.
  const number = Number.parseFloat(String(contentOf(pluginId, key)));
  return Number.isNaN(number) ? fallback : number;
}

/**
 * Undefined while the store has no theme.
 */
export function useThemeSettings(): AnyRecord | undefined {
  return usePluginStore(({theme}) => theme?.settings);
}
