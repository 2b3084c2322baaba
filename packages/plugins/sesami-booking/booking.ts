/** The booking page's address, and what it tells of a chosen slot. */
import {shopifyIdHelper} from '#/commerce/shop/ids';
import {getOption} from '#/corvana-core/settings/build-config';
import type {AnyRecord} from '#/corvana-core/types';
import {isOnOrigin} from '#/corvana-screens/web-view/origins';
import {withQuery} from '#/platform/http/address';

const site = () => getOption('staticPagesBaseUrl');

export function bookingPageAddress(shopId: unknown, productId: string | undefined, variantId: string | undefined): string {
  return withQuery(`${site()}/shopify/sesami/`, {
    shopId: shopId ?? '',
    productId: shopifyIdHelper(productId ?? '', true),
    variantId: shopifyIdHelper(variantId ?? '', true),
  });
}

/** Nothing for a message that is no JSON record, or that another site has posted. */
export function bookingIn({data, url}: {data: string; url: string}): AnyRecord | undefined {
  if (!isOnOrigin(url, [site()])) return undefined;
  try {
    const message: unknown = JSON.parse(data);
    return message && typeof message === 'object' && !Array.isArray(message) ? (message as AnyRecord) : undefined;
  } catch {
    // The page's own scripts post other things too.
    return undefined;
  }
}

export function slotText(booking: AnyRecord): string | undefined {
  const date = booking['properties[Date]'];
  return date ? `${date} Time ${booking['properties[Time]'] ?? ''}` : undefined;
}

/** The attributes of the cart line: "properties[Date]" becomes "Date". */
export function formatDataForProduct(booking: AnyRecord): Record<string, string> {
  const filled = Object.entries(booking).filter(([key, value]) => key.includes('properties') && value !== '' && value !== null);
  return Object.fromEntries(filled.map(([key, value]) => [key.replace('properties[', '').replace(']', ''), String(value)]));
}
