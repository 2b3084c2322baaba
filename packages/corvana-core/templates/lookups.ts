import {appConfig} from '#/corvana-core/configuration/app-config';
import type {AnyRecord} from '#/corvana-core/types';

/** The style record that something outside the app has installed under a class name. */
export function getCustomStyle(className: unknown): AnyRecord {
  const table = (globalThis as {__corvanaCustomStyles?: Record<string, AnyRecord>}).__corvanaCustomStyles;
  const name = String(className);
  return (table && Object.hasOwn(table, name) && table[name]) || {};
}

/** A value of the shop's remote configuration. */
export function themeHelper(key: string): string {
  const {config} = appConfig.get();
  return (config && Object.hasOwn(config, key) && config[key]) || '';
}
