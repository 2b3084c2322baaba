import type {theme} from '../../../settings/theme';

type Configured = typeof theme.settings;

/**
 * What the shop's operators have set for the theme. Nothing is checked and nothing has a default here: each reader decides
 * what an absent value means. Switches and numbers are texts, but may arrive as numbers.
 */
export type ThemeSettings = {
  [Name in keyof Configured | 'floating_button_size' | 'enableCouponsInPDP']?: Name extends 'prescriptionDoctorImage'
    ? Partial<Configured['prescriptionDoctorImage']>
    : Name extends `${'show' | 'Show' | 'is' | 'enable' | 'use'}${string}`
      ? string | number
      : string;
};

/** Empty until the theme is activated, so nobody reads it while a module loads. */
export let settings: ThemeSettings = {};

export function setSettings(record: ThemeSettings | null | undefined): void {
  settings = record ?? {};
}

export const getSettings = (): ThemeSettings => settings;
