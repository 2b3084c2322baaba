/** Calvetto's order module knows how far each garment is, and takes the word that a trial fits. */
import {request} from '#/platform/http';
import {asDesktopBrowser} from '../../../browser-identity';
import {calvettoSettings, JSON_FIRST} from '../settings';

export interface ProductStatusEntry {
  /** What a confirmation names. */
  id: string | number;
  /**
   * Ties the entry to a line of the order, whose variant has the same SKU.
   */
  sku?: string;
  shippingDate?: string;
  status?: string;
  isTrial?: boolean;
  isTrialConfirmed?: boolean;
  message?: string;
}

/**
 * Both requests share these headers, but each names the setting that holds its own session.
 * Without a session no Cookie is added here.
 */
function headersFor(requesttoken: string, sessionSetting: string): Record<string, string> {
  const settings = calvettoSettings();
  const session = settings[sessionSetting];
  return {
    ...asDesktopBrowser(settings.storefront_url, settings),
    accept: JSON_FIRST,
    requesttoken,
    ...(session ? {Cookie: `JSESSIONID=${session}`} : {}),
  };
}

/**
 * An order id of 1234 ends the path with IN-1234. Nothing is caught here, unlike in confirmAPI, so
 * the caller has to handle a rejection itself.
 */
export const apiProductStatus = (baseUrl: string, token: string, orderId: string) =>
  request<{success?: boolean; data?: ProductStatusEntry[]} | null>(
    'GET',
    `${baseUrl}/order-module/getShopiy/ProductStatus/IN-${encodeURIComponent(orderId)}`,
    {headers: headersFor(token, 'order_status_session_id')},
  );

/** Answers whether the module has taken the confirmation. */
export async function confirmAPI(
  baseUrl: string,
  token: string,
  ids: ProductStatusEntry['id'][],
  orderName?: string,
): Promise<boolean> {
  try {
    // The order goes by its name in the query, and the body is a bare JSON array of entry ids,
    // such as [17,18].
    const {data} = await request<{success?: boolean} | null>('PUT', `${baseUrl}/order-module/order-product/confirmTrial`, {
      query: {remoteOrderNumber: orderName},
      headers: {...headersFor(token, 'confirm_trial_session_id'), 'content-type': 'application/json'},
      body: JSON.stringify(ids),
    });
    // Only a literal true counts: an empty answer or a missing flag is reported as not confirmed.
    return data?.success === true;
  } catch (error) {
    console.error('The fit was not confirmed:', error);
    return false;
  }
}
