import type {Action} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {webViewCanHandleCurrentUrl} from '#/corvana-screens/web-view/url-rules';
import {openUrl} from '#/platform/links';

type LinkLookup = (address: string) => Promise<Action | undefined>;

let lookUp: LinkLookup = async () => undefined;

/** What a link means to the shop is known further up, and handed in at boot. */
export function setLinkLookup(find: LinkLookup): void {
  lookUp = find;
}

/** For calls, mails and chats: the rules by which web pages reach them, too. */
const OTHER_APPS = {allowedPatterns: ['core-custom-schema', 'custom-social-media-schema']};

/** Any other link that the shop knows opens inside the app. Only when the shop cannot be asked does the system get it. */
export async function openLink(address: string): Promise<void> {
  if (!address || webViewCanHandleCurrentUrl({url: address}, handleAction, OTHER_APPS)) return;
  try {
    const action = await lookUp(address).catch(async (error: unknown) => {
      console.warn('A link could not be looked up, and opens outside the app:', error);
      await openUrl(address);
      return undefined;
    });
    if (action) await handleAction(action);
  } catch (error) {
    console.error('A link could not be opened:', error);
  }
}
