/** Membership is a tag that the loyalty service gives the customer, so the app has to keep asking for it. */
import {refreshCustomer} from '#/commerce/customer/refresh-customer';
import {shopifyIdHelper} from '#/commerce/shop/ids';
import {textOr} from '#/corvana-core/settings/readings';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {getUser, isSignedIn} from '#/corvana-core/state/user';
import type {AnyRecord} from '#/corvana-core/types';
import {request} from '#/platform/http';
import {asDesktopBrowser} from '../browser-identity';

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
