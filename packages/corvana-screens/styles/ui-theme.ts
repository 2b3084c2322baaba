/*
 * Builds the app's theme from the shop's branding and the device's colour scheme. First the
 * variant is chosen, then the matching overrides are picked, filtered down to readable colours and
 * laid over the defaults. Nothing is kept between calls, so each one returns a new theme object,
 * and a caller that needs a stable one has to hold on to it.
 */
import type {AnyRecord, ThemeColor, UiTheme} from '#/corvana-core/types';
import {hexColor} from '#/platform/values';
import {fontFamily} from './tokens';

export type ThemeName = 'light' | 'dark';

/**
 * The type demands each colour in both variants, so a rejected override has a default to fall back
 * on.
 */
const colors: Record<ThemeName, Record<ThemeColor, string>> = {
  light: {
    pageBackground: '#FAFAFA',
    background: '#ffffff',
    text: '#000000',
    lightBackground: '#E9ECF3',
    lightText: '#212121',
    primaryButtonBackground: '#000000',
    primaryButtonText: '#ffffff',
    secondaryButtonBackground: '#475569',
    secondaryButtonText: '#ffffff',
    accent: '#27ae60',
    icon: '#333333',
    separator: '#f4f3f3',
    headerBackground: '#f2f2f2',
    statusbar: '#f2f2f2',
    link: '#007BFF',
    error: '#DC2626',
    success: '#30A479',
    warning: '#ffae42',
    placeholder: '#999999',
    muted: '#C0C0C0',
    loading: '#f4f4f4',
  },
  dark: {
    pageBackground: '#222222',
    background: '#333333',
    text: '#ffffff',
    lightBackground: '#555555',
    lightText: '#ffffff',
    primaryButtonBackground: '#3730A3',
    primaryButtonText: '#ffffff',
    secondaryButtonBackground: '#0F172A',
    secondaryButtonText: '#ffffff',
    accent: '#27ae60',
    icon: '#eeeeee',
    separator: '#555555',
    headerBackground: '#222222',
    statusbar: '#222222',
    link: '#4fc3f7',
    error: '#ff6b6b',
    success: '#68b995',
    warning: '#ffc078',
    placeholder: '#aaaaaa',
    muted: '#555555',
    loading: '#333333',
  },
};

const steps = {xs: 2, sm: 4, md: 6, lg: 8, xl: 12, '2xl': 16, '3xl': 24};

/** "#ff6914" at 0.5 gives "rgba(255, 105, 20, 0.5)". */
export function hexToRGBA(hex: string, alpha: number): string {
  const digits = hex.replace('#', '');
  // Pairs of digits, counted from the end: "ff6914cc" gives ff, 69, 14, cc.
  const pairs = digits.match(/..?(?=(..)*$)/g) ?? [];
  // Only the first three pairs are used, so a transparency within the hex value gives way to
  // `alpha`.
  return `rgba(${[...pairs.slice(0, 3).map((pair) => Number.parseInt(pair, 16)), alpha].join(', ')})`;
}

/** Flat settings such as `color_text` as groups: `{color: {text: …}}`. */
export function convertColorToTheme(settings: AnyRecord): Record<string, AnyRecord> {
  const groups: Record<string, AnyRecord> = {};
  for (const [key, value] of Object.entries(settings)) {
    const [group, field] = key.split('_');
    // Skips keys without an underscore, such as `isSystemThemeSwitchEnabled` and `darkColors`, and
    // those that begin with one.
    if (!group || field === undefined) continue;
    groups[group] = {...groups[group], [field]: value};
  }
  return groups;
}

/** What is no colour leaves the usual one: a navigator that cannot read its ground would take the whole app down. */
function coloursIn(settings?: AnyRecord | null): Partial<Record<ThemeColor, string>> {
  const read = Object.entries(settings ?? {}).map(([name, value]) => [name, hexColor(value)]);
  // Bad entries are taken out, not left as undefined: when spread over the defaults, an undefined
  // value would still replace the usual colour.
  return Object.fromEntries(read.filter(([, colour]) => colour));
}

/** The app's look for the shop's branding settings on a device in the given colour scheme. */
export function brandedTheme(branding: AnyRecord | undefined, scheme: ThemeName): {name: ThemeName; theme: UiTheme} {
  // Also decides whether the scheme counts at all: without this setting a dark device gets the
  // light theme.
  const followsDevice = Boolean(branding?.isSystemThemeSwitchEnabled);
  const name = followsDevice && scheme === 'dark' ? 'dark' : 'light';
  // The two variants are stored differently: dark overrides lie in a nested `darkColors`, light
  // ones in flat `color_…` keys that have to be grouped first. Either may carry a `fontFamily`
  // group, which is no colour and so is dropped from the colours and laid over the fonts instead.
  const overrides = (branding && (name === 'dark' ? branding.darkColors : convertColorToTheme(branding).color)) as
    | (Partial<Record<ThemeColor, string>> & {fontFamily?: Partial<UiTheme['fontFamily']>})
    | undefined;
  // Overrides are spread last, so they win. Spreading the default fonts reads their getters now: a
  // finished theme keeps the names of that moment, even if the build's settings arrive later.
  return {
    name,
    theme: {
      colors: {...colors[name], ...coloursIn(overrides)},
      fontFamily: {...fontFamily, ...overrides?.fontFamily},
      spacings: steps,
      borderRadii: steps,
      utils: {hexToRGBA},
    },
  };
}
