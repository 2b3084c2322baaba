import {useSyncExternalStore} from 'react';
import type {Remove, Size} from '../types';
import type {Insets, OsName, StatusBarLook} from './types';

export type {Insets, OsName, StatusBarLook};

/** On a wide window the app stands in a centred column of a phone's width. */
export const COLUMN_WIDTH = 480;

let answeredOs: OsName = 'web';

export function osName(): OsName {
  return answeredOs;
}

/** Lets the browser answer as a phone, so that what the shop decides by system can be seen there. */
export function setBrowserOs(os: OsName): void {
  answeredOs = os;
}

let insets: Insets = {top: 0, right: 0, bottom: 0, left: 0};

/**
 * There is nothing to measure: browsers keep a page clear of notches and bars unless its viewport asks for "cover". The
 * build can name the edges of a phone, so that what keeps clear of them can be seen.
 */
export function browserInsets(): Insets {
  return insets;
}

export function setBrowserInsets(wanted: Partial<Insets>): void {
  insets = {...insets, ...wanted};
}

let lastSize: Size = {width: 0, height: 0};
let isMeasured = false;
window.addEventListener('resize', () => {
  isMeasured = false;
});

/**
 * The column, not the window. The same record until something changes. The browser is asked only after it has told of a
 * change: it lays the whole page out before it answers, and nearly every view wants to know.
 */
export function windowSize(): Size {
  if (isMeasured) return lastSize;
  isMeasured = true;
  const {clientWidth, clientHeight} = document.documentElement;
  const width = Math.min(clientWidth, COLUMN_WIDTH);
  if (width !== lastSize.width || clientHeight !== lastSize.height) lastSize = {width, height: clientHeight};
  return lastSize;
}

export function onWindowSize(listener: (size: Size) => void): Remove {
  let told = windowSize();
  const tell = () => {
    const size = windowSize();
    if (size === told) return;
    told = size;
    listener(size);
  };
  window.addEventListener('resize', tell);
  return () => window.removeEventListener('resize', tell);
}

export function useWindowSize(): Size {
  return useSyncExternalStore(onWindowSize, windowSize);
}

export function screenSize(): Size {
  return {width: window.screen.width, height: window.screen.height};
}

const darkQuery = '(prefers-color-scheme: dark)';

function onColorScheme(listener: () => void): Remove {
  const query = window.matchMedia(darkQuery);
  query.addEventListener('change', listener);
  return () => query.removeEventListener('change', listener);
}

export function useColorScheme(): 'light' | 'dark' {
  return useSyncExternalStore(onColorScheme, () => (window.matchMedia(darkQuery).matches ? 'dark' : 'light'));
}

/** Mobile browsers colour their own bar like the page. */
export function setStatusBar({color}: StatusBarLook): void {
  if (!color) return;
  let tag = document.querySelector<HTMLMetaElement>('meta[name="theme-color"]');
  if (!tag) {
    tag = document.createElement('meta');
    tag.name = 'theme-color';
    document.head.append(tag);
  }
  tag.content = color;
}

/** Language tags in the order of the owner's wishes; never empty. */
export function locales(): string[] {
  return navigator.languages?.length ? [...navigator.languages] : [navigator.language || 'en'];
}

const RTL_KEY = 'velmora.rtl';

function storedRtl(): boolean {
  try {
    return localStorage.getItem(RTL_KEY) === '1';
  } catch {
    return false; // a browser that keeps nothing starts left to right
  }
}

/** Like on phones, the direction holds for the whole run. */
const rtlOfThisRun = storedRtl();

export function isRtl(): boolean {
  return rtlOfThisRun;
}

/** True: the direction changes with the next start, so call `restartApp()`. */
export function setRtl(rtl: boolean): boolean {
  try {
    localStorage.setItem(RTL_KEY, rtl ? '1' : '0');
  } catch (error) {
    console.warn('The browser does not keep the writing direction', error);
  }
  // Asked again, so that a choice that was not kept does not restart the app for ever.
  return storedRtl() === rtl && rtl !== rtlOfThisRun;
}
