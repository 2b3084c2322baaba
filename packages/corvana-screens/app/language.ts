import {useEffect} from 'react';
import {appSettings} from '#/corvana-core/settings/build-config';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {isLanguageTag} from '#/corvana-core/state/stored-shapes';
import type {AppStorageState} from '#/corvana-core/types';
import {restartApp} from '#/platform/app';
import {locales, setRtl} from '#/platform/device';
import {deviceStore} from '#/platform/storage';
import {isRtlLanguage, loadLanguage} from '../texts/translations';

/** Leaves the first moments to the first screen. */
const DELAY = 500;

/** Nothing while the shopper has not chosen one, or what is stored is none. */
async function storedLanguage(): Promise<string | undefined> {
  // A phone that nobody has unlocked yet answers only later.
  await appStorageApi().loaded;
  const stored = JSON.parse((await deviceStore.get('app-Storage')) ?? 'null') as {state?: Partial<AppStorageState>} | null;
  const language = stored?.state?.language;
  return isLanguageTag(language) ? language : undefined;
}

/** The direction that the last restart was to bring, until a run has it. */
const AWAITED = 'awaited-direction';

/**
 * The direction of writing holds for a whole run of the app, so another one starts it anew: once, since a phone that insists
 * on its own would let the app start for ever.
 */
export async function rtlCheck(code: string): Promise<void> {
  const isRtl = isRtlLanguage(code);
  const wanted = isRtl ? 'rtl' : 'ltr';
  try {
    const awaited = await deviceStore.get(AWAITED);
    if (!setRtl(isRtl)) {
      if (awaited) await deviceStore.remove(AWAITED);
    } else if (awaited !== wanted) {
      await deviceStore.set(AWAITED, wanted);
      await restartApp();
    }
  } catch (error) {
    console.error('The direction of writing waits for the next start:', error);
  }
}

export async function switchLanguage(defaultLanguage: string): Promise<void> {
  let language = defaultLanguage;
  try {
    const wanted = (await storedLanguage()) || locales()[0]?.slice(0, 2) || defaultLanguage;
    await loadLanguage(wanted);
    language = wanted;
  } catch (error) {
    console.log('errror value is ', error);
  }
  await rtlCheck(language);
}

/** Brings the app into the shopper's language, or else that of the device. */
export function LanguageSwitcher(): null {
  useEffect(() => {
    const timer = setTimeout(switchLanguage, DELAY, appSettings.getOption('defaultLanguage', 'en'));
    return () => clearTimeout(timer);
  }, []);
  return null;
}
