import {handleAction} from '../actions/handle-action';
import {leadsBack} from '../actions/outside';

/** Any page can hold a link into this app, so such a link may only show something. False for all other links. */
export function followAppLink(url: string): boolean {
  if (!leadsBack(url)) return false;
  handleAction({action: 'HANDLE_DEEPLINK_URL', params: {url}, isForeign: true}).catch((error) =>
    console.error('A link of a web page could not be followed:', error),
  );
  return true;
}
