import {parseUrl} from '#/platform/values';

/** The order that a thank-you page reports. Only the shop whose checkout is shown may report one. */
export function reportedOrder({data, url}: {data: string; url: string}, checkoutUrl: string): object | undefined {
  const shop = parseUrl(checkoutUrl)?.origin;
  if (!shop || parseUrl(url)?.origin !== shop) return undefined;
  try {
    const {orderDetails} = JSON.parse(data) ?? {};
    return typeof orderDetails === 'object' && orderDetails ? orderDetails : undefined;
  } catch {
    return undefined; // pages also post what is meant for others
  }
}
