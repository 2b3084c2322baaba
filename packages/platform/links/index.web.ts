import {maybeCompleteAuthSession, openAuthSessionAsync} from 'expo-web-browser';
import type {Remove} from '#/platform/types';
import {checkLink} from './allowed';

export {isNewOpening} from './opening';

// A sign-in page comes back to this app in its own small window, which hands the address over and is closed.
if (window.opener) maybeCompleteAuthSession();

/**
 * Pages open in a tab of their own; calls and mails go to the system. Where no new tab may open, a press leads there in this one.
 * What opens by itself must not take the shopper away: it rejects then, as a refused link does.
 */
export async function openUrl(url: string, {byPress = false} = {}): Promise<void> {
  checkLink(url);
  const isPage = /^\s*https?:/i.test(url);
  const tab = isPage && window.open(url, '_blank');
  if (tab) tab.opener = null;
  else if (isPage && !byPress) throw new Error('The browser has blocked the new tab');
  else window.location.assign(url);
}

/** Browsers don't tell which apps a computer has. */
export async function canOpenUrl(url: string): Promise<boolean> {
  try {
    checkLink(url);
    return true;
  } catch {
    return false;
  }
}

export async function openAppSettings(): Promise<void> {
  throw new Error('A page cannot open the settings of its browser');
}

let publicAddress = '';

/** The shop's address on the web. Links of the shop that are opened in this app are told under it. */
export function setPublicAddress(address: string): void {
  publicAddress = address.replace(/\/+$/, '');
}

const {origin, pathname, search} = window.location;

/** `/products/…` opened in a browser works like a link that starts the app on a phone. */
export async function launchUrl(): Promise<string | null> {
  return pathname === '/' ? null : `${publicAddress || origin}${pathname}${search}`;
}

/** A page that is open gets no further links. */
export function onIncomingUrl(_listener: (url: string) => void): Remove {
  return () => {};
}

/** Opens a sign-in page and answers the address that it came back with, or null when it was closed. */
export async function openAuthPage(url: string, returnUrl: string): Promise<string | null> {
  checkLink(url);
  const result = await openAuthSessionAsync(url, returnUrl);
  return result.type === 'success' ? result.url : null;
}
