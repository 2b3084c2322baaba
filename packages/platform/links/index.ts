import {getCustomTabsSupportingBrowsersAsync, openAuthSessionAsync, openBrowserAsync} from 'expo-web-browser';
import {Linking, Platform} from 'react-native';
import {aboveOverlays} from '#/platform/overlays/system-page';
import type {Remove} from '#/platform/types';
import {parseUrl} from '#/platform/values';
import {checkLink} from './allowed';
import {plainLink} from './intent';

export {isNewOpening} from './opening';

let shopHost: string | undefined;

const withoutWww = (address: string) => parseUrl(address)?.host.replace(/^www\./, '');

/** The shop's web site, whose links open the app. */
export function setPublicAddress(address: string): void {
  shopHost = withoutWww(address);
}

/** Android would hand such a link back to the app, which may send it out again, without end. */
const wouldComeBack = (url: string) => Platform.OS === 'android' && /^https:/i.test(url) && withoutWww(url) === shopHost;

/** Unless it is named, Android chooses by the address, and takes the app itself for one that is the app's. */
async function browser(): Promise<{browserPackage?: string}> {
  if (Platform.OS !== 'android') return {};
  const {preferredBrowserPackage, defaultBrowserPackage, browserPackages} = await getCustomTabsSupportingBrowsersAsync();
  return {browserPackage: preferredBrowserPackage || defaultBrowserPackage || browserPackages[0]};
}

/**
 * Older iPhones take "tel:+91 98765" for the name of a file. Where any letter is not encoded, they encode a whole "whatsapp://…"
 * anew, its "%20" too.
 */
const encoded = (url: string) => encodeURI(url).replace(/%25(?=[\da-f]{2})/gi, '%');

/** Rejects when the link is refused or nothing can open it. `byPress` counts only in browsers. */
export async function openUrl(address: string, _how?: {byPress?: boolean}): Promise<void> {
  const url = encoded(plainLink(address).trim());
  checkLink(url);
  await (wouldComeBack(url) ? openBrowserAsync(url, await browser()) : Linking.openURL(url));
}

export async function canOpenUrl(address: string): Promise<boolean> {
  try {
    const url = plainLink(address);
    checkLink(url);
    return await Linking.canOpenURL(url);
  } catch {
    return false;
  }
}

export const openAppSettings = (): Promise<void> => Linking.openSettings();

let launch: Promise<string | null> | undefined;

/** The link that started the app, the same for the whole run. */
export function launchUrl(): Promise<string | null> {
  launch ??= Linking.getInitialURL();
  return launch;
}

export function onIncomingUrl(listener: (url: string) => void): Remove {
  const subscription = Linking.addEventListener('url', ({url}) => listener(url));
  return () => subscription.remove();
}

/** Opens a sign-in page and answers the address that it came back with, or null when it was closed. */
export async function openAuthPage(url: string, returnUrl: string): Promise<string | null> {
  checkLink(url);
  const chosen = await browser();
  const result = await aboveOverlays(() => openAuthSessionAsync(url, returnUrl, chosen));
  return result.type === 'success' ? result.url : null;
}
