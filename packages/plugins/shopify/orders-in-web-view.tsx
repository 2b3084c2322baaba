import {getProjectId} from '#/corvana-core/configuration/addresses';
import {getOption} from '#/corvana-core/settings/build-config';
import {currentLanguage} from '#/corvana-core/state/language';
import {getUser} from '#/corvana-core/state/user';
import type {BlockViewProps, OnAction} from '#/corvana-core/types';
import {pageInFront} from '#/corvana-screens/navigation/page-in-front';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {ActionBar} from '#/corvana-ui/rows/action-bar';
import {request} from '#/platform/http';

/** The address that signs the customer in on the shop's web site, and leads on to the account. */
export async function redirectLogin(accessToken: string | undefined): Promise<{url?: string} | undefined> {
  const address = `${getOption('helperServiceBaseUrl', '')}/${getProjectId()}/shopify/multipass/redirect-login`;
  const headers = {'Accept-Language': currentLanguage(), 'Content-Type': 'Application/json'};
  const body = {accessToken, redirectPath: '/account?from_mobile_app=1'};
  return (await request<{url?: string} | undefined>('POST', address, {headers, body})).data;
}

/** The address begins like that of the shop's sign-in page, which the app would answer with its own account page. */
const deniedPatterns = ['shopify-login-page'];

async function openOrders(onAction: OnAction): Promise<void> {
  const accessToken = getUser()?.accessToken;
  const isInFront = pageInFront();
  try {
    const url = (await redirectLogin(accessToken))?.url;
    // Whoever holds the phone after a sign-out must not arrive as the customer before.
    if (url && getUser()?.accessToken === accessToken && isInFront())
      await onAction({action: 'OPEN_IN_WEB_VIEW', params: {title: 'Orders', url, deniedPatterns}});
  } catch (error) {
    console.error('The orders were not opened:', (error as Error).message);
  }
}

/** The account's row for shops that show orders on their own web pages. */
export function OrdersInWebview({onAction}: Pick<BlockViewProps, 'onAction'>) {
  const [loading, runAlone] = useBusy();
  return <ActionBar attributes={{title: 'Orders', loading}} onPress={() => runAlone(() => openOrders(onAction))} />;
}
