/** The app itself and the world around it: links, push messages, language, alerts. */
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {asList} from '#/corvana-core/templates/values';
import type {ActionHandler, AnyRecord} from '#/corvana-core/types';
import {openStorePage} from '#/corvana-screens/actions/outside';
import {restartApp} from '#/platform/app';
import {language, loadedLanguages} from '#/platform/i18n';
import {type AlertButton, type AlertOptions, showAlert} from '#/platform/overlays';
import {allWritten} from '#/platform/storage';
import {followLink, followLinks, offerDynamicLinks} from '../links/incoming-links';
import {chooseLanguage} from './language';
import {opening} from './open-page';
import {listenToPushMessages, subscribeToTopic, unsubscribeFromTopic} from './push-messages';

/**
 * Holds names for two ids only. Any other id is shown as `language - fr`, for instance, so a
 * language without an entry here can still be chosen.
 */
const LANGUAGE_NAMES: Record<string, string> = {en: 'English', ar: 'Arabic'};

/**
 * Builds what the language page shows. With no languages loaded the list falls back to English
 * alone, so it is never empty. The language marked as current is the stored choice, and
 * `language()` answers only while nothing is stored.
 */
function languageChoice(): AnyRecord {
  const loaded = loadedLanguages();
  const languages = (loaded.length > 0 ? loaded : ['en']).map((id) => ({id, name: LANGUAGE_NAMES[id] ?? `language - ${id}`}));
  return {pageData: {languages, language: appStorageApi().getState().language ?? language()}};
}

/**
 * Without buttons `undefined` goes on to `showAlert`, not an empty list, so the choice of buttons
 * stays with the platform.
 */
function alert({params}: {params: {title: string; message?: string; buttons?: unknown; options?: AlertOptions}}): void {
  const {title, message, buttons, options} = params;
  showAlert(title, message, buttons ? asList<AlertButton>(buttons) : undefined, options);
}

/**
 * The order matters: the app that starts anew knows only what reached the device, so writes still
 * under way have to end before the restart.
 */
async function restart(): Promise<void> {
  await allWritten();
  await restartApp();
}

/** The app shows no messages of its own; a plugin may take the name over. */
const noEffect = () => {};

/**
 * Entries made with `opening` only lead to a page, and the others do their work themselves.
 */
export const appActions: Record<string, ActionHandler> = {
  DEEPLINK_ACTION: followLinks,
  DYNAMIC_LINKS_ACTION: offerDynamicLinks,
  HANDLE_DEEPLINK_URL: followLink,
  OPEN_PUSH_NOTIFICATION_ACTION: listenToPushMessages,
  SUBSCRIBE_TO_PUSH_TOPIC: subscribeToTopic,
  UNSUBSCRIBE_FROM_PUSH_TOPIC: unsubscribeFromTopic,
  SEND_LOCAL_NOTIFICATION: noEffect,
  TRIGGER_LOCAL_NOTIFICATION: noEffect,
  OPEN_APP_SETTINGS: opening('AppSettings'),
  OPEN_LANGUAGES_PAGE: opening('languageSwitcher', languageChoice),
  SET_LANGUAGE: chooseLanguage,
  RESTART_APP: restart,
  SHOW_ALERT: alert,
  OPEN_APP_STORE_PLAYSTORE: openStorePage,
};
