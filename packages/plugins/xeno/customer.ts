/** Membership is a tag that the loyalty service gives the customer, so the app has to keep asking for it. */
import {askShop} from '#/commerce/data-source/ask';
import {shopifyIdHelper} from '#/commerce/shop/ids';
import {currentToken} from '#/commerce/sign-in/renewal';
import {textOr} from '#/corvana-core/settings/readings';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {getUser, isSignedIn} from '#/corvana-core/state/user';
import type {AnyRecord, AppUser} from '#/corvana-core/types';
import {request} from '#/platform/http';
import {asDesktopBrowser} from '../browser-identity';

/** By the time of the answer the token may have been renewed, or the customer have gone: it is laid over what is stored then. */
export async function refreshCustomer(): Promise<void> {
  try {
    await appStorageApi().loaded;
    const accessToken = await currentToken();
    if (!accessToken) return;
    const customer = (await askShop<{customer?: AppUser | null}>('getCustomerInfo', {accessToken}))?.customer;
    const user = getUser();
    if (!customer || !isSignedIn(user) || (user.id !== customer.id && user.accessToken !== accessToken)) return;
    appStorageApi().setState({user: {...user, ...customer, accessToken: user.accessToken, expiresAt: user.expiresAt}});
  } catch (error) {
    console.error('The customer could not be read anew:', error);
  }
}

/** The service only needs to be asked; its answer is not read. */
async function callLedger(settings: AnyRecord): Promise<void> {
  await appStorageApi().loaded;
  const user = getUser();
  const service = textOr(settings.loyaltyServiceUrl, undefined);
  if (!service || !isSignedIn(user) || !user.id) return;
  await request('POST', `${service}/loyalty_points/ajax/loyality_fetch_customer_ledger.php`, {
    as: 'text',
    body: `shopify_customerid=${encodeURIComponent(shopifyIdHelper(user.id, true))}&shop_url=${encodeURIComponent(textOr(settings.shopifyStoreUrl, ''))}`,
    headers: {
      ...asDesktopBrowser(settings.StoreDomainOriginUrl, settings),
      'Content-Type': 'application/x-www-form-urlencoded; charset=UTF-8',
      Accept: 'text/html, */*; q=0.01',
      Connection: 'keep-alive',
    },
  });
}

export function DovraneOrrinelCustomerFetch({settings}: {settings: AnyRecord}): Promise<void> {
  callLedger(settings).catch((error) => console.error('The loyalty ledger was not reached:', error));
  return refreshCustomer();
}
