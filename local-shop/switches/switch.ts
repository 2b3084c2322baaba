import type {Definition} from '../project/routes';
import type {ShopContext} from '../types';

type Settings = Record<string, unknown>;

export interface Configuration extends Definition {
  plugins: {id: string; settings: Settings}[];
  theme: {id?: string; tag?: string; settings: Settings};
}

/** What a switch can change. "{shop}" in a text stands for the shop's address. */
export interface Edits {
  /** Lists the plugin, last unless it is listed already, and lays the settings over those that it has. */
  plugin(id: string, settings?: Settings): void;
  withoutPlugins(...ids: string[]): void;
  themeSettings(settings: Settings): void;
  /** For all else: the record itself, to be changed in place. */
  configuration: Configuration;
  /** Serves another page under that id; a function changes the present one in place; null takes it away. */
  page(id: string, definition: Definition | ((page: Definition) => void) | null): void;
  /** Settings that the app is built with, such as `browser_os`. */
  builtIn(settings: Settings): void;
  /** Seeds and clock. */
  context: ShopContext;
}

/** A named edit of the shop's configuration, pages and seeds. */
export interface Switch {
  /** One line: what it shows, and where. */
  shows: string;
  /** Switches that are turned on before this one. */
  on?: string[];
  apply(shop: Edits): void;
}
