/*
 * Answers the app's questions about the phone: system, sizes, colour scheme, languages and writing
 * direction. Most answers are read from React Native when asked; the status bar's colour is
 * instead put in a store, from which a view under the bar takes it.
 */
import {getLocales} from 'expo-localization';
import {Dimensions, I18nManager, Platform, StatusBar, useColorScheme as useSystemScheme, useWindowDimensions} from 'react-native';
import type {Remove, Size} from '../types';
import {statusBarColor} from './status-bar-ground';
import type {Insets, OsName, StatusBarLook} from './types';

export type {Insets, OsName, StatusBarLook};

export function osName(): OsName {
  // Whatever is not iOS counts as Android, so "web" is not returned here.
  return Platform.OS === 'ios' ? 'ios' : 'android';
}

/** Only the browser can answer as another system. */
export function setBrowserOs(_os: OsName): void {}

/** Phones measure theirs. */
export function setBrowserInsets(_insets: Partial<Insets>): void {}

export function windowSize(): Size {
  return Dimensions.get('window');
}

export const useWindowSize: () => Size = useWindowDimensions;

export function screenSize(): Size {
  return Dimensions.get('screen');
}

export function onWindowSize(listener: (size: Size) => void): Remove {
  const subscription = Dimensions.addEventListener('change', ({window}) => listener(window));
  return () => subscription.remove();
}

export function useColorScheme(): 'light' | 'dark' {
  // A system without a stated preference counts as light.
  return useSystemScheme() === 'dark' ? 'dark' : 'light';
}

export function setStatusBar({color, content}: StatusBarLook): void {
  StatusBar.setBarStyle(content === 'light' ? 'light-content' : 'dark-content');
  // Without a colour, the one set before stays; only the style of the clock and battery changes.
  if (color && Platform.OS === 'android') statusBarColor.setState({color});
}

/** Language tags in the order of the owner's wishes; never empty. */
export function locales(): string[] {
  const tags = getLocales().map(({languageTag}) => languageTag);
  return tags.length ? tags : ['en'];
}

export function isRtl(): boolean {
  return I18nManager.isRTL;
}

/** True: the direction changes with the next start, so call `restartApp()`. */
export function setRtl(rtl: boolean): boolean {
  I18nManager.allowRTL(rtl);
  I18nManager.forceRTL(rtl);
  // `isRTL` keeps the value of this start. In a left-to-right run, `setRtl(true)` gives true,
  // while a following `setRtl(false)` gives false: the wish matches the run again and no restart
  // is needed.
  return I18nManager.isRTL !== rtl;
}
