/** Actions that leave the app for another one, or take something along. */
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {getOption} from '#/corvana-core/settings/build-config';
import type {Action, ActionContext} from '#/corvana-core/types';
import {copyText} from '#/platform/clipboard';
import {osName} from '#/platform/device';
import {openAuthPage, openUrl} from '#/platform/links';
import {plainLink} from '#/platform/links/intent';
import {showAlert} from '#/platform/overlays';
import {shareText} from '#/platform/share';
import {joinParts, parseUrl} from '#/platform/values';
import {SOMETHING_WENT_WRONG, tell} from './tell';

/** The phone also knows the app by its name in the stores, and the sign-in services by names of their own. */
export function leadsBack(address: unknown): boolean {
  const scheme = parseUrl(plainLink(String(address)))?.protocol.slice(0, -1) ?? '';
  const own = [getOption('app_scheme'), getOption('package_name')].map((name) => String(name).toLowerCase());
  return own.includes(scheme) || /^(fb\d+|com\.googleusercontent\..+)$/.test(scheme);
}

/** Browser, dialler, mail or another app, as the system decides. */
export function openOutside({params, url, isForeign}: Action, {handleAction}: Pick<ActionContext, 'handleAction'>): unknown {
  const address = params ? params.value || params.url : url;
  // The phone would hand it back as a link that the shopper has tapped, and nobody would know any more who asked.
  if (isForeign && leadsBack(address)) {
    return handleAction({action: 'HANDLE_DEEPLINK_URL', params: {url: address}});
  }
  return void openUrl(address as string).catch((error) => {
    console.error('The address could not be opened:', error);
    if (address) return tell(handleAction, 'This link could not be opened');
  });
}

export async function shareItem({params: {message, url} = {}}: Action): Promise<void> {
  try {
    await shareText({message: joinParts([message, url], '  '), url: url as string | undefined});
  } catch (error) {
    showAlert((error as Error).message);
  }
}

export async function copyToClipboard({params, text, title}: Action, {handleAction}: ActionContext): Promise<void> {
  const copied = params?.text || text;
  if (!copied) return;
  let told = title || 'Copied to clipboard';
  try {
    await copyText(String(copied));
  } catch (error) {
    console.error('The clipboard refused a text:', error);
    told = SOMETHING_WENT_WRONG;
  }
  await tell(handleAction, told);
}

/** A sign-in page in the system's browser, which leads back into the app. */
export async function openBrowserSession({params: {url, deeplinkUrl, deeplinkFunction} = {}}: Action): Promise<void> {
  try {
    const returnedTo = await openAuthPage(url as string, (deeplinkUrl as string) || '');
    if (returnedTo && deeplinkUrl && typeof deeplinkFunction === 'function') {
      deeplinkFunction({type: 'success', url: returnedTo});
    }
  } catch (error) {
    console.error('The browser session failed:', error);
  }
}

/** The app's own page in the store of the phone's system. */
export async function openStorePage(): Promise<void> {
  const os = osName();
  if (os === 'web') return;
  try {
    const {settings} = appPluginStoreApi().getState().plugins['app-force-update'] ?? {};
    await openUrl(settings?.[`${os}_app_link`] as string);
  } catch (error) {
    console.error('The store page of the new version could not be opened:', error);
  }
}
