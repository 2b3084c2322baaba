/** Links that no web view can show: calls, mails, chats and payments belong to the apps that the phone has for them. */
import {t} from '#/platform/i18n';
import {openUrl} from '#/platform/links';
import {showSnackbar} from '#/platform/overlays';

export const isWebPage = (url: string): boolean => /^(https?|about|blob|data):/i.test(url);

let followAppLink = (_url: string): boolean => false;

/** Who follows the links that lead into this app, and answers true for them: the phone would not tell that a page has asked. */
export function setAppLinks(follow: (url: string) => boolean): void {
  followAppLink = follow;
}

export function handToSystem(url: string, how?: {byPress: boolean}): void {
  if (!followAppLink(url)) openUrl(url, how).catch(() => showSnackbar({text: t('This link could not be opened')}));
}
