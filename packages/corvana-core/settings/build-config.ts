/**
 * The settings that are built into the app: the fixed first layer under the shop's remote configuration.
 *
 * The content lives in `settings/` at the root, which this package may not import. So the boot hands it in with
 * `adoptBuildConfig`, before it calls anything else, and whoever needs an option asks for it inside a function: while
 * modules load, the record is still empty.
 */
import {type Insets, type OsName, setBrowserOs} from '#/platform/device';
import type {AnyRecord} from '../types';
import {darkOrLight, statusBarColor} from './colours';
import {images} from './images';
import type {Widened} from './readings';

export {darkOrLight, images, statusBarColor};

export interface BuildConfig {
  toolbar_color?: string;
  /** Lets the browser answer as a phone, so that what the shop decides by system can be seen there. */
  browser_os?: OsName;
  /** The parts of the window that a phone's notch and bars would take, for the same reason. */
  browser_insets?: Partial<Insets>;
  /** Hosts whose code bundles may run; the host of the project's own API unless told. */
  trustedBundleHosts?: string[];
  theme?: {settings?: AnyRecord; [member: string]: unknown};
  /** Settings stand directly in the record of their extension. */
  extensions?: Record<string, AnyRecord>;
  [option: string]: unknown;
}

/** One object for the whole run, so that whoever holds it sees the content as soon as it is there. */
const built: BuildConfig = {};
let current: BuildConfig = built;

export function adoptBuildConfig(content: BuildConfig): void {
  for (const key of Object.keys(built)) delete built[key];
  Object.assign(built, content, {corvanaImages: images});
  if (content.toolbar_color) {
    built.status_bar_color = statusBarColor(content.toolbar_color);
    built.is_status_bar_light = darkOrLight(content.toolbar_color) === 'light';
  }
  if (content.browser_os) setBrowserOs(content.browser_os);
  current = built;
}

function optionOf(config: BuildConfig, key: string, fallback: unknown): unknown {
  return (Object.hasOwn(config, key) && config[key]) || fallback;
}

function memberOf(record: AnyRecord | undefined, key: string, fallback: unknown): unknown {
  return record && Object.hasOwn(record, key) && record[key] !== undefined ? record[key] : fallback;
}

/** A top-level option; one that is absent or empty gives the default. Switches are the texts "1" and "0", both set. */
export function getOption<Value = string>(key: string): Value | undefined;
export function getOption<Value>(key: string, fallback: Value): Widened<Value>;
export function getOption(key: string, fallback?: unknown): unknown {
  return optionOf(current, key, fallback);
}

/** With the default true the answer is always true. */
export function getOptionAsBoolean(key: string, fallback = false): boolean {
  const value = current[key];
  return value === true || value === 'true' || value === 1 || value === '1' || fallback;
}

export function getExtensionOption<Value = unknown>(extension: string, key: string): Value | undefined;
export function getExtensionOption<Value>(extension: string, key: string, fallback: Value): Widened<Value>;
export function getExtensionOption(extension: string, key: string, fallback?: unknown): unknown {
  return memberOf(current.extensions?.[extension], key, fallback);
}

export function getExtensionOptionAsInt(extension: string, key: string, fallback?: unknown): number {
  // biome-ignore lint/correctness/useParseIntRadix: "0x1f" is a hexadecimal number here
  return Number.parseInt(String(getExtensionOption(extension, key, fallback)));
}

/** Unlike the top-level switches, "1" and "0" are no answers here. */
export function getExtensionOptionAsBoolean(extension: string, key: string, fallback = false): boolean {
  const value = getExtensionOption(extension, key);
  if (value === true || value === 'true') return true;
  return value === false || value === 'false' ? false : fallback;
}

export function setOption(key: string, value: unknown): void {
  current[key] = value;
}

export function getSettings(): BuildConfig {
  return current;
}

export function setSettings(values: BuildConfig, replace = false): void {
  current = replace ? {...values} : {...current, ...values};
}

export const appSettings = {
  getOption,
  getOptionAsBoolean,
  getExtensionOption,
  getExtensionOptionAsInt,
  getExtensionOptionAsBoolean,
  setOption,
  getSettings,
  setSettings,
  /** The settings as they were built in, whatever `setSettings` has laid over them. */
  _appSettingsConfig: built,
};

// The direct readers below always see the built-in content.

export function getExtensionBuildConfig<Value = unknown>(extension: string, key: string): Value | undefined;
export function getExtensionBuildConfig<Value>(extension: string, key: string, fallback: Value): Widened<Value>;
export function getExtensionBuildConfig(extension: string, key: string, fallback?: unknown): unknown {
  return memberOf(built.extensions?.[extension], key, fallback);
}

export function getThemeBuildConfig<Value = unknown>(key: string): Value | undefined;
export function getThemeBuildConfig<Value>(key: string, fallback: Value): Widened<Value>;
export function getThemeBuildConfig(key: string, fallback?: unknown): unknown {
  return memberOf(built.theme?.settings, key, fallback);
}

export function getAppSettingsBuildConfig<Value = string>(key: string): Value | undefined;
export function getAppSettingsBuildConfig<Value>(key: string, fallback: Value): Widened<Value>;
export function getAppSettingsBuildConfig(key: string, fallback?: unknown): unknown {
  return optionOf(built, key, fallback);
}
