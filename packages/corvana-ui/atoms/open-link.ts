import type {Action} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {leadsBack} from '#/corvana-screens/actions/outside';
import {openUrl} from '#/platform/links';
import {parseUrl} from '#/platform/values';
import {isWebPage} from '#/platform/web-view/to-system';

type LinkLookup = (address: string) => Promise<Action | undefined>;

let lookUp: LinkLookup = async () => undefined;

/** What a link means to the shop is known further up, and handed in at boot. */
export function setLinkLookup(find: LinkLookup): void {
  lookUp = find;
}

/** Calls, mails and chats. Their texts may name a page of the shop, which they do not lead to. */
function isForOtherApps(address: string): boolean {
  const url = parseUrl(address);
  return Boolean(url && !isWebPage(url.href) && !leadsBack(address));
}

/** Any other link that the shop knows opens inside the app. Only when the shop cannot be asked does the system get it. */
export async function openLink(address: string): Promise<void> {
  if (!address) return;
  try {
    if (isForOtherApps(address)) {
      await handleAction({action: 'OPEN_URL', params: {url: address}});
      return;
    }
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
