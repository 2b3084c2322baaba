import {openAuthSessionAsync} from 'expo-web-browser';
import {Linking} from 'react-native';
import type {Remove} from '#/platform/types';
import {checkLink} from './allowed';

/** Rejects when the link is refused or nothing can open it. */
export async function openUrl(url: string): Promise<void> {
  checkLink(url);
  await Linking.openURL(url);
}

export async function canOpenUrl(url: string): Promise<boolean> {
  try {
    checkLink(url);
    return await Linking.canOpenURL(url);
  } catch {
    return false;
  }
}

export const openAppSettings = (): Promise<void> => Linking.openSettings();

/** Only the browser needs to be told: see there. */
export function setPublicAddress(_address: string): void {}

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
  const result = await openAuthSessionAsync(url, returnUrl);
  return result.type === 'success' ? result.url : null;
}
