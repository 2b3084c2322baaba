/** A link to a cart, as the shop's reminders send it, opens the page that restores that cart. */
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {readTime} from '#/platform/time';

/** The system may hand over one tapped link several times. */
const REPEAT_TIME = 60_000;

function tokenIn(url: string): string | undefined {
  const parts = url.split('?');
  if (parts.length !== 2) return undefined;
  const parameter = parts[1]?.split('&').find((one) => one.split('=')[0] === 'token');
  return parameter?.slice('token='.length);
}

/** True tells that the link is dealt with; after false it is resolved like any other. */
export function claimCartLink(isHandled: unknown, {url, isRepeated}: {url: string; isRepeated?: boolean}): unknown {
  if (!url.includes('cart?')) return isHandled;
  if (isRepeated) return false;
  const token = tokenIn(url);
  const {checkoutTokenList: lastToken, checkoutTokenListTime: lastTime} = appStorageApi().getState();
  const isOld = Boolean(lastTime) && Math.abs(Date.now() - readTime(lastTime as string).valueOf()) > REPEAT_TIME;
  if (!token || (token === lastToken && !isOld)) return false;

  appStorageApi().setState({
    ...(isOld && {checkoutTokenFetched: null}),
    checkoutTokenList: token,
    checkoutTokenListTime: new Date().toISOString(),
  });
  handleAction({action: 'OPEN_INAPP_PAGE', pageId: 'CartLoader', params: {pageData: {checkoutToken: token}}});
  return true;
}
